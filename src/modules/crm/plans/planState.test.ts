/*
 * Tables of plans pin down what the state functions say: the next action and whether it is
 * enabled, the hours of a visit, the words for its time and the day it falls on now. Many plans
 * leave fields out on purpose, since the functions must cope with partial records.
 */
import { expect, it } from 'vitest';
import { dayNow, getPrimaryAction, getWorkPlanClockActions, planTime, visitHours } from './planState';
import type { CalendarPlan } from './records';

// Clocking in, clocking out and adding a record follow one another as the clock fields fill up.
// The state can disable the button without changing its label, as the rows with states 2 and 6
// show. Desk work, with isVisit false, goes straight to the record.
it.each<[string, CalendarPlan, string, boolean]>([
  ['approved', { followPlanState: 3, isClocked: false }, '打卡签到', true],
  ['waiting for its approval', { followPlanState: 2, isClocked: false }, '打卡签到', false],
  ['without a state, as the server hints', { isShowClock: true }, '打卡签到', true],
  ['without a state or a hint', {}, '打卡签到', false],
  ['at the customer’s', { followPlanState: 4, isClocked: true, isSignedOut: false }, '打卡签退', true],
  ['cancelled meanwhile', { followPlanState: 6, isClocked: true, isSignedOut: false }, '打卡签退', false],
  ['left', { followPlanState: 4, isClocked: true, isSignedOut: true, isVisited: false }, '添加记录', true],
  ['left, and nobody tells of the visit', { followPlanState: 4, isClocked: true, isSignedOut: true }, '添加记录', true],
  ['registered', { followPlanState: 5, isClocked: true, isSignedOut: true, isVisited: true }, '已登记', false],
  ['desk work', { followPlanState: 3, isVisit: false, isVisited: true }, '添加记录', true],
  ['desk work too late', { followPlanState: 10, isVisit: false }, '添加记录', false],
])('offers what comes next of a plan: %s', (_, plan, label, enabled) => {
  expect(getPrimaryAction(plan)).toMatchObject({ label, enabled });
});

// The first plan has the same values as the cancelled one above: canClock is true here although
// its button is disabled there, so the one cannot stand in for the other. The last two plans
// differ only in isShowVisit, which alone lets the visit be registered.
it.each<[CalendarPlan, boolean, boolean]>([
  [{ isClocked: true, isSignedOut: false, followPlanState: 6 }, true, false],
  [{ isVisited: false, followPlanState: 4 }, true, true],
  [{ isClocked: true, isSignedOut: true, followPlanState: 4 }, false, false],
  [{ isClocked: true, isSignedOut: true, isShowVisit: true, followPlanState: 4 }, false, true],
])('%j: may clock %s, may register %s', (plan, canClock, canVisit) => {
  expect(getWorkPlanClockActions(plan)).toMatchObject({ canClock, canVisit });
});

const day = (time: string) => `2027-03-09 ${time}`;
// 09:00 to 10:30 is 90 minutes, so 1.50. Without a sign-out the span runs from lastSignTime to
// clockTime: 08:15 to 09:00 gives 0.75. Equal times give 0.00, which is not the same as undefined,
// the result when the start is missing.
it.each<[CalendarPlan, string | undefined]>([
  [{ clockTime: day('09:00'), signOutTime: day('10:30') }, '1.50'],
  [{ lastSignTime: day('08:15'), clockTime: day('09:00') }, '0.75'],
  [{ lastSignTime: day('09:00'), clockTime: day('09:00') }, '0.00'],
  [{ signOutTime: day('10:30') }, undefined],
])('%j: %s hours at the visit', (plan, hours) => {
  expect(visitHours(plan)).toBe(hours);
});

// A full day wins over a start time, an end alone does not settle the time, and an end that cannot
// be read is left off.
it.each<[CalendarPlan, string]>([
  [{ isFullDay: true, planStartTime: day('09:00') }, '全天'],
  [{ planEndTime: day('09:00') }, '时间待定'],
  [{ planStartTime: day('09:00'), planEndTime: 'soon' }, '09:00'],
  [{ planStartTime: day('09:00'), planEndTime: day('10:30') }, '09:00 - 10:30'],
])('%j reads %s', (plan, words) => {
  expect(planTime(plan)).toBe(words);
});

// The plan of several days starts at 09:00 on the 8th and ends at 08:00 on the 9th: less than 24
// hours, yet the 9th still belongs to it. The weekly one comes again seven days after the 2nd.
// Without times the day that was shown stands.
it.each<[string, CalendarPlan, string]>([
  ['of a day', { planStartTime: day('09:00') }, '2027-03-09'],
  ['of several days', { planStartTime: '2027-03-08T09:00:00', planEndTime: day('08:00') }, '2027-03-09'],
  ['that was moved', { planStartTime: '2027-03-12 09:00' }, '2027-03-12'],
  ['that comes again', { planStartTime: '2027-03-02 09:00', calPlanRule: { repeatType: 1 } }, '2027-03-09'],
  ['without its times', {}, '2027-03-09'],
])('a plan %s that was shown on the 9th', (_, plan, now) => {
  expect(dayNow(plan, '2027-03-09')).toBe(now);
});
