/*
 * Holds the rules for when a room can be had, mostly as tables of short spans such as
 * "12:00-13:00" that are turned into slots and given to `compareDate` or `mealTime`. Two tests
 * stub `fetch` instead, so that the slots pass through `BXApiService` before they are checked. The
 * last ones cover the company's clock and the matching of partly hidden phone numbers.
 */
import { expect, it, vi } from 'vitest';
import { instant } from '@/utils/companyTime';
import { BXApiService } from '../api';
import { mayBe } from './mayBe';
import { BOOKED, compareDate, mealTime, OPEN, spansOf, timeOn } from './slots';

/**
 * Takes the status first so that the result can be mapped over spans:
 * `slot(BOOKED)('12:00-13:00')` runs from 2020-01-01T12:00:00 to 2020-01-01T13:00:00. The date
 * differs from the day asked about because only the time of day may count.
 */
const slot = (status: number) => (span: string) => {
  const [startTime = '', endTime = ''] = span.split('-').map((time) => `2020-01-01T${time}:00`);
  return { startTime, endTime, status };
};
const CLASH = '时间有重复！';
const CLOSED = '不在开放时间内';

// Limits are part of the clash: 13:00 <= 13:00 refuses a meal that starts as a booking ends, while
// 13:01 passes. One opening span must hold the whole meal, so 10:00-18:00 fits neither 09:00-11:00
// nor 17:00-21:00.
it.each([
  // booked, open, wanted, what stands against it
  ['12:00-13:00', '', '13:00-14:00', CLASH],
  ['12:00-13:00', '', '11:00-12:00', CLASH],
  ['12:00-13:00', '', '11:00-14:00', CLASH],
  ['12:00-13:00', '', '13:01-14:00', undefined],
  ['10:00-11:00 14:00-15:00', '', '11:30-13:30', undefined],
  // Two bookings that touch each other don't close the rest of the day.
  ['12:00-13:00 13:00-14:00', '', '17:00-18:00', undefined],
  ['', '11:00-14:00', '11:00-12:00', CLOSED],
  ['', '11:00-14:00', '13:00-14:00', CLOSED],
  ['', '11:00-14:00', '11:01-13:59', undefined],
  ['', '09:00-11:00 17:00-21:00', '10:00-10:30', undefined],
  ['', '09:00-11:00 17:00-21:00', '10:00-18:00', CLOSED],
  // Until midnight, and past it.
  ['', '17:00-00:00', '22:00-23:59', undefined],
  ['', '17:00-02:00', '22:00-23:59', undefined],
  ['', '17:00-00:00', '16:00-18:00', CLOSED],
  ['22:00-00:00', '', '21:00-23:00', CLASH],
  ['12:00-13:00', '', '15:00-10:00', '结束时间不能早于开始时间'],
  ['', '', '15:00-15:00', '结束时间不能早于开始时间'],
  ['', '', '03:00-04:00', undefined],
])('booked %s, open %s: %s is refused with %s', (booked, open, wanted, fault) => {
  // Splitting an empty column gives one empty string, which `filter(Boolean)` drops; otherwise it
  // would become a slot without proper times.
  const slots = [
    ...booked.split(' ').filter(Boolean).map(slot(BOOKED)),
    ...open.split(' ').filter(Boolean).map(slot(OPEN)),
  ];
  const [start = '', end = ''] = wanted.split('-');
  // The far year keeps the check for a start in the past from answering before bookings and
  // opening hours are looked at.
  expect(compareDate(slots, timeOn('2999-03-09', start, end))).toBe(fault);
});

// A proposed meal lasts 90 minutes: 12:00-13:30 meets the booking at 12:30, so 18:00-19:30 is
// tried next. With that taken too, nothing is proposed.
it.each([
  // booked, the hour that is proposed
  ['', '12:00'],
  ['12:30-13:00', '18:00'],
  ['12:30-13:00 18:00-20:00', undefined],
])('booked %s, a meal at %s is proposed', (booked, proposed) => {
  const slots = booked.split(' ').filter(Boolean).map(slot(BOOKED));
  expect(mealTime('2999-03-09', [...slots, ...['10:30-14:00', '16:30-21:00'].map(slot(OPEN))])).toBe(proposed);
});

it('a room is open whatever day its hours come with', async () => {
  const slots = ['0001-01-01T11:00:00', '1900-01-01T11:00:00', '11:00:00'].map((startTime) => [
    { startTime, endTime: startTime.replace('11', '14'), status: OPEN },
  ]);
  // Each request takes the next answer off `slots`, which is also what ends the loop below.
  vi.stubGlobal('fetch', async () => Response.json({ success: true, data: slots.shift() }));
  while (slots.length) {
    const told = await BXApiService.GetCafeteriaUseTimeByGuid({ cafeteriaGuid: '1', inputDate: '2999-03-09' });
    expect(compareDate(told, timeOn('2999-03-09', '12:00', '13:00'))).toBeUndefined();
  }
});

it('hours that weren’t told neither open a room nor close it', async () => {
  const untold = [BOOKED, OPEN].map((status) => ({ startTime: null, endTime: null, status }));
  vi.stubGlobal('fetch', async () => Response.json({ success: true, data: untold }));
  const told = await BXApiService.GetCafeteriaUseTimeByGuid({ cafeteriaGuid: '1', inputDate: '2999-03-09' });
  // Slots without times yield no span for either status, and a room without opening spans counts
  // as open all day.
  expect([OPEN, BOOKED].flatMap((wanted) => spansOf(told, wanted))).toEqual([]);
  expect(compareDate(told, timeOn('2999-03-09', '12:00', '13:00'))).toBeUndefined();
});

it('takes no hour that has passed', () => {
  // With no slots at all, only the check for a past start can refuse this.
  expect(compareDate([], timeOn('2026-03-09', '12:00', '13:00'))).toBe('开始时间已经过去');
});

it('an hour at the company is the same moment on every phone', () => {
  // The company's clock is eight hours ahead of UTC, so 07:30 falls on the evening before.
  expect(instant('2027-03-09 07:30:00')).toBe('2027-03-08T23:30:00.000Z');
});

// "138****6007" splits into "138" and "6007", which must begin and end the number. Leading stars
// leave an empty first part, which fits any beginning; an undefined number becomes an empty string
// and matches nothing here.
it.each([
  ['13812906007', true],
  [13812906007, true],
  ['138****6007', true],
  ['*******6007', true],
  ['138****6008', false],
  ['13812906008', false],
  [undefined, false],
])('%s may be the number 13812906007: %s', (shown, is) => expect(mayBe(shown, '13812906007')).toBe(is));
