/*
 * Shows a searchable, filterable list of customers and gives the pressed row back as the screen's
 * answer. The screen's parameters set the title and the scope, while search words, filter and page
 * reach the load from ListScreen. The load turns the single category into the list that
 * customerQuery takes, then lays the scope over the result, so that the scope has the last word.
 */
import { EmptyView } from '@/components/EmptyView';
import type { Field } from '@/components/form/fields';
import { ListScreen } from '@/components/list/ListScreen';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { told } from '@/utils/told';
import { CrmApi } from '../api';
import { type Chosen, chosenField } from '../parts/choices';
import type { CustomerRow } from '../records';
import { CustomerCard } from './CustomerCard';
import { type CustomerFilter, categories, customerFields, customerQuery } from './customerFilter';

/** Of one category, where the customer list takes several. */
interface SelectFilter extends CustomerFilter {
  category: Chosen;
}
/**
 * The single field takes the place of the one for several, so the form fills `category` and not
 * `categories`.
 */
const fields = customerFields.map((field) =>
  field.name === 'categories' ? chosenField('category', { title: '客户类别', load: categories }) : field,
) as Field<SelectFilter>[];

/** Chooses one customer for another screen: one's own, unless that screen wants to see all. */
export default function CustomerSelect() {
  const { title, all, owner } = useScreen<'CustomerSelect'>().params;
  const answer = useAnswer<'CustomerSelect'>();
  return (
    <ListScreen<CustomerRow, SelectFilter>
      head={{ title: title || '客户选择' }}
      load={({ category, ...query }, ...page) => {
        // customerQuery gives tagIds even when no tag is set, as an empty list; it is taken out
        // here so that it isn't sent.
        const { tagIds, ...wanted } = customerQuery({ ...query, categories: category && [category] });
        // Spread last, chargeIds replaces the one from customerQuery, also with undefined when no
        // owner is given.
        const scope = { targetStatus: all ? undefined : 1, chargeIds: owner && [owner.id] };
        return CrmApi.getCustomerInfoListPaged({ ...wanted, ...scope }, ...page);
      }}
      rowKey={({ id }) => id}
      row={(customer) => <CustomerCard customer={customer} picture={false} onPress={() => answer(customer)} />}
      search={{ placeholder: '客户名称' }}
      filter={{ fields }}
      empty={
        owner ? (
          <EmptyView title={told`没有${owner.name}的客户`} text="同事的客户，只有主管和销售成员能看到" />
        ) : (
          '没有可选的客户'
        )
      }
    />
  );
}
