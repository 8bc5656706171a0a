import { type ReactNode, useEffect, useRef, useState } from 'react';
import { useRowsSettle } from '@/navigation/inFront';
import { translate } from '@/translations';
import { Bones, EmptyView, FailedView, RetryRow } from '../EmptyView';
import { Part } from '../Part';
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

/** Rows are laid out ten at a time as they come into sight: watching each of a thousand costs more than it saves. */
const GROUP = 10;
const groupsOf = <Row,>(rows: Row[]) =>
  Array.from({ length: Math.ceil(rows.length / GROUP) }, (_, place) => rows.slice(place * GROUP, (place + 1) * GROUP));

function sectionsOf<Row>(rows: Row[], { of }: Sections<Row>) {
  const sections = new Map<string, Row[]>();
  for (const row of rows) {
    const key = of(row);
    const section = sections.get(key);
    if (section) section.push(row);
    else sections.set(key, [row]);
  }
  return [...sections];
}

/** Beyond so many rows only those near the window are drawn, so that a press in the list shows at once. */
const LONG = 100;
const NEAR = '1600px 0px';

type Hear = (isNear: boolean, height: number) => void;
interface Watcher {
  observer: IntersectionObserver;
  heard: WeakMap<Element, Hear>;
}
/** One for each scrolled page: a long list has hundreds of groups. */
const watchers = new WeakMap<Element, Watcher>();

/** Tells whether a box is near the window, at first and whenever that changes; returns what ends it. */
function watchNear(box: Element, hear: Hear) {
  const page = box.closest('main') ?? document.body;
  let watcher = watchers.get(page);
  if (!watcher) {
    const heard: Watcher['heard'] = new WeakMap();
    const tell = (entries: IntersectionObserverEntry[]) => {
      for (const { target, isIntersecting, boundingClientRect } of entries)
        heard.get(target)?.(isIntersecting, boundingClientRect.height);
    };
    const root = page === document.body ? null : page;
    watcher = { observer: new IntersectionObserver(tell, { root, rootMargin: NEAR }), heard };
    watchers.set(page, watcher);
  }
  const { observer, heard } = watcher;
  heard.set(box, hear);
  observer.observe(box);
  return () => observer.unobserve(box);
}

interface GroupProps {
  /** It may stay undrawn while it is far away; `begins` says that it is, until the browser knows better. */
  sleeps: boolean;
  begins: boolean;
  className: string;
  children: () => ReactNode;
}

/** Some rows that follow one another. Far from the window an empty box keeps their place. */
function Group({ sleeps, begins, className, children }: GroupProps) {
  const box = useRef<HTMLDivElement>(null);
  const [isNear, setNear] = useState(!begins);
  const height = useRef<number>(undefined);
  useEffect(() => {
    if (!sleeps || !box.current) return setNear(true);
    return watchNear(box.current, (near, tall) => {
      if (!near) height.current = tall;
      setNear(near);
    });
  }, [sleeps]);
  return (
    <div
      ref={box}
      data-rows
      className={className}
      style={isNear ? undefined : { height: height.current ?? 'var(--rows, 920px)' }}
    >
      {isNear && children()}
    </div>
  );
}

/** Tells the groups that aren't drawn yet how tall they will be about. */
function measure(list: HTMLElement | null) {
  const row = list?.querySelector<HTMLElement>('[role=listitem]');
  if (list && row?.offsetHeight && list.childElementCount > 1)
    list.style.setProperty('--rows', `${row.offsetHeight * GROUP}px`);
}

/** The rows of a list as they come in; its end asks for more. Rows out of sight cost nothing. */
export function PagedList<Row>({ list, rowKey, row, empty, joined, sections, movable }: PagedListProps<Row>) {
  const { rows, loading, failed, failedMore, ended, loadMore, retry } = list;
  const end = useRef<HTMLDivElement>(null);
  const box = useRowsSettle(rows, rowKey);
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
  const cards = (some: Row[], joined?: boolean) => (
    <div
      ref={measure}
      role="list"
      className={
        joined
          ? `flex-none rounded-l bg-card shadow-card ${movable ? '' : 'overflow-clip'}`
          : 'flex flex-none flex-col gap-2'
      }
    >
      {groupsOf(some).map((group, place) => (
        <Group
          key={place}
          sleeps={sleeps}
          begins={sleeps && place > 2}
          className={`${movable ? '' : '[contain-intrinsic-size:auto_var(--rows,920px)] [content-visibility:auto]'} ${joined ? 'divide-y divide-line border-line not-first:border-t' : 'flex flex-col gap-2'}`}
        >
          {() =>
            group.map((each, index) => (
              <div role="listitem" key={rowKey(each)}>
                <Part>{() => row(each, place * GROUP + index)}</Part>
              </div>
            ))
          }
        </Group>
      ))}
    </div>
  );
  return (
    <div ref={box} className="contents">
      {sections
        ? sectionsOf(rows, sections).map(([key, some], place, all) => (
            <section key={key} className="flex flex-none flex-col gap-1">
              {sections.head(some, ended || place < all.length - 1)}
              {cards(some, true)}
            </section>
          ))
        : cards(rows, joined)}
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
