/*
 * Runs the expense screens as a user would, signed in to the sandbox. One test follows an amount
 * from the field to the call that creates the expense, the other checks the heading over an
 * expense without a day.
 */
import { screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import { openScreen, signIn } from '@/test/sandbox';
import { PASSWORD } from '../../../../server/sandbox/base/people';
import type { Expense } from '../records';
import { costSystem } from '../session';
import { ExpenseApi } from './api';

beforeEach(async () => {
  await signIn();
  await costSystem.identity.signIn('20418', PASSWORD);
});

it('says at once that an amount can’t have three decimals, and notes nothing of it', async () => {
  // The spy just watches; the real call still runs.
  const create = vi.spyOn(ExpenseApi, 'createExpense');
  await openScreen('ExpenseEditor', {});
  await userEvent.type(await screen.findByLabelText('金额'), '12.345');
  await screen.findByText('请输入有效金额，最多两位小数');
  await userEvent.click(await screen.findByRole('radio', { name: '交通费' }));
  await userEvent.click(screen.getByRole('button', { name: '记下' }));
  expect(create).not.toHaveBeenCalled();
  // Removes the 5, which the field had kept, and leaves 12.34.
  await userEvent.type(screen.getByLabelText('金额'), '{Backspace}');
  await userEvent.click(screen.getByRole('button', { name: '记下' }));
  await screen.findByText('已记下交通费');
  // The body carries a number, while the field holds text.
  expect(create).toHaveBeenCalledWith(expect.objectContaining({ totalAmount: 12.34 }));
});

it('an expense whose day isn’t known stands under words that say so', async () => {
  // occurDate is left out, which is what brings up the heading for an unknown day.
  const expense = { id: '1', feeItemName: '交通费', totalAmount: 20, orderStatus: 0 } as Expense & {
    orderStatus: number;
  };
  vi.spyOn(ExpenseApi, 'getExpensePageList').mockResolvedValue({ rows: [expense], total: 1 });
  await openScreen('ExpenseBookTab');
  await screen.findByRole('heading', { name: /^日期未知/ });
});
