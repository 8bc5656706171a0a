/*
 * Checks the rules for clocking in and out as plain functions, without a screen or a server: which
 * place counts, how near the phone is, which punch comes next, and how stamps and the clock read.
 * The builders at the top make an ordinary day and places at known distances, and a case overrides
 * only what it is about. The time comes in as data, through dtTime or an argument, so the results
 * don't depend on when the tests run.
 */
import { describe, expect, it } from 'vitest';
import type { AttendanceDayData, AttendancePlace } from './api';
import { canReplace, isShiftOver, nextPunch, stampOf } from './day';
import { choosePlace, rangeOf } from './range';
import { timeAfter } from './serverClock';

/**
 * Places are moved from here by latitude alone, so dividing by the metres in one degree is enough:
 * 300 metres are about 0.0027 degrees.
 */
const here = { latitude: 31.2967, longitude: 120.5895 };
/** A place so many metres north of here. */
const place = (name: string, metres: number, range = 300): AttendancePlace => ({
  place: name,
  range,
  dimension: here.latitude + metres / 111_194.93,
  longitude: here.longitude,
});
/**
 * One missing half is enough: the longitude is given, but without a latitude pointOf returns
 * nothing.
 */
const unplaced: AttendancePlace = { place: '新车间', range: 300, dimension: null, longitude: 120 };
/**
 * Nobody has punched yet at 07:52:10. The changes are spread last and shallowly, so a case that
 * passes a rule must give both of its times.
 */
const day = (changes: Partial<AttendanceDayData> = {}): AttendanceDayData => ({
  rule: { checkInTime: '08:00', checkOutTime: '17:30' },
  inAction: '上班打卡',
  outAction: '下班打卡',
  dtTime: '2027-03-09 07:52:10',
  ...changes,
});

describe('the place that counts', () => {
  // The tie goes to the later place because choosePlace compares with <=. The place 9000 metres
  // away wins although its range is 300: reach plays no part in the choice, only in rangeOf.
  it.each([
    ['the only place, however near others are', { place: place('东门', 900), placelist: [place('西门', 1)] }, '东门'],
    ['the nearest of several', { placelist: [place('东门', 900), place('西门', 20), place('南门', 50)] }, '西门'],
    ['the later of two equally near', { placelist: [place('东门', 40), place('西门', 40)] }, '西门'],
    ['one with coordinates before one without', { placelist: [unplaced, place('西门', 9000)] }, '西门'],
    ['the first when none has coordinates', { placelist: [unplaced, { ...unplaced, place: '旧车间' }] }, '新车间'],
    ['none when there is none', { placelist: [] }, undefined],
  ])('is %s', (_, today, name) => {
    expect(choosePlace(day(today), here)?.place).toBe(name);
  });

  // The limit itself still counts as inside. Metres are rounded before they are compared, so 300.4
  // would pass as 300.
  it.each([
    [300, true],
    [301, false],
  ])('holds a phone %i metres away: %s', (metres, inRange) => {
    expect(rangeOf(place('东门', metres), here)).toEqual({ distance: metres, inRange });
  });

  it('reads coordinates and range that come as texts', () => {
    const { range, dimension, longitude, ...rest } = place('东门', 90);
    const texts = { range: `${range}`, dimension: `${dimension}`, longitude: `${longitude}` };
    // The type promises numbers, so the texts need a cast to get in.
    expect(rangeOf({ ...rest, ...(texts as object) } as AttendancePlace, here)).toEqual({
      distance: 90,
      inRange: true,
    });
  });

  // The verdict must be undefined and not false: usePunch answers 'noPlace' to the one and
  // 'outside' to the other.
  it('gives no verdict without coordinates or without a position', () => {
    expect(rangeOf(unplaced, here).inRange).toBeUndefined();
    expect(rangeOf(place('东门', 1), undefined).inRange).toBeUndefined();
  });
});

