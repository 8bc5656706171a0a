import { type ReactNode, useEffect, useRef, useState } from 'react';
import type { Page as RowPage } from '@/api/client';
import type { HeaderButton } from '@/navigation/useScreen';
import { useHeader } from '@/navigation/useScreen';
import { useAuth } from '@/session/AuthContext';
import { Page } from '../Page';
import { SearchBar } from '../SearchBar';
import { useQuestion } from '../useQuestion';
import { type Filter, useFilter } from './filter';
import { PagedList } from './PagedList';
import { Tabs } from './Tabs';
import { type Batch, useTicking } from './ticking';
import { type ListSource, usePagedList } from './usePagedList';
import { usePlace } from './usePlace';

// biome-ignore lint/suspicious/noExplicitAny: a list that names no type for its filter reads its values as it likes
type AnyValues = Record<string, any>;

/** What the user has narrowed a list down to: the search text, and the values of the filter. */
export type ListQuery<Values = AnyValues> = { search: string } & Partial<Values>;
type Load<Row, Values, More> = (
  query: ListQuery<Values>,
  page: number,
  size: number,
) => Promise<RowPage<Row, More> | Row[] | null | undefined>;
type DrawRow<Row> = (row: Row, reload: () => Promise<void>) => ReactNode;

/** A figure at a tab: given, the total of its own rows, or read from the newest answer of any tab. */
type TabFigure<More> = number | 'total' | ((answer: RowPage<unknown, More>) => number | undefined);

export interface ListTab<Row, Values = AnyValues, More = unknown> {
  key: string;
  label: string;
  load: Load<Row, Values, More>;
  /** The permission without which the tab stays away. */
  permission?: string;
  /** In red: what waits for the user. */
  badge?: TabFigure<More>;
  /** A quiet figure under the name. */
  count?: TabFigure<More>;
  reloadOnFocus?: boolean;
  /** In place of the screen's own. */
  row?: DrawRow<Row>;
  batch?: Batch<Row>;
}

/** What the list is about. */
interface Source<Row, Values extends object, More>
  extends Pick<ListSource<Row>, 'rowKey' | 'deps' | 'events' | 'reloadOnFocus' | 'size'> {
  load?: Load<Row, Values, More>;
  /** Several lists side by side, in place of `load`. Tabs that the server names stand inside `Loaded`. */
  tabs?: ListTab<Row, Values, More>[];
  firstTab?: string;
  /** The search's placeholder, and whether typing searches or only the search key. */
  search?: { placeholder?: string; typing?: boolean };
  filter?: Filter<Values>;
}

/** How it looks, and what can be done. */
interface Picture<Row, More> {
  /** One row; `reload` is for what the row itself can do. */
  row?: DrawRow<Row>;
  /** The rows as one card with hairlines in place of a card each. */
  joined?: boolean;
  empty?: ReactNode;
  head?: { title?: string; buttons?: (HeaderButton | false | undefined)[] };
  /** Stands over the rows, such as a sum; it may read the newest answer, which has the rows so far. */
  top?: ReactNode | ((answer?: RowPage<Row, More>) => ReactNode);
  /** The main button at the bottom. */
  footer?: ReactNode | ((answer?: RowPage<Row, More>) => ReactNode);
  /** Ticked rows and what can be done with them together. */
  batch?: Batch<Row>;
}

export type ListScreenProps<Row, Values extends object = AnyValues, More = unknown> = Source<Row, Values, More> &
  Picture<Row, More>;

const TYPING_PAUSE = 300;

/** What stands in the search line, and what is searched for: typing may search by itself after a short pause. */
function useSearch(typing?: boolean) {
  const [typed, setTyped] = useState('');
  const [wanted, setWanted] = useState('');
  useEffect(() => {
    if (!typing || !typed) return;
    const pause = setTimeout(setWanted, TYPING_PAUSE, typed);
    return () => clearTimeout(pause);
  }, [typed]);
  const type = (text: string) => {
    setTyped(text);
    if (!text) setWanted('');
  };
  return { typed, wanted: wanted.trim(), type, submit: () => setWanted(typed) };
}

/** A screen that is a list: tabs, search, filter and ticked rows as its description says. */
export function ListScreen<Row, Values extends object = AnyValues, More = unknown>(
  props: ListScreenProps<Row, Values, More>,
) {
  const { rowKey, deps = [], head, top, footer } = props;
  const search = useSearch(props.search?.typing);
  const filter = useFilter(props.filter);
  const permissions = useAuth((auth) => auth.userFeatures);
  const tabs = props.tabs?.filter(
    ({ permission }) => !permission || permissions.some(({ name }) => name === permission),
  );
  const [tabKey, setTabKey] = useState(props.firstTab);
  const tab = tabs?.find(({ key }) => key === tabKey) ?? tabs?.[0];

  const load = tab?.load ?? props.load;
  const narrowed = [search.wanted, filter.values, ...deps];
  const list = usePagedList<Row, More>({
    ...props,
    load: async (page, size) => load?.({ search: search.wanted, ...filter.values } as ListQuery<Values>, page, size),
    deps: [tab?.key, ...narrowed],
    reloadOnFocus: tab?.reloadOnFocus ?? props.reloadOnFocus,
  });
  const place = usePlace(list.question);
  const ticking = useTicking({ rows: list.rows, rowKey, reload: list.reload, batch: tab?.batch ?? props.batch });

  // What the tabs are known to hold, as long as the search and the filter are the same.
  const [{ known: totals }] = useQuestion(narrowed, new Map<string, number | undefined>());
  if (tab && list.total !== undefined) totals.set(tab.key, list.total);
  const newest = useRef<RowPage<unknown, More>>(undefined);
  newest.current = list.answer ?? newest.current;
  const figure = (key: string, from?: TabFigure<More>) =>
    from === 'total' ? totals.get(key) : typeof from === 'function' ? newest.current && from(newest.current) : from;

  useHeader({
    title: head?.title,
    insteadOfTitle: ticking.ticking ? `已选 ${ticking.count} 项` : undefined,
    right: [...(ticking.ticking ? [] : (head?.buttons ?? [])), ticking.button],
  });

  const answer = list.answer && { ...list.answer, rows: list.rows };
  const drawRow = tab?.row ?? props.row;
  return (
    <>
      <Page
        onRefresh={list.reload}
        top={
          <>
            {props.search && (
              <SearchBar
                value={search.typed}
                placeholder={props.search.placeholder}
                onChangeText={search.type}
                onSubmitEditing={search.submit}
              >
                {filter.button}
              </SearchBar>
            )}
            {filter.chips}
            {tabs && tabs.length > 1 && (
              <Tabs
                tabs={tabs.map(({ key, label, badge, count }) => ({
                  key,
                  label,
                  badge: figure(key, badge),
                  count: figure(key, count),
                }))}
                current={tab?.key ?? ''}
                onSelect={(key) => {
                  ticking.stop();
                  setTabKey(key);
                }}
              />
            )}
          </>
        }
        footer={ticking.ticking ? undefined : typeof footer === 'function' ? footer(answer) : footer}
      >
        <div ref={place} className="contents">
          {typeof top === 'function' ? top(answer) : top}
          <PagedList
            list={list}
            rowKey={rowKey}
            joined={props.joined}
            empty={props.empty}
            row={(row) => ticking.around(row, drawRow?.(row, list.reload))}
          />
        </div>
      </Page>
      {ticking.bar}
      {filter.sheet}
    </>
  );
}
