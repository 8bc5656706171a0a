/*
 * Tests which day's menu `openingDay` picks from a list.
 */
import { expect, it } from 'vitest';
import { openingDay } from './openingDay';

// In the second case both 9 February and 9 March match the day of the month, and the later entry
// wins. The third has no match and falls back to its first day.
it.each([
  [['2027-03-08', '2027-03-09', '2027-03-10'], '2027-03-09'],
  [['2027-02-09', '2027-03-08', '2027-03-09'], '2027-03-09'],
  [['2027-03-10', '2027-03-11'], '2027-03-10'],
  [[], undefined],
])('of the menus of %j one looks at first at %s', (days, opened) => {
  expect(
    openingDay(
      days.map((day) => ({ day })),
      '2027-03-09 12:00',
    )?.day,
  ).toBe(opened);
});
