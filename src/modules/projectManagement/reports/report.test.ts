import { expect, it } from 'vitest';
import { companyToday } from '@/utils/companyTime';
import { changedReport, draftOf, lasting, newReport } from './report';

const draft = { ...draftOf(), day: '2027-03-09', start: '22:00', end: '06:00', hours: '7.5', progress: '90' };

it.each([
  ['13:00', '17:30', ['2027-03-09 13:00:00', '2027-03-09 17:30:00'], '共 4.5 小时'],
  ['22:00', '06:00', ['2027-03-09 22:00:00', '2027-03-10 06:00:00'], '到次日，共 8 小时'],
])('work from %s to %s lies on the report’s day, or ends on the next', (start, end, time, words) => {
  const times = { ...draft, start, end };
  const { beginWorkDate, endWorkDate } = newReport('7', times);
  expect([beginWorkDate, endWorkDate]).toEqual(time);
  const { beginWorkTime, endWorkTime } = changedReport({ id: '3' }, times);
  expect([beginWorkTime, endWorkTime]).toEqual(time);
  expect(lasting(times)).toBe(words);
});

it('a new report is about today', () => {
  expect(draftOf().day).toBe(companyToday());
});

it('a corrected report keeps its pictures, and whom a copy goes to unless the back end told', () => {
  const stored = { id: '3', files: [{ filePath: 'a/1.jpg' }], beginWorkDate: '2027-03-09 22:00:00', workNumber: 8 };
  const body = changedReport(stored, { ...draftOf(stored), hours: '7' });
  expect(body).toMatchObject({ id: '3', workNumber: '7', workDate: '2027-03-09', files: stored.files });
  expect(body).not.toHaveProperty('ccList');
  expect(changedReport({ id: '3', ccList: [] }, draft)).toHaveProperty('ccList', []);
});
