import { useRef } from 'react';
import { ListScreen } from '@/components/list/ListScreen';
import { useLastDays } from '@/components/useLastDays';
import { PGApiService2 } from './api';
import { OrderCard } from './OrderCard';
import type { ScheduledOrder } from './records';

interface Wanted {
  days: [from: string, to: string];
}

interface Row extends ScheduledOrder {
  /** By which load it came, and at which place. */
  load: number;
  place: number;
}

/** How far the production orders have got, step by step. */
export default function RWProductionSchedule() {
  const loads = useRef(0);
  return (
    <ListScreen<Row, Wanted>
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
        return (orders ?? []).map((order, place) => ({ ...order, load, place }));
      }}
      // Several orders may belong to one task, and have its id.
      rowKey={({ place }) => String(place)}
      // Each load folds the orders.
      row={(order) => <OrderCard key={order.load} order={order} />}
    />
  );
}
