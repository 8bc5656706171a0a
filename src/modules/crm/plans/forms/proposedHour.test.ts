import { expect, it } from 'vitest';
import { proposedHour } from './PlanForm';

it.each([
  ['2027-03-09 13:20:00', undefined, '2027-03-09 14:00', '2027-03-09 15:00'],
  ['2027-03-09 13:20:00', '2027-03-09', '2027-03-09 14:00', '2027-03-09 15:00'],
  ['2027-03-09 13:20:00', '2027-03-12', '2027-03-12 09:00', '2027-03-12 10:00'],
  ['2027-03-09 22:10:00', undefined, '2027-03-09 23:00', '2027-03-09 23:59'],
  ['2027-03-31 23:10:00', '2027-03-31', '2027-04-01 09:00', '2027-04-01 10:00'],
])('at %s a plan for %s lasts from %s', (now, day, planStartTime, planEndTime) => {
  expect(proposedHour(day, now)).toEqual({ planStartTime, planEndTime });
});
