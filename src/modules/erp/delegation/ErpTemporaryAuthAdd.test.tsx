/*
 * Opens the form on a stored delegation that lacks something and checks that submitting asks for
 * it instead of sending. The list is mocked with a single row, and a spy on the edit call shows
 * that nothing went out.
 */
import { screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { erpIdentity } from '@/api/erpIdentity';
import { openScreen, signIn } from '@/test/sandbox';
import { PASSWORD } from '../../../../server/sandbox/base/people';
import { type AuditProxy, DelegationApi } from './api';

it.each([
  ['who the trustee is where the list only names them', {}, '请选择受托人'],
  // A missing time once went out as "--:00".
  ['for the end where it is missing', { proxyUserId: '30211', endTime: undefined }, '请选择结束时间'],
])('asks %s, and keeps the processes', async (_, more, asked) => {
  await signIn('leader');
  await erpIdentity.signIn('20107', PASSWORD, '1');
  const [startTime, endTime] = ['2027-03-09 08:00:00', '2099-03-09 08:00:00'];
  // With no settings given, the form has to find both processes by their names.
  const flows = { flowNames: '部门报销审批、报销复核', flowSettings: [] };
  // The extras come last, so an undefined endTime replaces the valid one. Without proxyUserId the
  // trustee has a name but no id.
  const row = { id: '7', ...flows, status: 0, statusStr: '生效中', startTime, endTime, proxyUserName: '沈静', ...more };
  vi.spyOn(DelegationApi, 'auditProxyList').mockResolvedValue({ rows: [row as AuditProxy], total: 1 });
  const edit = vi.spyOn(DelegationApi, 'editAuditProxy');
  await openScreen('ErpTemporaryAuthAdd', { preData: { id: '7' } }, 'leader');
  // Waits until the stored delegation has filled the form.
  await screen.findByText('沈静');
  screen.getByText('部门报销审批、报销复核');
  await userEvent.click(screen.getByRole('button', { name: '提交授权' }));
  await waitFor(() => expect(screen.getByRole('alert').textContent).toBe(asked));
  expect(edit).not.toHaveBeenCalled();
});
