/*
 * Lists salespeople with their numbers of desk and field plans for a month, ten to a page. The
 * month asked for is added to the rows, and the whole row goes to the detail screen, which starts
 * in that month and shows these counts until it has its own.
 */
import type { Field } from '@/components/form/fields';
import { ListScreen } from '@/components/list/ListScreen';
import { useToday } from '@/components/useToday';
import { push } from '@/navigation/NavigationService';
import { TeamApi } from '../api';
import { PersonRow } from '../PersonRow';
import { type MonthRow, named } from '../records';

interface Filter {
  month: string;
  deptTitle: string;
}
/**
 * The month can't be cleared, as the counts need one; the department is optional.
 */
const fields: Field<Filter>[] = [
  {
    name: 'month',
    label: '月份',
    kind: 'date',
    precision: 'month',
    required: true,
    // The same range as the month key in MonthOfPlans, so a month chosen here can also be chosen
    // there.
    min: () => '2024-01',
    max: () => '2050-12',
  },
  { name: 'deptTitle', label: '部门名称', kind: 'text' },
];

/** How many plans each salesperson has in a month, at the desk and in the field. */
export default function CrmEmployeePlanInquiry() {
  return (
    <ListScreen<MonthRow & { month: string }, Filter>
      joined
      size={10}
      load={async ({ search, deptTitle, month = '' }, page, size) => {
        // The API spells this parameter `Month`, with a capital, unlike the filter's field.
        const query = { Month: month, operName: search, deptTitle };
        const { rows, total } = await TeamApi.androidGetWorkHourPage(query, page, size);
        // `total` goes on unchanged beside the rows, since one page doesn't show how many there
        // are. The detail screen compares its own month with the one added here to know whether
        // the row's counts still apply.
        return { rows: rows.map((row) => ({ ...named(row), month })), total };
      }}
      rowKey={({ operId }) => operId}
      row={(item) => (
        <PersonRow
          name={item.operName}
          note={item.deptTitle}
          figures={[
            ['内勤', item.totalInner ?? 0],
            ['外勤', item.totalVisit ?? 0],
          ]}
          onPress={() => push('CrmEmployeePlanInquiryDetail', { item })}
        />
      )}
      search={{ placeholder: '员工姓名' }}
      filter={{ fields, start: { month: useToday().slice(0, 7) } }}
    />
  );
}
