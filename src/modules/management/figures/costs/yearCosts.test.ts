/*
 * Checks how a raw cost report becomes the model: which months stay, where the labour cost comes
 * from, and that missing values don't turn into zero.
 */
import { expect, it } from 'vitest';
import { buildYearCostModel } from './yearCosts';

const labor = (amount?: number) => [{ name: '人力成本', amount }];
/**
 * Two usable months, out of order and one with its amount as text, then a month 13, another year
 * and an entry without a month.
 */
const months = [
  { month: '2025-05', monthAmount: 500, costItems: labor(150) },
  { month: '2025-01', monthAmount: '500', costItems: labor(100) },
  { month: '2025-13', monthAmount: 1 },
  { month: '2024-12', monthAmount: 1 },
  { monthAmount: 1 },
];
/**
 * Lays a change over a sound report, so a case names just what differs.
 */
const of = (change: object) =>
  buildYearCostModel({ year: 2025, totalCostAmount: 1000, monthCostList: months, ...change });

// The average is 1000 over the two months kept, not over twelve.
it('keeps the months of its year, in order', () => {
  const { year, months, latestMonth, averageCost } = of({});
  expect([year, months.map(({ month }) => month), latestMonth?.month, averageCost]).toEqual([
    '2025',
    ['2025-01', '2025-05'],
    '2025-05',
    500,
  ]);
});

// The months give 100 + 150 = 250, which is 25% of 1000.
it.each([
  ['the year’s own figure before the sum of the months', { costItems: labor(300) }, 300, 30],
  ['the months where the year has no figure', { costItems: labor() }, 250, 25],
  ['no labour cost at all', { monthCostList: [] }, 0, 0],
  ['no share of nothing', { totalCostAmount: 0 }, 250, undefined],
  ['no share of what is unknown', { totalCostAmount: null }, 250, undefined],
])('reckons the labour cost: %s', (_, change, laborTotal, laborRatio) => {
  expect(of(change)).toMatchObject({ laborTotal, laborRatio });
});

// The labour total is 0 because an empty sum starts there.
it('makes a model of anything, and no value isn’t zero', () => {
  const model = buildYearCostModel({ costItems: 'x' as never, monthCostList: [null] as never });
  expect(model).toMatchObject({ annualItems: [], months: [], laborTotal: 0 });
  expect([model.total, model.averageCost, model.averageLabor]).toEqual([undefined, undefined, undefined]);
  expect(of({ costItems: [{ amount: '' }] }).annualItems).toEqual([{ name: '其他成本', amount: undefined }]);
});
