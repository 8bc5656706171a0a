import { type ReactNode, useMemo, useState } from 'react';
import { EmptyView } from '@/components/EmptyView';
import { Face } from '@/components/Face';
import { PagedList } from '@/components/list/PagedList';
import { Seen } from '@/components/list/Seen';
import { Tabs } from '@/components/list/Tabs';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { ChoiceRow } from '@/components/pickers/ChoiceRow';
import { SearchBar } from '@/components/SearchBar';
import { Tick } from '@/components/Tick';
import { useLoad } from '@/components/useLoad';
import { useOnePress } from '@/components/useOnePress';
import { useSearch } from '@/components/useSearch';
import { sharedNames, whoExactly } from '@/utils/people';
import type { Client } from '../api';
import type { ClientCheck } from './api';
import { useChosen } from './useChosen';

/** Somebody with what the canteen says of them. */
export type CheckedClient = Client & Partial<Omit<ClientCheck, 'clientId'>>;

interface PeopleChoiceProps {
  load: () => Promise<CheckedClient[]>;
  /** What the answer depends on, such as a price. */
  about?: number;
  /** Stands over the people. */
  top: ReactNode;
  /** They can be searched by their names, and those chosen stand in a tab of their own. */
  searchable?: boolean;
  /** What is said of somebody. */
  note?: (person: CheckedClient) => string | undefined;
  blocked?: (person: CheckedClient) => boolean;
  /** Runs when somebody comes into sight, for what is to be found out about each by itself. */
  onSee?: (person: CheckedClient) => void;
  /** Stands at the left of the main button. */
  sum?: (chosen: number) => ReactNode;
  text: string;
  danger?: boolean;
  /** True once it is done with them: the choice begins anew. */
  onConfirm: (people: CheckedClient[]) => Promise<boolean>;
}

/** People to choose for something that is then done for all of them at once. */
export function PeopleChoice(props: PeopleChoiceProps) {
  const { load, about, top, searchable, note, blocked, onSee, sum, text, danger, onConfirm } = props;
  const people = useLoad(load, {
    deps: [about],
  });
  const choice = useChosen<CheckedClient>();
  const { isAll, toggle, toggleAll, clear } = choice;
  // Whoever isn't listed any more, or is taken meanwhile, has left the choice: a lost answer may have done it already.
  const known = useMemo(() => new Map(people.data?.map((person) => [person.id, person])), [people.data]);
  const chosen = choice.chosen.flatMap(({ id }) => {
    const person = known.get(id);
    return person && !blocked?.(person) ? person : [];
  });
  const ticked = new Set(chosen);
  const search = useSearch();
  const [tab, setTab] = useState('people');
  const found = useMemo(
    () => people.data?.filter(({ name = '' }) => name.includes(search.wanted)) ?? [],
    [people.data, search.wanted],
  );
  const shown = tab === 'chosen' ? chosen : found;
  const shared = useMemo(() => sharedNames(people.data?.map(({ name }) => name) ?? []), [people.data]);
  const free = shown.filter((person) => !blocked?.(person));
  // Whom it is done for stays as chosen until it is done.
  const { busy, press: confirm } = useOnePress(async () => (await onConfirm(chosen)) && clear());
  return (
    <Page
      top={
        searchable && (
          <>
            <SearchBar
              {...search.bar}
              placeholder="搜索姓名"
              onSubmitEditing={() => {
                search.submit();
                setTab('people');
              }}
            />
            <Tabs
              tabs={[
                { key: 'people', label: '部门人员列表' },
                { key: 'chosen', label: `已选人员 ${chosen.length || ''}` },
              ]}
              current={tab}
              onSelect={setTab}
            />
          </>
        )
      }
      footer={
        <>
          <button
            type="button"
            role="checkbox"
            aria-checked={isAll(free)}
            disabled={!free.length || busy}
            onClick={() => toggleAll(free)}
            className="type-15 flex min-h-11 items-center gap-2 pr-2 disabled:text-mute"
          >
            <Tick checked={isAll(free)} />
            全选
          </button>
          {sum?.(chosen.length)}
          <NorBtn
            text={text}
            look={danger ? 'danger' : 'main'}
            className="min-h-12 flex-1 basis-[7em]"
            onPress={confirm}
          />
        </>
      }
    >
      {top}
      <div inert={busy} className="contents">
        <PagedList
          list={{ ...people, rows: shown, ended: true, loadMore: () => {}, retry: people.reload }}
          joined
          rowKey={({ id }) => id}
          row={(person) => {
            const row = (
              <ChoiceRow
                many
                checked={ticked.has(person)}
                disabled={blocked?.(person) && !ticked.has(person)}
                sign={<Face name={person.name} url={person.imgUrl} />}
                note={[note?.(person), shared.has(person.name) && whoExactly(person)].filter(Boolean).join(' · ')}
                onPress={() => toggle(person)}
              >
                {person.name}
              </ChoiceRow>
            );
            return onSee ? (
              <Seen onSee={() => onSee(person)} about={person}>
                {row}
              </Seen>
            ) : (
              row
            );
          }}
          empty={
            tab === 'chosen' ? (
              <EmptyView title="还没有选人" />
            ) : search.wanted ? (
              <EmptyView title="没有找到" text="换个词再试试" />
            ) : (
              <EmptyView title="没有符合的人员" />
            )
          }
        />
      </div>
    </Page>
  );
}
