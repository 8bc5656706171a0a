/*
 * Checks the schedule's helpers from plain values up to a whole conversation. The first tests feed
 * fixed local times to the functions for wording, sorting, days and the form's draft, so they need
 * no signed-in person. The table of spoken answers hands ready objects to applyVoiceSchedule and
 * so bypasses the language model. The last two tests sign in to the sandbox company first, because
 * names are looked up in its directory and invitations land in its messages.
 */
import { expect, it } from 'vitest';
import { company, signIn } from '@/test/sandbox';
import dayjs from '@/utils/dayjs';
import { messages } from '../../../../server/sandbox/personal';
import { getCurrentOperatorId, ScheduleApi } from './api';
import { bodyOf, draftOf, endDayAfter, endDayOfWhole, endsTooEarly, type ScheduleDraft } from './draft';
import { formatScheduleTime, idOf, isOn, reminderOf, type Schedule, sortSchedules, typeOf } from './schedule';
import { applyVoiceSchedule, readSentence } from './spoken';

const at = (startTime: string, endTime?: string, more: Schedule = {}): Schedule => ({ startTime, endTime, ...more });

// A start is required: an end alone gives "--". Once the end falls on a later day, both dates are
// written out and the weekday goes.
it.each<[string, Schedule]>([
  ['2020年3月5日 周四 09:00 – 10:00', at('2020-03-05T09:00:00', '2020-03-05T10:00:00')],
  ['2020年3月5日 周四 全天', at('2020-03-05T00:00:00', '2020-03-05T23:59:00', { wholeDay: true })],
  ['2020年3月5日 周四 09:00', at('2020-03-05T09:00:00')],
  ['2020年3月5日 09:00 – 2020年3月6日 10:00', at('2020-03-05T09:00:00', '2020-03-06T10:00:00')],
  ['--', { endTime: '2020-03-05T10:00:00' }],
])('says when it is: %s', (words, schedule) => {
  expect(formatScheduleTime(schedule)).toBe(words);
});

it('puts pinned ones first, then the order given by hand, then the time', () => {
  const list = [
    at('2027-03-09T15:00:00', '', { id: 'late' }),
    at('2027-03-09T09:00:00', '', { id: 'early' }),
    at('2027-03-09T18:00:00', '', { id: 'second', sortOrder: 1 }),
    at('2027-03-09T19:00:00', '', { id: 'first', sortOrder: 0 }),
    at('2027-03-09T20:00:00', '', { id: 'pinned', sortOrder: 9, isTop: 1 }),
  ];
  // Without a sortOrder both places are NaN, so the start time decides: 09:00 before 15:00.
  expect(sortSchedules(list.slice(0, 2)).map(idOf)).toEqual(['early', 'late']);
  // The pin outweighs sortOrder 9, and 0 comes before 1 although its time, 19:00, is later than
  // 18:00.
  expect(sortSchedules(list.slice(2)).map(idOf)).toEqual(['pinned', 'first', 'second']);
});

it('names types and reminders, also those that it does not know', () => {
  expect([2, '2', 7, null, undefined].map((eventType) => typeOf({ eventType }).label)).toEqual([
    '出差',
    '出差',
    '7',
    '其他',
    '其他',
  ]);
  // Numbers sent as text match too, so "60" finds the hour. 45 isn't in the table and a missing
  // value becomes NaN; both fall back to the first entry.
  expect(
    [30, '60', 45, undefined].map((minutesBefore) => reminderOf({ reminders: [{ minutesBefore }] }).label),
  ).toEqual(['提前30分钟', '提前1小时', '不提醒', '不提醒']);
});

/**
 * Holds what a form would easily lose: an unknown type, an end two days later, markup in the
 * notes, a place in the order and two reminders, the first of which the table lacks.
 */
