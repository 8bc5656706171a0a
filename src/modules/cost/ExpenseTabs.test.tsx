import { fireEvent, screen } from '@testing-library/react';
import { expect, it } from 'vitest';
import { openScreen, signIn } from '@/test/sandbox';
import { PASSWORD } from '../../../server/sandbox/base/people';
import { costSystem } from './session';

it('shows the documents as they were left for the approvals, and another kind from its beginning', async () => {
  await signIn('leader');
  await costSystem.identity.signIn('20107', PASSWORD);
  await openScreen('ExpenseDocumentsTab', undefined, 'leader');
  const press = async (role: 'button' | 'tab', name: string | RegExp) =>
    fireEvent.click(await screen.findByRole(role, { name }));
  const selected = () => screen.getAllByRole('tab', { selected: true }).map(({ textContent }) => textContent);
  await press('tab', '对公支付');
  await press('tab', '已完成');
  await press('button', '审批');
  await screen.findByRole('tab', { name: /^待审批/ });
  await press('button', '单据');
  expect(selected()).toEqual(['对公支付', '已完成']);
  await press('tab', '个人报销');
  expect(selected()).toEqual(['个人报销', '进行中']);
});
