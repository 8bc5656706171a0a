/*
 * Pins down what is sent for a report: the quantity under the key of its task type, the days
 * worked out from `filledAt`, and the moment under which it counts. Late reports and tasks taken
 * from a stop are covered as well. Clock times are the company's, while `workDate` of a report of
 * today goes out in UTC: 10:32 becomes 02:32.
 */
import { expect, it } from 'vitest';
import { emptyReport, lateReport, taskOfStop, todayReport } from './workReport';

const task = (proType: number, jobType = 0) => ({ id: '7', jobName: '压装', proType, jobType });

it.each([
  ['pieces', task(0), '30', { workNumber: '30' }],
  ['hours', task(1), '7.5', { workTime: '7.5' }],
  ['a special task has no quantity', task(2, 2), undefined, { workNumber: '' }],
])('a report of today: %s', (_, selectedTaskItem, workTimeOrNumber, quantity) => {
  const draft = { ...emptyReport, selectedTaskItem, workTimeOrNumber, StartTime: '08:00', EndTime: '10:30' };
  expect(todayReport({ ...draft, filledAt: '2027-03-09 10:32:00' })).toEqual({
    jobId: '7',
    workTimeType: 0,
    ...quantity,
    workDate: '2027-03-09T02:32:00.000Z',
    memo: null,
    WorkAtts: [],
    beginWorkDate: '2027-03-09 08:00',
    endWorkDate: '2027-03-09 10:30',
  });
});

// Each row gives when the form was filled in, the two clock times, the two dated times expected,
// and the expected `workDate`. Work from 16:00 to 00:00, filled in at 00:06 on the 9th, counts on
// the 8th at 23:59, which is 15:59 in UTC. Work that ended on the 9th at 06:00 and was filled in
// that morning counts at the moment of filling in, 06:05.
it.each([
  ['over midnight', '2027-03-09 06:05:00', ['22:00', '06:00'], ['2027-03-08 22:00', '2027-03-09 06:00'], '03-08T22:05'],
  [
    'before midnight, and sent after it',
    '2027-03-08 23:58:00',
    ['14:00', '22:00'],
    ['2027-03-08 14:00', '2027-03-08 22:00'],
    '03-08T15:58',
  ],
  [
    'before midnight, and filled in after it',
    '2027-04-01 00:06:00',
    ['21:30', '23:55'],
    ['2027-03-31 21:30', '2027-03-31 23:55'],
    '03-31T15:55',
  ],
  [
    'until midnight, and filled in after it',
    '2027-03-09 00:06:00',
    ['16:00', '00:00'],
    ['2027-03-08 16:00', '2027-03-09 00:00'],
    '03-08T15:59',
  ],
])('work %s', (_, filledAt, [StartTime, EndTime], [beginWorkDate, endWorkDate], counts) => {
  const workDate = `2027-${counts}:00.000Z`;
  const report = todayReport({ ...emptyReport, StartTime, EndTime, filledAt });
  expect(report).toMatchObject({ beginWorkDate, endWorkDate, workDate });
});

it('a late report names the worker and the day', () => {
  const selectedPersonItem = { id: 'lin', realName: '林晓梅' };
  const late = lateReport({
    ...emptyReport,
    selectedTaskItem: task(1),
    selectedPersonItem,
    workDate: '2027-03-01 17:00',
  });
  expect(late).toMatchObject({ personId: 'lin', workDate: '2027-03-01 17:00' });
  // `toMatchObject` lets extra keys pass, so the absence of a span needs its own check.
  expect(late).not.toHaveProperty('beginWorkDate');
});

/**
 * `jobTaskId` becomes the id and `cusName` the name. The 4 that are left go to `syNumber` for
 * pieces but to `syTime` for hours.
 */
const stop = { cusName: '华阳模具', startPlace: '', endPlace: '', checkModel: 0, jobTaskId: '7', syNumber: 4 };
// A `checkModel` other than 0, or a type that is neither pieces nor hours, gives no task.
it.each([
  ['pieces', { ...stop, proType: 0 }, { id: '7', jobName: '华阳模具', proType: 0, syNumber: 4 }],
  ['hours', { ...stop, proType: 1 }, { id: '7', jobName: '华阳模具', proType: 1, syTime: 4 }],
  ['a visit to a customer', { ...stop, proType: 0, checkModel: 1 }, undefined],
  ['work of another system', { ...stop, proType: '外勤任务' }, undefined],
])('the task of a stop: %s', (_, trip, found) => {
  expect(taskOfStop(trip)).toEqual(found);
});
