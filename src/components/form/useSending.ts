import { useEffect, useRef, useState } from 'react';
import { ApiException } from '@/api/ApiException';
import { sayOnPage } from '@/api/failures';
import { type EventName, emit } from '@/events/bus';
import { useScreen } from '@/navigation/useScreen';
import { isOthers, shownPerson } from '@/platform/shownPerson';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { CHANGED, changedMeanwhile, readAgain } from '../asRead';
import { GAVE_UP } from '../gaveUp';
import { useOnePress } from '../useOnePress';
import { useStillOpen } from '../useStillOpen';
import { type Check, type Fault, firstFault } from './faults';
import type { FieldGroup } from './fields';
import { outgoing } from './outgoing';
import type { Patch, useDraft } from './useDraft';

/** One way to end a form. */
export interface Way<Draft> {
  /** What its key says; the main way has none. */
  text?: string;
  /** This way's own rules. */
  check?: Check<Draft>;
  /** A question of this way's own: without a yes nothing happens. */
  asks?: (draft: Draft) => Promise<unknown>;
  /**
   * Sends the record. When it fails, the page says why, and what was typed stays. Answering `GAVE_UP` means that the
   * person has thought better of it; whatever else comes back, it is done.
   */
  send?: (draft: Draft) => Promise<unknown>;
  /** In place of `send` where it takes several requests: `patch` removes from the form what was taken. */
  sendParts?: (draft: Draft, patch: Patch<Draft>) => Promise<unknown>;
  /** What follows. Another way names only in what it differs from the main one. */
  done?: Partial<Done<Draft>>;
}

/** The main way out of a form. Whatever sends says where the record then stands; what is only shown has no way. */
export type MainWay<Draft> =
  (Omit<Way<Draft>, 'text' | 'done'> & { done: Done<Draft> }) | { [Key in keyof Way<Draft>]?: undefined };

/** What follows when the record was taken. */
export interface Done<Draft> {
  /** A short word on what happened, and to whom. */
  toast?: string | ((draft: Draft) => string);
  emit?: EventName | EventName[];
  /** How many screens close; this one by default. */
  close?: number;
  /**
   * Opens the screen on which the record then stands, with its tab, day and filter: one looks there when the answer to a
   * sending was lost. Nowhere stands what only answers another screen, or may be sent again without harm.
   */
  list: ((draft: Draft) => void) | 'nowhere';
}

/** Another way than the main one. */
type OtherWay<Draft> = Way<Draft> & { look?: 'plain' | 'danger' };

/** The main way: what is required has to be there. */
interface Sending<Draft> extends Way<Draft> {
  groups: FieldGroup<Draft>[];
  others?: OtherWay<Draft>[];
  decides?: unknown;
}

interface Refused<Draft> {
  fault: Fault;
  draft: Draft;
  way: OtherWay<Draft>;
}

/**
 * Sends a form: one press, one request, and only what passes its checks. Whoever leaves the form meanwhile still hears
 * what became of it.
 */
export function useSending<Draft extends object>(main: Sending<Draft>, form: ReturnType<typeof useDraft<Draft>>) {
  const { groups, others = [], decides } = main;
  const ways: OtherWay<Draft>[] = [...others, main];
  const { whenReady, news, catchUp, patch, send, whileSending, stored } = form;
  const { close } = useScreen();
  const isOpen = useStillOpen();
  const [refused, setRefused] = useState<Refused<Draft>>();
  const sent = useRef<Draft>(undefined);
  /** Somebody has pressed, and their record hasn't gone out yet. */
  const isDue = useRef(false);
  useEffect(() => () => void (isDue.current && ToastUtils.info('刚才的内容还没有提交', 3)), []);
  const unsure = form.unsure === undefined ? undefined : ways.find(({ text = '' }) => text === form.unsure);
  /** A key that only takes something away sends nothing of what is entered. */
  const faultIn = (draft: Draft, way: OtherWay<Draft>) =>
    firstFault(way.look === 'danger' ? [] : groups, draft, way.check, !way.text, stored());

  const submit = async (way: OtherWay<Draft>) => {
    setRefused(undefined);
    const person = shownPerson;
    const read = news();
    let draft = await whenReady();
    /** Whoever has left before it went out hasn't sent it; the next form of its kind finds what was typed. */
    const isGivenUp = () => isOthers(person) || !isOpen();
    if (!draft || isGivenUp()) return;
    const refuse = async (fault: Fault) => {
      if (!isOpen()) return void ToastUtils.fail(`刚才没有提交成功：${fault.text}`, 4);
      // What was taken of several requests has left the form meanwhile.
      const now = (await whenReady()) ?? draft;
      if (now) setRefused({ fault, draft: now, way });
    };
    if (news() !== read) return refuse({ text: CHANGED });
    const typed = faultIn(draft, way);
    if (typed) return refuse(typed);
    if (way.asks && !(await way.asks(draft))) return;

    isDue.current = true;
    const done = { ...main.done, ...way.done };
    const tell = () => {
      for (const name of [done.emit ?? []].flat()) emit(name);
    };
    try {
      // Photos may take minutes, in which others go on with the record.
      await outgoing(groups, draft);
      if (isGivenUp()) return;
      // Whoever deletes it decides about it too.
      if (await catchUp(!!decides || way.look === 'danger', readAgain)) throw changedMeanwhile();
      draft = (await whenReady()) ?? draft;
      const fault = faultIn(draft, way);
      if (fault) return refuse(fault);
      const record = await outgoing(groups, draft);
      if (isGivenUp()) return;
      isDue.current = false;
      sent.current = record;
      let words = '';
      const fate = await send(way.text ?? '', async () => {
        try {
          if ((await (way.sendParts ? way.sendParts(record, patch) : way.send?.(record))) === GAVE_UP) throw GAVE_UP;
        } catch (error) {
          if (error !== GAVE_UP) words = sayOnPage(error);
          throw error;
        }
      });
      if (fate === 'lost') return refuse({ text: '没有网络，还没有提交。联网后请再试一次' });
      // The record may be there: the lists look.
      tell();
      if (fate === 'unsure') {
        if (!isOpen()) ToastUtils.fail(words, 4);
        // Of several requests some may surely have arrived: that stands in the failure's own words.
        else if (way.sendParts) refuse({ text: words });
        return;
      }
      const { toast } = done;
      if (toast) ToastUtils.success(translate(typeof toast === 'function' ? toast(record) : toast));
      close(done.close ?? 1);
    } catch (error) {
      if (error === GAVE_UP) return;
      if (!(error instanceof ApiException)) console.error(error);
      // The sign-in opens, and the form comes back after it; or somebody else has signed in.
      else if ((error.tokenRefused || error.isOthers) && !isOpen()) return;
      refuse({ text: sayOnPage(error) });
    } finally {
      isDue.current = false;
    }
  };
  const { busy, press } = useOnePress((way: Way<Draft>) => whileSending(() => submit(way)));

  return {
    busy,
    ways,
    /** The way whose sending got no answer: another one is the person's own decision. */
    unsure,
    press,
    /** Opens the screen on which the record stands if it has arrived. */
    lookAt(draft: Draft) {
      const { list } = { ...main.done, ...unsure?.done };
      return typeof list === 'function' ? () => list(sent.current ?? draft) : undefined;
    },
    /** What kept the form from being sent, until that is mended. */
    faultOf: (draft: Draft) => {
      if (!refused) return;
      const stands = refused.draft === draft || faultIn(draft, refused.way)?.text === refused.fault.text;
      return stands ? refused.fault : undefined;
    },
  };
}
