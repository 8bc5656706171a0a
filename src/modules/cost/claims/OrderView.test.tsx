/*
 * Checks how the invoices of a claim are gathered and in which currency each is written. One test
 * gives invoices in the claim's own list, the other gives them inside the expenses with the
 * claim's list empty.
 */
import { screen } from '@testing-library/react';
import { expect, it } from 'vitest';
import { renderScreen } from '@/test/screen';
import type { Expense, Order } from '../records';
import { OrderView } from './OrderView';

it.each([
  ['CNY', '¥120.10'],
  ['USD', '原币 120.10'],
])('an invoice of a claim in %s reads %s', async (currencyCode, words) => {
  // The expense's total of 50 differs from the invoice's 120.1, so the amount read must come from
  // the invoice. With a dollar expense the loose invoice has no certain currency and reads 原币
  // instead of a yuan sign.
  const expenses = [{ id: '1', currencyCode, totalAmount: 50, exchangeRate: 7 } as Expense];
  const invoices = [{ invoiceNo: '7', invoiceAmount: 120.1, invoiceDate: '2027-03-09' }];
  renderScreen(() => <OrderView order={{ id: '1', expenses, invoices } as Order} status={['waiting', '待审批']} />);
  expect((await screen.findByText('其他票据')).parentElement?.textContent).toBe(`其他票据${words}`);
});

it('shows the invoices of a claim that only its expenses hold, each in its own currency', async () => {
  const invoice = (invoiceNo: string) => ({ invoiceNo, invoiceAmount: 20, invoiceDate: '2027-03-09' });
  // One expense in yuan and one in dollars, so each invoice has to take the currency of the
  // expense that holds it.
  const expenses = [
    { id: '1', currencyCode: 'CNY', totalAmount: 20, invoices: [invoice('7')] },
    { id: '2', currencyCode: 'USD', totalAmount: 20, exchangeRate: 7, invoices: [invoice('8')] },
  ] as Expense[];
  renderScreen(() => <OrderView order={{ id: '1', expenses, invoices: [] }} status={['waiting', '待审批']} />);
  await screen.findByText('2 张');
  // The order matters too: invoices follow the order of their expenses.
  expect(screen.getAllByText('其他票据').map((title) => title.parentElement?.textContent)).toEqual([
    '其他票据¥20',
    '其他票据USD 20',
  ]);
});
