import { type ReactNode, useRef, useState } from 'react';
import type { PickedPerson } from '@/api/people';
import type { EventName } from '@/events/bus';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { Card } from '../Card';
import { askText } from '../overlay/dialogs';
import { type DetailAction, RecordDetail } from './RecordDetail';

/** What the approver is asked to write. */
interface Reason {
  title: string;
  /** What is said where nothing was written; without it the words may stay away. */
  required?: string;
  /** Says who reads it, where that isn't the applicant. */
  placeholder?: string;
  /** Ready-made words; a press takes them over. */
  choices?: readonly string[];
}

/**
 * One way to decide: agreeing, refusing, returning it, or, with `people`, handing it to somebody else or asking for a
 * second opinion.
 */
export interface Decision<Data> extends Pick<DetailAction<Data>, 'text' | 'look' | 'when' | 'people'> {
  /** Asks for the opinion first, in a window with this title. */
  asks?: string | Reason;
  /** Sends it. An empty answer counts as done: wrap it in `taken(…)` where it means that nothing was decided. */
  send: (data: Data, opinion: string, people: PickedPerson[]) => Promise<unknown>;
  /** The short word afterwards, such as "已退回"; by default what the key says. A function gives the server's own. */
  done?: string | (() => string | undefined);
  /** The record stays open and is loaded again; otherwise its screen closes. */
  stays?: boolean;
  /** Leads on in place of closing the screen. */
  next?: () => void;
}

interface DecisionDetailProps<Data> {
  /** Answers nothing when there is nothing for this approver. */
  load: () => Promise<Data | null | undefined>;
  /** Says so and closes the screen; without it the screen stays empty. */
  notMine?: string;
  children: (data: Data) => ReactNode;
  decisions: Decision<Data>[];
  /** What is decided about, such as "林晓梅的请假": the short word afterwards names it. */
  about?: (data: Data) => string | undefined;
  /** Agreeing sends the opinion too, so it can be written on the page. */
  withOpinion?: boolean;
  /** Emitted after a decision, before the screen closes. */
  decided: EventName | EventName[];
  /** The events after which the record is loaded again. */
  events?: EventName<unknown>[];
}

interface Shown<Data> {
  data: Data;
  /** It still waits for this approver. */
  mine: boolean;
}

/** A record that waits for an approver's word. What they have written stays until it is sent. */
export function DecisionDetail<Data>(props: DecisionDetailProps<Data>) {
  const { load, notMine, children, decisions, about, withOpinion, decided, events } = props;
  const { back } = useScreen();
  const [opinion, setOpinion] = useState('');
  const shown = useRef<Data>(undefined);

  /** A record that is on the screen stays there, with the opinion under it, even if it is no longer the approver's. */
  const loadRecord = async (): Promise<Shown<Data> | undefined> => {
    const data = await load();
    if (data) shown.current = data;
    else if (!shown.current && notMine) ToastUtils.info(notMine, 2, back);
    return shown.current && { data: shown.current, mine: !!data };
  };
  const decide = async ({ text, asks, look, send }: Decision<Data>, data: Data, people: PickedPerson[]) => {
    if (!asks) return send(data, opinion.trim(), people);
    const { title, ...reason } = typeof asks === 'string' ? { title: asks } : asks;
    const words = await askText(title, {
      placeholder: reason.required ? '写给申请人的话' : '写给申请人的话（选填）',
      ...reason,
      initial: opinion,
      onChange: setOpinion,
      yes: translate(text),
      danger: look === 'danger',
    });
    return words === undefined ? false : send(data, words, people);
  };
  const actions = decisions.map((decision): DetailAction<Shown<Data>> => {
    const { text, look, people, when, stays, next } = decision;
    const word = typeof decision.done === 'string' ? decision.done : `已${translate(text)}`;
    const told = () => typeof decision.done === 'function' && decision.done();
    return {
      text,
      look,
      people,
      when: ({ data, mine }) => mine && (!when || when(data)),
      run: async ({ data }, chosen) => {
        if ((await decide(decision, data, chosen)) === false) return false;
        setOpinion('');
      },
      toast: ({ data }) => told() || `${word}${about?.(data) ?? ''}`,
      emit: decided,
      close: stays ? 0 : (next ?? 1),
    };
  });
  return (
    <RecordDetail<Shown<Data>> load={loadRecord} events={events} actions={actions}>
      {(record) => {
        const isAsked = withOpinion && actions.some(({ when }) => when?.(record));
        return (
          <>
            {children(record.data)}
            {(opinion || isAsked) && (
              <Card title="审批意见" note={isAsked ? '选填' : '还没有发送'}>
                <textarea
                  aria-label="审批意见"
                  rows={2}
                  maxLength={200}
                  placeholder="写审批意见"
                  value={opinion}
                  onChange={({ target }) => setOpinion(target.value)}
                  className="type-15 block w-full resize-none bg-transparent outline-none placeholder:text-mute"
                />
              </Card>
            )}
          </>
        );
      }}
    </RecordDetail>
  );
}
