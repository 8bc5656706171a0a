/*
 * Lists salespeople with their reported hours and visits for a period, which can be narrowed by
 * employee and by customer. Each loaded row carries the period and customer name it was asked
 * with, and a press passes these on, so that the detail screen starts from the same selection as
 * the figures pressed.
 */
import type { Field } from '@/components/form/fields';
import { ListScreen } from '@/components/list/ListScreen';
import { useLastDays } from '@/components/useLastDays';
import { push } from '@/navigation/NavigationService';
import { TeamApi } from '../api';
import { PersonRow } from '../PersonRow';
import { type HourRow, named } from '../records';

interface Filter {
  days: [from: string, to: string];
  customerName: string;
}
/**
 * The names must be keys of Filter, because load receives the chosen values under them.
 */
const fields: Field<Filter>[] = [
  { name: 'days', label: '日期', kind: 'dateRange', required: true },
  { name: 'customerName', label: '客户名称', kind: 'text' },
];

/** The hours that each salesperson has reported in a period, and their visits. */
export default function CrmManHourStatistics() {
  // Serves twice: as the filter's starting value and as the default in load when no days are
  // given.
  const lastMonth = useLastDays(29);
  return (
    <ListScreen<HourRow & { period: Filter['days']; searchCustomer?: string }, Filter>
      joined
      load={async ({ search, days = lastMonth, customerName }) => {
        const [beginDate, endDate] = days;
        // The search box looks for the employee, the filter for the customer. `as const` keeps the
        // flag at the literal type true, which the API's type demands; a plain boolean wouldn't
        // fit.
        const query = { beginDate, endDate, operName: search, customerName, pagingSearchClose: true as const };
        const rows = await TeamApi.androidGetOperHourPage(query);
        // Without the period on the row, the press handler couldn't tell which days the figures
        // cover, as it sees nothing but the row.
        return rows.map((row) => ({ ...named(row), period: days, searchCustomer: customerName }));
      }}
      rowKey={({ operId }) => operId}
      row={({ operId: id, operName, totalHours, totalVisit, period: [beginDate, endDate], searchCustomer }) => (
        <PersonRow
          name={operName}
          figures={[
            ['工时', totalHours ?? 0],
            ['拜访', totalVisit ?? 0],
          ]}
          onPress={() => push('CrmManHourStatisticsDetail', { id, searchCustomer, beginDate, endDate })}
        />
      )}
      search={{ placeholder: '员工姓名' }}
      filter={{ fields, start: { days: lastMonth } }}
    />
  );
}
