/*
 * Checks the repeat rules against a calendar month, and the search for the next day against given
 * days. Weekdays count from 0 for Monday, and theWeekOfMonth counts from 0 as well, with 5 for the
 * last.
 */
import { expect, it } from 'vitest';
import dayjs from '@/utils/dayjs';
import { nextDay, occursOn } from './occursOn';
import type { RepeatRule } from './records';

/** The first time is Monday, 1 March 2027. */
it.each<[string, RepeatRule | null, string[]]>([
  ['once', null, ['01']],
  ['every ten days until the 20th', { repeatType: 0, interval: 10, exprireTime: '2027-03-20' }, ['01', '11']],
  ['every second Monday and Sunday', { repeatType: 1, interval: 2, weeks: [0, 6] }, ['01', '07', '15', '21', '29']],
  ['on the 5th and the 31st', { repeatType: 2, interval: 1, days: [5, 31] }, ['01', '05', '31']],
  ['on the last working day', { repeatType: 2, interval: 1, theWeekOfMonth: 5, weeks: [8] }, ['01', '31']],
  [
    'on the second Friday of a March',
    { repeatType: 3, interval: 1, months: [3], theWeekOfMonth: 1, weeks: [4] },
    ['01', '12'],
  ],
])('%s', (_, rule, days) => {
  // Every day of March is asked, so a day too many fails as surely as a missing one. The 1st is in
  // each list because the first day counts before the rule is read.
  const march = Array.from({ length: 31 }, (_, index) => String(index + 1).padStart(2, '0'));
  expect(march.filter((day) => occursOn('2027-03-01 09:00', rule, `2027-03-${day}`))).toEqual(days);
});

// From 2 March with an interval of two weeks, Monday the 8th lies one week on and is passed over;
// the 15th is two weeks on.
it.each<[string, string, RepeatRule, string | undefined]>([
  ['today', '2027-03-15', { repeatType: 1, interval: 1 }, '2027-03-15'],
  ['in two weeks', '2027-03-02', { repeatType: 1, interval: 2 }, '2027-03-15'],
  ['the first, when all lies ahead', '2027-02-10', { repeatType: 0, interval: 1 }, '2027-03-01'],
  ['none after the end', '2027-03-15', { repeatType: 0, interval: 1, exprireTime: '2027-03-14' }, undefined],
])('the next day is %s', (_, today, rule, day) => {
  // Today is passed in, so the result does not hang on the clock.
  expect(nextDay('2027-03-01 09:00', rule, dayjs(today))).toBe(day);
});
