/*
 * Renders cards and whole screens to check what they show for unusual records, and that detail
 * screens ask the back end for nothing when they can't name a record.
 */
import { screen } from '@testing-library/react';
import type { ComponentType } from 'react';
import { expect, it, vi } from 'vitest';
import { renderScreen } from '@/test/screen';
import { ProjectApi } from '../api';
import { reviewStatusOf } from '../reviews/review';
import { ReportCard } from './ReportCard';
import { TaskCard } from './TaskCard';

// Two midnights count as bare days; in the last row only the start is midnight, so both times are
// shown.
it.each([
  ['2027-03-09', '2027-03-09', '3月9日'],
  ['2027-03-09 00:00:00', '2027-03-11 00:00:00', '3月9日 – 3月11日'],
  ['2027-03-09 00:00:00', '2027-03-09 06:30:00', '3月9日 00:00 – 06:30'],
])('a report from %s to %s was worked on %s', async (startWorkDate, endWorkDate, words) => {
  renderScreen(() => <ReportCard report={{ id: '1', realName: '林晓梅', startWorkDate, endWorkDate }} />);
  const name = await screen.findByText('林晓梅');
  // The name, the time and the next label must follow each other directly, so a stray clock time
  // between them would fail the match.
  expect(name.closest('section')?.textContent).toMatch(new RegExp(`林晓梅${words}所用工时`));
});

// `TaskCard` falls back to the task's own status only on undefined. Status 3 would then show 已完成,
// so `reviewStatusOf` has to answer null here.
it('a grade in an unknown state has no mark, and not that of its task either', async () => {
  const task = { id: '1', name: '电气接线', status: 3, statusName: '已完成', auditStatus: 7, auditStatusName: '复核' };
  renderScreen(() => <TaskCard task={task} status={reviewStatusOf(task)} />);
  await screen.findByText('电气接线');
  expect(screen.queryByText('已完成')).toBeNull();
});

it.each([
  ['PMTaskDetail', () => import('../tasks/PMTaskDetail')],
  ['PMTaskReviewDetail', () => import('../reviews/PMTaskReviewDetail')],
  ['PMProjectProgressDetail', () => import('../watch/PMProjectProgressDetail')],
] as [string, () => Promise<{ default: ComponentType }>][])(
  '%s asks for nothing without a record or its id',
  async (_, load) => {
    const { default: Screen } = await load();
    const asks = [vi.spyOn(ProjectApi, 'GetReportWorkDetail'), vi.spyOn(ProjectApi, 'GetTaskProgress')];
    for (const params of [{}, { item: { name: '电气接线' } }]) {
      const view = renderScreen(() => <Screen />, 'top', params);
      // The empty text shows that loading is over; without this wait the check for calls could
      // pass too early.
      await screen.findByText(/^(还没有人报工|这个项目还没有节点)$/);
      view.unmount();
    }
    for (const ask of asks) expect(ask).not.toHaveBeenCalled();
  },
);
