/*
 * Checks the wallet's two pure helpers, for the account number and the bank's form, and how the
 * list page words the time of a movement.
 */
import { screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { openScreen } from '@/test/sandbox';
import { type CashFlow, WalletApi } from './api';
import { readBankForm } from './bankForm';
import { maskedAccount } from './maskedAccount';

// "65" replaces the first digit, then the first two and last four characters stay: 653812906000
// hides six. 652345 has just those six characters, so nothing is hidden.
it.each([
  ['13812906000', '65******6000'],
  ['12345', '652345'],
  ['', ''],
])('the account %s is shown as "%s"', (account, shown) => {
  expect(maskedAccount(account)).toBe(shown);
});

const input = (name: string, value: string) => `<input type="hidden" name="${name}" value="${value}">`;
it('sends the bank only the fields of its first form, and only to a web address', () => {
  const page = (action: string) =>
    `<script>alert(1)</script><form method="POST" action="${action}" accept-charset="GBK" enctype="text/plain">${input('submit', 'a&amp;b')}${input('sum', '5')}</form><form action="https://other.example">${input('x', 'y')}</form>`;
  // The entity in the value has to arrive decoded, as "a&b", and the second form's field x must
  // not appear.
  expect(readBankForm(page('https://bank.example/pay?x=1'))).toEqual({
    action: 'https://bank.example/pay?x=1',
    method: 'POST',
    acceptCharset: 'GBK',
    encType: 'text/plain',
    fields: [
      ['submit', 'a&b'],
      ['sum', '5'],
    ],
  });
  // Addresses that aren't for the web, an empty one and a page without a form give no form at all.
  for (const action of ['javascript:alert(1)', 'alipays://platformapi', ''])
    expect(readBankForm(page(action))).toBeUndefined();
  expect(readBankForm('<p>维护中</p>')).toBeUndefined();
});

it('a movement says its time of day, however old it is', async () => {
  const movement = { id: '1', feeTypeName: '充值', change: 50, createTime: '2020-03-09 18:20:00' } as CashFlow;
  // The mocked answer ignores the month asked for, so a record from 2020 gets into the list.
  vi.spyOn(WalletApi, 'GetCashFlowPagedList').mockResolvedValue({ rows: [movement], total: 1 });
  await openScreen('FSBalanceRecharge');
  await screen.findByText('2020年3月9日 18:20');
});
