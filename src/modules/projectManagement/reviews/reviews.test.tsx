/*
 * Checks that the grading form starts from the review stored when it opens, not from the row it
 * was handed.
 */
import { screen } from '@testing-library/react';
import { expect, it } from 'vitest';
import { erpIdentity } from '@/api/erpIdentity';
import { loginRes } from '@/api/session';
import { company, openScreen, signIn } from '@/test/sandbox';
import { tasks } from '../../../../server/sandbox/projectManagement';
import { ProjectApi } from '../api';
import { GRADED } from './review';

it('a task is graded anew from the grade that it has by now', async () => {
  await signIn('leader');
  erpIdentity.token.set((await loginRes.load())!.userinfo.token);
  const { rows } = await ProjectApi.GetTaskCompletedAudit({ auditStatus: GRADED }, 1, 10);
  const [item] = rows;
  // Comes after the list was read, so item still holds the earlier review and only a fresh read
  // can bring 返工两次 into the form.
  tasks(company()).get(item!.id).review = { grade: '不合格', amount: '20.00', idea: '返工两次' };
  await openScreen('PMTaskReviewAdd', { item }, 'leader');
  expect(await screen.findByDisplayValue('返工两次')).toBeTruthy();
  expect(screen.getByLabelText(/^扣款金额/)).toHaveProperty('value', '20.00');
});
