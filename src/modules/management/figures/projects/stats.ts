/*
 * Turns loosely shaped answers into the fixed shapes that the project dashboard draws.
 * `createStatsState` feeds both the page's folds and `getOverviewCards`, while
 * `createInvestmentData` serves the monthly investment list on its own.
 */
import { grouped } from '@/utils/money';
import { holds, listOf, numberOf, pickText, pickValue, type Raw } from '../../parts/values';
import type { ProjectShare } from './api';

/** What the dashboard knows of the projects; whatever the answer lacks is none. */
export function createStatsState(answer?: Raw | null) {
  const shares = (name: string) => {
    const entries = listOf<Raw>(answer?.[name]);
    const sum = entries.reduce((all, { value }) => all + numberOf(value), 0);
    return entries.map(({ name = '其他', value, percent }): ProjectShare => {
      // A sum of 0 is passed on as the share, which avoids dividing by it.
      const share = sum && Math.round((numberOf(value) / sum) * 100);
      return { name: String(name), value: numberOf(value), percent: holds(percent) ? numberOf(percent) : share };
    });
  };
  // Only a real number counts: the text "12" gives 0, not 12.
  const count = (name: string) => (typeof answer?.[name] === 'number' ? answer[name] : 0);
  return {
    classified: shares('classified'),
    category: shares('category'),
    status: shares('status'),
    overdueCount: count('overdueCount'),
    totalCount: count('totalCount'),
    totalAmount: pickText(answer, 'totalAmount projectTotalAmount contractAmount', '0'),
    overdueAmount: pickText(answer, 'overdueAmount estimatedOverdueAmount expectOverdueAmount', '0'),
  };
}
export type Stats = ReturnType<typeof createStatsState>;

/**
 * Counts are formatted here, but amounts stay as text because they may carry a unit, as in "86万".
 * `eye` marks the ones the page covers.
 */
export const getOverviewCards = (stats: Stats) => [
  { key: 'totalCount', title: '项目总数', value: `${grouped(stats.totalCount)}个` },
  { key: 'totalAmount', title: '项目总金额', value: stats.totalAmount, eye: true },
  { key: 'overdueCount', title: '超期项目', value: `${grouped(stats.overdueCount)}个`, danger: true },
  { key: 'overdueAmount', title: '预计超期金额', value: stats.overdueAmount, danger: true, eye: true },
];

/** What a month's money went into; the shares stand as they round. */
export function createInvestmentData(answer: unknown) {
  const { data, records } = (answer ?? {}) as { data?: unknown; records?: unknown };
  // The first array found wins, looking at the answer itself, then `data`, then `data` within it,
  // then `records`. With none of them the list is empty.
  const items = listOf<Raw>([answer, data, (data as Raw | undefined)?.data, records].find(Array.isArray)).map(
    (item) => ({
      name: pickText(item, 'name', '其他'),
      costAmount: numberOf(pickValue(item, 'costAmount')),
    }),
  );
  const total = items.reduce((sum, { costAmount }) => sum + costAmount, 0);
  return items.map((item) => ({ ...item, percent: total > 0 ? Math.round((item.costAmount / total) * 100) : 0 }));
}
