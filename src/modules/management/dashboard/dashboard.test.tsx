import { fireEvent, screen, waitFor } from '@testing-library/react';
import { expect, it } from 'vitest';
import { company, openScreen, setMood, signIn } from '@/test/sandbox';
import { contracts, overdueDays } from '../../../../server/sandbox/dashboards/contracts';
import { BossKanbanService } from './api';
import { boards } from './boards';

const batches = () =>
  new Set(
    company()
      .state<{ batchId: string }[]>('reminder', () => [])
      .map(({ batchId }) => batchId),
  );

it('urges once, however often the key is pressed', async () => {
  await openScreen('CEODashboard', {}, 'administrator');
  const key = await screen.findByRole('button', { name: '一键催办' });
  fireEvent.click(key);
  fireEvent.click(key);
  await screen.findByText('催办已发送');
  fireEvent.click(screen.getByRole('button', { name: '已催办' }));
  expect(batches().size).toBe(2);
});

it('stays at its cards when the reminder was refused', async () => {
  await openScreen('CEODashboard', {}, 'administrator');
  await screen.findByText('固定资产');
  setMood('refuse');
  fireEvent.click(await screen.findByRole('button', { name: '一键催办' }));
  await screen.findByText('您没有这项权限，请联系管理员');
  expect(screen.queryByText('催办进度')).toBeNull();
  expect(screen.getByRole('heading', { name: /^资产/ })).toBeTruthy();
});

it('is refused to those who may not open the dashboard, but not the reminders that they got', async () => {
  await signIn('leader');
  await expect(BossKanbanService.GetLatestReminder()).rejects.toThrow('您没有经营看板的权限');
  await expect(BossKanbanService.GetReminderDetail({ detailId: '1' })).rejects.toThrow('只能查看自己的催办');
  expect(await BossKanbanService.GetReminderDetail({ detailId: '2' })).toMatchObject({ recipientName: '周建国' });
});

it('counts a reminder as read once its recipient opens it, not when the executive does', async () => {
  await openScreen('ReminderDetailPage', { detailId: '2' }, 'administrator');
  await screen.findByText(/未读/);
  const read = () =>
    company()
      .state<{ id: string; read: boolean }[]>('reminder', () => [])
      .find(({ id }) => id === '2')!.read;
  expect(read()).toBe(false);
  await openScreen('PlatformReminderDetailPage', { detailId: '2', employeeMode: true }, 'leader');
  await waitFor(() => expect(read()).toBe(true));
});

it('counts the contracts that are late in every currency', async () => {
  await signIn('administrator');
  const late = contracts(company()).all.filter(overdueDays);
  expect(new Set(late.map(({ currencyId }) => currencyId)).size).toBe(2);
  expect((await boards.find(({ title }) => title === '财务')!.load()).count).toBe(late.length);
});
