/*
 * Checks how loosely named records become tasks, tones and a person on one day. A single person
 * with three calendar entries serves the day cases, so each expectation shows which source wins.
 */
import { expect, it } from 'vitest';
import { companyToday } from '@/utils/companyTime';
import { getStatusTone, normalizePersonItem, normalizeTaskList } from './personnel';

// The order of the rules shows here: "迟到、外出" fits both late and leave, and leave comes first.
// Hours count only when no words match, so an empty status stays unknown at 9 hours.
it.each([
  ['请假', 10, 'leave'],
  ['正常', 8, 'normal'],
  ['正常', 8.5, 'danger'],
  ['', 9, 'unknown'],
  ['暂无考勤状态', 0, 'unknown'],
  ['迟到、外出', 8, 'leave'],
  ['晚到', 9, 'late'],
  ['任务超时', 2, 'danger'],
])('a day of %s with %d hours looks %s', (status, hours, tone) => {
  expect(getStatusTone(status, hours)).toBe(tone);
});

// Ids are given before nameless texts are dropped, so task-1 is skipped.
it('reads tasks that are texts or records', () => {
  expect(normalizeTaskList(['A', '', { taskName: 'B', workHours: 2 }, {}])).toEqual([
    { id: 'task-0', name: 'A' },
    { id: 'task-2', name: 'B', hours: 2 },
    { id: 'task-3', name: '未命名任务' },
  ]);
});

const person = {
  userId: '7',
  userName: '林晓梅',
  statusName: '空闲',
  totalHours: 3,
  tasks: ['盘点'],
  calendar: [
    { date: '2027-03-08T00:00:00', statuses: [' 迟到 ', '', '外出'], hours: 7.5, taskList: [{ name: '装配' }] },
    { date: '2027-03-09', dailyTask: { workHours: 4, actualTaskNames: [], planTaskNames: ['试装'] } },
    { date: 'soon' },
  ],
};
// The second day falls back to planned tasks because its actual ones are empty; the third has no
// entry and uses the person's own record.
it.each([
  ['2027-03-08', { statusName: '迟到、外出', tone: 'leave', totalHours: 7.5, tasks: [{ name: '装配' }] }],
  ['2027-03-09', { statusName: '暂无考勤状态', tone: 'unknown', totalHours: 4, tasks: [{ name: '试装' }] }],
  ['2027-03-10', { statusName: '空闲', tone: 'idle', totalHours: 3, tasks: [{ name: '盘点' }] }],
])('shows somebody as they are on %s', (day, shown) => {
  expect(normalizePersonItem(person, day)).toMatchObject(shown);
});

it('takes a day without a date for today', () => {
  const calendar = [{ date: '2027-03-09', hours: 4 }, { hours: 7 }];
  expect(normalizePersonItem({ calendar }, companyToday()).totalHours).toBe(7);
});

it('makes a person of an empty record', () => {
  expect(normalizePersonItem({}, '2027-03-08')).toMatchObject({
    personName: '未知人员',
    roleName: '暂无岗位',
    tasks: [],
  });
});
