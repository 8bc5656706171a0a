import type { ReactNode } from 'react';
import { EmptyView } from '@/components/EmptyView';
import { Face } from '@/components/Face';
import { ListScreen, type ListScreenProps } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { ChoiceRow } from '@/components/pickers/ChoiceRow';
import { Tick } from '@/components/Tick';
import type { Client, ClientCheck } from '../api';
import { FoodEventNames } from '../events';
import { useChosen } from './useChosen';

/** Somebody with what the canteen says of them. */
export type CheckedClient = Client & Partial<ClientCheck>;

interface PeopleChoiceProps extends Pick<ListScreenProps<CheckedClient>, 'deps' | 'head' | 'top'> {
  load: () => Promise<CheckedClient[]>;
  /** They can be searched by their names, and those chosen stand in a tab of their own. */
  searchable?: boolean;
  /** What is said of somebody. */
  note?: (person: CheckedClient) => string | undefined;
  blocked?: (person: CheckedClient) => boolean;
  /** Stands at the left of the main button. */
  sum?: (chosen: number) => ReactNode;
  text: string;
  danger?: boolean;
  /** True once it is done with them: the choice begins anew. */
  onConfirm: (people: CheckedClient[]) => Promise<boolean>;
}

/** People to choose for something that is then done for all of them at once. */
export function PeopleChoice(props: PeopleChoiceProps) {
  const { load, searchable, note, blocked, sum, text, danger, onConfirm, ...list } = props;
  const { chosen, has, isAll, toggle, toggleAll, clear } = useChosen<CheckedClient>();
  const find = async ({ search }: { search: string }) => (await load()).filter(({ name }) => name.includes(search));
  return (
    <ListScreen<CheckedClient>
      {...list}
      joined
      rowKey={({ id }) => id}
      search={searchable ? { placeholder: '搜索姓名' } : undefined}
      load={find}
      tabs={
        searchable
          ? [
              { key: 'people', label: '部门人员列表', load: find },
              { key: 'chosen', label: `已选人员 ${chosen.length || ''}`, load: async () => chosen },
            ]
          : undefined
      }
      events={[FoodEventNames.BIND_CLIENT_FINISH_REFRESH, FoodEventNames.CONFIRM_ORDER_REFRESH]}
      row={(person) => (
        <ChoiceRow
          many
          checked={has(person)}
          disabled={blocked?.(person) && !has(person)}
          sign={<Face name={person.name} url={person.imgUrl} />}
          note={note?.(person)}
          onPress={() => toggle(person)}
        >
          {person.name}
        </ChoiceRow>
      )}
      empty={<EmptyView title="没有符合的人员" />}
      footer={(answer) => {
        const free = (answer?.rows ?? []).filter((person) => !blocked?.(person));
        return (
          <>
            <button
              type="button"
              role="checkbox"
              aria-checked={isAll(free)}
              disabled={!free.length}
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
              onPress={async () => (await onConfirm(chosen)) && clear()}
            />
          </>
        );
      }}
    />
  );
}