const odd: Schedule = {
  id: '1',
  title: '夜班巡查',
  eventType: 7,
  startTime: '2027-03-09T22:00:00',
  endTime: '2027-03-11T06:00:00',
  wholeDay: false,
  addressName: '',
  richTextContent: '<p>带<b>手电</b></p>',
  sortOrder: 4,
  reminders: [{ minutesBefore: 45 }, { minutesBefore: 5 }],
  memberInfos: [],
  visibleMemberInfos: [],
};

it('sends back as it came what the form cannot show', () => {
  const { id, ...rest } = odd;
  expect(bodyOf(draftOf(odd))).toEqual(rest);
  // Only what was edited is replaced. Reminder 0 clears the whole list, the second reminder
  // included, while type 7 and sortOrder 4 stay.
  expect(bodyOf({ ...draftOf(odd), notes: '带雨衣', reminder: 0 })).toEqual({
    ...rest,
    richTextContent: '带雨衣',
    reminders: [],
  });
});

// The start is rounded up to a quarter of an hour and the end follows an hour later. The clock
// stands at 20 seconds past, yet 10:30 stays 10:30, so seconds don't push it on.
it.each([
  ['10:07', '10:15', '11:15', false],
  ['10:30', '10:30', '11:30', false],
  ['10:50', '11:00', '12:00', false],
  // It ends after midnight, on the next day.
  ['23:20', '23:30', '00:30', false],
])('at %s proposes %s to %s', (now, start, end, tooEarly) => {
  const draft = draftOf(undefined, dayjs(`2027-03-09T${now}:20`));
  expect([draft.start, draft.end, endsTooEarly(draft)]).toEqual([start, end, tooEarly]);
});

// An end clock before the start clock means the next day: 23:30 to 00:45 ends on the 10th, 22:00
// to 23:00 on the 9th. In the last row 17:00 was already later than 09:00, so the second day was
// meant and is kept.
it.each<[string, Partial<ScheduleDraft>, Partial<ScheduleDraft>, string]>([
  ['a night ends later', { start: '23:30', end: '00:30' }, { end: '00:45' }, '2027-03-10'],
  ['its end is moved before midnight', { start: '22:00', end: '00:30' }, { end: '23:00' }, '2027-03-09'],
  ['its start is moved before its end', { start: '23:30', end: '10:00' }, { start: '09:00' }, '2027-03-09'],
  ['two days stay two days', { start: '09:00', end: '17:00' }, { end: '18:00' }, '2027-03-10'],
])('ends on the right day when %s', (_, hours, change, endDay) => {
  const draft = { ...draftOf(), day: '2027-03-09', endDay: '2027-03-10', ...hours };
  expect(endDayAfter(change, draft)).toEqual({ endDay });
});

// A night crosses midnight only through its hours, so as a whole day it shrinks to the 9th.
// Switched back, 00:30 lies before 23:30 and the end moves to the 10th again.
it.each([
  ['a night', true, { start: '23:30', end: '00:30', endDay: '2027-03-10' }, '2027-03-09'],
  ['two days', true, { start: '09:00', end: '17:00', endDay: '2027-03-10' }, '2027-03-10'],
  ['a night again', false, { start: '23:30', end: '00:30', endDay: '2027-03-09' }, '2027-03-10'],
])('of %s, a whole day made %o takes its days', (_, wholeDay, times, endDay) => {
  expect(endDayOfWhole(wholeDay, { ...draftOf(), day: '2027-03-09', ...times })).toEqual({ endDay });
});

it('touches the days until its end', () => {
  const night = at('2027-03-09T22:00:00', '2027-03-10T00:00:00');
  const days = ['2027-03-08', '2027-03-09', '2027-03-10'];
  // A minute is taken off the end, so 00:00 on the 10th counts as 23:59 on the 9th.
  expect(days.map((day) => isOn(night, day))).toEqual([false, true, false]);
  // Without a start, the day of the end serves as the first day too.
  expect(days.map((day) => isOn({ endTime: '2027-03-09T10:00:00' }, day))).toEqual([false, true, false]);
});

