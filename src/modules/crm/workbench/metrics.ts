import { isTold } from '@/utils/money';
import type { SalesTarget } from './api';

export interface Metric {
  label: string;
  value: string | number;
  unit?: string;
}
const short = (value: unknown) => (isTold(value) ? Math.round(Number(value) * 10) / 10 : '--');

/** A salesperson's six figures; what isn't known is a dash. */
export const metrics = (target: SalesTarget): Metric[] => [
  { label: '销售额', value: short(target.salesAmount), unit: '万' },
  { label: '目标', value: short(target.targetAmount), unit: '万' },
  { label: '完成率', value: short(target.completionRate), unit: '%' },
  { label: '回款', value: short(target.receivedAmount), unit: '万' },
  { label: '拜访', value: target.visitCount ?? '--', unit: '次' },
  { label: '新客户', value: target.newCustomerCount ?? '--', unit: '家' },
];

const read = (amount: unknown) => Math.max(Number(amount) || 0, 0);
/** How far somebody's income has come: the target, what is reached, what lacks, and the share of it up to 1. */
export function incomeOf({
  targetIncome,
  signedContractShareAmount,
}: {
  targetIncome?: unknown;
  signedContractShareAmount?: unknown;
} = {}) {
  const [target, achieved] = [read(targetIncome), read(signedContractShareAmount)];
  const gap = Math.max(target - achieved, 0);
  return { target, achieved, gap, ratio: target ? Math.min(achieved / target, 1) : 0 };
}
/** An amount in units of ten thousand yuan. */
export const formatIncomeAmount = (amount: number) => String(Math.round(amount * 100) / 100);
