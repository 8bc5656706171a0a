/*
 * Pins down the words on a salesperson's card: how hours are summed, how times are shortened and
 * how a missing figure differs from 0.
 */
import { expect, it } from 'vitest';
import { performanceItems, workEntries } from './salesDay';

// 1.333 and '2' make 3.333, which is rounded to 3.33. Hours that sum to 0 give no words, and
// neither do the 3 hours of a plan.
it.each([
  ['reported', 2, [{ hours: 1.333 }, { hours: '2' }], '报工记录 · 2条', '合计3.33h'],
  ['reported without hours', 2, [{ hours: 0 }, {}], '报工记录 · 2条', undefined],
  ['planned', 1, [{ hours: 3 }], '计划事项 · 1条', undefined],
])('sums up what was %s', (_, workSourceType, items, heading, sum) => {
  expect(workEntries({ workSourceType, items })).toMatchObject({ heading, sum });
});

it('says when something was, whether its times name the day or not', () => {
  const items = [{ startTime: '2027-03-09 09:30:00', endTime: '11:00:00', hours: 1.5 }];
  expect(workEntries({ workSourceType: 2, items }).rows[0]?.meta).toBe('09:30–11:00 · 1.5h');
});

// The 0 deals are told as '0家'; only absent figures become dashes.
it('writes figures with their signs, and dashes for none', () => {
  expect(performanceItems({ salesTarget: 1200.5, dealCount: 0 }).map(([, words]) => words)).toEqual([
    '¥1,200.5万',
    '--',
    '--',
    '0家',
    '--',
    '--',
  ]);
});
