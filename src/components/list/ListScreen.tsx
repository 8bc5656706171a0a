import type { ReactNode } from 'react';
import type { Page as RowPage } from '@/api/client';
import type { HeaderButton } from '@/navigation/useScreen';
import { useHeader } from '@/navigation/useScreen';
import { EmptyView } from '../EmptyView';
import { Page } from '../Page';
import { SearchBar } from '../SearchBar';
import { useDeed } from '../useDeed';
import { useSearch } from '../useSearch';
import { type Filter, useFilter } from './filter';
import { PagedList, type Sections } from './PagedList';
import { Tabs } from './Tabs';
import type { AnyValues, DrawRow, ListQuery, ListTab, Load } from './tab';
import { type Batch, useTicking } from './ticking';
import { uniqueKey } from './uniqueKeys';
import { asText, useLeft } from './useLeft';
import { type ListSource, usePagedList } from './usePagedList';
import { useScrollPosition } from './useScrollPosition';
import { useTabs } from './useTabs';

export type { ListQuery, ListTab } from './tab';

/** What the list is about. */
interface Source<Row, Values extends object, More> extends Pick<ListSource<Row>, 'rowKey' | 'reads' | 'deps' | 'size'> {
  load?: Load<Row, Values, More>;
  /** Several lists side by side, in place of `load`. Tabs that the server names stand inside `Loaded`. */
  tabs?: ListTab<Row, Values, More>[];
  firstTab?: string;
  /** As `next` of `Tabs`. */
  nextTab?: string;
  /** The search's placeholder, and whether typing searches or only the search key. */
  search?: {
    placeholder?: string;
    typing?: boolean;
    /** For a list that takes over what was searched for in another one: how it begins, and who hears what is typed. */
    first?: string;
    onType?: (text: string) => void;
  };
  filter?: Filter<Values>;
}

/** How it looks, and what can be done. */
interface Picture<Row, More> {
  row?: DrawRow<Row>;
  /** The rows as one card with hairlines in place of a card each. */
  joined?: boolean;
  /** The rows in several such cards, each under its own heading. */
  sections?: Sections<Row>;
  alsoDrawn?: string;
  empty?: ReactNode;
  end?: string;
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

/** A screen that is a list: tabs, search, filter and ticked rows as its description says. */
export function ListScreen<Row, Values extends object = AnyValues, More = unknown>(
  props: ListScreenProps<Row, Values, More>,
) {
  const { deps = [], head, top, footer } = props;
  const rowKey = uniqueKey(props.rowKey);
  const { left, keep } = useLeft([
    props.tabs?.map(({ key }) => key),
    props.filter?.fields.map(({ name }) => name),
    props.search?.placeholder,
  ]);
  const search = useSearch(props.search?.typing, left.search ?? props.search?.first);
  const filter = useFilter(props.filter, left.filter);
  const narrowed = [search.wanted, filter.values, ...deps];
  const { tab, select, countOthers, withFigures } = useTabs(props.tabs, left.tab ?? props.firstTab, narrowed);
  const question = [tab?.key, ...narrowed];
  search.goOn([tab?.key, filter.values, ...deps]);
  const start = left.question && left.question === asText(question) ? left : undefined;

  const list = usePagedList<Row, More>({
    ...props,
    load: async (page, size) => {
      const query = { search: search.wanted, ...filter.values } as ListQuery<Values>;
      if (page === 1) countOthers(query);
      return (tab?.load ?? props.load)?.(query, page, size);
    },
    deps: question,
    pages: start?.pages,
  });
  const place = useScrollPosition(list.question, list.rows.length > 0, start?.place);
  keep(() => ({
    tab: tab?.key,
    search: search.wanted,
    filter: filter.changed,
    question: asText(question),
    pages: list.pages,
    place: place.now(),
  }));
  const act = useDeed<Row>(list);
  const ticking = useTicking({
    list,
    rowKey,
    batch: tab?.batch ?? props.batch,
    joined: !!(props.joined || props.sections),
  });

  const tabs = withFigures(list);
  useHeader({
    title: head?.title,
    insteadOfTitle: ticking.title,
    right: [...(ticking.ticking ? [] : (head?.buttons ?? [])), ticking.button],
  });

  const answer = list.answer && { ...list.answer, rows: list.rows, total: list.total };
  const drawRow = tab?.row ?? props.row;
  const empty = tab?.empty ?? props.empty;
  return (
    <>
      <Page
        onRefresh={search.submit}
        top={
          <>
            {props.search && (
              <SearchBar
                {...search.bar}
                placeholder={props.search.placeholder}
                onChangeText={(text) => {
                  search.type(text);
                  props.search?.onType?.(text);
                }}
              >
                {filter.button}
              </SearchBar>
            )}
            {filter.chips}
            {tabs.length > 1 && (
              <Tabs
                tabs={tabs}
                current={tab?.key ?? ''}
                next={props.nextTab}
                onSelect={(key) => {
                  if (key === tab?.key) return void (ticking.ticking || list.reload());
                  ticking.stop();
                  select(key);
                }}
              />
            )}
          </>
        }
        footer={ticking.ticking ? undefined : typeof footer === 'function' ? footer(answer) : footer}
      >
        <div ref={place.mark} className="contents">
          {tab?.top ?? (typeof top === 'function' ? top(answer) : top)}
          <PagedList
            list={list}
            rowKey={props.rowKey}
            joined={props.joined}
            sections={props.sections}
            alsoDrawn={props.alsoDrawn}
            end={props.end}
            empty={
              search.wanted ? (
                <EmptyView title="没有找到" text="换个词再试试" />
              ) : filter.narrows && (filter.changed || !empty) ? (
                <EmptyView title="这个条件下没有记录" text="换个日期或条件再试试" />
              ) : (
                empty
              )
            }
            row={(row) =>
              ticking.around(
                row,
                drawRow?.(row, (deed) => () => act(deed, row)),
              )
            }
          />
        </div>
      </Page>
      {ticking.bar}
      {filter.sheet}
    </>
  );
}
