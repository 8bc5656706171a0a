import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { companyNow, companyToday, hearServerTime, instantNow, untilMidnight } from './companyTime';

const phoneShows = (moment: string) => vi.setSystemTime(moment);
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'] }));
afterEach(() => {
  phoneShows('2027-03-09T00:00:00Z');
  hearServerTime('Tue, 09 Mar 2027 00:00:00 GMT', Date.now());
});

it("is the company's wall clock, set right by the server's", () => {
  phoneShows('2027-03-31T15:49:30Z');
  expect(companyNow()).toBe('2027-03-31 23:49:30');
  hearServerTime('Wed, 31 Mar 2027 15:59:30 GMT', Date.now());
  expect([companyNow(), untilMidnight()]).toEqual(['2027-03-31 23:59:30', 30_000]);
  phoneShows('2027-03-31T15:50:00Z');
  expect(companyToday()).toBe('2027-04-01');
  expect(instantNow()).toBe('2027-03-31T16:00:00.000Z');
});

it('an answer that took long, or names no time, moves no clock that may be right', () => {
  phoneShows('2027-03-09T04:00:20.000Z');
  const before = companyNow();
  hearServerTime('Tue, 09 Mar 2027 04:00:03 GMT', Date.now() - 20_000);
  hearServerTime(null, Date.now());
  expect(companyNow()).toBe(before);
});

it('a day that has begun is not over again by a clock that is some seconds behind', () => {
  phoneShows('2027-03-31T15:59:45Z');
  const day = (said: string) => {
    hearServerTime(said, Date.now());
    return companyToday();
  };
  expect(day('Wed, 31 Mar 2027 16:00:10 GMT')).toBe('2027-04-01');
  expect(day('Wed, 31 Mar 2027 15:59:40 GMT')).toBe('2027-04-01');
  // The phone's own clock was wrong.
  expect(day('Tue, 30 Mar 2027 15:59:40 GMT')).toBe('2027-03-30');
});
