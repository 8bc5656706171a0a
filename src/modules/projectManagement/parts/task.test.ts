/*
 * Checks the wording of hours and planned spans, and which approval ids count as waiting.
 */
import { expect, it } from 'vitest';
import { hoursOf, period, waitsForMe } from './task';

// Used hours are planned less left, 24 - 8 = 16. Nothing left is still a known figure, so 0 gives
// 24 used, while a missing one drops that half.
it.each([
  [{ workNumber: 24, syNumber: 8 }, '计划 24 小时，已用 16 小时'],
  [{ workNumber: 24, syNumber: 0 }, '计划 24 小时，已用 24 小时'],
  [{ workNumber: 24 }, '计划 24 小时'],
  [{ syNumber: 8 }, undefined],
])('of %o it says %s', (task, words) => {
  expect(hoursOf({ id: '1', name: '', ...task })).toBe(words);
});

it.each([
  ['2027-03-01', '2027-03-09', '3月1日 – 3月9日'],
  ['2027-03-01 08:00:00', '2027-03-01 18:00:00', '3月1日'],
  ['2027-03-01', undefined, '3月1日起'],
  [undefined, '2027-03-09', '3月9日前'],
  [undefined, null, undefined],
])('from %s to %s is %s', (from, to, words) => {
  expect(period(from, to)).toBe(words);
});

// An id made up of zeros and dashes alone counts as no approval, just like a missing one.
it.each([
  ['a1', true],
  ['00000000-0000-0000-0000-000000000000', false],
  [undefined, false],
])('reports with the approval %s wait: %s', (approvalId, waits) => {
  expect(waitsForMe({ id: '1', name: '', approvalId })).toBe(waits);
});
