/*
 * Runs the loan screens against the sandbox: the detail of a loan with gaps in its data, and a new
 * loan from the empty form to the saved row.
 */
import { screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import { openScreen, signIn } from '@/test/sandbox';
import { PASSWORD } from '../../../../server/sandbox/base/people';
import { costSystem } from '../session';
import { LoanApi } from './api';

beforeEach(async () => {
  // Two sign-ins are needed, since the expense service keeps accounts apart from the app's own.
  await signIn();
  await costSystem.identity.signIn('20418', PASSWORD);
});

it('a loan without its sums comes to nothing, and a repayment has a day', async () => {
  // Neither this repayment nor the loan below carries a sum, and the day has to come from the
  // creation time.
  const repayRecords = [{ id: '1', repayDate: '', creationTime: '2026-12-28 10:00:00' }];
  vi.spyOn(LoanApi, 'getBorrowOrder').mockResolvedValue({ id: '1', borrowNo: 'JK-1', documentStatus: 1, repayRecords });
  await openScreen('CostBorrowDetail', { borrowId: '1' });
  await screen.findByText('12月28日');
  expect(screen.queryByText(/--/)).toBeNull();
});

it('a new loan names who borrows, and takes no third decimal', async () => {
  const press = async (role: string, name: RegExp) => userEvent.click(await screen.findByRole(role, { name }));
  await openScreen('CostBorrowEditor');
  const amount = await screen.findByLabelText(/^借款金额/);
  expect(screen.getByText('借款人').parentElement?.textContent).toContain('林晓梅');
  await userEvent.type(amount, '12.345');
  await userEvent.type(screen.getByLabelText(/^借款事由/), '展会备用金');
  await press('button', /^付款账户/);
  await press('radio', /基本户/);
  await press('button', /^保存借款单/);
  // This wording is not among those of the editor's own check, so the form's amount field must
  // have refused the third decimal.
  await screen.findByText('请输入有效金额，最多两位小数');
  // Takes the 5 off 12.345, which leaves the 12.34 expected in the saved row.
  await userEvent.type(amount, '{Backspace}');
  await press('button', /^保存借款单/);
  await screen.findByText('借款单已保存');
  const { rows } = await LoanApi.getMyBorrowPageList({ category: 1, keyword: '' }, 1, 20);
  expect(rows).toMatchObject([{ borrowUserName: '林晓梅', borrowAmount: 12.34, borrowReason: '展会备用金' }]);
});
