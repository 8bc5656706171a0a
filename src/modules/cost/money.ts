import { cents, grouped, isTold } from '@/utils/money';
import type { Expense } from './records';

/** Both codes mean the company's own currency, whose rate is always 1. */
export const isRmbCurrency = (code = '') => ['CNY', 'RMB'].includes(code.trim().toUpperCase());

type Priced = Pick<Expense, 'totalAmount' | 'currencyCode' | 'exchangeRate'>;

/** Whether an expense was paid in the company's own currency, as it was where none is named. */
export const isInYuan = ({ currencyCode }: Pick<Expense, 'currencyCode'>) => isRmbCurrency(currencyCode || 'CNY');

/** An expense in whole cents of yuan. Nothing where it was paid in other money and nobody has entered a rate. */
export function baseAmount({ totalAmount, exchangeRate, ...expense }: Priced): number | undefined {
  const rate = isInYuan(expense) ? 1 : Number(exchangeRate);
  if (!(rate > 0 && rate <= 100_000)) return undefined;
  return Math.round((cents(totalAmount) * Math.round(rate * 1_000_000)) / 1_000_000);
}

/** Why expenses can't be handed in: what has no rate would never be paid back. */
export const rateFault = (expenses: readonly Priced[] = []) =>
  expenses.some((expense) => baseAmount(expense) === undefined) ? '汇率无效' : undefined;

/** What expenses come to, in yuan. Those without a rate are left out. */
export const sumOf = (expenses: readonly Priced[]) =>
  expenses.reduce((sum, expense) => sum + (baseAmount(expense) ?? 0), 0) / 100;

/** In yuan, or in its own currency where the rate is missing; nothing where nobody knows it. */
export function amountOf(expense: Priced): number | string | undefined {
  const { totalAmount, currencyCode } = expense;
  if (!isTold(totalAmount)) return undefined;
  const base = baseAmount(expense);
  return base === undefined ? `${currencyCode} ${grouped(totalAmount, { least: 2 })}` : base / 100;
}

/** Why an amount that was typed can't be sent; nothing if it can. */
export const amountFault = (amount: number | string | undefined) =>
  cents(amount) > 99_999_999_999 ? '金额超出支持范围' : undefined;