it.each<[string, object, Partial<ScheduleDraft>]>([
  [
    'a start alone lasts an hour',
    { startTime: '2027-03-10 15:00' },
    { day: '2027-03-10', start: '15:00', end: '16:00', endDay: '2027-03-10' },
  ],
  ['an end alone changes nothing', { endTime: '2027-03-10 15:00' }, {}],
  ['a reminder that the table lacks changes nothing', { reminderMinutes: 45 }, {}],
  ['null takes the reminder away', { reminderMinutes: null }, { reminder: 0 }],
  ['an empty place empties it, an empty title does not', { addressName: '', title: ' ' }, { addressName: '' }],
  ['nobody takes everybody out', { participants: [] }, { members: [], unclearMembers: [] }],
])('of a spoken sentence, %s', async (_, answer, change) => {
  // The whole change is compared, so a field that the answer doesn't mention must not turn up with
  // a value.
  expect(await applyVoiceSchedule(answer)).toEqual(change);
});

it('finds the people who were named, once, and says who is unknown', async () => {
  await signIn('administrator');
  // The two spellings of 陈志远 are looked up separately and merge by id; 老赵 is reduced to one before
  // the search.
  const change = await applyVoiceSchedule({ participants: ['陈志远', '陈 志远', '老赵', '老赵'] });
  expect(change.members?.map(({ realName }) => realName)).toEqual(['陈志远']);
  expect(change.unclearMembers).toEqual([{ name: '老赵', bearers: 0 }]);
  company().people.find(({ number }) => number === '20419')!.realName = '阿依古丽·买买提';
  // Said without the dot, the name is also searched by its first two letters, 阿依, and then
  // compared with dots and blanks removed.
  const dotted = await applyVoiceSchedule({ participants: ['阿依古丽买买提'] });
  expect(dotted.members).toMatchObject([{ realName: '阿依古丽·买买提' }]);
  // A second 陈志远: neither is invited unasked, but who stands in the form stays.
  const other = company().people.find(({ number }) => number === '30212')!;
  other.realName = '陈志远';
  expect(await applyVoiceSchedule({ participants: ['陈志远'] })).toEqual({
    members: [],
    unclearMembers: [{ name: '陈志远', bearers: 2 }],
  });
  // Someone already in the form is matched before the directory is asked, so the second bearer
  // doesn't make the name unclear.
  const members = [{ id: other.userGuid, realName: '陈志远' }];
  const corrected = await applyVoiceSchedule({ participants: ['陈志远', '林晓梅'] }, { ...draftOf(), members });
  expect(corrected.members).toEqual([...members, expect.objectContaining({ realName: '林晓梅' })]);
  // An array is an object to typeof, so it needs its own check to be refused.
  await expect(applyVoiceSchedule(['陈志远'])).rejects.toThrow('未解析到有效的日程内容');
});

it('takes a correction for what it is, and tells those who are invited', async () => {
  await signIn('administrator');
  let draft = draftOf();
  const say = async (text: string) => {
    // Each sentence is read against the draft that the earlier ones left, which is what makes a
    // correction possible.
    draft = { ...draft, ...(await readSentence(text, draft)) };
    return draft;
  };
  const { day, title, members } = await say('后天下午三点和陈志远开产能会');
  // Only the hours move: the length of one hour is kept, so 16:00 brings 17:00 with it.
  expect(await say('改到下午四点')).toMatchObject({ day, title, members, start: '16:00', end: '17:00' });
  await say('再和周建国一起');
  expect(draft.members.map(({ realName }) => realName)).toEqual(['陈志远', '周建国']);

  const body = { ...bodyOf(draft), operatorId: await getCurrentOperatorId() };
  await ScheduleApi.CreateBossCalendar({ ...body, isTop: false });
  const newest = messages(company()).all.slice(0, 2);
  // Each invited person gets one message; both sides are sorted because their order doesn't matter
  // here.
  expect(newest.map(({ operatorID }) => operatorID).toSorted()).toEqual(draft.members.map(({ id }) => id).toSorted());
  expect(newest[0]).toMatchObject({ msgTitle: '沈静邀请您参加：产能会', msgContent: expect.stringContaining('16:00') });
});
