/*
 * Searches customers with buying intentions by name, owner and presales person, for a chosen
 * month. The plan figures on a card belong to that month, so load stamps it on the rows as `time`,
 * and a press hands it to the detail screen next to the customer.
 */
import type { Field } from '@/components/form/fields';
import { ListScreen } from '@/components/list/ListScreen';
import { useToday } from '@/components/useToday';
import { push } from '@/navigation/NavigationService';
import { TeamApi } from '../api';
import type { IntentionCustomer } from '../records';
import { IntentionCard } from './IntentionCard';

interface Filter {
  month: string;
  chargeName: string;
  sqUserName: string;
}
/**
 * The month is required because the figures are counted by month; the two names are optional.
 */
const fields: Field<Filter>[] = [
  { name: 'month', label: '月份', kind: 'date', precision: 'month', required: true },
  { name: 'chargeName', label: '归属人', kind: 'text' },
  { name: 'sqUserName', label: '售前姓名', kind: 'text' },
];

/** Who thinks of buying, who looks after them, and how much was planned for them in a month. */
export default function CrmIntentSearch() {
  // The filter starts at the present month: the first seven characters of a day such as 2027-03-15
  // are 2027-03.
  return (
    <ListScreen<IntentionCustomer & { time: string }, Filter>
      load={async ({ search, month = '', chargeName, sqUserName }) => {
        // An empty search box sends no customerName at all instead of an empty one.
        const query = { month, customerName: search || undefined, chargeName, sqUserName };
        const rows = await TeamApi.androidIntentionCustomerPage(query);
        // `time` is taken off again in `row`, so that the card and the detail screen get the
        // customer without it.
        return rows.map((row) => ({ ...row, time: month }));
      }}
      rowKey={({ id }) => id}
      row={({ time, ...item }) => (
        <IntentionCard customer={item} onPress={() => push('CrmIntentSearchDetail', { item, time })} />
      )}
      search={{ placeholder: '客户名称' }}
      filter={{ fields, start: { month: useToday().slice(0, 7) } }}
    />
  );
}
