import { type ReactNode, useState } from 'react';
import { tellFailure } from '@/api/failures';
import type { HeaderButton } from '@/navigation/useScreen';
import { ToastUtils } from '@/utils/toast';
import { changedMeanwhile } from '../asRead';
import { NorBtn } from '../NorBtn';
import { wordsSent } from '../overlay/dialogs';
import { BarSum, BottomBar, type Sum } from '../Page';
import { Tick } from '../Tick';
import { useOnePress } from '../useOnePress';
import { nameUnsent } from '../whileHere';
import type { PagedRows } from './usePagedList';

interface BatchKey {
  text: (count: number) => string;
  look?: 'main' | 'danger' | 'plain';
}

/** Only leads on with the ticked rows, such as to a form. */
interface BatchOpening<Row> extends BatchKey {
  opens: (rows: Row[]) => unknown;
}

interface BatchDeed<Row> extends BatchKey {
  opens?: undefined;
  /** Asked first, such as for an opinion: `send` gets the words. Without an answer the ticks stay. */
  asks?: (rows: Row[]) => Promise<string | boolean | undefined>;
  /**
   * Does it, if all rows still say what the person has read. Otherwise nothing runs, and those that have changed lose
   * their tick.
   *
   * "false" means that the user gave up on the way: the ticks stay. Rows that it returns have failed and stay ticked;
   * `forEachRow` tells the user of them. When it fails, all stay ticked that are still listed.
   */
  send: (rows: Row[], words: string) => Promise<Row[] | false | undefined> | Promise<void>;
}

export interface Batch<Row> {
  actions: (BatchOpening<Row> | BatchDeed<Row>)[];
  /** The key that begins it says what for; "批量" by default. */
  start?: string;
  /** What the ticked rows come to, beside 全选: `{ value: <Yuan value={…} className="type-22" /> }`. */
  sum?: (ticked: Row[]) => Sum;
  /** The screen is only there to tick rows. */
  always?: boolean;
  /** Why a row can't be ticked; nothing if it can. */
  blocked?: (row: Row) => string | false | undefined;
  /** Why a row doesn't go together with those that are ticked; the user hears it and the ticks stay. */
  fits?: (row: Row, ticked: Row[]) => string | false | undefined;
}

interface TickingSource<Row> {
  list: Pick<PagedRows<Row>, 'rows' | 'question' | 'reload' | 'reloadAfter' | 'changedOf'>;
  rowKey: (row: Row) => string;
  batch?: Batch<Row>;
  /** The rows stand in one card: the tick then belongs into it. */
  joined?: boolean;
}

/** A row as it was read, and which question of the list had found it. */
interface Ticked<Row> {
  row: Row;
  about: PagedRows<Row>['question'];
}

