/*
 * Pins how amounts become short words, chart lines and rankings.
 */
import { expect, it } from 'vitest';
import { rankedPeople, rankedTeams, salesLines, shortAmount } from './amounts';

// The unit is chosen before rounding, so 99,999,999 stays in 万 and reads 10000.0万.
it('writes large amounts short', () =>
  expect([9999, 12_345, 99_999_999, 100_000_000].map(shortAmount)).toEqual(['9,999', '1.2万', '10000.0万', '1.0亿']));

it('lays the costs under the sales by place, and draws the sales alone where there are none', () => {
  const sales = {
    monthAmountList: [
      { month: 1, monthAmount: 12_340 },
      { month: 2, monthAmount: 50_000 },
      { month: 3, monthAmount: 420 },
    ],
  };
  // From one unit of ten thousand up a value keeps one decimal, 12,340 giving 1.2; below that it
  // keeps two significant digits, 420 giving 0.042.
  expect(
    salesLines({ amountOutput: sales, expenseOutput: { monthAmountList: [{ month: 1, monthAmount: 3000 }] } }, true),
  ).toEqual({
    labels: ['1月', '2月', '3月'],
    sales: [1.2, 5, 0.042],
    costs: [0.3, undefined, undefined],
  });
  expect(salesLines({ amountOutput: sales, expenseOutput: null }, true)?.sales).toEqual([1.2, 5, 0.042]);
  // The data holds months only, so asking by year finds no list.
  expect(salesLines({ amountOutput: sales, expenseOutput: sales }, false)).toBeUndefined();
});

it('writes the given amount of a person but compares what they sold', () => {
  expect(rankedPeople([{ operName: '陈志远', amount: '约 58 万', operSalesAmount: 580_000 }])).toEqual([
    { name: '陈志远', value: 580_000, words: '约 58 万', customers: 0 },
  ]);
  // The gap is the difference to the row above: 30,000 less 10,000 is 2.0万.
  expect(
    rankedTeams([
      { deptTitle: '一部', teamSalesAmount: 30_000 },
      { deptTitle: '二部', teamSalesAmount: 10_000 },
    ]).map(({ gap }) => gap),
  ).toEqual([undefined, '较第1名 2.0万']);
});
