/*
 * Checks the team pages against the sandbox server, from single functions up to whole screens. The
 * first cases call teamTenant and withStatus directly. Others sign somebody in and compare the
 * answers of the API with each other, and the rest open a screen and press through it as a user
 * would. The people live in the shared company(), which some cases change while a screen is open
 * to see whether it follows. Expected names, counts and times depend on that sandbox data and on
 * the clock set before each case.
 */
import { act, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import { somethingChanged } from '@/api/changes';
import { erpIdentity } from '@/api/erpIdentity';
import { loginRes } from '@/api/session';
import { closeSideSignIn } from '@/api/sideSystem';
import { NavigationService } from '@/navigation/NavigationService';
import { company, openScreen, pretendScreens, signIn } from '@/test/sandbox';
import { addPunch } from '../../../../server/sandbox/attendance/attendance';
import { AttendanceAuditApi } from '../approvals/api';
import { waitingStates } from '../approvals/auditList';
import { TeamDayApi } from './api';
import { statusCode, withStatus } from './memberStatus';
import { teamTenant } from './teamDay';

/**
 * Waits for the button to appear, so a press may directly follow one that changes the screen. It
 * fails when two buttons bear the name.
 */
const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }));
const quiet = { showLoading: false, showError: false };
/**
 * Looks the person up at each call. Once somebody has been removed from the company, the same
 * number finds nobody.
 */
const person = (number: string) => company().people.find((each) => each.number === number)!;
const date = '2027-03-09';
/** What the member's page says, and not the list below it. */
const onDetail = () => document.querySelector('[data-screen=AttendanceUserDetail]')?.textContent;

// Only Date is replaced. Timers stay real, so the waiting of findBy and waitFor and the pause of
// 300 ms further down still run. The time 08:20 is what later cases expect to read in a punch.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: new Date(`${date}T08:20:00`) }));

it.each([
  [['A', 'B Tovan', 'C Tovan'], 'C Tovan'],
  [['A', 'B'], 'A'],
  [[undefined, 'B'], undefined],
  [[], undefined],
])('of the tenants %j the team is that of %j', (names, chosen) => {
  // The place becomes the id. In the first case both B and C match and the last one wins; with A
  // and B none matches and the first is taken. In the third the first tenant is chosen and merely
  // has no name, while an empty list yields no tenant at all.
  expect(teamTenant(names.map((tenantName, place) => ({ tenantId: String(place), tenantName })))?.tenantName).toBe(
    chosen,
  );
});

it.each([
  [6, '迟到'],
  [7, '早退'],
  [9, '在岗'],
  [undefined, '在岗'],
])('the status %s reads %s', (userStatus, text) => {
  // The codes count from 0 and end at 8, so 9 is just past the list. An undefined status is looked
  // up at -1. Both therefore end at the fallback 在岗.
  expect(withStatus({ userGuid: '1', userName: '', userStatus }).statusText).toBe(text);
});

it('each figure counts the members that its filter finds', async () => {
  await signIn('administrator');
  const day = { date: '2027-03-08', depId: 'D0' };
  const figures = await TeamDayApi.TeamManageKaoQinDataInfo(day, quiet);
  const { lateCount, earlyCount, abnormalCount, leaveCount, outCount, overtimeCount, freeCount } = figures!;
  const counts = { 迟到: lateCount, 早退: earlyCount, 异常: abnormalCount, 请假: leaveCount, 外出: outCount };
  // The free members come as a bare number and the other figures as objects with a count, so the
  // number is wrapped to give all seven the same shape.
  const shown = Object.entries({ ...counts, 加班: overtimeCount, 空闲: { count: freeCount } });
  const found = await Promise.all(
    shown.map(async ([label]) => {
      // The label is turned back into its place in the list, for example 迟到 into 6, which is the
      // code the filter takes.
      const query = { ...day, userStatus: statusCode(label) };
      const { total, rows } = await TeamDayApi.TeamManageUserList(query, 1, 20, quiet);
      // Only the first 20 rows are asked for, so they can prove the status but not the number; the
      // figure is compared with total instead.
      expect(rows.every((row) => withStatus(row).statusText === label)).toBe(true);
      return [label, { count: total }];
    }),
  );
  // Promise.all keeps the order of its questions, so the pairs line up with shown whichever answer
  // comes first.
  expect(found).toEqual(shown);
  // Without this, a sandbox in which nobody was late could let zeros agree with zeros.
  expect(lateCount!.count).toBeGreaterThan(0);
});

it('as many applications wait as the list behind their figure shows', async () => {
  await signIn('leader');
  const { userGuid, departmentId: depId } = person('20107');
  const figures = await TeamDayApi.TeamManageKaoQinDataInfo({ date, depId }, quiet);
  const query = { auditstates: waitingStates, operatorGuid: userGuid, typestrs: ['Proposal' as const] };
  const waiting = await AttendanceAuditApi.GetMyAudit(query, quiet);
  // An empty list would match a figure of 0 and prove nothing, so something has to be waiting.
  expect(waiting!.length).toBeGreaterThan(0);
  expect(figures!.leaveBillCount).toBe(waiting!.length);
});

it('who has only signed in at a customer’s is out, not idle', async () => {
  await signIn('administrator');
  const day = { date, depId: 'D0', userName: '林晓梅' };
  // A function and not a value: each call asks the server again, so the second reading includes
  // the punch added in between.
  const found = async () => withStatus((await TeamDayApi.TeamManageUserList(day, 1, 20, quiet)).rows[0]!);
  expect((await found()).statusText).toBe('空闲');
  addPunch(company(), person('20418'), { signWay: 6, placeName: '恒越机电' });
  expect(await found()).toMatchObject({ statusText: '外出', statusDetail: '08:20 在恒越机电签到' });
});

