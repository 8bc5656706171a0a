import { grouped, isTold } from '@/utils/money';
import type { Labelled } from '../../parts/FigureCard';
import { clockOf, listOf } from '../../parts/values';
import type { SalesPerson, SalesStatistics } from './api';

const figures = [
  ['年目标', 'salesTarget', '¥', '万'],
  ['销售额', 'salesAmount', '¥', '万'],
  ['累计拜访', 'visitCustomerCount', '', '次'],
  ['成交几家', 'dealCount', '', '家'],
  ['出勤天', 'attendanceDays', '', '天'],
  ['学习产品', 'certifiedProductCount', '', '个'],
] as const;

/** Somebody's six figures; while they load, or where they couldn't be had, dashes. */
export const performanceItems = (statistics?: SalesStatistics | null): Labelled[] =>
  figures.map(([label, field, prefix, unit]) => {
    const figure = statistics?.[field];
    return [label, isTold(figure) ? `${prefix}${grouped(figure)}${unit}` : '--'];
  });

/** What somebody did on a day, or else was to do. Only reported work has hours to sum. */
export function workEntries({ items, workSourceType }: SalesPerson) {
  const isReported = workSourceType === 2;
  const rows = listOf(items);
  const hours = rows.reduce((sum, item) => sum + (Number(item.hours) || 0), 0);
  return {
    heading: `${isReported ? '报工记录' : '计划事项'} · ${rows.length}条`,
    sum: isReported && hours > 0 ? `合计${Math.round(hours * 100) / 100}h` : undefined,
    rows: rows.map(({ customerName, content, startTime, endTime, state, hours }, place) => ({
      number: String(place + 1).padStart(2, '0'),
      name: customerName || (isReported ? '报工事项' : '计划事项'),
      content,
      meta: [[startTime, endTime].map(clockOf).filter(Boolean).join('–'), isReported && hours ? `${hours}h` : state]
        .filter(Boolean)
        .join(' · '),
    })),
  };
}
