/*
 * Runs the draft checks over tables of small changes to one complete leave draft and compares the
 * first text that comes out. An object's named keys keep the order in which they were set, so the
 * first value is the rule that was met first; the tables therefore pin the order of the rules as
 * well as the rules themselves. An expected undefined means that nothing is broken. The second
 * table does the same for make-up punches, which start from a smaller draft of their own.
 */
import { expect, it } from 'vitest';
import { type ApplicationDraft, emptyDraft } from './draft';
import { leaveFault, makeUpFault, outingFault, overtimeFault, tripFault } from './faults';

const friend = { id: '1', realName: '马秀兰' };
/**
 * timeLength is set by hand and doesn't follow the times. A row that changes only endTime still
 * has 8 hours, so its fault must come from comparing the times and not from the length.
 */
const complete: ApplicationDraft = {
  ...emptyDraft,
  type: '年假',
  place: '宁波',
  date: '2027-03-09',
  startTime: '2027-03-09 08:00',
  endTime: '2027-03-09 18:00',
  timeLength: 8,
  reason: '回老家',
};
/**
 * Replaces the whole rule of the draft. needs(0) still asks for one guarantor, because the least
 * is Math.max(1, 0).
 */
const needs = (atLeastNumber?: number) => ({ rule: { needSupport: true, atLeastNumber } });
const leave = leaveFault();
const editedLeave = leaveFault(true);

// Seven characters decide the month: "2027-03" against "2028-03" differs although both are March.
// An end of 2027-02-20 breaks two rules at once, and the row for new leave and the one for an edit
// expect different texts, since the two check them in opposite order.
it.each([
  ['leave', leave, {}, undefined],
  ['leave', leave, { type: undefined, reason: '' }, 'attendance.select_leave_type_tips'],
  ['leave', leave, { startTime: undefined, endTime: undefined }, 'attendance.select_start_time_tips'],
  ['leave', leave, { endTime: undefined }, 'attendance.select_finish_time_tips'],
  ['leave over a month', leave, { endTime: '2027-04-01 12:00' }, 'attendance.not_supported_cross_month_tips'],
  ['leave over a year', leave, { endTime: '2028-03-09 12:00' }, 'attendance.not_supported_cross_month_tips'],
  ['leave backwards', leave, { endTime: '2027-03-08 12:00' }, '开始时间不能大于结束时间'],
  ['leave backwards over a month', leave, { endTime: '2027-02-20 12:00' }, 'attendance.not_supported_cross_month_tips'],
  ['an edit backwards over a month', editedLeave, { endTime: '2027-02-20 12:00' }, '开始时间不能大于结束时间'],
  ['an edit over a month', editedLeave, { endTime: '2027-04-01 12:00' }, 'attendance.select_same_month'],
  ['leave that counts below 0', leave, { timeLength: -1 }, 'attendance.endTime_cannot_startTime_tips'],
  ['leave of a moment', leave, { endTime: complete.startTime, timeLength: 0 }, undefined],
  ['leave, whatever an older one took', leave, { subTime: 4, ...balance(2) }, undefined],
  [
    'an edit beyond the balance',
    editedLeave,
    { subTime: 4, ...balance(2) },
    'attendance.insufficient_overtime_balance_tips',
  ],
  ['an edit within the balance', editedLeave, { subTime: 2, ...balance(2) }, undefined],
  ['an edit without a balance', editedLeave, { subTime: 1 }, 'attendance.insufficient_overtime_balance_tips'],
  ['leave with one of two guarantors', leave, { ...needs(2), goodFriends: [friend] }, '请选择至少2个担保人'],
  ['leave with both guarantors', leave, { ...needs(2), goodFriends: [friend, friend] }, undefined],
  ['leave without a guarantor', leave, { ...needs(0), reason: '' }, '请选择至少1个担保人'],
  ['leave without a reason', leave, { reason: '' }, 'attendance.input_leave_reason_tips'],

  ['overtime', overtimeFault, {}, undefined],
  ['overtime without a kind', overtimeFault, { type: undefined }, 'attendance.select_work_overtime_type_tips'],
  ['overtime without a day', overtimeFault, { date: undefined }, 'attendance.select_work_date_tips'],
  ['overtime past midnight', overtimeFault, { timeLength: -21 }, 'attendance.endTime_cannot_startTime_tips'],
  ['overtime of a moment', overtimeFault, { timeLength: 0 }, 'attendance.work_overtime_cannot_zero_tips'],

  ['an outing without a place', outingFault, { place: '', date: undefined }, 'attendance.input_work_out_address_tips'],
  ['an outing without a day', outingFault, { date: undefined }, 'attendance.select_work_out_date_tips'],
  ['an outing of a moment', outingFault, { timeLength: 0 }, undefined],

  ['a trip of a moment', tripFault, { timeLength: 0 }, 'attendance.travel_time_cannot_zero_tips'],
  ['a trip backwards', tripFault, { timeLength: -1.5 }, 'attendance.endTime_cannot_startTime_tips'],
  ['a trip without a reason', tripFault, { reason: '' }, 'attendance.select_location_business_trip_tips'],
])('%s', (_, fault, change, text) => {
  // A key that is present with undefined overwrites the value of the complete draft, which is how
  // a row empties a field; leaving the key out would keep it.
  expect(Object.values(fault({ ...complete, ...change }))[0]).toBe(text);
});

/**
 * Has to stay a function declaration: the table above calls it while the module loads, before this
 * line is reached. With 2 hours left, a subTime of 4 is too much and one of 2 just fits.
 */
function balance(times: number) {
  return { rule: { countOverWorkTimes: { times } } };
}

// The times are compared as texts: "18:01" is greater than "18:00" and is refused, while an equal
// "18:01" passes.
it.each([
  ['at once', { startTime: undefined }, 'attendance.select_punch_in_time_tips'],
  ['with one of two guarantors', needs(2), '请选择担保人'],
  ['before a reason was typed', { reason: undefined }, 'attendance.input_supplement_check_in_reason_tips'],
  ['with the check-out first', { endTime: '18:00' }, 'attendance.select_start_time_early_end_time_tips'],
  ['with equal times', { endTime: '18:01' }, undefined],
  ['without a check-out', {}, undefined],
])('a make-up punch sent %s', (_, change, text) => {
  // There is one friend and no endTime to begin with, so needs(2) falls one short and the row
  // without changes has no check-out.
  const faults = makeUpFault({ startTime: '18:01', reason: '忘了', rule: {}, goodFriends: [friend], ...change });
  expect(Object.values(faults)[0]).toBe(text);
});
