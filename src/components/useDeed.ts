import { useRef } from 'react';
import { ApiException } from '@/api/ApiException';
import { tellFailure } from '@/api/failures';
import { type EventName, emit } from '@/events/bus';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import type { PickedPerson } from '@/utils/people';
import { ToastUtils } from '@/utils/toast';
import { GAVE_UP } from './gaveUp';
import { ask, wordsSent } from './overlay/dialogs';
import { nameUnsent, whileHere } from './whileHere';

/** What a key does with a record, and what follows. */
export type Deed<Data, Answer = string> = Frame<Data, Answer> & (Sends<Data, Answer> | Prepares<Data, Answer>);

export interface Sends<Data, Answer = string> {
  /**
   * Does it, if the record still says what the person has read. An empty answer counts as done: wrap it in `taken(…)`
   * where it means that nothing happened. `GAVE_UP` means that the person thought better of it.
   */
  send: (data: Data, answer: Answer, people: PickedPerson[]) => unknown;
  prepare?: undefined;
}
export interface Prepares<Data, Answer = string> {
  /**
   * In place of `send` where something has to be known first, such as where a signature was stored: it answers what then does
   * it, or nothing where the person thinks better of it. Whoever has left by then has done nothing, and hears it.
   */
  prepare: (data: Data, answer: Answer, people: PickedPerson[]) => Promise<(() => unknown) | undefined>;
  send?: undefined;
}

interface Frame<Data, Answer> {
  /**
   * A question of its own, such as for a reason: `send` gets the answer. Without one, or with `false`, nothing happens. It
   * comes before the record is looked at again, so that nothing goes out that has changed meanwhile.
   */
  asks?: (data: Data) => Promise<Answer | boolean | undefined>;
  /** A mark of what was read goes along, and the server refuses what has changed since: the record isn't loaded again. */
  marked?: boolean;
  /** A short word on what happened, and to whom. */
  toast?: string | ((data: Data, people: PickedPerson[]) => string);
  emit?: EventName | EventName[];
  /**
   * How many screens close afterwards; none by default, the record is then loaded again. A function leads elsewhere, if
   * nothing else has been opened meanwhile.
   */
  close?: number | (() => void);
}

/** A plain question before it, which the key's own text answers. */
export interface Asked<Data> {
  text: string;
  look?: 'main' | 'plain' | 'danger';
  question?: string | ((data: Data) => string);
  /** What else one should know, under the question. */
  fact?: string;
}

interface Source<Data> {
  /** Fails where the record says something else by now than the person has read. */
  asRead: (data: Data) => Promise<void>;
  reload: () => Promise<void>;
}

const MAY_BE_DONE = '刚才没有收到回音，可能已经成功';

/** Does something with a record: asks, looks whether it still says what was read, sends, and says how it ended. */
export function useDeed<Data>({ asRead, reload }: Source<Data>) {
  const { close, isLeft, isInFront } = useScreen();
  /** The record for which an answer was lost, until it has been loaded again. */
  const unsure = useRef<Data>(undefined);
  return async <Answer>(
    deed: Deed<Data, Answer> & Partial<Asked<Data>>,
    record: Data,
    people: PickedPerson[] = [],
  ): Promise<void> => {
    const { question, fact, text, look, toast } = deed;
    const isUnsure = unsure.current === record;
    const words = { fact: isUnsure ? MAY_BE_DONE : fact, yes: translate(text ?? '再发送'), danger: look === 'danger' };
    const own = typeof question === 'function' ? question(record) : question;
    const asked = own ?? (isUnsure && '再发送一次？');
    if (asked && !(await ask(translate(asked), words))) return;
    const given = deed.asks ? await deed.asks(record) : '';
    if (given === undefined || given === false) return;
    try {
      const all = [record, (given === true ? '' : given) as Answer, people] as const;
      const request = await whileHere(
        async () => (deed.prepare ? deed.prepare(...all) : () => deed.send(...all)),
        isLeft,
      );
      if (!request) return;
      if (!deed.marked) await asRead(record);
      if ((await request()) === GAVE_UP) return;
    } catch (error) {
      if (text) nameUnsent(error, `刚才的“${translate(text)}”`);
      tellFailure(error);
      if (!(error instanceof ApiException) || isLeft()) return;
      // Somebody else may have been faster: the record shows it. After a lost answer it is loaded again by itself.
      if (!error.mayHaveArrived) return reload();
      unsure.current = record;
      return;
    }
    wordsSent(given);
    if (toast) ToastUtils.success(translate(typeof toast === 'function' ? toast(record, people) : toast));
    for (const name of [deed.emit ?? []].flat()) emit(name);
    const { close: next } = deed;
    if (typeof next === 'number' && next) close(next);
    else if (typeof next === 'function' && isInFront()) next();
    else if (!isLeft()) await reload();
  };
}
