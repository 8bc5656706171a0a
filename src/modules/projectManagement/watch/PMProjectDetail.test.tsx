/*
 * Checks the project screen with incomplete records and without a project id, with the API call
 * replaced by a spy.
 */
import { screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { renderScreen } from '@/test/screen';
import { ProjectApi } from '../api';
import type { ProjectDetail } from '../records';
import PMProjectDetail from './PMProjectDetail';

/**
 * The spy must stand before the screen is rendered; it is returned so that a test can look at the
 * calls.
 */
const open = (project: ProjectDetail, params: object) => {
  const load = vi.spyOn(ProjectApi, 'GetProjectDetailInAnalysis').mockResolvedValue(project);
  renderScreen(() => <PMProjectDetail />, 'top', params);
  return load;
};

// The leader comes last in the data but first on the screen, the member without a name is dropped,
// and the group without members breaks nothing.
it('shows a project whose groups and people aren’t all named', async () => {
  const teams = [
    { members: [{ realName: '林晓梅' }, {}, { realName: '周建国', isLeader: true }] },
    { nodeName: '试产' },
  ];
  open({ projectName: '减速箱', teams }, { projectId: '1' });
  await screen.findByText('周建国、林晓梅');
});

// The two dashes are the contract period and the project period, both without days.
it('asks for nothing without a project', async () => {
  const load = open({}, {});
  await screen.findByText('项目成员');
  expect(screen.getAllByText('-')).toHaveLength(2);
  expect(load).not.toHaveBeenCalled();
});
