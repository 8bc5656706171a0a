/*
 * Checks which window a worker gets for fetching a meal, given one period rule in a new company.
 * Each row of the table names a department and a setting, lunchWith stores them and asks windowOf,
 * and the begin time tells which window was chosen.
 */
import dayjs from 'dayjs';
import { expect, it } from 'vitest';
import { Company } from '../base/company';
import { mealSettings } from './canteen';
import { periods, windowOf } from './periods';

/**
 * Only the first time is marked as effective, so the rotation starts from 11:30.
 */
const times = ['11:30', '11:45', '12:00'].map((fetchBeginTime, place) => ({
  fetchBeginTime,
  fetchEndTime: '12:30',
  isEffective: !place,
}));
const rule = { isAdvanced: true, rollingSetting: times };
const [today, before] = [dayjs(), (days: number) => dayjs().subtract(days, 'day').format('YYYY-MM-DD')];
/** When the assembly workers, a part of the works, fetch their lunch. */
const lunchWith = (departmentId: string, setting: object) => {
  const company = new Company('periods');
  // The row's setting is spread last, so it can override isAdvanced and since.
  periods(company).add({
    ...{ mealSettingId: '2', departmentId, departmentName: '', isAdvanced: false, since: before(0) },
    ...setting,
  });
  const worker = company.people.find(({ number }) => number === '20418')!;
  return windowOf(company, worker, mealSettings(company).get('2'))?.fetchBeginTime;
};

// Daily turns move one place a day: two days after the start, 11:30 has become 12:00. The weekly
// and monthly rows put the turning day on today and the start three days back, so exactly one turn
// has happened and 11:45 is due. Sunday counts as 7, not 0.
it.each([
  ['their own window', 'D11', { fetchBeginTime: '11:40', fetchEndTime: '12:00' }, '11:40'],
  ['that of the department above', 'D1', { fetchBeginTime: '11:50', fetchEndTime: '12:00' }, '11:50'],
  ["the meal's own while only others have one", 'D4', { fetchBeginTime: '12:10', fetchEndTime: '12:30' }, '11:30'],
  ['the marked time on the day it was set', 'D11', { ...rule, rollingEnum: 0, rollingDay: 0 }, '11:30'],
  ['the third after two days', 'D11', { ...rule, rollingEnum: 0, rollingDay: 0, since: before(2) }, '12:00'],
  [
    'the next after a turn of the week',
    'D11',
    { ...rule, rollingEnum: 1, rollingDay: today.day() || 7, since: before(3) },
    '11:45',
  ],
  [
    'the next after a turn of the month',
    'D11',
    { ...rule, rollingEnum: 2, rollingDay: today.date(), since: before(3) },
    '11:45',
  ],
])('people fetch a meal in %s', (_, department, setting, begin) => {
  expect(lunchWith(department, setting)).toBe(begin);
});
