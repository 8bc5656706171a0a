import { type ReactNode, useEffect, useRef } from 'react';
import { useRowsSettle } from '@/navigation/inFront';
import { translate } from '@/translations';
import { Bones, EmptyView, FailedView, RetryRow } from '../EmptyView';
import { Part } from '../Part';
import { GROUP, Stretch } from './Stretch';
import type { PagedRows } from './usePagedList';

/** Rows that belong together, such as those of a month: one card under a heading of its own, where the first one stands. */
export interface Sections<Row> {
  of: (row: Row) => string;
  /** `isWhole`: all of them are there, so that their sum is true. */
  head: (rows: Row[], isWhole: boolean) => ReactNode;
}

interface PagedListProps<Row> {
  list: Pick<PagedRows<Row>, 'rows' | 'loading' | 'failed' | 'failedMore' | 'ended' | 'loadMore' | 'retry'>;
  rowKey: (row: Row) => string;
  row: (row: Row, index: number) => ReactNode;
  /** What is true when there is no row, such as 还没有公告, or an `EmptyView` that also says what will happen. */
  empty?: ReactNode;
  /** The rows as one card with hairlines in place of a card each. */
  joined?: boolean;
  sections?: Sections<Row>;
  /** The key of a row that is drawn however far away it stands, so that it can come into view by itself. */
  alsoDrawn?: string;
  /** Rows may be dragged out of their place: nothing cuts them off. */
  movable?: boolean;
}

/** Rows that are all there already. */
export const wholeList = <Row,>(rows: Row[]): PagedListProps<Row>['list'] => ({
  rows,
  ended: true,
  loading: false,
  loadMore: () => {},
  retry: async () => {},
});

/**
 * Rows are laid out ten at a time as they come into sight: watching each of a thousand costs more than it saves. Ten such
 * groups far away are one box, so that thousands of rows are as quick as a hundred.
 */
const BLOCK = 100;
/** Rows that follow one another, and where they begin in the list. */
type Run<Row> = [rows: Row[], from: number];
const runsOf = <Row,>(rows: Row[], size: number, from: number) =>
  Array.from({ length: Math.ceil(rows.length / size) }, (_, place): Run<Row> => {
    const start = place * size;
    return [rows.slice(start, start + size), from + start];
  });

/** Each section's key, its rows, and where they begin in the list. */
function sectionsOf<Row>(rows: Row[], { of }: Sections<Row>) {
  const sections = new Map<string, Row[]>();
  for (const row of rows) {
    const key = of(row);
    const section = sections.get(key);
    if (section) section.push(row);
    else sections.set(key, [row]);
  }
  let from = 0;
  return [...sections].map(([key, some]) => {
    from += some.length;
    return { key, some, from: from - some.length };
  });
}

/** Beyond so many rows only those near the window are drawn, so that a press in the list shows at once. */
const LONG = 100;

/** The rows of a list as they come in; its end asks for more. Rows out of sight cost nothing. */
export function PagedList<Row>({
  list,
  rowKey,
  row,
  empty,
  joined,
  sections,
  alsoDrawn,
  movable,
}: PagedListProps<Row>) {
  const { rows, loading, failed, failedMore, ended, loadMore, retry } = list;
  const end = useRef<HTMLDivElement>(null);
  const box = useRowsSettle(rows, rowKey);
  const heights = useRef(new Map<string, number>()).current;
  const isTall = rows.length > GROUP;
  useEffect(() => {
    if (!isTall) return;
    // Tells the rows that aren't drawn yet how tall they will be about; after the first picture, which would come later.
    const measure = () => {
      const [one, two] = box.current?.querySelectorAll('[role=listitem]') ?? [];
      const apart = one && two && two.getBoundingClientRect().top - one.getBoundingClientRect().top;
      if (apart) box.current?.style.setProperty('--row', `${apart}px`);
    };
    let next = requestAnimationFrame(() => {
      next = requestAnimationFrame(measure);
    });
    return () => cancelAnimationFrame(next);
  }, [isTall]);
  const canAsk = rows.length > 0 && !ended && !loading && !failed;
  useEffect(() => {
    if (!canAsk || !end.current || !globalThis.IntersectionObserver) return;
    // A busy phone tells several changes together; the last one holds.
    const watcher = new IntersectionObserver((entries) => entries.at(-1)?.isIntersecting && loadMore(), {
      root: end.current.closest('main'),
      rootMargin: '600px 0px',
    });
    watcher.observe(end.current);
    return () => watcher.disconnect();
  }, [canAsk, loadMore]);

  if (!rows.length) {
    if (loading) return <Bones />;
    if (failed) return <FailedView error={failed} onRetry={retry} />;
    return typeof empty === 'string' ? <EmptyView title={empty} /> : (empty ?? <EmptyView />);
  }
  const sleeps = rows.length > LONG && !movable && !!globalThis.IntersectionObserver;
  const isCard = joined || !!sections;
  const lines = isCard ? 'border-line not-first:border-t' : 'flex flex-col gap-2';
  const isNeeded = (some: Row[]) => alsoDrawn !== undefined && some.some((each) => rowKey(each) === alsoDrawn);
  const drawGroup = ([group, from]: Run<Row>, place: number) => (
    <Stretch
      key={place}
      {...{ from, sleeps, heights }}
      count={group.length}
      isNeeded={isNeeded(group)}
      className={`${movable ? '' : '[content-visibility:auto]'} ${lines} ${isCard ? 'divide-y divide-line' : ''}`}
    >
      {() =>
        group.map((each, index) => (
          <div role="listitem" key={rowKey(each)}>
            <Part>{() => row(each, from + index)}</Part>
          </div>
        ))
      }
    </Stretch>
  );
  const drawBlock = ([block, from]: Run<Row>, place: number) => (
    <Stretch
      key={place}
      {...{ from, sleeps, heights }}
      count={block.length}
      isNeeded={isNeeded(block)}
      isBlock
      className={lines}
    >
      {() => runsOf(block, GROUP, from).map(drawGroup)}
    </Stretch>
  );
  const cards = (some: Row[], from = 0) => (
    <div
      role="list"
      className={
        isCard
          ? `flex-none rounded-l bg-card shadow-card ${movable ? '' : 'overflow-clip'}`
          : 'flex flex-none flex-col gap-2'
      }
    >
      {runsOf(some, BLOCK, from).map(drawBlock)}
    </div>
  );
  return (
    <div ref={box} className="contents">
      {sections
        ? sectionsOf(rows, sections).map(({ key, some, from }, place, all) => (
            <section key={key} className="flex flex-none flex-col gap-1">
              {sections.head(some, ended || place < all.length - 1)}
              {cards(some, from)}
            </section>
          ))
        : cards(rows)}
      {(failed || !ended || rows.length > 8) && (
        <div ref={end} className="type-13 flex min-h-11 flex-none items-center justify-center text-mute">
          {failed ? (
            // A failed reload is said by a toast: somebody at the top doesn't see this end.
            <RetryRow error={failedMore && failed} onRetry={retry} />
          ) : (
            translate(ended ? 'platform.no_more_tips' : 'platform.loading')
          )}
        </div>
      )}
    </div>
  );
}
