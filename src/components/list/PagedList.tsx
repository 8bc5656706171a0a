import { type ReactNode, useEffect, useRef } from 'react';
import { translate } from '@/translations';
import { Bones, EmptyView, FailedView, RetryRow } from '../EmptyView';
import type { PagedRows } from './usePagedList';

/** Rows that follow one another and belong together, such as those of a month: one card under a heading of its own. */
export interface Sections<Row> {
  of: (row: Row) => string;
  head: (rows: Row[]) => ReactNode;
}

interface PagedListProps<Row> {
  list: Pick<PagedRows<Row>, 'rows' | 'loading' | 'failed' | 'failedMore' | 'ended' | 'loadMore' | 'retry'>;
  rowKey: (row: Row) => string;
  row: (row: Row, index: number) => ReactNode;
  /** What is true when there is no row, and what will happen. */
  empty?: ReactNode;
  /** The rows as one card with hairlines in place of a card each. */
  joined?: boolean;
  sections?: Sections<Row>;
  /** Rows may be dragged out of their place: nothing cuts them off. */
  movable?: boolean;
}

/** Rows are laid out ten at a time as they come into sight: watching each of a thousand costs more than it saves. */
const GROUP = 10;
const groupsOf = <Row,>(rows: Row[]) =>
  Array.from({ length: Math.ceil(rows.length / GROUP) }, (_, place) => rows.slice(place * GROUP, (place + 1) * GROUP));

function sectionsOf<Row>(rows: Row[], { of }: Sections<Row>) {
  const sections: Row[][] = [];
  for (const row of rows) {
    const last = sections.at(-1);
    if (last && of(last[0]!) === of(row)) last.push(row);
    else sections.push([row]);
  }
  return sections;
}

/** The rows of a list as they come in; its end asks for more. Rows out of sight cost nothing. */
export function PagedList<Row>({ list, rowKey, row, empty, joined, sections, movable }: PagedListProps<Row>) {
  const { rows, loading, failed, failedMore, ended, loadMore, retry } = list;
  const end = useRef<HTMLDivElement>(null);
  const canAsk = rows.length > 0 && !ended && !loading && !failed;
  useEffect(() => {
    if (!canAsk || !end.current || !globalThis.IntersectionObserver) return;
    const watcher = new IntersectionObserver(([entry]) => entry?.isIntersecting && loadMore(), { rootMargin: '600px' });
    watcher.observe(end.current);
    return () => watcher.disconnect();
  }, [canAsk, loadMore]);

  if (!rows.length) {
    if (loading) return <Bones />;
    return failed ? <FailedView error={failed} onRetry={retry} /> : (empty ?? <EmptyView />);
  }
  const cards = (some: Row[], joined?: boolean) => (
    <div
      role="list"
      className={
        joined
          ? `flex-none rounded-l bg-card shadow-card ${movable ? '' : 'overflow-clip'}`
          : 'flex flex-none flex-col gap-2'
      }
    >
      {groupsOf(some).map((group, place) => (
        <div
          key={place}
          className={`${movable ? '' : '[contain-intrinsic-size:auto_920px] [content-visibility:auto]'} ${joined ? 'divide-y divide-line border-line not-first:border-t' : 'flex flex-col gap-2'}`}
        >
          {group.map((each, index) => (
            <div role="listitem" key={rowKey(each)}>
              {row(each, place * GROUP + index)}
            </div>
          ))}
        </div>
      ))}
    </div>
  );
  return (
    <>
      {sections
        ? sectionsOf(rows, sections).map((some) => (
            <section key={sections.of(some[0]!)} className="flex flex-none flex-col gap-1">
              {sections.head(some)}
              {cards(some, true)}
            </section>
          ))
        : cards(rows, joined)}
      <div ref={end} className="type-13 flex min-h-11 flex-none items-center justify-center text-mute">
        {failed ? (
          // A failed reload is said by a toast: somebody at the top doesn't see this end.
          <RetryRow error={failedMore && failed} onRetry={retry} />
        ) : ended ? (
          rows.length > 8 && '没有更多了'
        ) : (
          translate('platform.loading')
        )}
      </div>
    </>
  );
}
