/*
 * Checks that a moment is moved to the nearest allowed one, and that it counts as outside exactly
 * when it had to be moved.
 */
import { expect, it } from 'vitest';
import { outside, within } from './bounds';

const overnight = { min: '22:00', max: '02:00' };

it.each([
  ['23:30', overnight, '23:30'],
  ['01:15', overnight, '01:15'],
  ['12:00', overnight, '22:00'],
  ['07:00', { min: '08:00', max: '17:30' }, '08:00'],
  ['2027-03-09 23:59', { max: '2027-03-09' }, '2027-03-09 23:59'],
  ['2027-03-10', { max: '2027-03-09' }, '2027-03-09'],
])('%s within %o is %s', (moment, bounds, nearest) => {
  expect(within(moment, bounds)).toBe(nearest);
  expect(!outside(moment, bounds)).toBe(moment === nearest);
});
