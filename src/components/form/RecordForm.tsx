import type { ReactNode } from 'react';
import { translate } from '@/translations';
import { Card } from '../Card';
import { Bones, FailedView } from '../EmptyView';
import { NorBtn } from '../NorBtn';
import { BarSum, Page, type Sum } from '../Page';
import { Reason } from '../Reason';
import { useUnsavedChanges } from '../useUnsavedChanges';
import { Fields } from './Fields';
import type { FieldGroup } from './fields';
import type { Patch } from './turns';
import { type FormOptions, useForm } from './useForm';
import type { MainWay, Way } from './ways';

type Part<Draft> = ReactNode | ((draft: Draft, patch: Patch<Draft>) => ReactNode);

interface Content<Draft> extends Omit<FormOptions<Draft>, keyof Way<Draft>> {
  /** The fields, card by card. */
  groups: FieldGroup<Draft>[];
  /** Says what the main key does. */
  submitText?: string;
  others?: (Way<Draft> & { text: string; look: 'plain' | 'danger' })[];
  /** Stands over and under the cards. */
  top?: Part<Draft>;
  bottom?: Part<Draft>;
  /** Stands in the bottom bar, beside the keys. */
  sum?: (draft: Draft) => Sum | undefined;
  /** Another key of the bottom bar, which doesn't end the form: to speak, to scan. */
  beside?: ReactNode;
}

type RecordFormProps<Draft> = Content<Draft> & MainWay<Draft>;

/** A form by its description: rows, checks, one request for one press, and what happens after it. */
export function RecordForm<Draft extends object>(props: RecordFormProps<Draft>) {
  const { groups, submitText = '提交', decides } = props;
  const { state, draft, failed, load, patch, ways, unsure, press, fault, look, isUnsaved, ...form } = useForm(props);
  const isOver = !!draft && typeof decides === 'function' && !decides(draft);
  const readOnly = props.readOnly || isOver;
  useUnsavedChanges(isUnsaved && !readOnly);

  if (state === 'failed' && failed) return <FailedView error={failed} onRetry={load} />;
  if (!draft) return <Bones className="p-3" />;
  const sum = props.sum?.(draft);
  const draw = (part: Part<Draft>) => (typeof part === 'function' ? part(draft, patch) : part);
  const reason = (text: string) => <Reason className="basis-full px-1">{text}</Reason>;
  return (
    <Page
      still={!props.readOnly}
      footer={
        readOnly ? (
          fault && reason(fault.text)
        ) : (
          <>
            {fault && !fault.field && reason(fault.text)}
            {unsure && !fault && reason(unsureWords(unsure.text, !!look))}
            {sum && <BarSum {...sum} />}
            {props.beside}
            {unsure && look && <NorBtn text="查看列表" opens={look} className="max-w-full flex-[2_0_auto]" />}
            {/* The pressed key stays where it is, with the focus on it, also when it now says that it repeats. */}
            {ways.map(
              (way) =>
                (!unsure || way === unsure) && (
                  <NorBtn
                    key={way.text ?? ''}
                    text={unsure ? `再次${translate(way.text ?? '提交')}` : translate(way.text ?? submitText)}
                    look={unsure ? 'plain' : way.look}
                    onPress={() => press(way)}
                    className={`max-w-full ${way.text && !unsure ? 'flex-[1_0_auto]' : 'flex-[2_0_auto]'}`}
                  />
                ),
            )}
          </>
        )
      }
    >
      {/* What is typed while it is on its way wouldn't be in it. */}
      <div inert={state === 'sending'} className="contents">
        {draw(props.top)}
        {groups.map(
          (group, index) =>
            !!(!group.when || group.when(draft)) && (
              <Card key={group.title ?? index} className="py-1">
                <Heading {...group} draft={draft} readOnly={readOnly} />
                <Fields
                  {...group}
                  draft={draft}
                  onChange={form.change}
                  hold={form.hold}
                  fault={fault}
                  untyped={form.untyped()}
                  readOnly={readOnly}
                />
              </Card>
            ),
        )}
        {draw(props.bottom)}
      </div>
    </Page>
  );
}

/** After a sending without an answer: only the same key may repeat it. */
function unsureWords(key: string | undefined, canLook: boolean) {
  const did = translate(key ?? '提交');
  const words = `没有收到回音，可能已经${did}${key ? '' : '成功'}`;
  return canLook ? `${words}。请先看一看，没有的话再${did}` : words;
}

type HeadingProps<Draft> = FieldGroup<Draft> & { draft: Draft; readOnly?: boolean };

function Heading<Draft>({ title, note, fields, draft, readOnly }: HeadingProps<Draft>) {
  const own = fields.find(({ label }) => label === title);
  // Lines bring their own heading, with the way to add one.
  if (!title || own?.kind === 'rows') return null;
  return (
    <h2 className="type-17 flex flex-wrap items-baseline gap-x-2 px-4 pt-3 pb-1 font-semibold">
      <span>
        {translate(title)}
        {!readOnly && own?.required && <span className="text-alert"> *</span>}
      </span>
      {note && (
        <span className="type-13 font-normal text-soft">
          {translate(typeof note === 'function' ? note(draft) : note)}
        </span>
      )}
    </h2>
  );
}
