/*
 * Pins down two rules of `idle.ts`: a week ends on Sunday, even across a change of month, and
 * missing hours read as "0".
 */
import { expect, it } from 'vitest';
import { getIdleHours, rangeOf } from './idle';

// The first day is a Sunday and the second the Monday after it, so they fall into different weeks.
it.each([
  ['2024-06-09', '2024-06-03', '2024-06-09'],
  ['2024-06-10', '2024-06-10', '2024-06-16'],
  ['2024-05-01', '2024-04-29', '2024-05-05'],
])('finds the week of %s', (day, startDate, endDate) => {
  expect(rangeOf('week', day)).toEqual({ startDate, endDate });
});

it.each([
  ['3.5小时', '3.5'],
  [2, '2'],
  [undefined, '0'],
])('reads the hours of %s', (value, hours) => {
  expect(getIdleHours(value)).toBe(hours);
});