describe('the key', () => {
  // Rows without a dtTime stand at 07:52:10, long before the shift ends at 17:30, which is why
  // their punch-out isn't due.
  it.each([
    ['in while the day is empty', {}, { direction: 'checkIn', action: '上班打卡', due: true }],
    ['in while a make-up punch waits', { dayRecord: { auditStates: 'Waiting' } }, { direction: 'checkIn', due: true }],
    [
      'out when the shift is over',
      { dayRecord: { checkInTime: '07:52' }, dtTime: '2027-03-09 17:30:00' },
      { direction: 'checkOut', due: true },
    ],
    [
      'out before that on a day off, when it is no early leave',
      { dayRecord: { checkInTime: '07:52' } },
      { direction: 'checkOut', due: false },
    ],
    [
      'out with a warning before the shift ends',
      { dayRecord: { checkInTime: '07:52' }, outAction: '早退打卡' },
      { direction: 'checkOut', due: false, question: 'early' },
    ],
    [
      'out again, once asked, after a punch-out',
      { dayRecord: { checkInTime: '07:52', checkOutTime: '17:31' } },
      { direction: 'checkOut', due: false, question: 'again' },
    ],
    [
      'out once more at the end of the shift, after an early punch-out',
      {
        dayRecord: { checkInTime: '07:52', checkOutTime: '08:31' },
        outResult: '早退 9 小时',
        dtTime: '2027-03-09 17:30:00',
      },
      { direction: 'checkOut', due: true },
    ],
    [
      'out again only once asked, where the back end calls the punch-out in order',
      {
        dayRecord: { checkInTime: '07:52', checkOutTime: '17:31' },
        outResult: '正常',
        dtTime: '2027-03-09 17:32:00',
      },
      { direction: 'checkOut', due: false, question: 'again' },
    ],
  ] as [string, Partial<AttendanceDayData>, object][])('punches %s', (_, today, next) => {
    // Only the keys that a row names are compared, so a row without a question doesn't prove that
    // none is asked.
    expect(nextPunch(day(today))).toMatchObject(next);
  });

  // The second argument marks a scan. The same day without it would lead to punching out, as the
  // cases above show.
  it('takes another scan before the shift for a new punch-in, as the server does', () => {
    const early = day({ dayRecord: { checkInTime: '07:52' }, inAction: '上班打卡', outAction: '早退打卡' });
    expect(nextPunch(early, true)).toMatchObject({ direction: 'checkIn', action: '上班打卡', question: 'again' });
    // Once the punch-in would be a late one, the question turns from 'again' to 'early'.
    expect(nextPunch({ ...early, inAction: '迟到打卡' }, true)).toMatchObject({ question: 'early' });
  });

  // The shift is over from its last minute on, 17:30:00 included. The night shift guards against
  // comparing times of day alone: 23:00 is later than 06:00, yet that shift has just begun.
  it.each([
    ['17:29', {}, false],
    ['17:30', {}, true],
    ['23:00', { rule: { checkInTime: '22:00', checkOutTime: '06:00' } }, false],
  ] as [string, Partial<AttendanceDayData>, boolean][])(
    'knows at %s whether the shift is over',
    (time, shift, over) => {
      expect(isShiftOver(day({ dtTime: `2027-03-09 ${time}:00`, ...shift }))).toBe(over);
    },
  );

  it('replaces a punch-in only before the shift begins', () => {
    expect(canReplace(day(), 'checkIn')).toBe(true);
    expect(canReplace(day({ inAction: '迟到打卡' }), 'checkIn')).toBe(false);
    expect(canReplace(day({ outAction: '早退打卡' }), 'checkOut')).toBe(true);
  });
});

// The time passed in drives the note, while dtTime stays at 07:52:10. From then to 08:00 are 7
// minutes 50 seconds, shown as 8, so the countdown rounds up; 90 minutes ahead there is no
// countdown yet. Without a rule there is no start to count towards.
it.each([
  ['06:30:00', day(), '未到时间'],
  ['07:52:10', day(), '还有 8 分钟'],
  ['08:01:00', day(), '未打卡'],
  ['09:00:00', day({ dayRecord: { checkInTime: '07:52:10' }, checkInStates: '正常' }), '正常'],
  ['09:00:00', day({ dayRecord: { checkInTime: '08:10:00' }, inResult: '迟到 10 分钟' }), '迟到 10 分钟'],
  ['09:00:00', day({ rule: null }), '未打卡'],
])('at %s the stamp of coming reads as it stands', (now, today, note) => {
  expect(stampOf(today, 'checkIn', now).note).toBe(note);
});

// All rows are asked about at 09:00:00, so only the loaded day decides the tone.
it.each([
  ['whoever looked before the shift began', {}, 'warm'],
  ['a late comer', { dtTime: '2027-03-09 09:00:00', inAction: '迟到打卡' }, 'warm'],
  ['nobody on a day off', { dtTime: '2027-03-13 09:00:00' }, 'soft'],
] as const)('a punch that lacks warns %s', (_, changes, tone) => {
  expect(stampOf(day(changes), 'checkIn', '09:00:00').tone).toBe(tone);
});

// The verdict may come in either field, inResult or checkInStates. The punch time here is a full
// date with a "T", of which the stamp keeps hours and minutes.
it.each([
  [{ inResult: '正常' }, 'good'],
  [{ checkInStates: '迟到' }, 'warm'],
  [{ inResult: '迟到 10 分钟' }, 'warm'],
] as const)('a punch with %o looks %s', (said, tone) => {
  const stamp = stampOf(day({ dayRecord: { checkInTime: '2027-03-09T08:10:00' }, ...said }), 'checkIn', '09:00:00');
  expect(stamp).toMatchObject({ time: '08:10', tone });
});

// The clock runs one second ahead of the text it started from, hence 11:00:00 after no time at
// all. Fractions in the text are dropped, and the day wraps: 23:59:59 plus one second is 86400,
// which modulo a day gives 00:00:00.
it.each([
  ['2027-03-09 10:59:59', 0, '11:00:00'],
  ['2027-03-09 23:59:59', 0, '00:00:00'],
  ['2027-03-09T07:52:10.500', 60_000, '07:53:11'],
  ['2027-03-09 23:00:00', 3_600_000, '00:00:01'],
])('the clock that began at %s shows after %i ms %s', (start, elapsed, shown) => {
  expect(timeAfter(start, elapsed)).toBe(shown);
});
