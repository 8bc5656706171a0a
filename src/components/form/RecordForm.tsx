import { CircleAlert } from 'lucide-react';
import type { ReactNode } from 'react';
import { translate } from '@/translations';
import { Card } from '../Card';
import { Bones, FailedView } from '../EmptyView';
import { NorBtn } from '../NorBtn';
import { BarSum, Page, type Sum } from '../Page';
import { useUnsavedChanges } from '../useUnsavedChanges';
import { Fields } from './Fields';
import type { FieldGroup } from './fields';
import { type Patch, useDraft } from './useDraft';
import { type MainWay, useSending, type Way } from './useSending';

type Part<Draft> = ReactNode | ((draft: Draft, patch: Patch<Draft>) => ReactNode);

interface Content<Draft> {
  /** What stands in the form at first; a function loads it, and nothing can be sent before it came. */
  initial: Draft | (() => Promise<Draft>);
  /**
   * The form changes a record that stands already, and `initial` loads it as it is now. It is loaded again before it goes
   * out: only what the person has changed is written, all else stays as others have left it meanwhile. Fields that are one
   * thing, such as an address with its place, are named here and go together.
   */
  changes?: boolean | readonly (readonly (keyof Draft)[])[];
  /**
   * The same where somebody decides about the record: what others have changed is shown first, and nothing goes out. A
   * function says whether there is anything left to decide; otherwise the record is only shown.
   */
  decides?: boolean | ((draft: Draft) => boolean);
  /** What the person reads of it; everything by default. Leave out what goes along unseen and changes by their own work. */
  reads?: (draft: Draft) => unknown;
  /** The fields, card by card. */
  groups: FieldGroup<Draft>[];
  /** Says what the main key does. */
  submitText?: string;
  /** Other ways to end the form, such as refusing or saving what is unfinished. Only their own `check` binds them. */
  others?: (Way<Draft> & { text: string; look: 'plain' | 'danger' })[];
  /**
   * Runs after each change, to work something out from what was entered. Sending waits for what it returns, and what it
   * patches late counts only while the changed value still stands.
   */
  onChange?: (draft: Draft, patch: Patch<Draft>, changed: string) => unknown;
  readOnly?: boolean;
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
  const { groups, submitText = '提交', others = [], decides, check, asks, send, sendParts, done } = props;
  const form = useDraft(props);
  const { draft, failed, load, patch, change, hold } = form;
  const main: Partial<(typeof others)[number]> = { check, asks, send, sendParts, done };
  const { busy, unsure, press, lookAt, faultOf } = useSending({ groups, form, main, others, decides });
  const isOver = !!draft && typeof decides === 'function' && !decides(draft);
  const readOnly = props.readOnly || isOver;
  useUnsavedChanges(form.isDirty && !readOnly && !busy);

  if (failed) return <FailedView error={failed} onRetry={load} />;
  if (!draft) return <Bones className="p-3" />;
  const fault = faultOf(draft);
  const sum = props.sum?.(draft);
  const look = lookAt(draft);
  const draw = (part: Part<Draft>) => (typeof part === 'function' ? part(draft, patch) : part);
  return (
    <Page
      footer={
        readOnly ? (
          fault && <Reason>{fault.text}</Reason>
        ) : (
          <>
            {fault && !fault.field && <Reason>{fault.text}</Reason>}
            {unsure && !fault && <Reason>{unsureWords(unsure.text, !!look)}</Reason>}
            {sum && <BarSum {...sum} />}
            {props.beside}
            {unsure && look && <NorBtn text="查看列表" opens={look} className="max-w-full flex-[2_0_auto]" />}
            {/* The pressed key stays where it is, with the focus on it, also when it now says that it repeats. */}
            {[...others, main].map(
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
      {draw(props.top)}
      {groups.map(
        (group, index) =>
          !!(!group.when || group.when(draft)) && (
            <Card key={group.title ?? index} className="py-1">
              <Heading group={group} draft={draft} readOnly={readOnly} />
              <Fields
                {...group}
                draft={draft}
                onChange={change}
                hold={hold}
                fault={fault}
                stored={form.stored()}
                readOnly={readOnly}
              />
            </Card>
          ),
      )}
      {draw(props.bottom)}
    </Page>
  );
}

/** After a sending without an answer: only the same key may repeat it. */
function unsureWords(key: string | undefined, canLook: boolean) {
  const did = translate(key ?? '提交');
  const words = `没有收到回音，可能已经${did}${key ? '' : '成功'}`;
  return canLook ? `${words}。请先看一看，没有的话再${did}` : words;
}

/** What speaks of the whole form, right over the key that was pressed. */
const Reason = ({ children }: { children: ReactNode }) => (
  <p role="alert" className="type-15 flex basis-full gap-1.5 px-1 font-semibold text-alert-deep">
    <span className="flex h-[1lh] items-center">
      <CircleAlert className="box-16" strokeWidth={2.2} />
    </span>
    {children}
  </p>
);

interface HeadingProps<Draft> {
  group: FieldGroup<Draft>;
  draft: Draft;
  readOnly?: boolean;
}

function Heading<Draft>({ group: { title, note, fields }, draft, readOnly }: HeadingProps<Draft>) {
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
