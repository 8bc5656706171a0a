import { useEffect, useRef, useState } from 'react';
import { withTimePassed } from '@/api/answerTimes';
import { useOpenAnew } from '@/navigation/route';
import { useRoute } from '@/navigation/screens';
import { isSameContent, merged } from '@/utils/content';
import { ToastUtils } from '@/utils/toast';
import { changesLast } from '../asRead';
import { useEntries } from '../overlay/overlay';
import { asError } from '../useLoad';
import { type Fate, fateOf } from '../useSureSend';
import { useToday } from '../useToday';
import type { Field, FieldGroup } from './fields';
import { keepDraft } from './keptDraft';

/**
 * Changes the form's record, at once or when the work has brought its answer; sending waits for it. What comes
 * `byItself`, without anybody's doing, isn't asked about when they leave. What comes `toRead`, such as another record than
 * the one that is shown, doesn't go out with a press that came before it.
 */
export type Patch<Draft> = (change: Partial<Draft> | Promise<Partial<Draft>>, how?: boolean | 'toRead') => void;

/** A value that is merged as a whole, such as a span of days: its beginning and a colleague's end would be nobody's choice. */
const isOneThing = (field: Field) =>
  ['answer', 'link', 'dateRange', 'region', 'department'].includes(field.kind) ||
  ((field.kind === 'record' || field.kind === 'people') && !field.many);

export interface DraftOptions<Draft> {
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
  groups?: FieldGroup<Draft>[];
  /**
   * Runs after each change, to work something out from what was entered. Sending waits for what it returns, and what it
   * patches late counts only while the changed value still stands.
   */
  onChange?: (draft: Draft, patch: Patch<Draft>, changed: string) => unknown;
  /** The record is only shown, and not kept. */
  readOnly?: boolean;
}

/**
 * The record of a form while somebody fills it in. Every change has its turn: what work of an older turn brings late
 * doesn't replace what was entered or found since.
 */
