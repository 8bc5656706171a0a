import { grouped } from '@/utils/money';
import type { Amounts, RankingRow } from '../api';

/** A large amount in words: "1.2万", "1.0亿"; below ten thousand plainly. */
export const shortAmount = (value: number) =>
  value >= 100_000_000
    ? `${(value / 100_000_000).toFixed(1)}亿`
    : value >= 10_000
      ? `${(value / 10_000).toFixed(1)}万`
      : grouped(value);

/** A month may have brought less than a thousand yuan: that isn't nothing. */
function tenThousands(amount?: number) {
  if (amount === undefined) return undefined;
  const value = amount / 10_000;
  return Math.abs(value) < 1 ? Number(value.toPrecision(2)) : Math.round(value * 10) / 10;
}

/** Sales and costs as lines, in units of ten thousand; nothing where the sales are missing. */
export function salesLines(
  answer: { amountOutput?: Amounts | null; expenseOutput?: Amounts | null },
  byMonth: boolean,
) {
  const read = (amounts?: Amounts | null) =>
    byMonth
      ? amounts?.monthAmountList?.map(
          ({ month, monthAmount }) => [month ? `${month}月` : '--', tenThousands(monthAmount)] as const,
        )
      : amounts?.yearAmountList?.map(
          ({ year, yearAmount }) => [year ? `${year}年` : '--', tenThousands(yearAmount)] as const,
        );
  const [sales, costs] = [read(answer.amountOutput), read(answer.expenseOutput)];
  if (!sales) return undefined;
  return {
    labels: sales.map(([label]) => label),
    sales: sales.map(([, amount]) => amount),
    // Side by side with the sales: a shorter list leaves the later ones without a cost.
    costs: sales.map((_, place) => costs?.[place]?.[1]),
  };
}

export interface Ranked {
  name: string;
  /** What the bar compares, and what is written. */
  value: number;
  words: string;
  customers: number;
  /** How a team stands to the one above it. */
  gap?: string;
}
const written = (amount: number | string | undefined) =>
  typeof amount === 'string' && Number.isNaN(Number(amount)) ? amount : shortAmount(Number(amount ?? 0));

export const rankedPeople = (rows: readonly RankingRow[] | null = []): Ranked[] =>
  (rows ?? []).map(({ operName = '', amount, operSalesAmount = 0, customerNumber = 0 }) => ({
    name: operName,
    value: operSalesAmount,
    words: written(amount ?? operSalesAmount),
    customers: customerNumber,
  }));
export const rankedTeams = (rows: readonly RankingRow[] | null = []): Ranked[] =>
  (rows ?? []).map(({ deptTitle = '', teamSalesAmount = 0, customerNumber = 0 }, place, all) => ({
    name: deptTitle,
    value: teamSalesAmount,
    words: written(teamSalesAmount),
    customers: customerNumber,
    gap: place
      ? `较第${place}名 ${shortAmount(Math.abs((all[place - 1]?.teamSalesAmount ?? 0) - teamSalesAmount))}`
      : undefined,
  }));
