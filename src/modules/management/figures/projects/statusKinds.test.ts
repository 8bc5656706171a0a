/*
 * Checks which fields a project shows in each state, and how state names and kinds are looked up.
 * One base project is varied case by case against a fixed time.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { fieldsOf, kindOf, statusTypeOf } from './statusKinds';

const now = '2027-03-09T10:00:00';
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: new Date(now) }));

/**
 * Counted from 9 March, the start lies 8 days back and the planned end 4, which gives most of the
 * numbers below.
 */
const project = { projectId: '1', startTime: '2027-03-01', endTime: '2027-03-05', principal: '周建国' };
// An `overdueDays` of 0 is kept and not reckoned anew. Finishing at 15:00 on the last day is still
// in time, since whole days are compared.
it.each([
  ['unstarted', {}, ['准备时长', '已准备8天']],
  ['unstarted', { startTime: '2027-03-12' }, ['距离开启', '3天']],
  ['ongoing', {}, ['投入人天', '8天']],
  ['suspended', {}, ['暂停天数', '已暂停8天', 'text-warm']],
  ['overdue', {}, ['超期天数', '已超期4天', 'text-alert']],
  ['overdue', { overdueDays: 0 }, ['超期天数', '已超期0天', 'text-alert']],
  ['completed', { completionTime: '2027-03-05' }, ['实际结束时间', '3月5日（提前0天）', 'text-good']],
  ['completed', { completionTime: '2027-03-05 15:00:00' }, ['实际结束时间', '3月5日（提前0天）', 'text-good']],
  ['completed', { completionTime: '2027-03-07' }, ['实际结束时间', '3月7日（延期2天）', 'text-alert']],
  ['completed', {}, ['实际结束时间', '', 'text-alert']],
] as const)('says of a project that is %s %o: %s', (type, change, field) => {
  expect(fieldsOf({ ...project, ...change }, type, now)).toContainEqual(field);
});

it('knows no list for a state of another company', () => {
  expect(['搁置', '未开启', '已归档'].map(statusTypeOf)).toEqual(['suspended', 'unstarted', undefined]);
});

// "toString" must not be found as a property that every object inherits.
it('takes an unknown kind for those that haven’t begun', () => {
  expect([undefined, 'toString', 'overdue'].map(kindOf)).toEqual(['unstarted', 'unstarted', 'overdue']);
});