/** Rows that are ticked, and done with together. The ticks belong to the records and outlive a reload. */
export function useTicking<Row>({ list, rowKey, batch, joined }: TickingSource<Row>) {
  const { rows, question, reload, reloadAfter, changedOf } = list;
  const none = batch?.always ? new Map<string, Ticked<Row>>() : undefined;
  const [ticked, setTicked] = useState<ReadonlyMap<string, Ticked<Row>> | undefined>(none);
  /** What went on with them may have taken some off the list. */
  const [mayBeGone, setMayBeGone] = useState(false);
  // What another person did meanwhile may have blocked a row that was ticked.
  const blocked = new Set(ticked && rows.filter((row) => batch?.blocked?.(row)).map(rowKey));
  const open = rows.filter((row) => !blocked.has(rowKey(row)));
  const places = new Map(ticked && rows.map((row, place) => [rowKey(row), place]));
  // A row that has left the list then counts no more, so that the rest can be sent.
  const isGone = (key: string) => mayBeGone && !places.has(key);
  /** In the order of the list, whichever was ticked first, behind those that another search had found. */
  const placeOf = (key: string) => places.get(key) ?? -1;
  const counted = [...(ticked ?? [])]
    .filter(([key]) => !blocked.has(key) && !isGone(key))
    .sort(([one], [other]) => placeOf(one) - placeOf(other))
    .map(([, tick]) => tick);
  const chosen = counted.map(({ row }) => row);
  /** What "all" means: the rows that go together with the ticked ones, or else with the first. */
  const free = open.filter((row) => !batch?.fits?.(row, chosen.length ? chosen : open.slice(0, 1)));
  const stop = () => setTicked(none);
  const isAll = free.length > 0 && free.every((row) => ticked?.has(rowKey(row)));
  /** What is ticked after some work. Whoever has turned to another tab meanwhile begins anew there. */
  const leave = (next: typeof ticked) => setTicked((now) => (now === ticked ? next : now));
  /** Leaves only these ticked, as they were read. */
  const keep = (some: Row[]) => {
    const keys = new Set(some.map(rowKey));
    leave(new Map([...(ticked ?? [])].filter(([key]) => keys.has(key))));
  };

  const toggle = (row: Row) => {
    // What counts no more doesn't come back beside what is ticked now.
    const next = new Map([...(ticked ?? [])].filter(([key]) => !isGone(key)));
    if (!next.delete(rowKey(row))) {
      const reason = batch?.fits?.(row, chosen);
      if (reason) return void ToastUtils.info(reason);
      next.set(rowKey(row), { row, about: question });
    }
    setTicked(next);
  };
  /** Ticks those that aren't yet, or lets them all go. Ticked rows that aren't listed now stay so. */
  const toggleAll = () => {
    const next = new Map(ticked);
    for (const row of free) {
      if (isAll) next.delete(rowKey(row));
      else if (!next.has(rowKey(row))) next.set(rowKey(row), { row, about: question });
    }
    setTicked(next);
    const fitting = new Set(free);
    const other = open.find((row) => !fitting.has(row));
    const reason = !isAll && other && batch?.fits?.(other, free);
    if (reason) ToastUtils.info(`选了 ${free.length} 项：${reason}`, 3);
  };
  /** The ticked rows that say something else by now, each asked for where it was found. */
  const changes = async () => {
    const places = [...new Set(counted.map(({ about }) => about))];
    const changed = places.map((place) =>
      changedOf(
        counted.flatMap(({ row, about }) => (about === place ? [row] : [])),
        place,
      ),
    );
    return new Set((await Promise.all(changed)).flat());
  };
  const act = async (action: Batch<Row>['actions'][number]) => {
    if (action.opens) {
      setMayBeGone(true);
      return action.opens(chosen);
    }
    const words = action.asks ? await action.asks(chosen) : '';
    if (words === undefined || words === false) return;
    await reloadAfter(async () => {
      try {
        const changed = await changes();
        if (changed.size) {
          keep(chosen.filter((row) => !changed.has(row)));
          changedMeanwhile();
        } else {
          const failed = await action.send(chosen, words === true ? '' : words);
          if (failed === false) return;
          wordsSent(words);
          setMayBeGone(!!failed?.length);
          if (failed?.length) keep(failed);
          else leave(none);
        }
      } catch (error) {
        nameUnsent(error, `刚才的“${action.text(chosen.length)}”`);
        tellFailure(error);
        setMayBeGone(true);
      }
      void reload();
    });
  };
  /** One work at a time, for the rows that were ticked when it began. */
  const { busy, press } = useOnePress(act);
  const button: HeaderButton | undefined =
    batch && !batch.always && rows.length
      ? { label: ticked ? '取消' : (batch.start ?? '批量'), onPress: ticked ? stop : () => setTicked(new Map()) }
      : undefined;

  return {
    ticking: !!ticked,
    /** Stands in place of the screen's title. */
    title: ticked && (chosen.length || !batch?.always) ? `已选 ${chosen.length} 项` : undefined,
    stop,
    button,
    /** Puts a tick before a row, or the reason why there is none. */
    around: (row: Row, content: ReactNode) =>
      ticked ? (
        <TickRow
          checked={ticked.has(rowKey(row))}
          reason={batch?.blocked?.(row) || undefined}
          joined={joined}
          resting={busy}
          onPress={() => toggle(row)}
        >
          {content}
        </TickRow>
      ) : (
        content
      ),
    bar: ticked && (
      <BottomBar>
        <button
          type="button"
          role="checkbox"
          aria-checked={isAll}
          disabled={busy}
          onClick={toggleAll}
          className="type-15 flex min-h-11 items-center gap-2 pr-4"
        >
          <Tick checked={isAll} />
          全选
        </button>
        {batch?.sum && <BarSum {...batch.sum(chosen)} />}
        {batch?.actions.map((action, index) => (
          <NorBtn
            key={index}
            text={action.text(chosen.length)}
            look={action.look}
            btnDisabled={!chosen.length}
            opens={action.opens && (() => press(action))}
            className="max-w-full flex-[1_0_auto]"
            onPress={() => press(action)}
          />
        ))}
      </BottomBar>
    ),
  };
}

interface TickRowProps {
  checked: boolean;
  reason?: string;
  joined?: boolean;
  /** Something is being done with the ticked rows. */
  resting: boolean;
  onPress: () => void;
  children: ReactNode;
}

/** No button: the row may hold some of its own. They are at rest meanwhile, and so is what they say. */
const TickRow = ({ checked, reason, joined, resting, onPress, children }: TickRowProps) => (
  <div
    ref={(box) => box?.setAttribute('aria-label', box.textContent ?? '')}
    role="checkbox"
    inert={resting}
    tabIndex={0}
    aria-checked={checked && !reason}
    aria-disabled={!!reason}
    onClick={reason ? undefined : onPress}
    onKeyDown={(event) => {
      if (reason || (event.key !== ' ' && event.key !== 'Enter')) return;
      event.preventDefault();
      onPress();
    }}
    className={`flex w-full items-center text-left ${joined ? 'pl-3' : 'gap-3 rounded-l'} ${joined && checked && !reason ? 'bg-picked' : ''}`}
  >
    <span className={reason && 'invisible'}>
      <Tick checked={checked} />
    </span>
    <span className="min-w-0 flex-1">
      <span inert className={`block ${reason ? 'opacity-60' : ''}`}>
        {children}
      </span>
      {reason && <span className="type-13 block px-3 pt-1 text-soft">{reason}</span>}
    </span>
  </div>
);
