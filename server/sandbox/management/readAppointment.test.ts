/*
 * Pins down how spoken Chinese sentences become appointments, both from nothing and as corrections
 * to a filled form. The clock is a fixed Thursday afternoon handed in as an argument, so relative
 * days and the roll to next week or year have one right answer. The first tests go through
 * readAppointment, the later ones through readScheduleForm with a blank or a filled form.
 */
import dayjs from 'dayjs';
import { expect, it } from 'vitest';
import { readAppointment, readScheduleForm, type Standing } from './readAppointment';

/** A Thursday. */
const now = dayjs('2027-03-11 14:20');

// The rows differ in one rule each time or so: a bare 三点 means 15:00, 明早 keeps it at 03:00, 1月5日
// has passed and moves to 2028, and twelve at night ends at 00:00 of the next day.
it.each<[string, string?, string?]>([
  ['明天下午三点讨论排产', '2027-03-12 15:00', '2027-03-12 16:00'],
  ['后天上午9点半到11点培训', '2027-03-13 09:30', '2027-03-13 11:00'],
  ['今晚七点到九点一刻吃饭', '2027-03-11 19:00', '2027-03-11 21:15'],
  ['下周三开会', '2027-03-17 09:00', '2027-03-17 10:00'],
  ['周一十二点见面', '2027-03-15 12:00', '2027-03-15 13:00'],
  ['星期天去爬山', '2027-03-14 09:00', '2027-03-14 10:00'],
  ['三月二十一号14:05面试', '2027-03-21 14:05', '2027-03-21 15:05'],
  ['1月5日拜访客户', '2028-01-05 09:00', '2028-01-05 10:00'],
  ['明天三点开会', '2027-03-12 15:00', '2027-03-12 16:00'],
  ['明早三点开会', '2027-03-12 03:00', '2027-03-12 04:00'],
  ['明天上午十点到三点培训', '2027-03-12 10:00', '2027-03-12 15:00'],
  ['晚上和王强十点到十二点检查夜班', '2027-03-11 22:00', '2027-03-12 00:00'],
  ['和王强讨论图纸'],
])('%s: from %s to %s', (text, startTime, endTime) => {
  expect(readAppointment(text, now)).toMatchObject({
    ...(startTime && { startTime, endTime }),
    title: expect.any(String),
  });
  // toMatchObject lets surplus fields pass, so the absence of a time needs a check of its own.
  if (!startTime) expect(readAppointment(text, now)).not.toHaveProperty('startTime');
});

it('reads who, where and how often', () => {
  expect(readAppointment('每周一上午十点和王强、李娜在二号会议室讨论排产，备注带图纸', now)).toEqual({
    title: '讨论排产',
    startTime: '2027-03-15 10:00',
    endTime: '2027-03-15 11:00',
    participants: ['王强', '李娜'],
    location: '二号会议室',
    notes: '带图纸',
    repeat: 'weekly',
  });
  expect(readAppointment('你好', now)).toEqual({});
  // 到五点 must be taken as a time, though 到 can also lead to a place.
  expect(readAppointment('下午三点到五点开会', now)).not.toHaveProperty('location');
});

/**
 * The empty title marks a form in which nothing has been settled yet.
 */
const blank: Standing = {
  title: '',
  startTime: '2027-03-11 14:30',
  endTime: '2027-03-11 15:30',
  wholeDay: false,
  participants: [],
  visibleMembers: [],
};
/**
 * Ninety minutes long and on another day than now, so a lost length or day shows in the results
 * below.
 */
const standing = {
  ...blank,
  title: '产能会',
  startTime: '2027-03-13 15:00',
  endTime: '2027-03-13 16:30',
  participants: ['陈志远'],
};

it.each([
  ['改到下午四点', { startTime: '2027-03-13 16:00', endTime: '2027-03-13 17:30', wholeDay: false }],
  ['改到明天', { startTime: '2027-03-12 15:00', endTime: '2027-03-12 16:30' }],
  ['五点结束', { startTime: '2027-03-13 15:00', endTime: '2027-03-13 17:00', wholeDay: false }],
  ['再和林晓梅一起', { participants: ['陈志远', '林晓梅'] }],
])('“%s” changes nothing else of what stands', (text, change) => {
  // toEqual also fails on extra fields: a correction may return only what it touches.
  expect(readScheduleForm(text, now, standing)).toEqual(change);
});

it('fills the fields of the executives’ form', () => {
  const said = '明天下午三点到四点半，在二号会议室和陈志远、老赵开产能会，提前一刻钟提醒我';
  expect(readScheduleForm(said, now, blank)).toEqual({
    title: '产能会',
    startTime: '2027-03-12 15:00',
    endTime: '2027-03-12 16:30',
    participants: ['陈志远', '老赵'],
    addressName: '二号会议室',
    reminderMinutes: 15,
    wholeDay: false,
    eventType: 0,
  });
  // 会客室 contains 会, yet the room must be read whole.
  expect(readScheduleForm('后天十点到十一点在一号会客室和周建国面试', now, blank)).toMatchObject({
    addressName: '一号会客室',
  });
});
