/*
 * Checks that sample data tied to the clock keeps up with it without losing or altering what
 * people did. Each test starts from a fixed moment and a new Company, does something, moves the
 * clock and reads the same company again.
 */
import dayjs from 'dayjs';
import { beforeEach, expect, it, vi } from 'vitest';
import { addPunch, dayRecord, signWay } from './attendance/attendance';
import { Company } from './base/company';
import { dispatchesOn, progress } from './crm/plans/plans';
import { menus } from './food/canteen';

// Only Date is faked, so real timers and promises go on working while the tests set the time.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: new Date('2027-03-09T10:00:00+08:00') }));

it('three weeks later there are menus and plans for the days around, and what people did is still there', () => {
  const company = new Company('later');
  const seller = company.people.find(({ number }) => number === '30211')!;
  const plansFrom = (days: number) => dispatchesOn(company, seller, dayjs().add(days, 'day').format('YYYY-MM-DD'));
  const lunch = menus(company).get('2027-03-10-2');
  lunch.foods = [{ foodId: '2', count: 1 } as never];
  expect([plansFrom(0).length > 0, progress(company).all.length > 0]).toEqual([true, true]);

  vi.setSystemTime(new Date('2027-03-30T10:00:00+08:00'));
  const days = new Set(menus(company).all.map(({ day }) => day));
  for (const day of ['2027-03-26', '2027-03-29', '2027-03-30', '2027-03-31', '2027-04-06']) expect(days).toContain(day);
  // Compares identity, not content: a menu built anew with equal foods would fail here, as the
  // edited object itself has to survive.
  expect(menus(company).get('2027-03-10-2')).toBe(lunch);
  // The offsets count from the moved clock, so they cover 29 March to 1 April.
  for (const from of [-1, 0, 1, 2]) expect(plansFrom(from), `plans ${from} days from then`).not.toHaveLength(0);
  expect(plansFrom(-1).some(({ id }) => progress(company).find(id)?.isVisited)).toBe(true);
});

it.each(['20418', '20419'])('the night adds no punch to those that %s has made', (number) => {
  const company = new Company('later');
  const person = company.people.find((each) => each.number === number)!;
  const day = () => dayRecord(company, person, '2027-03-09');
  addPunch(company, person, { direction: 'checkIn', signWay: signWay.app, placeName: '东门' });
  vi.setSystemTime(new Date('2027-03-09T23:59:00+08:00'));
  const evening = day();
  expect(evening).toMatchObject({ checkInTime: '10:00:00', checkOutTime: undefined });
  // Two minutes later it is the next day, and the record of the 9th must still equal the one of
  // the evening, without a check-out filled in.
  vi.setSystemTime(new Date('2027-03-10T00:01:00+08:00'));
  expect(day()).toEqual(evening);
});
