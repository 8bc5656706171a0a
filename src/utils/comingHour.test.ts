import { expect, it } from 'vitest';
import dayjs from '@/utils/dayjs';
import { comingHour, movedEnd } from './comingHour';

it.each([
  ['2027-03-09 06:20', '2027-03-09 09:00'],
  ['2027-03-09 07:20', '2027-03-09 08:00'],
  ['2027-03-09 13:05', '2027-03-09 14:00'],
  ['2027-03-09 17:59', '2027-03-09 18:00'],
  ['2027-03-09 18:30', '2027-03-10 09:00'],
  ['2027-12-31 23:30', '2028-01-01 09:00'],
])('at %s one most likely means %s', (now, hour) => expect(comingHour(dayjs(now))).toBe(hour));

it.each([
  ['proposed', '2027-03-09 16:00', { endTime: '2027-03-10 11:00' }],
  ['missing', '', { endTime: '2027-03-10 11:00' }],
  ['chosen', '2027-03-11 17:30', {}],
])('an end that was %s', (_, endTime, change) =>
  expect(movedEnd('2027-03-10 09:00', { startTime: '2027-03-09 14:00', endTime }, 2)).toEqual(change),
);
