/*
 * Lists the production orders of a span of days, narrowed by a search text, each as an OrderCard.
 * The span is required and starts from useLastDays(30).
 */
import { ListScreen } from '@/components/list/ListScreen';
import { useLastDays } from '@/components/useLastDays';
import { PGApiService2 } from './api';
import { OrderCard } from './OrderCard';
import type { ScheduledOrder } from './records';

/**
 * The order within the pair matters: `load` sends the first day as `beginDate` and the second as
 * `endDate`.
 */
interface Wanted {
  days: [from: string, to: string];
}

/** How far the production orders have got, step by step. */
export default function RWProductionSchedule() {
  return (
    <ListScreen<ScheduledOrder, Wanted>
      search={{ placeholder: '搜索' }}
      filter={{
        fields: [{ name: 'days', label: '日期', kind: 'dateRange', required: true }],
        start: { days: useLastDays(30) },
      }}
      load={({ search, days }) =>
        PGApiService2.GetProSchedule({ beginDate: days?.[0], endDate: days?.[1], condition: search })
      }
      rowKey={({ protask }) => protask.id}
      row={(order) => <OrderCard order={order} />}
    />
  );
}
