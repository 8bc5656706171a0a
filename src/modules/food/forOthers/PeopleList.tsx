/*
 * Shows people in a list and leads on from there to ordering for them or to their orders. The
 * people are either those bound to the user or those of a department, and the search by name runs
 * over the loaded answer. A chosen department is kept in state, from where it reaches the request,
 * the heading, the reloading of the list and onStart. Bound people can also be removed by a swipe,
 * and new ones bound from the footer.
 */
import { ChevronRight, Plus } from 'lucide-react';
import { useState } from 'react';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { PersonLine } from '@/components/PersonLine';
import { SwipeableRow } from '@/components/SwipeableRow';
import type { Deed } from '@/components/useDeed';
import { useAsk } from '@/navigation/answers';
import { push } from '@/navigation/NavigationService';
import { translate } from '@/translations';
import { type DepartmentNode, whoExactly } from '@/utils/people';
import type { Client } from '../api';
import { departmentWords } from '../useDepartment';
import { ForOthersApi } from './api';

export interface PeopleListParams {
  /** What a press on somebody opens: 1 ordering for them, 2 their orders, anything else nothing. */
  type?: number;
  /**
   * Missing or empty, it gives way to a fixed title.
   */
  title?: string;
}

interface PeopleListProps {
  params: PeopleListParams;
  /** Those who have agreed to it, or the people of a department. */
  of: 'bound' | 'department';
  /** Any department can be chosen, and its people searched. */
  anyDepartment?: boolean;
  /** Starts ordering for several at once. */
  onStart?: (departmentId: string | null) => unknown;
}

/** The people for whom the user orders. */
export function PeopleList({ params, of, anyDepartment, onStart }: PeopleListProps) {
  const { type, title } = params;
  const isBound = of === 'bound';
  // Undefined until one is chosen; the request and onStart then get null for its id.
  const [department, setDepartment] = useState<DepartmentNode>();
  // The answer goes straight into the state, and the new id in deps makes the list load again.
  const askDepartment = useAsk('FSDepartmentTree', setDepartment);
  const load = async ({ search }: { search: string }) => {
    // Without anyDepartment the request body is empty: DepartmentId is left out altogether, not
    // sent as null.
    const people = await (isBound
      ? ForOthersApi.GetMyBoundClient()
      : ForOthersApi.GetMyDepartmentClient(anyDepartment ? { DepartmentId: department?.id ?? null } : {}));
    // An empty search matches everybody, and somebody without a name is found by that alone. An
    // answer of null is passed on as undefined.
    return people?.filter(({ name = '' }) => name.includes(search));
  };
  // Whatever isn't type 1 ends at the orders here, so the row must hand this over for types 1 and
  // 2 only.
  const open = (client: Client) => {
    if (type === 1) return void push('FSOrderMealsList', { client });
    // For bound people the spread of false adds nothing, so isNoLimitCancel is absent from their
    // params.
    void push('FSMyOrderList', { index: -1, client, ...(!isBound && { isNoLimitCancel: true }) });
  };
  const heading = isBound
    ? translate('food.have_authorized_client_tips')
    : anyDepartment
      ? departmentWords(department)
      : '本部门及下属部门人员';
  return (
    <ListScreen<Client>
      joined
      head={{
        title: title || '代理点餐 代点记录',
        buttons: [anyDepartment && { label: translate('food.dept_select_btn'), onPress: () => askDepartment() }],
      }}
      search={anyDepartment ? { placeholder: '搜索姓名' } : undefined}
      load={load}
      deps={[department?.id]}
      rowKey={({ id }) => id}
      top={<h2 className="type-13 px-1 text-soft">{heading}</h2>}
      row={(client, deed) => {
        const row = <PersonRow client={client} onPress={type === 1 || type === 2 ? () => open(client) : undefined} />;
        // Only a binding can be removed; people of a department get the bare row.
        return isBound ? (
          <SwipeableRow actions={[{ text: translate('platform.delete'), danger: true, onPress: deed(remove) }]}>
            {row}
          </SwipeableRow>
        ) : (
          row
        );
      }}
      empty={<EmptyView title={isBound ? '还没有绑定的人' : '没有找到人员'} />}
      footer={
        (isBound || onStart) && (
          <>
            {isBound && (
              <NorBtn
                text={translate('food.bind_new_principal_btn')}
                icon={<Plus className="box-20" />}
                look={onStart ? 'plain' : 'main'}
                className="max-w-full flex-[1_0_auto]"
                opens={() => void push('FSBindReservationAgent')}
              />
            )}
            {onStart && (
              <NorBtn
                text="开始代理点餐"
                className="max-w-full flex-[1_0_auto]"
                opens={() => onStart(department?.id ?? null)}
              />
            )}
          </>
        )
      }
    />
  );
}

/**
 * Without onPress this is a plain div with no arrow, so that it doesn't pass for something to
 * press.
 */
const PersonRow = ({ client, onPress }: { client: Client; onPress?: () => void }) => {
  const content = (
    <span className="min-w-0 flex-1">
      <PersonLine name={client.name} url={client.imgUrl} note={whoExactly(client)} />
    </span>
  );
  const look = 'flex min-h-14 w-full items-center gap-3 px-4 py-2 text-left';
  if (!onPress) return <div className={look}>{content}</div>;
  return (
    <button type="button" onClick={onPress} className={`${look} active:opacity-60`}>
      {content}
      <ChevronRight className="box-20 text-mute" />
    </button>
  );
};

/**
 * Needs nothing but the row's own record, so it can stand outside the component; deed ties it to a
 * row.
 */
const remove: Deed<Client> = {
  // The id travels in a list: for id '7' the body is { args: ['7'] }.
  send: ({ id }) => ForOthersApi.RemoveClient({ args: [id] }),
  toast: 'food.unbind_client_success',
};
