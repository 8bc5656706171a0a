import { type ReactNode, useRef, useState } from 'react';
import { ApiException } from '@/api/ApiException';
import { changedBelow } from '@/api/changes';
import { GAVE_UP } from '@/components/gaveUp';
import { type EventName, emit } from '@/events/bus';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import type { PickedPerson } from '@/utils/people';
import { ToastUtils } from '@/utils/toast';
import { Card } from '../Card';
import { usePersistedState } from '../form/usePersistedState';
import { askText } from '../overlay/dialogs';
import { type DeedKey, type DetailAction, type Opening, RecordDetail } from './RecordDetail';

/** What the approver is asked to write. */
interface Reason {
  title: string;
  /** What is said where nothing was written; without it the words may stay away. */
  required?: string;
  /** Says who reads it, where that isn't the applicant. */
  placeholder?: string;
  /** Ready-made words; a press takes them over. */
  choices?: readonly string[];
  /** What stands there as long as the approver has written nothing. */
  initial?: string;
}

/**
 * One way to decide: agreeing, refusing, returning it, or, with `people`, handing it to somebody else or asking for a
 * second opinion. Afterwards the screen closes, unless `close` says otherwise.
 */
export interface Decision<Data>
  extends Pick<DeedKey<Data>, 'text' | 'look' | 'when' | 'people' | 'question' | 'fact' | 'close'> {
  opens?: undefined;
  /** Asks for the opinion first, in a window with this title. It holds what the bar holds already. */
  asks?: string | Reason;
  /** Sends the opinion as it stands in the bar. Nobody is asked for it, or with `asks` only where nothing stands there. */
  withOpinion?: boolean;
  /** Sends it. An empty answer counts as done: wrap it in `taken(…)` where it means that nothing was decided. */
  send: (data: Data, opinion: string, people: PickedPerson[]) => Promise<unknown>;
  /** The short word afterwards, such as "已退回"; by default what the key says. A function gives the server's own. */
  toast?: string | (() => string | undefined);
}

interface DecisionDetailProps<Data> {
  /** Answers nothing when there is nothing for this approver. */
  load: () => Promise<Data | null | undefined>;
  /** Says so and closes the screen; without it the screen stays empty. */
  notMine?: string;
  children: (data: Data) => ReactNode;
  /** Some keys may only lead on, such as to a form. */
  decisions: (Decision<Data> | Opening<Data>)[];
  /** What is decided about, such as "林晓梅的请假": the short word afterwards names it. */
  about?: (data: Data) => string | undefined;
  /** Emitted after a decision, where more than the screens has to know of it, such as a badge. */
  decided?: EventName;
  /** How many characters an opinion may have. */
  maxOpinion?: number;
}

interface Shown<Data> {
  data: Data;
  /** It still waits for this approver. */
  mine: boolean;
}

/** Where the opinion of the bar stands among what was written. */
const BAR = '';

/**
 * A record that waits for an approver's word. Beside the keys stands only an opinion that one of them sends as it is; the
 * words of a refusal wait in its own question. Both stay until they are sent.
 */
