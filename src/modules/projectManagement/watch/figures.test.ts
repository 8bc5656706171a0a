/*
 * Pins down the edge cases of the figures helpers: rounding, missing values, costs as texts,
 * leaders first and incomplete periods.
 */
import { expect, it } from 'vitest';
import { costOf, fullPeriod, inOrder, shareUsed } from './figures';

// 3 of 8 is 37.5 and gets cut to 37, not rounded up; 150 shows that there is no cap. Without
// planned hours the share is 0, not a division by zero.
it.each([
  [3, 8, 37],
  [12, 8, 150],
  [3, 0, 0],
  [3, undefined, 0],
])('%s of %s planned hours are %s per cent', (usedNumber, maxNumber, share) => {
  expect(shareUsed({ usedNumber, maxNumber })).toBe(share);
});

// Added as texts, 100 and 20 would give "10020". 110 is high because it exceeds 108, nine tenths
// of 120.
it('reads costs that come as texts, and what was added to the budget', () => {
  const cost = costOf({
    projectId: '1',
    projectName: '',
    budgetCost: '100',
    budgetAppendCost: '20',
    usedBudgetCost: 110,
  });
  expect(cost).toEqual({ whole: 120, planned: 100, added: 20, used: 110, isHigh: true });
});

// Two leaders keep the order in which they came.
it('names the leaders of a group first', () => {
  const members = [{ realName: '甲' }, { realName: '乙', isLeader: true }, { realName: '丙', isLeader: true }];
  expect(inOrder(members)).toEqual(['乙', '丙', '甲']);
});

it('shows a period only with both its days', () => {
  expect(fullPeriod('2027-03-01 00:00:00', '2027-04-15')).toMatch(/3月1日 – .*4月15日$/);
  expect(fullPeriod('2027-03-01')).toBe('-');
});
