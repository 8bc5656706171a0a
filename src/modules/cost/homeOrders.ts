import type { Page } from '@/api/client';
import { costClient } from './api';

export interface HomeOrder {
  id: string;
  submitTime?: string;
  orderTypeName?: string;
  reason?: string;
  amount?: number;
  statusDisplay?: string;
  orderStatusName?: string;
}

const getMyOrders = costClient.postList<{ orderType: 0; orderStatus: number }, HomeOrder>(
  '/api/cost/workbench/my-orders',
);

const timeOf = ({ submitTime = '' }: HomeOrder) => Date.parse(submitTime.replace(' ', 'T')) || 0;

/** The newest of several lists, each once, and how many there are in all. */
export function newest(pages: Page<HomeOrder>[], count: number): Page<HomeOrder> & { total: number } {
  const rows = new Map(pages.flatMap(({ rows }) => rows).map((order) => [order.id, order]));
  return {
    rows: [...rows.values()].sort((one, other) => timeOf(other) - timeOf(one)).slice(0, count),
    total: pages.reduce((sum, { rows, total = rows.length }) => sum + total, 0),
  };
}

/** The claims under way. The service lists them by three states. */
export const loadHomeOrders = async () =>
  newest(await Promise.all([1, 2, 3].map((orderStatus) => getMyOrders({ orderType: 0, orderStatus }, 1, 5))), 5);
