import { isTold } from '@/utils/money';
import type { MonthTarget } from './records';

/** How much of a target was reached, in percent with two decimals at most: never more than all of it. */
export function calculateAchievementRate(actual: unknown, target: unknown): number {
  if (typeof actual !== 'number' || typeof target !== 'number' || !target || Number.isNaN(actual + target)) return 0;
  return Math.round(Math.min((actual / target) * 100, 100) * 100) / 100;
}

/** A rate with exactly two decimals, "44.25%". */
export const rateWords = (rate?: number) => `${isTold(rate) ? Number(rate).toFixed(2) : '--'}%`;

/** Whether somebody is on the way to their year's target. */
export const rateLook = (rate: number) => (rate >= 90 ? 'text-good' : rate >= 70 ? 'text-warm' : 'text-alert');

interface MonthLine {
  name: string;
  target: number;
  actual: number;
  rate: number;
  /** Reached, or more. */
  met: boolean;
}
const lines = [
  ['月销售额', 'saleTargetAmount', 'saleActualAmount'],
  ['月目标客户', 'customerTargetQuantity', 'customerActualQuantity'],
  ['月意向客户', 'intentionTargetQuantity', 'intentionActualQuantity'],
  ['月拜访次数', 'visitTargetQuantity', 'visitActualQuantity'],
] as const;
export const monthLines = (month: MonthTarget): MonthLine[] =>
  lines.map(([name, targetField, actualField]) => {
    const [target, actual] = [month[targetField] ?? 0, month[actualField] ?? 0];
    return { name, target, actual, rate: calculateAchievementRate(actual, target), met: actual >= target };
  });
