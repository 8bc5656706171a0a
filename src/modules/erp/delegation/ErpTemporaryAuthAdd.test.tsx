import { screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { erpIdentity } from '@/api/erpIdentity';
import { openScreen, signIn } from '@/test/sandbox';
import { PASSWORD } from '../../../../server/sandbox/base/people';
import { DelegationApi } from './api';

it('asks who the trustee is where the list only names them, and keeps the processes', async () => {
  await signIn('leader');
  await erpIdentity.signIn('20107', PASSWORD, '1');
  const [startTime, endTime] = ['2027-03-09 08:00:00', '2099-03-09 08:00:00'];
  const row = { id: '7', flowNames: '部门报销审批、报销复核', status: 0, statusStr: '生效中', startTime, endTime };
  vi.spyOn(DelegationApi, 'auditProxyList').mockResolvedValue({ rows: [{ ...row, proxyUserName: '沈静' }], total: 1 });
  const edit = vi.spyOn(DelegationApi, 'editAuditProxy');
  await openScreen('ErpTemporaryAuthAdd', { preData: { id: '7' } }, 'leader');
  await screen.findByText('沈静');
  screen.getByText('部门报销审批、报销复核');
  await userEvent.click(screen.getByRole('button', { name: '提交授权' }));
  await screen.findByText('请选择受托人');
  expect(edit).not.toHaveBeenCalled();
});
