import { SlidersHorizontal } from 'lucide-react';
import { type DependencyList, type ReactNode, useEffect, useState } from 'react';
import type { Page as RowPage } from '@/api/client';
import type { EventName } from '@/events/bus';
import type { HeaderButton } from '@/navigation/useScreen';
import { useHeader } from '@/navigation/useScreen';
import { useAuth } from '@/session/AuthContext';
import { Fields } from '../form/Fields';
import { type Field, isEmpty } from '../form/fields';
import { NorBtn } from '../NorBtn';
import { Sheet } from '../overlay/Sheet';
import { BottomBar, Page } from '../Page';
import { SearchBar } from '../SearchBar';
import { Tick } from '../Tick';
import { PagedList } from './PagedList';
import { Tabs } from './Tabs';
import { usePagedList } from './usePagedList';

/** What the user has narrowed a list down to: the search text, and the fields of the filter sheet. */
export type ListQuery = { search: string } & Record<string, unknown>;
type Load<Row> = (query: ListQuery, page: number, size: number) => Promise<RowPage<Row> | Row[] | null | undefined>;

interface BatchAction<Row> {
  text: (count: number) => string;
  look?: 'main' | 'danger' | 'plain';
  /** "false" means that the user gave up on the way: the ticks stay. */
  run: (rows: Row[]) => Promise<unknown>;
}

export interface ListTab<Row> {
  key: string;
  label: string;
  load: Load<Row>;
  /** The permission without which the tab stays away. */
  permission?: string;
  badge?: number;
  reloadOnFocus?: boolean;
  row?: (row: Row, reload: () => Promise<void>) => ReactNode;
  /** In place of the screen's. */
  batch?: BatchAction<Row>[];
}

export interface ListScreenProps<Row> {
  title?: string;
  load?: Load<Row>;
  /** Several lists side by side, in place of `load`. */
  tabs?: ListTab<Row>[];
  firstTab?: string;
  rowKey: (row: Row) => string;
  /** One row; `reload` is for what the row itself can do. */
  row?: (row: Row, reload: () => Promise<void>) => ReactNode;
  size?: number;
  /** The list comes whole in one answer. */
  whole?: boolean;
  deps?: DependencyList;
  events?: EventName<unknown>[];
  reloadOnFocus?: boolean;
  /** The search's placeholder, and whether typing searches or only the search key. */
  search?: { placeholder?: string; typing?: boolean };
  /** The fields of the filter sheet. */
  filter?: Field[];
  /** Buttons of the head. */
  buttons?: HeaderButton[];
  /** Ticked rows and what can be done with them together; ticks belong to the records and outlive a reload. */
  batch?: BatchAction<Row>[];
  /** Stands over the rows, such as a sum. */
  top?: ReactNode;
  /** The main button at the bottom. */
  footer?: ReactNode;
  empty?: ReactNode;
  joined?: boolean;
}

const TYPING_PAUSE = 300;

