/*
 * Drives the schedule list through the sandbox company, from the rows on the screen down to the
 * stored calendar. The tests cover a lock set meanwhile, a lost answer, an appointment without a
 * time, and who may read a calendar.
 */
import { fireEvent, screen, waitFor, within } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { company, loseAnswer, openScreen, rightBefore, signIn } from '@/test/sandbox';
import { getCurrentOperatorId, ScheduleApi } from './api';

/**
 * Waits for the title to appear, then goes up to its list item, so later queries stay within that
 * one row.
 */
const rowOf = (title: string) => screen.findByText(title).then((words) => words.closest('li')!);
/**
 * The first test sets isLocked on an entry found here, so this has to give the stored objects
 * themselves.
 */
const stored = () => company().state<{ title: string; isLocked: boolean }[]>('bossCalendar', () => []);
/**
 * `hidden: true` also finds buttons outside the accessibility tree, so no swipe has to be played
 * first.
 */
const press = async (title: string, key: string) =>
  fireEvent.click(within(await rowOf(title)).getByRole('button', { name: key, hidden: true }));

it('shows what another window has settled when that refuses the deletion', async () => {
  await openScreen('ScheduleListPage', {}, 'administrator');
  await rowOf('产能会');
  // The lock comes after the row was loaded, so the row still offers 删除 and the refusal comes from
  // the answer.
  rightBefore('DeleteBossCalendar', () => {
    stored().find(({ title }) => title === '产能会')!.isLocked = true;
  });
  await press('产能会', '删除');
  fireEvent.click(within(await screen.findByRole('dialog')).getByRole('button', { name: '删除' }));
  await screen.findByText('日程已锁定，请解锁后再操作');
  await waitFor(async () => expect(within(await rowOf('产能会')).getByText('锁定')).toBeTruthy());
  expect(stored().some(({ title }) => title === '产能会')).toBe(true);
});

it('loads again when the answer to a change was lost', async () => {
  await openScreen('ScheduleListPage', {}, 'administrator');
  await rowOf('产能会');
  // Only the answer is lost: the pin itself is kept, and the row can show 取消 only after loading
  // again.
  loseAnswer('TopBossCalendar');
  await press('产能会', '置顶');
  await waitFor(async () => expect(within(await rowOf('产能会')).getByText('取消')).toBeTruthy());
  expect(screen.queryByText('日程置顶成功')).toBeNull();
});

it('shows an appointment that has no time yet, once', async () => {
  // Neither a start nor an end is given, so the row belongs under 时间待定 and must not repeat under
  // the seven days of the week.
  vi.spyOn(ScheduleApi, 'GetBossCalendarList').mockResolvedValue([{ id: '99', title: '见供应商' }]);
  await openScreen('ScheduleListPage', {}, 'administrator');
  await rowOf('见供应商');
  fireEvent.click(screen.getByRole('tab', { name: '周' }));
  await screen.findByRole('button', { name: '上一周' });
  await waitFor(() => expect(screen.getAllByText('见供应商')).toHaveLength(1));
});

it('belongs to its owner', async () => {
  await signIn('administrator');
  const operatorId = await getCurrentOperatorId();
  const ask = (id: string) =>
    ScheduleApi.GetBossCalendarList({ operatorId: id, startDate: '2020-01-01', endDate: '2040-01-01' });
  expect(await ask(operatorId)).not.toHaveLength(0);
  await expect(ask(company().guidOf('20107'))).rejects.toThrow('只能处理自己的日程');
  // This role is refused even for its own calendar, with other words than for somebody else's.
  await signIn('leader');
  await expect(ask(await getCurrentOperatorId())).rejects.toThrow('您没有日程的权限');
});
