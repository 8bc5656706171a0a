import { useRoute } from '@react-navigation/core';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { type EventName, emit } from '@/events/bus';
import { useScreen } from '@/navigation/useScreen';
import { stored } from '@/platform/store';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { Card } from '../Card';
import { Bones, FailedView } from '../EmptyView';
import { NorBtn } from '../NorBtn';
import { Page } from '../Page';
import { useOnePress } from '../useOnePress';
import { Fields } from './Fields';
import { type FieldGroup, missingField } from './fields';

type Part<Draft> = ReactNode | ((draft: Draft, patch: (change: Partial<Draft>) => void) => ReactNode);

interface RecordFormProps<Draft> {
  /** What stands in the form at first; a function loads it, and nothing can be sent before it came. */
  initial: Draft | (() => Promise<Draft>);
  /** The fields, card by card. */
  groups: FieldGroup<Draft>[];
  /** The form's own rules, in order: the text of the first that fails. What is required and still empty comes after them. */
  check?: (draft: Draft) => string | undefined;
  submitText?: string;
  /** Sends the record; a failure has told the user why, and what was typed stays. */
  send?: (draft: Draft) => Promise<unknown>;
  done?: {
    toast?: string;
    emit?: EventName | EventName[];
    /** How many screens close; this one by default. */
    close?: number;
    /** Anything else, such as answering the screen that asked. */
    then?: (draft: Draft) => void;
  };
  /** Runs after each change, to work something out from what was entered. Sending waits for what it returns. */
  onChange?: (draft: Draft, patch: (change: Partial<Draft>) => void, changed: string) => unknown;
  readOnly?: boolean;
  /** Stands over and under the cards. */
  top?: Part<Draft>;
  bottom?: Part<Draft>;
  /** Other ways to end the form, such as refusing or saving what is unfinished: the form's rules don't bind them. */
  others?: { text: string; look: 'plain' | 'danger'; send: (draft: Draft) => Promise<unknown> }[];
}

const DAY = 86_400_000;
/** Forms that the phone may throw away while its camera is open: filed under the opening of their screen. */
const kept = stored<object>('formDraft', 'session', DAY);

/** A form by its description: rows, checks, one request for one press, and what happens after it. */
export function RecordForm<Draft extends object>(props: RecordFormProps<Draft>) {
  const { initial, groups, check, submitText = '提交', send, done = {}, readOnly, others = [] } = props;
  const { close } = useScreen();
  const opening = useRoute().key;
  const [draft, setDraft] = useState<Draft | undefined>(typeof initial === 'function' ? undefined : initial);
  const [failed, setFailed] = useState(false);
  const current = useRef(draft);
  const working = useRef<Promise<unknown>>(undefined);

  const patch = (change: Partial<Draft>) => {
    if (!current.current) return;
    current.current = { ...current.current, ...change } as Draft;
    setDraft(current.current);
    if (!readOnly) void kept.save(current.current, opening);
  };
  const change = (name: string, value: unknown) => {
    const field = groups.flatMap((group) => group.fields).find((each) => each.name === name);
    const before = current.current as Draft;
    patch({ [name]: value, ...field?.also?.(value, before) } as Partial<Draft>);
    const work = props.onChange?.(current.current as Draft, patch, name);
    if (work instanceof Promise) working.current = work.catch(() => {});
  };
  const load = async () => {
    setFailed(false);
    try {
      const before = readOnly ? undefined : ((await kept.load(opening)) as Draft | undefined);
      const next = before ?? (typeof initial === 'function' ? await initial() : current.current);
      current.current = next;
      setDraft(next);
    } catch {
      setFailed(true);
    }
  };
  useEffect(() => {
    void load();
    return () => {
      current.current = undefined;
      void kept.remove(opening);
    };
  }, []);

  const { press: submit } = useOnePress(async (other?: (typeof others)[number]) => {
    await working.current;
    const record = current.current as Draft;
    const fault = other ? undefined : (check?.(record) ?? missingField(groups, record));
    if (fault) return void ToastUtils.show(translate(fault));
    await (other ?? { send }).send?.(record);
    if (done.toast) ToastUtils.success(translate(done.toast));
    for (const name of [done.emit ?? []].flat()) emit(name);
    done.then?.(record);
    close(done.close ?? 1);
  });

  if (failed) return <FailedView onRetry={load} />;
  if (!draft) return <Bones className="p-3" />;
  const draw = (part: typeof props.top | typeof props.bottom) =>
    typeof part === 'function' ? part(draft, patch) : part;
  const heading = ({ title, note, fields }: FieldGroup<Draft>) =>
    title && (
      <h2 className="type-17 px-4 pt-3 pb-1 font-semibold">
        {translate(title)}
        {!readOnly && fields.some((field) => field.required && field.label === title) && (
          <span className="text-alert"> *</span>
        )}
        {note && (
          <span className="type-13 ml-2 font-normal text-soft">
            {translate(typeof note === 'function' ? note(draft) : note)}
          </span>
        )}
      </h2>
    );
  return (
    <Page
      footer={
        !readOnly && (
          <>
            {others.map((other) => (
              <NorBtn
                key={other.text}
                {...other}
                onPress={() => submit(other)}
                className="max-w-full flex-[1_0_auto]"
              />
            ))}
            <NorBtn text={translate(submitText)} onPress={() => submit()} className="max-w-full flex-[2_0_auto]" />
          </>
        )
      }
    >
      {draw(props.top)}
      {groups.map(
        (group, index) =>
          !!(!group.when || group.when(draft)) && (
            <Card key={group.title ?? index} className="py-1">
              {heading(group)}
              <Fields {...group} draft={draft} onChange={change} readOnly={readOnly} />
            </Card>
          ),
      )}
      {draw(props.bottom)}
    </Page>
  );
}
