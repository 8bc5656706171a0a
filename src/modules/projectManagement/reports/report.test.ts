/*
 * Checks how the entries of a report form become times, a day and the body that is sent. Most
 * cases start from one night-shift draft and override what they need; those about the day also fix
 * the clock, because the result depends on the present time.
 */
import { expect, it, vi } from 'vitest';
import { companyToday } from '@/utils/companyTime';
import { changedReport, type Draft, dayOf, draftOf, lasting, newReport, startsLater } from './report';

const draft = { ...draftOf(), day: '2027-03-09', start: '22:00', end: '06:00', hours: '7.5', progress: '90' };

// In the second row the end sorts before the start, so workTime moves it to 2027-03-10; the 480
// minutes between them make 80 tenths, which is 8 hours.
it.each([
  ['13:00', '17:30', ['2027-03-09 13:00:00', '2027-03-09 17:30:00'], '共 4.5 小时'],
  ['22:00', '06:00', ['2027-03-09 22:00:00', '2027-03-10 06:00:00'], '到次日，共 8 小时'],
])('work from %s to %s lies on the report’s day, or ends on the next', (start, end, time, words) => {
  const times = { ...draft, start, end };
  const { beginWorkDate, endWorkDate } = newReport('7', times);
  expect([beginWorkDate, endWorkDate]).toEqual(time);
  // A changed report sends the same two times under other names than a new one.
  const { beginWorkTime, endWorkTime } = changedReport({ id: '3' }, times);
  expect([beginWorkTime, endWorkTime]).toEqual(time);
  expect(lasting(times)).toBe(words);
});

it('a new report is about today', () => {
  expect(draftOf().day).toBe(companyToday());
});

it.each<[string, string, Partial<Draft>, day: string, later: boolean]>([
  ['a night shift, in the morning', '07:30', {}, '2027-03-08', false],
  ['it, where somebody has chosen the day', '07:30', { isDayChosen: true }, '2027-03-09', true],
  ['it, as it was reported before', '07:30', { report: { id: '3' } }, '2027-03-09', true],
  ['work that is still to come', '12:00', { start: '13:00', end: '17:30' }, '2027-03-09', true],
])('the day of %s', (_, now, more, day, later) => {
  // Just Date is faked, so timers go on running, and the +08:00 fixes the moment whatever zone the
  // machine is in.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(`2027-03-09T${now}:00+08:00`) });
  const entered = { ...draft, ...more };
  // dayOf gives an empty object where the day must stay, so the spread then leaves the entered
  // one.
  const taken = { ...entered, ...dayOf(entered) };
  expect([taken.day, startsLater(taken)]).toEqual([day, later]);
});

it('a corrected report keeps its pictures, and whom a copy goes to unless the back end told', () => {
  // Without a workDate, draftOf takes the day from beginWorkDate.
  const stored = {
    id: '3',
    files: [{ filePath: 'a/1.jpg', url: '/1' }],
    beginWorkDate: '2027-03-09 22:00:00',
    workNumber: 8,
  };
  const body = changedReport(stored, { ...draftOf(stored), hours: '7' });
  expect(body).toMatchObject({ id: '3', workNumber: '7', workDate: '2027-03-09', files: stored.files });
  expect(body).not.toHaveProperty('ccList');
  // An empty list is still an answer from the back end, so the key is sent.
  expect(changedReport({ id: '3', ccList: [] }, draft)).toHaveProperty('ccList', []);
});