export function DecisionDetail<Data>(props: DecisionDetailProps<Data>) {
  const { load, notMine, children, decisions, about, decided, maxOpinion = 200 } = props;
  const { back } = useScreen();
  /** What hasn't been sent: the opinion in the bar, and by a decision's text what was written in its question. */
  const [written, setWritten, whileSending] = usePersistedState<Record<string, string>>('opinion', {});
  const { [BAR]: opinion = '' } = written;
  /** No answer came to it: where nothing is left to decide, it has arrived. */
  const [mayBeSent, setMayBeSent] = useState(false);
  const write = (place: string, words: string) => {
    setWritten((now) => ({ ...now, [place]: words }));
    setMayBeSent(false);
  };
  const shown = useRef<Data>(undefined);
  /** Whether the lists have heard that nothing is left to decide here. */
  const isTold = useRef(false);

  /** A record that is on the screen stays there, with the opinion under it, even if it is no longer the approver's. */
  const loadRecord = async (): Promise<Shown<Data> | undefined> => {
    const data = await load();
    if (data) shown.current = data;
    else if (!shown.current && notMine) ToastUtils.info(notMine, 2, back);
    const record = shown.current && { data: shown.current, mine: !!data };
    // Somebody else was faster: a list that still shows it as waiting loads again.
    if (!isTold.current && !(record && isOpen(record))) {
      changedBelow();
      if (decided) emit(decided);
    }
    isTold.current = !record || !isOpen(record);
    return record;
  };
  /** The opinion in the bar, or what is written in the decision's own question. */
  const askWords = async ({ text, asks, withOpinion, look }: Decision<Data>) => {
    const given = withOpinion ? opinion.trim() : '';
    if (!asks || given) return given;
    const { title, ...reason } = typeof asks === 'string' ? { title: asks } : asks;
    return askText(title, {
      max: maxOpinion,
      placeholder: reason.required ? '写给申请人的话' : '写给申请人的话（选填）',
      ...reason,
      initial: written[text] || opinion || reason.initial,
      onChange: (words) => write(text, words),
      yes: translate(text),
      danger: look === 'danger',
    });
  };
  const actions = decisions.map((decision): DetailAction<Shown<Data>> => {
    const { text, look, when, opens } = decision;
    const isOffered = ({ data, mine }: Shown<Data>) => mine && (!when || when(data));
    if (opens) return { text, look, when: isOffered, opens: ({ data }) => opens(data) };
    const { people, question, fact, close = 1 } = decision;
    const word = typeof decision.toast === 'string' ? decision.toast : `已${translate(text)}`;
    const told = () => typeof decision.toast === 'function' && decision.toast();
    return {
      text,
      look,
      people,
      question: typeof question === 'function' ? ({ data }) => question(data) : question,
      fact,
      when: isOffered,
      asks: () => askWords(decision),
      send: async ({ data }, words, chosen) => {
        const sendsOpinion = decision.asks || decision.withOpinion;
        try {
          if ((await decision.send(data, words, chosen)) === GAVE_UP) return GAVE_UP;
        } catch (error) {
          setMayBeSent(!!sendsOpinion && error instanceof ApiException && error.mayHaveArrived);
          throw error;
        }
        if (sendsOpinion) setWritten({});
        isTold.current = true;
      },
      toast: ({ data }) => told() || `${word}${about?.(data) ?? ''}`,
      emit: decided,
      close,
    };
  });
  const unsent = [...new Set(Object.values(written))].filter(Boolean).join('\n');
  const isOpen = (record: Shown<Data>) => actions.some(({ when }) => when?.(record));
  const isAsked = ({ data, mine }: Shown<Data>) =>
    mine && decisions.some((each) => !each.opens && each.withOpinion && (!each.when || each.when(data)));
  return (
    <RecordDetail<Shown<Data>>
      load={loadRecord}
      actions={actions}
      unsaved={!!unsent && !mayBeSent}
      whileSending={whileSending}
      bar={(record) =>
        isAsked(record) && (
          <textarea
            aria-label="审批意见"
            rows={1}
            maxLength={maxOpinion}
            placeholder="写审批意见"
            value={opinion}
            onChange={({ target }) => write(BAR, target.value)}
            className="type-15 field-sizing-content block max-h-[5lh] min-h-11 basis-full resize-none rounded-m bg-fill px-3 py-2.5 outline-none placeholder:text-mute focus:bg-card focus:ring-2 focus:ring-select focus:ring-inset"
          />
        )
      }
    >
      {(record) => (
        <>
          {children(record.data)}
          {unsent && !mayBeSent && !isOpen(record) && (
            <Card title="审批意见" note="没有发送">
              <p className="type-15 whitespace-pre-wrap select-text">{unsent}</p>
            </Card>
          )}
        </>
      )}
    </RecordDetail>
  );
}
