import { useRoute } from '@react-navigation/core';
import { useEffect, useRef, useState } from 'react';
import { userUtil } from '@/api/session';
import { stored } from '@/platform/store';
import { useAuth } from '@/session/AuthContext';
import { ToastUtils } from '@/utils/toast';
import { asError } from '../useLoad';

const DAY = 86_400_000;
/**
 * What stands in the open forms. A phone may throw the page away while its camera is open: then it is found under the
 * opening of the screen. When the session expires it is filed under the screen itself, for the next sign-in.
 */
const kept = stored<object>('formDraft', 'unfinished', DAY);

/** Names a screen with what it is about, apart from its openings. */
function placeOf({ name, params = {} }: { name: string; params?: object }) {
  const about = Object.entries(params)
    .map(([key, value]) => [key, value && typeof value === 'object' ? (value.id ?? value.guid) : value])
    .filter(([key, value]) => key !== 'answerTo' && ['string', 'number', 'boolean'].includes(typeof value));
  // A form of one company is nothing for another.
  return `${userUtil.getUser()?.tenantID}/${name}?${about.map((pair) => pair.join('=')).join('&')}`;
}

export type Change<Draft> = Partial<Draft> | Promise<Partial<Draft>>;
/** Changes the form's record, at once or when the work has brought its answer; sending waits for it. */
export type Patch<Draft> = (change: Change<Draft>) => void;

interface DraftOptions<Draft> {
  initial: Draft | (() => Promise<Draft>);
  /** A record that is only shown isn't kept. */
  readOnly?: boolean;
  onChange?: (draft: Draft, patch: Patch<Draft>, changed: string) => unknown;
}

/**
 * The record of a form while somebody fills it in. Every change has its turn: what work of an older turn brings late
 * doesn't replace what was entered or found since.
 */
export function useDraft<Draft extends object>({ initial, readOnly, onChange }: DraftOptions<Draft>) {
  const route = useRoute();
  const [draft, setDraft] = useState<Draft | undefined>(typeof initial === 'function' ? undefined : initial);
  const [failed, setFailed] = useState<Error>();
  const current = useRef(draft);
  const turns = useRef({ last: 0, of: new Map<string, number>(), works: new Set<Promise<unknown>>() }).current;

  const apply = (change: Partial<Draft>, turn: number) => {
    const fresh = Object.entries(change).filter(([name]) => (turns.of.get(name) ?? 0) <= turn);
    if (!current.current || !fresh.length) return;
    for (const [name] of fresh) turns.of.set(name, turn);
    current.current = { ...current.current, ...Object.fromEntries(fresh) } as Draft;
    setDraft(current.current);
    if (!readOnly) void kept.save(current.current, route.key);
  };
  /** Whoever started the work has told the user when it fails. */
  const hold = (work: Promise<unknown>) => {
    const end = work.catch(() => {}).finally(() => turns.works.delete(end));
    turns.works.add(end);
  };
  const patchIn =
    (turn: number, stillWanted = () => true): Patch<Draft> =>
    (change) => {
      const take = (one: Partial<Draft>) => stillWanted() && apply(one, turn);
      if (change instanceof Promise) hold(change.then(take));
      else take(change);
    };
  const patch: Patch<Draft> = (change) => patchIn(++turns.last)(change);

  /** A field's new value, or the work that brings it, with what else it changes. */
  const change = (
    name: string,
    value: unknown,
    also?: (value: unknown, draft: Draft) => Partial<Draft> | undefined,
  ) => {
    const turn = ++turns.last;
    const take = (next: unknown) => {
      if ((turns.of.get(name) ?? 0) > turn || !current.current) return;
      apply({ [name]: next, ...also?.(next, current.current) } as Partial<Draft>, turn);
      // What is worked out from a value goes with it: nothing of customer A reaches customer B.
      const work = onChange?.(
        current.current,
        patchIn(turn, () => turns.of.get(name) === turn),
        name,
      );
      if (work instanceof Promise) hold(work);
    };
    if (value instanceof Promise) hold(value.then(take));
    else take(value);
  };

  const load = async () => {
    setFailed(undefined);
    try {
      const place = placeOf(route);
      const [open, left] = readOnly ? [] : await Promise.all([kept.load(route.key), kept.load(place)]);
      if (left) void kept.remove(place);
      if (left && !open) {
        void kept.save(left, route.key);
        ToastUtils.info('已恢复上次没有提交的内容');
      }
      const next = (open ?? left) as Draft | undefined;
      current.current = next ?? (typeof initial === 'function' ? await initial() : current.current);
      setDraft(current.current);
    } catch (error) {
      setFailed(asError(error));
    }
  };
  useEffect(() => {
    const { isSignedIn } = useAuth.getState();
    void load();
    return () => {
      current.current = undefined;
      const expired = isSignedIn && !useAuth.getState().isSignedIn;
      void (async () => {
        // Nothing is left when the person has signed out themselves.
        const left = expired && (await kept.load(route.key));
        if (left) await kept.save(left, placeOf(route));
        await kept.remove(route.key);
      })();
    };
  }, []);

  return {
    draft,
    failed,
    load,
    patch,
    change,
    hold,
    /** The record once everything has ended that was still working something out for it. */
    async settled() {
      while (turns.works.size) await Promise.all(turns.works);
      return current.current;
    },
  };
}
