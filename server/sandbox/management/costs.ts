/*
 * Makes up monthly spending from a table of yuan per head and serves it for a year. An amount is
 * headcount times rate times a factor that draw() varies by item and month. The handler runs
 * monthCost for the closed months and sums those same results by month and by item, so the two
 * totals agree.
 */
import dayjs from 'dayjs';
import type { YearCostReport } from '../../../src/modules/management/figures/costs/yearCosts';
import { draw } from '../attendance/attendance';
import type { Company } from '../base/company';
import { dashboard } from './backEnd';

/** What the company spends in a month, in yuan for each of its people. */
const items = [
  ['人力成本', 8200],
  ['原材料', 6900],
  ['设备折旧', 1450],
  ['水电能源', 980],
  ['物流运输', 720],
  ['差旅招待', 310],
] as const;

export function monthCost({ people }: Company, month: string) {
  const costItems = items.map(([name, each]) => ({
    name,
    amount: Math.round(people.length * each * (0.88 + draw(`${name} ${month}`) * 0.24)),
  }));
  const total = costItems.reduce((sum, { amount }) => sum + amount, 0);
  // Labour is picked by place, so its row has to stay first in items.
  return { costItems, total, labor: costItems[0]!.amount };
}

/** The year of the last month that is closed, as far as it is. */
dashboard.get('GetYearCostDetail', '', ({ company }): YearCostReport => {
  const last = dayjs().subtract(1, 'month');
  // month() counts from 0: with March closed this gives January to March. In January the last
  // closed month is December, so the whole previous year is told.
  const months = Array.from({ length: last.month() + 1 }, (_, index) => last.month(index).format('YYYY-MM'));
  const monthCostList = months.map((month) => {
    const { costItems, total } = monthCost(company, month);
    return { month, monthAmount: total, costItems };
  });
  return {
    year: last.format('YYYY'),
    totalCostAmount: monthCostList.reduce((sum, { monthAmount }) => sum + monthAmount, 0),
    costItems: items.map(([name], place) => ({
      name,
      amount: monthCostList.reduce((sum, month) => sum + month.costItems[place]!.amount, 0),
    })),
    monthCostList,
  };
});
