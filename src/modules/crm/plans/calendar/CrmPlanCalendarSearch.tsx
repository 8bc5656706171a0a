/*
 * Lists the days of one month that the server returns for the typed words, each drawn by DayPlans.
 * Words and month go into the request together; nothing is filtered here.
 */
import { quiet } from '@/api/Request';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { useToday } from '@/components/useToday';
import { useScreen } from '@/navigation/useScreen';
import { PlanApi } from '../api';
import type { DayGroup } from '../records';
import { DayPlans } from './DayPlans';

/** Finds plans of a month by their words. */
export default function CrmPlanCalendarSearch() {
  const today = useToday();
  // Without a month from the route, today's serves: 2027-03-09 gives 2027-03. The filter's start
  // and the loader's fallback share this value, so the first list fits the month shown.
  const { preCurrentMonth = today.slice(0, 7) } = useScreen<'CrmPlanCalendarSearch'>().params;
  return (
    <ListScreen<DayGroup, { month: string }>
      load={({ search, month = preCurrentMonth }) =>
        PlanApi.cALGetMonthPlanList({ Date: month, Filter: search, PagingSearchClose: true }, quiet)
      }
      rowKey={({ date = '' }) => date}
      row={(group) => <DayPlans group={group} />}
      search={{ placeholder: '搜索', typing: true }}
      filter={{
        fields: [
          { name: 'month', label: '月份', kind: 'date', precision: 'month', required: true, min: () => '2024-01' },
        ],
        start: { month: preCurrentMonth },
      }}
      empty={<EmptyView title="暂无日程" />}
    />
  );
}
