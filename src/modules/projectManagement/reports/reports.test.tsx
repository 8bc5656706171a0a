/*
 * Runs the reporting and passing of work through the real screens and ProjectApi against the
 * sandbox, whose stored reports the tests read and change directly. Several tests depend on order:
 * a list or screen is read first, the stored data changes behind it, and then the press must be
 * refused until the new state has been shown.
 */
import { screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { erpIdentity } from '@/api/erpIdentity';
import { loginRes } from '@/api/session';
import { type accounts, company, openScreen, rightBefore, signIn } from '@/test/sandbox';
import { reports } from '../../../../server/sandbox/projectManagement';
import { ProjectApi } from '../api';
import { DONE } from '../parts/task';
import { passReports } from './pass';

const press = async (name: string) => userEvent.click(await screen.findByRole('button', { name }));

/** The project system knows the same token here. */
async function enter(who: keyof typeof accounts) {
  await signIn(who);
  // Comes after signIn, because the token is taken from the stored login, and reading it from a
  // missing one would throw.
  erpIdentity.token.set((await loginRes.load())!.userinfo.token);
}
/**
 * Takes the first match, so it relies on new reports standing in front.
 */
const newestOf = (task: string) => reports(company()).all.find(({ taskId }) => taskId === task);
const reportMore = (task: string) => {
  // The copy leaves out the id of the report it was made from, and its ticket lies 1000 higher, so
  // it isn't taken for the same report.
  const { id: _, ...before } = newestOf(task)!;
  reports(company()).add({ ...before, ticket: before.ticket + 1000, remarks: '又做了一点' });
};

it('a report that came after the list was read isn’t passed unread', async () => {
  await enter('leader');
  await openScreen('PMReportWorkApprovalList', undefined, 'leader');
  await screen.findByRole('button', { name: '通过GB-210 电气接线的报工' });
  // The report is added only when the approval request goes out, so the list on the screen can't
  // know of it.
  rightBefore('Approval/Approval', () => reportMore('115'));
  await press('通过GB-210 电气接线的报工');
  await screen.findByText('又有新的报工，请看过再通过');
  expect(newestOf('115')?.passed).toBe(false);
  // The list has loaded again and knows of it.
  await press('通过GB-210 电气接线的报工');
  await screen.findByText('报工已通过');
  expect(newestOf('115')?.passed).toBe(true);
});

it('a report that came while others were read is shown before it can be passed', async () => {
  await enter('leader');
  const { rows } = await ProjectApi.GetAllTask({ isCompleted: false }, 1, 50);
  await openScreen('PMTaskDetail', { item: rows.find(({ id }) => id === '115') }, 'leader');
  await screen.findAllByText(/%/);
  // Added after the screen has shown its reports; the first press therefore finds a difference,
  // shows the new remark and passes nothing, and the second press goes through.
  reportMore('115');
  await press('通过');
  await screen.findByText('内容刚刚改过，请看过再处理');
  await screen.findByText('又做了一点');
  expect(newestOf('115')?.passed).toBe(false);
  await press('通过');
  await screen.findByText('报工已通过');
});

it('nothing is reported without an end, nor beyond a hundred per cent', async () => {
  await enter('employee');
  const [task] = (await ProjectApi.GetAllTask({ isCompleted: false }, 1, 10)).rows;
  const count = reports(company()).all.length;
  await openScreen('PMReportWork', { item: task });
  await userEvent.type(await screen.findByRole('textbox', { name: /所用工时/ }), '4');
  await userEvent.type(screen.getByRole('textbox', { name: /做到/ }), '101');
  await press('提交报工');
  await screen.findByText('进度不能超过100');
  // Takes off the last digit, so 101 becomes 10 and the next refusal is about the missing start
  // time.
  await userEvent.type(screen.getByRole('textbox', { name: /做到/ }), '{Backspace}');
  await press('提交报工');
  await screen.findByText('请选择开始时间');
  expect(reports(company()).all).toHaveLength(count);
});

it('a finished task with a corrected report waits for its reader, and is graded only then', async () => {
  const finished = '114';
  const corrected = reports(company()).all.findLast(({ taskId }) => taskId === finished)!;
  // Changes the stored record itself, before anything is read, so that the finished task counts as
  // open again for the leader.
  corrected.passed = false;
  await enter('leader');
  const openTask = async () =>
    (await ProjectApi.GetAllTask({ isCompleted: false }, 1, 50)).rows.find(({ id }) => id === finished);
  const toGrade = async () =>
    (await ProjectApi.GetTaskCompletedAudit({ auditStatus: 1 }, 1, 50)).rows.find(({ id }) => id === finished);
  const task = (await openTask())!;
  expect(task.approvalId).toBeTruthy();
  expect(await toGrade()).toBeUndefined();

  // Uses the row as it was read, since passing needs its approvalId. Afterwards the task leaves
  // the open list and turns up among those to be graded.
  await passReports(task);
  expect(await openTask()).toBeUndefined();
  expect((await toGrade())!.status).not.toBe(DONE);
});