it('the team shows a punch of a moment ago, and who came late', async () => {
  await openScreen('AttendanceManagement', undefined, 'leader');
  await screen.findByRole('figure', { name: '实到人数 7' });
  await act(async () => {
    addPunch(company(), person('20418'), { direction: 'checkIn', signWay: 5, placeName: '东门' });
    // addPunch changes the data behind the server's back; this call is what makes the open screen
    // read it again, and the figure goes from 7 to 8.
    somethingChanged();
  });
  await screen.findByRole('figure', { name: '实到人数 8' });
  await userEvent.click(screen.getByRole('tab', { name: '出勤排行' }));
  await press(/^迟到 ?1/);
  // The disappearance of this member shows that the filter has taken effect. Pressing the next
  // name earlier could hit the unfiltered list.
  await waitFor(() => expect(screen.queryByRole('button', { name: '马秀兰' })).toBeNull());
  await press('林晓梅');
  await screen.findByText('08:20');
  expect(onDetail()).toContain('迟到 20 分钟');
});

it('a large team comes page by page', async () => {
  await openScreen('AttendanceManagement', undefined, 'administrator');
  await screen.findByRole('button', { name: '林晓梅' });
  expect(screen.getAllByRole('listitem')).toHaveLength(20);
});

it('the filter insists on a department and a day', async () => {
  await openScreen('AttendanceManagement', undefined, 'administrator');
  await press(/^3月9日/);
  // The reset clears both choices: the first 查看 asks for a department and, once one is chosen, the
  // next asks for a day.
  await press('重置');
  await press('查看');
  await screen.findByText('请选择部门');
  await press('注塑车间');
  await press('查看');
  await screen.findByText('请选择日期');
  await press(/^3月8日/);
  await press('查看');
  await screen.findByRole('button', { name: /^3月8日 ?注塑车间/ });
  await screen.findByRole('button', { name: '赵海涛' });
  expect(screen.queryByRole('button', { name: '林晓梅' })).toBeNull();
  // Asked again, it stands where it stood.
  await act(async () => {
    somethingChanged();
    // Gives the repeated question real time to be answered, so that a filter falling back to its
    // defaults would show in the check below.
    await new Promise((done) => setTimeout(done, 300));
  });
  screen.getByRole('button', { name: /^3月8日 ?注塑车间/ });
});

it.each([
  ['employee', '20419', false],
  ['leader', '20418', true],
  ['leader', '30211', false],
  ['administrator', '30211', true],
] as const)('the %s reads the day of %s: %s', async (who, whose, allowed) => {
  await signIn(who);
  const member = { userGuid: person(whose).userGuid, checkTime: date };
  // The first three questions concern the person and the last their whole department, so the right
  // to read is tested for both. All four must agree with the expected answer.
  const questions = [
    TeamDayApi.TeamManageUserForDayInfo(member, quiet),
    TeamDayApi.TeamManageUserForWaitAuditInfo(member, quiet),
    TeamDayApi.TeamManageUserForProjectInfo(member, quiet),
    TeamDayApi.TeamManageUserList({ date, depId: person(whose).departmentId }, 1, 20, quiet),
  ];
  for (const question of questions)
    await (allowed ? expect(question).resolves.toBeTruthy() : expect(question).rejects.toThrow());
});

it('says so when a member has left meanwhile', async () => {
  await openScreen('AttendanceManagement', undefined, 'leader');
  await screen.findByRole('button', { name: '马秀兰' });
  // The list has already been drawn, so the row can still be pressed although the person is gone
  // from the company.
  company().people.splice(company().people.indexOf(person('20419')), 1);
  await press('马秀兰');
  await screen.findByText('马秀兰已经不在公司的名单里');
});

it('asks the other back ends once somebody has signed in there', async () => {
  await signIn('administrator');
  const token = (await loginRes.load())!.userinfo.token;
  await openScreen('AttendanceManagement', undefined, 'administrator');
  pretendScreens('CrmIntentSearch');
  // Before the other sign-in the card asks for it in place of a figure; afterwards the same card
  // must show 7 without being opened again.
  await screen.findByRole('button', { name: /^月意向客户数 ?登录客户系统后显示$/ });
  await act(async () => {
    // The token is set before the sign-in is closed as successful, so that the questions which
    // follow can already use it.
    erpIdentity.token.set(token);
    closeSideSignIn(erpIdentity, true);
  });
  await screen.findByRole('button', { name: /^月意向客户数 ?7$/ });
  await press('林晓梅');
  await userEvent.click(await screen.findByRole('tab', { name: '工作' }));
  await screen.findByText('整理首件样品并送检');
});

it('the department whose day was read last is there again, for the same person only', async () => {
  const { unmount } = await openScreen('AttendanceDailyList', undefined, 'administrator');
  await press('部门');
  await press('制造部');
  await userEvent.click(await screen.findByRole('radio', { name: '选择装配三车间' }));
  await press('选定');
  await press(/^(正常|迟到)/);
  await screen.findByText('马秀兰');
  await act(async () => NavigationService.goBack());
  // Leaving and opening by name again puts up a new screen, so the department found there must
  // have been remembered outside the old one.
  await act(async () => void NavigationService.openByName('AttendanceDailyList'));
  await screen.findByRole('button', { name: '装配三车间' });
  // The first tree is taken down before the leader signs in; otherwise its button with the
  // department could still be found.
  unmount();
  await openScreen('AttendanceDailyList', undefined, 'leader');
  await screen.findByRole('button', { name: '部门' });
});
