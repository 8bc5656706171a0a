/*
 * Turns a loosely filled cost report into the model behind both cost pages. Amounts are first made
 * numbers or undefined, then months are filtered and sorted, and totals, averages and shares are
 * drawn from the result. Undefined means unknown throughout and must not be replaced by 0 on the
 * way.
 */
import { companyToday } from '@/utils/companyTime';
import { holds, listOf } from '../../parts/values';

interface ReportedItem {
  name?: string;
  amount?: number | string | null;
}
/** A year's costs as the back end reports them; anything may be missing. */
export interface YearCostReport {
  year?: string | number;
  totalCostAmount?: number | string | null;
  costItems?: ReportedItem[];
  monthCostList?: { month?: string; monthAmount?: number | string | null; costItems?: ReportedItem[] }[];
}

/** No value isn't zero: it stays apart all the way to the screen. */
type Amount = number | undefined;
export interface CostItem {
  name: string;
  amount: Amount;
}
export interface CostMonth {
  /** "2027-03" */
  month: string;
  total: Amount;
  items: CostItem[];
}

/**
 * holds is asked first because Number(null) and Number('') are both 0.
 */
const asAmount = (value: unknown): Amount =>
  holds(value) && Number.isFinite(Number(value)) ? Number(value) : undefined;
const itemsOf = (items?: ReportedItem[]): CostItem[] =>
  listOf(items).map(({ name, amount }) => ({ name: name || '其他成本', amount: asAmount(amount) }));

/**
 * Labour is recognised by words in the item's name; the report has no code for it.
 */
const isLabor = ({ name }: CostItem) => /人力|人工|薪酬|工资/.test(name);
/**
 * Takes the first matching item; later matches are not added.
 */
export const laborAmount = ({ items }: Pick<CostMonth, 'items'>) => items.find(isLabor)?.amount;

/**
 * A total that is unknown, zero or negative gives no share, which avoids dividing by zero.
 */
export const shareOf = (amount: Amount, total: Amount) =>
  amount !== undefined && total && total > 0 ? (amount / total) * 100 : undefined;

/** What both cost pages show: the year as far as the report has it, month by month. */
export function buildYearCostModel(report?: YearCostReport | null) {
  const { totalCostAmount, costItems, monthCostList } = report ?? {};
  // Anything but four digits falls back to the company's current year.
  const year = /^\d{4}$/.test(String(report?.year)) ? String(report?.year) : companyToday().slice(0, 4);
  const total = asAmount(totalCostAmount);
  const annualItems = itemsOf(costItems);
  // Months of other years and malformed ones such as "2025-13" are dropped. Comparing as text
  // gives the right order because the format has a fixed width.
  const months = listOf(monthCostList)
    .flatMap(({ month = '', monthAmount, costItems }): CostMonth[] =>
      /^\d{4}-(0[1-9]|1[0-2])$/.test(month) && month.startsWith(year)
        ? [{ month, total: asAmount(monthAmount), items: itemsOf(costItems) }]
        : [],
    )
    .sort((a, b) => a.month.localeCompare(b.month));
  // Divides by the months reported: 1000 over two months is 500.
  const average = (amount: Amount) => (months.length && amount !== undefined ? amount / months.length : undefined);
  // A yearly labour figure of 0 stands, since ?? passes on only null and undefined; months without
  // one add 0.
  const laborTotal =
    laborAmount({ items: annualItems }) ?? months.reduce((sum, month) => sum + (laborAmount(month) ?? 0), 0);
  return {
    year,
    total,
    annualItems,
    months,
    latestMonth: months.at(-1),
    averageCost: average(total),
    laborTotal,
    averageLabor: average(laborTotal),
    laborRatio: shareOf(laborTotal, total),
  };
}
export type YearCosts = ReturnType<typeof buildYearCostModel>;
