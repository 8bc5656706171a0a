/*
 * Lists departments with what they sold against the year's target, searched by department and
 * filtered by year and employee. The loader writes the year it asked for into each row, and
 * pressing a card hands that year to the detail screen along with the department.
 */
import { ShareBar } from '@/components/charts/ShareBar';
import type { Field } from '@/components/form/fields';
import { ListScreen } from '@/components/list/ListScreen';
import { RecordCard } from '@/components/RecordCard';
import { useToday } from '@/components/useToday';
import { push } from '@/navigation/NavigationService';
import { grouped } from '@/utils/money';
import { TeamApi } from '../api';
import { rateLook, rateWords } from './rate';
import type { DepartmentResult } from './records';

interface Filter {
  year: string;
  operName: string;
}
/**
 * These names match the keys of Filter, and the loader gets the chosen values under them.
 */
const fields: Field<Filter>[] = [
  { name: 'year', label: '年份', kind: 'date', precision: 'year', required: true, min: () => '2019' },
  { name: 'operName', label: '员工姓名', kind: 'text' },
];

/** What each department was meant to sell in a year, and what it did. */
export default function CrmTargetResultStatisticsList() {
  const thisYear = useToday().slice(0, 4);
  return (
    <ListScreen<DepartmentResult & { year: string }, Filter>
      load={async ({ search, operName, ...chosen }) => {
        // Four characters are enough for the request, so a fuller date such as 2023-05-01 asks for
        // 2023. The current year stands in when none is chosen.
        const year = (chosen.year ?? thisYear).slice(0, 4);
        const results = await TeamApi.targetResultPage({ deptTitle: search, operName, year });
        // The row keeps the year of its own request, so a card opens the year whose figures it
        // shows. A missing answer stays undefined instead of turning into an empty list.
        return results?.map((result) => ({ ...result, year }));
      }}
      rowKey={({ deptId }) => deptId}
      row={({ deptId, deptTitle, year, operQuantity, planAmount, taxAmount, achievementRate }) => (
        <RecordCard
          title={deptTitle}
          text={
            <>
              <span className="flex flex-wrap justify-between gap-x-2">
                <span>
                  已完成 {grouped(taxAmount)} 万，目标 {grouped(planAmount)} 万
                </span>
                <span className={`font-semibold ${rateLook(achievementRate)}`}>{rateWords(achievementRate)}</span>
              </span>
              <ShareBar
                className="mt-2 h-1.5"
                whole={planAmount ?? 0}
                shares={[{ label: '已完成', value: taxAmount ?? 0, colour: 'text-sales' }]}
              />
            </>
          }
          who={`${operQuantity ?? '--'} 人`}
          onPress={() => push('CrmTargetResultStatisticsDetail', { preData: { deptId, deptTitle, year } })}
        />
      )}
      search={{ placeholder: '部门名称' }}
      filter={{ fields, start: { year: thisYear } }}
    />
  );
}
