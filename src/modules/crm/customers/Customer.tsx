/*
 * Shows the customer lists, one tab for each scope of ownership, with a shared search and filter.
 * It serves two purposes: opened on its own, a pressed row leads to the customer's page; opened by
 * a screen that waits for an answer, the row is handed back to that screen instead.
 */
import { EmptyView } from '@/components/EmptyView';
import { ListScreen, type ListTab } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { useAnswer } from '@/navigation/answers';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { CrmApi } from '../api';
import type { CustomerRow } from '../records';
import { CustomerCard } from './CustomerCard';
import { type CustomerFilter, customerFields, customerQuery, ownerFields } from './customerFilter';

/** The scopes of ownership; a customer's page offers what its scope allows. */
const scopes = [
  { key: 'first', label: '我的客户', targetStatus: 1 },
  { key: 'second', label: '下属客户', targetStatus: 10 },
  { key: 'fourth', label: '客户蓝海', targetStatus: 6 },
  { key: 'three', label: '客户公海', targetStatus: 5 },
];

export default function Customer() {
  const { params } = useScreen<'Customer'>();
  const answer = useAnswer<'Customer'>();
  // The presence of the key decides, whatever its value.
  const isAsked = 'answerTo' in params;
  // `position` is the index in `scopes` and travels to the customer's page, which treats 2 and
  // above as customers without an owner. Changing the order of the scopes therefore changes what
  // can be done there.
  const tabs = scopes.map(
    ({ targetStatus, ...tab }, position): ListTab<CustomerRow, CustomerFilter> => ({
      ...tab,
      count: 'total',
      // `targetStatus` comes after the filter's values, so that the tab's scope wins over them.
      load: (query, ...page) => CrmApi.getCustomerInfoListPaged({ ...customerQuery(query), targetStatus }, ...page),
      row: (customer) => (
        <CustomerCard
          customer={customer}
          onPress={() => (isAsked ? answer(customer) : push('CustomerDetail', { item: customer, position }))}
        />
      ),
    }),
  );
  return (
    <ListScreen<CustomerRow, CustomerFilter>
      tabs={tabs}
      firstTab={params.tab}
      rowKey={({ id }) => id}
      search={{ placeholder: '客户名称' }}
      filter={{ fields: [...customerFields, ...ownerFields] }}
      empty={<EmptyView title="没有客户" text="换一个条件看看，或者添加一位新客户。" />}
      footer={<NorBtn text="添加客户" opens={() => push('CustomerAdd')} />}
    />
  );
}
