/*
 * Checks who may punch, see a month or see a team, by signing in and calling the client's own
 * service, and then checks directly how approved leave changes a computed day. The calls are made
 * quietly, since many of them are meant to fail.
 */
import { expect, it } from 'vitest';
import { KQApiService } from '@/api/KQApiService';
import { company, signIn } from '@/test/sandbox';
import { applications as applicationFile } from './applications';
import { dayRecord, isWorkday } from './attendance';

const quiet = { showLoading: false, showError: false };
/**
 * The gap in the pattern skips the third number, which no test here needs.
 */
const [employee, leader, , colleague] = ['20418', '20107', '10001', '20419'];
const guid = (number: string) => company().people.find((person) => person.number === number)!.userGuid;

it('lets nobody punch for somebody else', async () => {
  await signIn('leader');
  await expect(KQApiService.AddAttendanceDayRecord({ operatorGuid: guid(employee!) }, quiet)).rejects.toThrow('替他人');
});

// Each row holds a label for the title, who signs in, whose month is asked for, and whether that
// is allowed.
it.each([
  ['a colleague', 'employee', colleague, false],
  ['the leader', 'employee', leader, false],
  ['a member of the team', 'leader', employee, true],
  ['another department', 'leader', '30211', false],
  ['anybody', 'administrator', '30211', true],
] as const)('shows the month of %s to the %s: %#', async (_, who, whose, allowed) => {
  await signIn(who);
  const question = KQApiService.MyKaoQin({ operatorGuid: guid(whose!), date: '2026-12' }, quiet);
  await (allowed ? expect(question).resolves.toBeTruthy() : expect(question).rejects.toThrow());
});

it('keeps the team from those who lead nobody', async () => {
  await signIn('employee');
  await expect(KQApiService.TeamKaoQinInfo({ date: '2026-12-01', depId: null }, quiet)).rejects.toThrow();
});

it('works a day out the same each time, and lets approved leave explain it', () => {
  const person = company().people[0]!;
  // The day must be a workday with a check-in, or finding checkInTime undefined at the end would
  // prove nothing about the leave.
  const day = Array.from({ length: 28 }, (_, date) => `2026-11-${String(date + 1).padStart(2, '0')}`).find(
    (each) => isWorkday(each) && dayRecord(company(), person, each).checkInTime,
  )!;
  const usual = dayRecord(company(), person, day);
  expect(dayRecord(company(), person, day)).toEqual(usual);
  // An existing application is copied so that the fields not under test are filled; person, state
  // and a span covering the working day are then replaced.
  const sample = applicationFile(company()).all.find(({ type }) => type === 'Proposal')!;
  applicationFile(company()).add({
    ...sample,
    operatorGuid: person.userGuid,
    status: 'Passed',
    startTime: `${day} 08:00`,
    endTime: `${day} 17:30`,
  });
  expect(dayRecord(company(), person, day)).toMatchObject({ checkInTime: undefined, absent: false, late: 0 });
});
