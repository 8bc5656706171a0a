/*
 * Checks the attendance rules mostly through the API modules the app itself calls, and in places
 * through dayRecord directly. signIn sets who is asking, and the right to see or punch follows
 * from that. Where a test needs a certain situation, it first adds an application or a place to
 * the company's collections, usually a copy of an existing one with a few fields replaced, and
 * then asks for the figures.
 */
import { expect, it } from 'vitest';
import { KQApiService } from '@/api/KQApiService';
import { company, signIn } from '@/test/sandbox';
import { ApplicationApi } from '../../../src/modules/attendance/applications/api';
import { ClockApi } from '../../../src/modules/attendance/clock/api';
import { TeamDayApi } from '../../../src/modules/attendance/team/api';
import { applications as applicationFile } from './applications';
import { dayRecord, isWorkday, places, today } from './attendance';

const quiet = { showLoading: false, showError: false };
/**
 * Staff numbers; the gap skips '10001', which no test here needs.
 */
const [employee, leader, , colleague] = ['20418', '20107', '10001', '20419'];
/**
 * Requests carry the userGuid, not the staff number. A number that nobody has throws here instead
 * of sending undefined.
 */
const guid = (number: string) => company().people.find((person) => person.number === number)!.userGuid;

it('lets nobody punch for somebody else', async () => {
  await signIn('leader');
  // The words are part of the refusal in onlyMyself, so a failure for another reason doesn't pass.
  await expect(ClockApi.AddAttendanceDayRecord({ operatorGuid: guid(employee!) }, quiet)).rejects.toThrow('替他人');
});

// The first column merely fills the title; the second signs in, the third is the person asked
// about.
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
  await expect(TeamDayApi.TeamKaoQinInfo({ date: '2026-12-01', depId: null }, quiet)).rejects.toThrow();
});

it('works a day out the same each time, and lets approved leave explain it', () => {
  const person = company().people[0]!;
  // Looks for a working day with a check-in, because on a day without one the undefined expected
  // at the end would prove nothing. The clock has to stand after that day, as dayRecord leaves out
  // punches later than now.
  const day = Array.from({ length: 28 }, (_, date) => `2026-11-${String(date + 1).padStart(2, '0')}`).find(
    (each) => isWorkday(each) && dayRecord(company(), person, each).checkInTime,
  )!;
  const usual = dayRecord(company(), person, day);
  expect(dayRecord(company(), person, day)).toEqual(usual);
  const sample = applicationFile(company()).all.find(({ type }) => type === 'Proposal')!;
  // The leave spans exactly the early shift, and isAwayAt counts both ends. If it ended at 17:29,
  // the person would not be away all day and the usual check-in would stay.
  applicationFile(company()).add({
    ...sample,
    operatorGuid: person.userGuid,
    status: 'Passed',
    startTime: `${day} 08:00`,
    endTime: `${day} 17:30`,
  });
  expect(dayRecord(company(), person, day)).toMatchObject({ checkInTime: undefined, absent: false, late: 0 });
});

it('a field sign-in that was filed afterwards stands among the punches of its day', () => {
  const filed = applicationFile(company()).all.find(({ type, status }) => type === 'OutSign' && status === 'Passed')!;
  const { punches } = dayRecord(company(), company().person(filed.operatorGuid)!, filed.startTime.slice(0, 10));
  // Applications keep minutes and punches keep seconds, hence the added ':00'. 6 is signWay.field.
  // The day may hold other punches, so the list is searched, not compared whole.
  expect(punches).toContainEqual({ signTime: `${filed.startTime}:00`, signWay: 6, placeName: filed.detail });
});

it('a trip counts by halves of days, each in its own month', async () => {
  await signIn('employee');
  const [sample] = applicationFile(company()).all.filter(({ type }) => type === 'Trip');
  // Noon on 29 November to noon on 1 December is half a day, a whole day and another half: 1.5
  // fall in November and 0.5 in December.
  const times = { startTime: '2025-11-29 12:00', endTime: '2025-12-01 12:00' };
  applicationFile(company()).add({ ...sample!, ...times, operatorGuid: guid(employee!), status: 'Passed' });
  const figures = (date: string) => KQApiService.MyKaoQin({ operatorGuid: guid(employee!), date }, quiet);
  expect([(await figures('2025-11'))?.tripDay, (await figures('2025-12'))?.tripDay]).toEqual([1.5, 0.5]);
});

it('on a day off both pages expect only who agreed to work', async () => {
  const saturday = '2026-12-05';
  const [sample] = applicationFile(company()).all.filter(({ type }) => type === 'OverWork');
  // On a Saturday nobody is expected by default, so this approved overtime is what makes the count
  // 1.
  applicationFile(company()).add({
    ...sample!,
    operatorGuid: guid(employee!),
    status: 'Passed',
    startTime: `${saturday} 08:00`,
    endTime: `${saturday} 12:00`,
  });
  await signIn('leader');
  const daily = await TeamDayApi.TeamKaoQinInfo({ date: saturday, depId: null }, quiet);
  // One page is asked without a department and the other for 'D11', yet both must count the same
  // single person.
  const team = await TeamDayApi.TeamManageKaoQinDataInfo({ date: saturday, depId: 'D11' }, quiet);
  expect([daily?.shouldArriveCount, team?.shouldArriveCount]).toEqual([1, 1]);
});

it('a punch is made at the place nearest to where the phone was', async () => {
  // Both gates share a longitude, so latitude alone decides: from 31.39 the north gate is 0.01
  // degrees away and the south gate 0.19. Having a department makes them its own places, which
  // placesOf prefers to the common ones.
  const gate = { range: 300, departmentId: 'D11', longitude: 120.58 };
  places(company()).all.push(
    { id: '8', place: '南门', dimension: 31.2, ...gate },
    { id: '9', place: '北门', dimension: 31.4, ...gate },
  );
  await signIn('employee');
  const here = { latitude: '31.39', longitude: '120.58', sourceType: '1', abnormal: false, deviceSystem: 'web' };
  // Has to come before the punch, which carries no position and relies on the last report.
  await KQApiService.AddLocationAssistanceInfo(here, quiet);
  await ClockApi.AddAttendanceDayRecord({ operatorGuid: guid(employee!) }, quiet);
  expect(dayRecord(company(), company().people[0]!, today()).punches.at(-1)?.placeName).toBe('北门');
});

// In the first case date and punch agree but lie ahead; in the second the punch falls a day after
// the date. The expected words tell the two refusals apart.
it.each([
  ['to come', '2999-03-09', '2999-03-09', '还没到这个时间'],
  ['of another day', '2020-12-01', '2020-12-02', '不在补卡日期'],
])('refuses a make-up punch for a time %s', async (_, date, day, words) => {
  await signIn('employee');
  const punch = { operatorGuid: guid(employee!), date, checkInTime: `${day} 08:00`, checkOutTime: null };
  const request = ApplicationApi.ApplyDayRecord({ ...punch, reason: '忘了', goodFriends: [] }, quiet);
  await expect(request).rejects.toThrow(words);
});
