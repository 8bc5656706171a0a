/*
 * Checks which changes count as the work of time alone, first for single fields by name, values
 * and seconds passed, then for a nested record.
 */
import { expect, it } from 'vitest';
import { changedByTime, changesIn } from './changedByTime';

// "left" falling from 900 to 899 after 1 s fits the clock, but one step under a neutral name
// proves little: 'maybe'. Falling by 60 after 60 s is enough steps to be sure.
it.each<[string, unknown, unknown, passed: number, boolean | 'maybe']>([
  // A clock
  ['remainSeconds', 90, 87, 3, true],
  ['waitedMinutes', 12, 13, 40, true],
  ['waitedMinutes', 12, 40, 40, false],
  ['left', 900, 840, 60, true],
  ['left', 900, 899, 1, 'maybe'],
  ['left', 900, 840, 5, false],
  ['open', 15, 55, 2400, true],
  ['clock', '0:14:59', '0:14:09', 50, true],
  ['lastReadAt', '2027-03-09 07:30:00', '2027-03-09 07:30:05', 5, true],
  ['lastReadAt', 1_773_012_600_000, 1_773_012_605_012, 5, true],
  ['photo', '/files/a.jpg?id=1&Expires=1&Signature=a', '/files/a.jpg?id=1&Expires=9&Signature=b', 5, true],
  // A colleague
  ['quantity', 1, 2, 60, false],
  ['amount', 100, 160, 60, false],
  ['state', 1, 2, 1, false],
  ['seats', 1, 2, 60, false],
  ['beginTime', '2027-03-09 07:30:00', '2027-03-09 08:30:00', 5, false],
  ['beginTime', undefined, '2027-03-09 08:30:00', 5, false],
  ['remark', '', '5', 5, false],
  ['photo', '/files/a.jpg?id=1&Expires=1', '/files/a.jpg?id=2&Expires=1', 5, false],
  ['photo', '/files/a.jpg?Expires=1', '/files/b.jpg?Expires=1', 5, false],
])('%s: %s, then %s after %d s', (name, before, now, passed, alone) => {
  // One fitting span is enough; 9999 fits no row, so the second decides.
  expect(changedByTime(name, before, now, [9999, passed])).toBe(alone);
});

it('finds a changed sum beside clocks, however deep', () => {
  const record = (sum: number, remainSeconds: number) => ({
    people: new Map([['a-1', { lines: [{ sum, remainSeconds }] }]]),
  });
  // The countdown fell by 10 in 10 s, so nothing is left to report.
  expect(changesIn(record(90, 60), record(90, 50), [10])).toEqual([]);
  // The path runs through the Map's key and the array's index. A sum is never put down to time.
  expect(changesIn(record(90, 60), record(91, 50), [10])).toEqual([{ place: '/people/a-1/lines/0/sum', maybe: false }]);
});
