import { type ReactNode, useEffect, useRef } from 'react';
import { translate } from '@/translations';
import { Bones, EmptyView, FailedView, RetryRow } from '../EmptyView';
import { Part } from '../Part';
import { useShiftGuard } from '../useShiftGuard';
import { uniqueKey } from './uniqueKeys';
import type { PagedRows } from './usePagedList';
import { RowGroups, useRowGroups } from './VirtualRows';

/** Rows that belong together, such as those of a month: one card under a heading of its own, where the first one stands. */
export interface Sections<Row> {
  of: (row: Row) => string;
  /** `isWhole`: all of them are there, so that their sum is true. Where rows come in no order, that shows only at the end. */
  head: (rows: Row[], isWhole: boolean) => ReactNode;
}

interface PagedListProps<Row> {
  list: Pick<PagedRows<Row>, 'rows' | 'loading' | 'failed' | 'failedMore' | 'ended' | 'loadMore' | 'retry'> &
    Partial<Pick<PagedRows<Row>, 'question'>>;
  rowKey: (row: Row) => string;
  row: (row: Row, index: number) => ReactNode;
  /** What is true when there is no row, such as 还没有公告, or an `EmptyView` that also says what will happen. */
  empty?: ReactNode;
  /** Stands under the last row in place of 没有更多了, such as where to find what the answer doesn't name. */
  end?: string;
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

/** Each section's key, its rows, and where they begin in the list. */
function sectionsOf<Row>(rows: Row[], { of }: Sections<Row>) {
  const sections = new Map<string, Row[]>();
  for (const row of rows) {
    const key = of(row);
    const section = sections.get(key);
    if (section) section.push(row);
    else sections.set(key, [row]);
  }
  const parts = rows.filter((row, place) => !place || of(row) !== of(rows[place - 1]!)).length;
  const inOrder = parts === sections.size;
  let from = 0;
  return [...sections].map(([key, some]) => {
    from += some.length;
    return { key, some, from: from - some.length, inOrder };
  });
}

/** The rows of a list as they come in; its end asks for more. Rows out of sight cost nothing. */
export function PagedList<Row>({
  list,
  rowKey: named,
  row,
  empty,
  end = 'platform.no_more_tips',
  joined,
  sections,
  alsoDrawn,
  movable,
}: PagedListProps<Row>) {
  const { rows, loading, failed, failedMore, ended, loadMore, retry } = list;
  const rowKey = uniqueKey(named);
  const bottom = useRef<HTMLDivElement>(null);
  const box = useShiftGuard(rows, rowKey, { about: list.question });
  const groups = useRowGroups(box, rows.length);
  const canAsk = rows.length > 0 && !ended && !loading && !failed;
  useEffect(() => {
    if (!canAsk || !bottom.current || !globalThis.IntersectionObserver) return;
    // A busy phone tells several changes together; the last one holds.
    const watcher = new IntersectionObserver((entries) => entries.at(-1)?.isIntersecting && loadMore(), {
      root: bottom.current.closest('main'),
      rootMargin: '600px 0px',
    });
    watcher.observe(bottom.current);
    return () => watcher.disconnect();
  }, [canAsk, loadMore]);

  if (!rows.length) {
    // What had no row keeps its words while it is asked again.
    if (loading && !ended) return <Bones />;
    if (failed) return <FailedView error={failed} onRetry={retry} />;
    return typeof empty === 'string' ? <EmptyView title={empty} /> : (empty ?? <EmptyView />);
  }
  const isCard = joined || !!sections;
  const cards = (some: Row[], from = 0) => (
    <div
      role="list"
      className={
        isCard
          ? `flex-none rounded-l bg-card shadow-card ${movable ? '' : 'overflow-clip'}`
          : 'flex flex-none flex-col gap-2'
      }
    >
      <RowGroups {...{ from, rowKey, alsoDrawn, movable }} of={groups} rows={some} look={isCard ? 'lines' : 'cards'}>
        {(each, index) => (
          <div role="listitem">
            <Part>{() => row(each, index)}</Part>
          </div>
        )}
      </RowGroups>
    </div>
  );
  return (
    <div ref={box} className="contents">
      {sections
        ? sectionsOf(rows, sections).map(({ key, some, from, inOrder }, place, all) => (
            <section key={key} className="flex flex-none flex-col gap-1">
              {sections.head(some, ended || (inOrder && place < all.length - 1))}
              {cards(some, from)}
            </section>
          ))
        : cards(rows)}
      {(failed || !ended || rows.length > 8) && (
        <div ref={bottom} className="type-13 flex min-h-11 flex-none items-center justify-center text-mute">
          {failed ? (
            // A failed reload is said by a toast: somebody at the top doesn't see this end.
            <RetryRow error={failedMore && failed} onRetry={retry} />
          ) : (
            translate(ended ? end : 'platform.loading')
          )}
        </div>
      )}
    </div>
  );
}
