import { totalOf } from '@/utils/money';
import type { CustomerContracts } from '../../parts/api';
import { holds } from '../../parts/values';
import type { OverdueContract } from './api';

/** The contracts to write about, each once. */
export const contractIds = (ids: unknown[]) => [...new Set(ids.map(String).filter((id) => /^[1-9]\d*$/.test(id)))];

export const overdueIds = (customers: CustomerContracts[]) =>
  contractIds(
    customers.flatMap(({ contracts }) =>
      (contracts ?? []).filter(({ isOverdue }) => isOverdue === true).map(({ contractId }) => contractId),
    ),
  );

/** What a customer's contracts come to; nothing where none of them has an amount. */
export function owedBy({ contracts }: CustomerContracts) {
  const amounts = (contracts ?? [])
    .map(({ contractAmount }) => contractAmount)
    .filter((amount) => holds(amount) && Number.isFinite(Number(amount)));
  return amounts.length ? totalOf(amounts) : undefined;
}

export const UNKNOWN = '未知客户';

/** The contracts of each customer, in the order in which the first ones came. */
export function groupContracts(rows: OverdueContract[]) {
  const groups = new Map<string, OverdueContract[]>();
  for (const row of rows) {
    const name = row.customerName || UNKNOWN;
    groups.set(name, [...(groups.get(name) ?? []), row]);
  }
  return [...groups].map(([name, items]) => ({ name, items }));
}

/** "7天"; nothing that can be a number of days is a dash. */
export function formatOverdueDays(value?: number | string | null) {
  const days = holds(value) ? Number(value) : Number.NaN;
  return Number.isFinite(days) && days >= 0 ? `${days}天` : '-';
}
