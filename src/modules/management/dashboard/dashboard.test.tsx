/*
 * Runs the dashboard and its reminders against the sandbox server, partly through opened screens
 * and partly through the API alone. Most tests sign in first, then act, and compare what is shown
 * or answered with the sandbox's own state. The counts of batches rest on the one batch that the
 * sandbox holds before anything is pressed.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { BaseApiService } from '@/api/BaseApiService';
import { company, loseAnswer, openScreen, setMood, signIn } from '@/test/sandbox';
import { contracts, overdueDays } from '../../../../server/sandbox/management/contracts';
import { messages } from '../../../../server/sandbox/personal';
import { FinanceApi } from '../figures/finance/api';
import { ProjectFigureApi } from '../figures/projects/api';
import { createStatsState } from '../figures/projects/stats';
import { statusTypeOf } from '../figures/projects/statusKinds';
import { DashboardApi } from './api';
import { boards } from './boards';

/**
 * The state keeps single reminders, several of which may share a batch; the set leaves one entry
 * for each press that got through.
 */
const batches = () =>
  new Set(
    company()
      .state<{ batchId: string }[]>('reminder', () => [])
      .map(({ batchId }) => batchId),
  );

// Two clicks come before the screen can redraw, a third while the key already reads 已催办. One batch
// from before and one new one make 2.
it('urges once, however often the key is pressed', async () => {
  await openScreen('CEODashboard', {}, 'administrator');
  const key = await screen.findByRole('button', { name: '一键催办' });
  fireEvent.click(key);
  fireEvent.click(key);
  // It rests only for a moment.
  await waitFor(() => fireEvent.click(screen.getByRole('button', { name: '已催办' })));
  await screen.findByText('催办已发送');
  expect(batches().size).toBe(2);
});

it('finds out whether a reminder went out whose answer was lost', async () => {
  await openScreen('CEODashboard', {}, 'administrator');
  const key = await screen.findByRole('button', { name: '一键催办' });
  // The reminder is stored although its answer never arrives, so the screen has to confirm it
  // without sending a second one, which would make 3.
  loseAnswer('OneClickReminder');
  fireEvent.click(key);
  await screen.findByText('催办已发送');
  expect(batches().size).toBe(2);
});

it('says so when a reminder did not go out', async () => {
  await openScreen('CEODashboard', {}, 'administrator');
  const key = await screen.findByRole('button', { name: '一键催办' });
  // Kept before the stub takes its place, or the stub would call itself for the other requests.
  const real = fetch;
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    if (url.includes('OneClickReminder')) throw new TypeError('network');
    return real(url, init);
  });
  fireEvent.click(key);
  await screen.findByText('刚才没有催办成功，请再按一次');
  // The request failed before it reached the sandbox, so only the earlier batch is there.
  expect(batches().size).toBe(1);
});

it('follows the reminder of the whole company, whatever was urged since, by what was read', async () => {
  await signIn('administrator');
  await DashboardApi.OneClickReminder(undefined);
  const { batchId, readCount } = (await DashboardApi.GetLatestReminder())!;
  expect(readCount).toBe(0);
  // A newer reminder, but for a single contract: the latest one must still be that of the whole
  // company.
  await FinanceApi.OneClickFinanceReminder([contracts(company()).all[0]!.id]);
  const [message] = messages(company()).all.filter(({ operatorID }) => operatorID === company().guidOf('20107'));
  await signIn('leader');
  // Marks the message as read through the general messages, not through ReadReminder; the batch
  // has to count it all the same.
  await BaseApiService.UpdateMyMessages({ messageID: message!.id, operatorID: message!.operatorID });
  await signIn('administrator');
  expect(await DashboardApi.GetLatestReminder()).toMatchObject({ batchId, readCount: 1 });
});

it('stays at its cards when the reminder was refused', async () => {
  await openScreen('CEODashboard', {}, 'administrator');
  await screen.findByText('固定资产');
  // Set only once the cards have come, so that the refusal meets the press and not their loading.
  setMood('refuse');
  fireEvent.click(await screen.findByRole('button', { name: '一键催办' }));
  await screen.findByText('您没有这项权限，请联系管理员');
  expect(screen.queryByText('催办进度')).toBeNull();
  expect(screen.getByRole('heading', { name: /^资产/ })).toBeTruthy();
});

it('is refused to those who may not open the dashboard, but not the reminders that they got', async () => {
  await signIn('leader');
  await expect(DashboardApi.GetLatestReminder()).rejects.toThrow('您没有经营看板的权限');
  await expect(DashboardApi.GetReminderDetail({ detailId: '1' })).rejects.toThrow('只能查看自己的催办');
  expect(await DashboardApi.GetReminderDetail({ detailId: '2' })).toMatchObject({ recipientName: '周建国' });
});

it('counts a reminder as read once its recipient opens it, not when the executive does', async () => {
  await openScreen('ReminderDetailPage', { detailId: '2' }, 'administrator');
  // Waits until the detail is drawn; checked earlier, the reminder would be unread merely because
  // nothing had loaded.
  await screen.findByText(/未读/);
  const read = () =>
    company()
      .state<{ id: string; read: boolean }[]>('reminder', () => [])
      .find(({ id }) => id === '2')!.read;
  expect(read()).toBe(false);
  await openScreen('PlatformReminderDetailPage', { detailId: '2', employeeMode: true }, 'leader');
  // The page does not wait for its own report of the reading, hence the waiting here.
  await waitFor(() => expect(read()).toBe(true));
});

it('counts each project once, and lists those that it counts', async () => {
  await signIn('administrator');
  const { status, overdueCount, totalCount } = createStatsState(await ProjectFigureApi.GetProjectDashboard());
  const listed = async (query: { overdueOnly: boolean; statusCode?: string }) =>
    (await DashboardApi.GetProjectMobileStatusList(query, 1, 50)).total;
  const counts = await Promise.all(
    status.map(({ name }) => listed({ overdueOnly: false, statusCode: statusTypeOf(name) })),
  );
  expect(counts).toEqual(status.map(({ value }) => value));
  expect(await listed({ overdueOnly: true })).toBe(overdueCount);
  // The sum starts from the overdue projects, which shows that they stand apart from every status
  // and that no project is counted twice.
  expect(counts.reduce<number>((sum, count = 0) => sum + count, overdueCount)).toBe(totalCount);
  expect(overdueCount).toBeGreaterThan(0);
});

it('counts the contracts that are late in every currency, and leads to those of each', async () => {
  await signIn('administrator');
  const late = contracts(company()).all.filter(overdueDays);
  // Makes sure that the sandbox has late contracts in two currencies; otherwise the split below
  // would prove nothing.
  expect(new Set(late.map(({ currencyId }) => currencyId)).size).toBe(2);
  const { count, parts } = await boards.find(({ title }) => title === '财务')!.load();
  expect(count).toBe(late.length);
  // What is not in currency 2 must be in currency 1, so the two parts add up to the count above.
  const dollars = late.filter(({ currencyId }) => currencyId === 2).length;
  expect(parts).toEqual([
    ['FinanceDesignDetailPage', `人民币 ${late.length - dollars} 笔`, { currencyId: 1 }],
    ['FinanceDesignDetailPage', `美元 ${dollars} 笔`, { currencyId: 2 }],
  ]);
});