export function useDraft<Draft extends object>(options: DraftOptions<Draft>) {
  const { initial, groups = [], changes, decides, reads = (draft) => draft, readOnly, onChange } = options;
  const route = useRoute();
  const [keeper] = useState(() => keepDraft<Draft>(route));
  const [isDirty, setDirty] = useState(false);
  const dirty = useRef(false);
  const markDirty = (is = true) => {
    dirty.current = is;
    setDirty(is);
  };
  const [unsure, setUnsure] = useState<string>();
  const [draft, setDraft] = useState<Draft | undefined>(typeof initial === 'function' ? undefined : initial);
  const [failed, setFailed] = useState<Error>();
  const current = useRef(draft);
  /** What the form changes, as it stood when it was loaded. */
  const before = useRef<Draft>(undefined);
  const turns = useRef({ last: 0, of: new Map<string, number>(), works: new Set<Promise<unknown>>(), news: 0 }).current;

  const apply = (change: Partial<Draft>, turn: number) => {
    const fresh = Object.entries(change).filter(([name]) => (turns.of.get(name) ?? 0) <= turn);
    if (!current.current || !fresh.length) return;
    for (const [name] of fresh) turns.of.set(name, turn);
    current.current = { ...current.current, ...Object.fromEntries(fresh) } as Draft;
    setDraft(current.current);
    // As long as nobody has entered anything there is nothing to keep: what was filled in will be filled in again.
    if (!readOnly && dirty.current) keeper.save(current.current, before.current);
  };
  /** Makes sending wait for some work. Whoever started it tells the user when it fails. */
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
  const patch: Patch<Draft> = (change, how) => {
    if (how !== true) markDirty();
    if (how === 'toRead') hold(Promise.resolve(change).then(() => turns.news++));
    patchIn(++turns.last)(change);
  };

  /** A field's new value, or the work that brings it, with what else it changes. */
  const change = (
    name: string,
    value: unknown,
    also?: (value: unknown, draft: Draft) => Partial<Draft> | undefined,
    byItself?: boolean,
  ) => {
    const turn = ++turns.last;
    if (!byItself) markDirty();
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
      const found = readOnly ? undefined : await keeper.find();
      if (found) {
        markDirty();
        setUnsure(found.unsure);
        if (found.isOfEarlier && !found.unsure) ToastUtils.info('已恢复上次没有提交的内容');
      }
      current.current = found?.draft ?? (typeof initial === 'function' ? await initial() : current.current);
      before.current = found ? found.before : changes || decides ? current.current : undefined;
      setDraft(current.current);
      // Merges what others have changed since into the restored draft. Whoever decides is shown that when the form goes out.
      if (found && changes && !decides && found.unsure === undefined) void catchUp().catch(() => {});
    } catch (error) {
      setFailed(asError(error));
    }
  };
  // A pristine form begins anew with the day: all that it proposes, such as today or a position, is yesterday's. What
  // somebody is choosing for it over midnight still arrives.
  const openAnew = useOpenAnew();
  const today = useToday();
  const [openedOn] = useState(today);
  const isCovered = useEntries((open) => open.length > 0);
  const isSending = useRef(false);
  useEffect(() => {
    const isPristine = !dirty.current && !isSending.current && unsure === undefined;
    if (today !== openedOn && isPristine && !isCovered && !readOnly) openAnew();
  }, [today, isCovered]);
  useEffect(() => {
    void load();
    return () => {
      if (!keeper.leave()) current.current = undefined;
    };
  }, []);

  /**
   * Loads the record again that the form changes, and lays onto it what the person has changed. For a `decision` it answers
   * whether it says anything that they haven't seen.
   */
  const catchUp = async (decision = false, ask = <Answer>(load: () => Promise<Answer>) => load()) => {
    if (!(changes || decides) || typeof initial !== 'function') return false;
    const [now, passed] = await ask(() => withTimePassed(initial));
    // With what the person has typed meanwhile.
    const shown = current.current;
    if (!shown) return false;
    // After a lost answer the record may have the person's changes already. Taken as wholes, no added line comes twice.
    const whole =
      unsure === undefined
        ? (groups.flatMap(({ fields }) => fields) as Field[]).filter(isOneThing).map(({ name }) => name)
        : Object.keys(shown);
    const things = [...(Array.isArray(changes) ? changes : []), ...whole.map((name) => [name])] as (keyof Draft)[][];
    const read = before.current;
    const own = things.filter((names) => names.some((name) => !isSameContent(read?.[name], shown[name])));
    const laidOnto = (record: Draft) => ({
      ...merged(read, shown, record),
      ...Object.fromEntries(own.flat().map((name) => [name, shown[name]])),
    });
    current.current = laidOnto(now);
    before.current = now;
    setDraft(current.current);
    keeper.save(current.current, now);
    if (!decision) return false;
    const lookAgain = async () => [reads(laidOnto(await initial()))];
    return (await changesLast([reads(shown)], [reads(current.current)], passed, lookAgain)).includes(true);
  };

  /** Sends the record by one of the form's keys. */
  const send = async (key: string, request: () => Promise<unknown>): Promise<Fate> => {
    const end = (open?: string) => {
      setUnsure(open);
      if (current.current) void keeper.note(current.current, open);
    };
    if (current.current) await keeper.note(current.current, key);
    try {
      const fate = await fateOf(request);
      if (fate !== 'done') end(fate === 'unsure' ? key : unsure);
      else {
        setUnsure(undefined);
        markDirty(false);
        keeper.drop();
      }
      return fate;
    } catch (error) {
      end(unsure);
      throw error;
    }
  };

  return {
    draft,
    failed,
    load,
    patch,
    change,
    hold,
    catchUp,
    /** The record that the form changes, as it was loaded. */
    stored: () => (before.current ? [before.current] : []),
    /** Whether the person has entered anything. */
    isDirty,
    /** The key whose sending got no answer, also when the page was lost before one could come. */
    unsure,
    send,
    whileSending: (work: () => Promise<void>) =>
      keeper.whileSending(() => {
        isSending.current = true;
        return work().finally(() => {
          isSending.current = false;
        });
      }),
    /** How often something has come that the person has to read before it is sent. */
    news: () => turns.news,
    /** The record once everything has ended that was still working something out for it. */
    async whenReady() {
      while (turns.works.size) await Promise.all(turns.works);
      return current.current;
    },
  };
}
