import { useRef } from 'react';
import { ListScreen } from '@/components/list/ListScreen';
import { useLastDays } from '@/components/useLastDays';
import { PGApiService2 } from './api';
import { OrderCard } from './OrderCard';
import type { ScheduledOrder } from './records';

interface Wanted {
  days: [from: string, to: string];
}

/** How far the production orders have got, step by step. */
export default function RWProductionSchedule() {
  const loads = useRef(0);
  return (
    <ListScreen<ScheduledOrder & { load: number }, Wanted>
      search={{ placeholder: '搜索' }}
      filter={{
        fields: [{ name: 'days', label: '日期', kind: 'dateRange', required: true }],
        start: { days: useLastDays(30) },
      }}
      load={async ({ search, days }) => {
        const orders = await PGApiService2.GetProSchedule({
          beginDate: days?.[0],
          endDate: days?.[1],
          condition: search,
        });
        const load = ++loads.current;
        return (orders ?? []).map((order) => ({ ...order, load }));
      }}
      rowKey={({ protask }) => protask.id}
      // Each load folds the orders.
      row={(order) => <OrderCard key={order.load} order={order} />}
    />
  );
}