/** A screen that is a list: tabs, search, filter and ticked rows as its description says. */
export function ListScreen<Row>(props: ListScreenProps<Row>) {
  const { tabs, search, filter, deps = [], rowKey, joined, empty, top, footer } = props;
  const permissions = useAuth((auth) => auth.userFeatures);
  const open = tabs?.filter((tab) => !tab.permission || permissions.some(({ name }) => name === tab.permission));
  const [tabKey, setTabKey] = useState(props.firstTab);
  const tab = open?.find(({ key }) => key === tabKey) ?? open?.[0];
  const [typed, setTyped] = useState('');
  const [searched, setSearched] = useState('');
  const [filtered, setFiltered] = useState<Record<string, unknown>>({});
  const [filtering, setFiltering] = useState(false);
  const [ticking, setTicking] = useState(false);
  const [ticked, setTicked] = useState<ReadonlyMap<string, Row>>(new Map());

  useEffect(() => {
    if (!search?.typing || !typed) return;
    const pause = setTimeout(setSearched, TYPING_PAUSE, typed);
    return () => clearTimeout(pause);
  }, [typed]);

  const load = tab?.load ?? props.load;
  const list = usePagedList<Row>({
    ...props,
    load: async (page, size) => load?.({ search: searched.trim(), ...filtered }, page, size),
    deps: [tab?.key, searched, filtered, ...deps],
    reloadOnFocus: tab?.reloadOnFocus ?? props.reloadOnFocus,
  });
  const drawRow = tab?.row ?? props.row;
  const batch = tab?.batch ?? props.batch;

  const stopTicking = () => {
    setTicking(false);
    setTicked(new Map());
  };
  const filterCount = Object.values(filtered).filter((value) => !isEmpty(value)).length;
  useHeader({
    title: props.title,
    insteadOfTitle: ticking ? `已选 ${ticked.size} 项` : undefined,
    right: [
      ...(ticking ? [] : (props.buttons ?? [])),
      filter &&
        !ticking && {
          label: filterCount ? `筛选，已选 ${filterCount} 项` : '筛选',
          icon: SlidersHorizontal,
          onPress: () => setFiltering(true),
        },
      batch &&
        !!list.rows.length && {
          label: ticking ? '取消' : '批量',
          onPress: ticking ? stopTicking : () => setTicking(true),
        },
    ],
  });

  const toggle = (row: Row) => {
    const next = new Map(ticked);
    if (!next.delete(rowKey(row))) next.set(rowKey(row), row);
    setTicked(next);
  };
  const isAllTicked = list.rows.length > 0 && list.rows.every((row) => ticked.has(rowKey(row)));

  return (
    <>
      <Page
        onRefresh={list.reload}
        top={
          <>
            {open && open.length > 1 && (
              <Tabs
                tabs={open}
                current={tab?.key ?? ''}
                onSelect={(key) => {
                  stopTicking();
                  setTabKey(key);
                }}
              />
            )}
            {search && (
              <SearchBar
                value={typed}
                placeholder={search.placeholder}
                onChangeText={(text) => {
                  setTyped(text);
                  if (!text) setSearched('');
                }}
                onSubmitEditing={() => setSearched(typed)}
              />
            )}
          </>
        }
        footer={ticking ? undefined : footer}
      >
        {top}
        <PagedList
          list={list}
          rowKey={rowKey}
          joined={joined}
          empty={empty}
          row={(row) =>
            ticking ? (
              // No button: the row may hold some of its own. They are at rest meanwhile, and so is what they say.
              <div
                ref={(box) => box?.setAttribute('aria-label', box.textContent)}
                role="checkbox"
                tabIndex={0}
                aria-checked={ticked.has(rowKey(row))}
                onClick={() => toggle(row)}
                onKeyDown={(event) => {
                  if (event.key !== ' ' && event.key !== 'Enter') return;
                  event.preventDefault();
                  toggle(row);
                }}
                className={`flex w-full items-center gap-3 rounded-l text-left ${ticked.has(rowKey(row)) ? 'tick-on' : ''}`}
              >
                <Tick checked={ticked.has(rowKey(row))} />
                <span inert className="min-w-0 flex-1">
                  {drawRow?.(row, list.reload)}
                </span>
              </div>
            ) : (
              drawRow?.(row, list.reload)
            )
          }
        />
      </Page>
      {ticking && (
        <BottomBar>
          <button
            type="button"
            role="checkbox"
            aria-checked={isAllTicked}
            onClick={() => setTicked(new Map(isAllTicked ? [] : list.rows.map((row) => [rowKey(row), row])))}
            className="type-15 flex min-h-11 items-center gap-2 pr-4"
          >
            <Tick checked={isAllTicked} />
            全选
          </button>
          {batch?.map(({ text, look = 'main', run }, index) => (
            <NorBtn
              key={index}
              text={text(ticked.size)}
              look={look}
              btnDisabled={!ticked.size}
              className="flex-1"
              onPress={async () => {
                if ((await run([...ticked.values()])) === false) return;
                stopTicking();
                await list.reload();
              }}
            />
          ))}
        </BottomBar>
      )}
      {filter && (
        <FilterSheet
          visible={filtering}
          fields={filter}
          value={filtered}
          onClose={() => setFiltering(false)}
          onConfirm={(value) => {
            setFiltered(value);
            setFiltering(false);
          }}
        />
      )}
    </>
  );
}

interface FilterSheetProps {
  visible: boolean;
  fields: Field[];
  value: Record<string, unknown>;
  onClose: () => void;
  onConfirm: (value: Record<string, unknown>) => void;
}

const FilterSheet = ({ visible, fields, value, onClose, onConfirm }: FilterSheetProps) => {
  const [draft, setDraft] = useState(value);
  const [wasVisible, setWasVisible] = useState(visible);
  if (visible !== wasVisible) {
    setWasVisible(visible);
    setDraft(value);
  }
  return (
    <Sheet visible={visible} title="筛选" onClose={onClose} onConfirm={() => onConfirm(draft)}>
      <Fields fields={fields} draft={draft} onChange={(name, next) => setDraft({ ...draft, [name]: next })} />
      <div className="flex p-4">
        <NorBtn text="清空条件" look="plain" className="flex-1" onPress={() => onConfirm({})} />
      </div>
    </Sheet>
  );
};
