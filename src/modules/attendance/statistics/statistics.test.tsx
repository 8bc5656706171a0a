/*
 * Tests the day marks and the strip as plain functions, then opens the statistics screens against
 * the sandbox company. The clock stands at 08:20 on 9 March 2027, and the expected dates and late
 * minutes rest on that. Screen tests press buttons by their visible names and wait for the words
 * that should follow, so changed labels break them.
 */
import { act, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import { somethingChanged } from '@/api/changes';
import type { MonthFigures } from '@/api/KQTypes';
import { frontScreen } from '@/navigation/screens';
import { company, openScreen } from '@/test/sandbox';
import dayjs from '@/utils/dayjs';
import { addPunch } from '../../../../server/sandbox/attendance/attendance';
import { type CalendarDay, type DayDetail, StatisticsApi } from './api';
import { dayTone } from './dayState';
import { monthDays } from './monthDays';

const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }));
/**
 * The change has to be announced after the punch is stored, because screens that are already open
 * are expected to follow it. The act wrapper lets React finish the resulting updates before the
 * test goes on.
 */
const punch = () =>
  act(async () => {
    addPunch(company(), company().people[0]!, { direction: 'checkIn', signWay: 5, placeName: '东门' });
    somethingChanged();
  });

beforeEach(() => {
  // Only Date is faked. Real timers keep running, which the waiting in findBy, waitFor and
  // user-event depends on.
  vi.useFakeTimers({ toFake: ['Date'] });
  vi.setSystemTime(new Date('2027-03-09T08:20:00'));
});

it.each([
  ['refused', { absenteeism: true }],
  ['waiting', { late: 5, checkInTime: '08:05', types: ['Proposal'] }],
  ['running', { types: ['Trip'] }],
  ['done', { checkInTime: '07:52' }],
  [undefined, { isVacation: true }],
] as [string | undefined, Partial<CalendarDay>][])('the calendar marks a day as %s for %o', (tone, day) => {
  // A day that none of the states holds for, so each case adds just what it is about. The late day
  // also has a punch and a leave and still has to come out as waiting, which pins the order of
  // dayStates.
  const plain = { date: '2027-03-09', isVacation: false, late: 0, leave: 0, absenteeism: false, types: [] };
  expect(dayTone({ ...plain, ...day })).toBe(tone);
});

it('the strip of days shows what weighs most, and nothing of the days to come', () => {
  // The zero is written into the text, so this serves only the days 1 to 9.
  const days = (...numbers: number[]) => numbers.map((number) => ({ date: `2027-03-0${number}` }));
  const figures = {
    beginDate: '2027-03-01',
    endDate: '2027-03-09',
    dayRecordList: days(1, 2, 3),
    lateResultList: days(2),
    absenteeismList: days(4),
    // A leave over a weekend doesn't cover the days off.
    proposalResultList: [{ startTime: '2027-03-05 08:00', endTime: '2027-03-08 17:30' }],
    vacationList: days(6, 7),
  } as MonthFigures;
  // The 2nd is both recorded and late, and late wins. The leave runs from the 5th to the 8th, but
  // the 6th and 7th are days off and stay rest. The 9th is in no list and has no mark.
  expect(monthDays(figures).map(({ mark }) => mark)).toEqual([
    'came',
    'late',
    'came',
    'absent',
    'away',
    'rest',
    'rest',
    'away',
    undefined,
  ]);
});

it('the month holds a punch of a moment ago', async () => {
  await openScreen('StatisticalList');
  await screen.findByText('3月1日 – 3月31日');
  // A figure of zero has no row on the page, so a missing button counts as 0. Otherwise the first
  // digits in its text are the count.
  const late = () => Number(/\d+/.exec(screen.queryByRole('button', { name: /^迟到/ })?.textContent ?? '0')![0]);
  const before = late();
  await punch();
  await vi.waitFor(() => expect(late()).toBe(before + 1));
  await press(/^迟到/);
  await screen.findByText(/迟到 20 分钟/);
});

it('the punch calendar shows the chosen day, and today follows a punch', async () => {
  await openScreen('StatisticalCheckCalendarPro');
  await screen.findByText('没有打卡记录');
  await punch();
  await screen.findByText('打卡方式：APP考勤');
  await press(/3月8日/);
  await screen.findByRole('heading', { name: '3月8日 打卡记录' });
  await screen.findAllByText(/打卡地点/);
});

it('a turned month is asked for once, by its number, and applies for the chosen day', async () => {
  const ask = vi.spyOn(StatisticsApi, 'MyKaoQinDetail');
  // A Date instead of text names only the month to open and selects no day, so the first request
  // asks for "2027-03".
  await openScreen('StatisticalCheckCalendar', { currentDate: dayjs('2027-03-01').toDate() });
  await press('上个月');
  await press(/2月8日/);
  // Comparing the whole list also proves that choosing a day in February sends no further month
  // request.
  expect(ask.mock.calls.map(([{ date }]) => date)).toEqual(['2027-03', '2027-2']);
  await press('申请补卡');
  await vi.waitFor(() =>
    expect(frontScreen()).toMatchObject({
      name: 'SupplementCheckIn',
      params: { time: '2027-02-08' },
    }),
  );
});

it('a day whose only trip comes by itself, not in a list, shows it', async () => {
  const trip = { typeName: '出差', startTime: '2027-03-05T08:00:00', endTime: '2027-03-05T17:00:00' };
  // The type promises a list, so the single object has to be cast through unknown.
  vi.spyOn(StatisticsApi, 'MyKaoQinDetailByDate').mockResolvedValue({ trip } as unknown as DayDetail);
  await openScreen('StatisticalCheckCalendar', { currentDate: '2027-03-05' });
  // The label is a dt, and its value is the element right after it.
  const words = (await screen.findByText('出差', { selector: 'dt' })).nextElementSibling;
  expect(words?.textContent).toBe('出差 3月5日 08:00 – 17:00');
  expect(screen.queryByText('未打卡')).toBeNull();
});

it('the month opens on the day that was pressed', async () => {
  await openScreen('StatisticalCheckCalendar', { currentDate: '2027-03-05' });
  await screen.findByRole('heading', { name: '3月5日' });
});
