/*
 * Opens the receivables page against the sandbox server, presses the collecting key and compares
 * the reminders stored there with its contracts. One case covers the full run, one an incomplete
 * list of customers, one a summary with odd totals, and the last one a role without access.
 */
import { fireEvent, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { company, openScreen, signIn } from '@/test/sandbox';
import { contracts, overdueDays } from '../../../../../server/sandbox/management/contracts';
import { reminders } from '../../../../../server/sandbox/management/reminders';
import { FinanceApi } from './api';

const press = async () => fireEvent.click(await screen.findByRole('button', { name: '一键催收' }));
/** The contracts that the newest reminders are about. */
const remindedOf = () => {
  // Read anew at every call, so the same helper shows the state before and after a press.
  const { all } = reminders(company());
  // One press can leave several reminders; they share the batchId, and their anomalies are joined
  // into one list.
  return all.filter(({ batchId }) => batchId === all[0]?.batchId).flatMap(({ anomalies }) => anomalies);
};

it('has all overdue money collected, also what nobody has scrolled to', async () => {
  await openScreen('FinanceDesignDetailPage', undefined, 'administrator');
  await press();
  await screen.findByText('催收已发起');
  // The page is opened without params and so falls back to currency 1; contracts in the other
  // currency must not be among those written about.
  const late = contracts(company()).all.filter((contract) => contract.currencyId === 1 && overdueDays(contract));
  // The length catches a contract written about twice, which the sets in the next check would
  // hide.
  expect(remindedOf().map(({ sourceNo }) => sourceNo)).toHaveLength(late.length);
  expect(new Set(remindedOf().map(({ sourceNo }) => sourceNo))).toEqual(new Set(late.map(({ number }) => number)));
});

it('writes to nobody while a page of customers is missing', async () => {
  // Kept before the spy replaces it, or the mock would call itself.
  const real = FinanceApi.GetCustomerCurrencySummary;
  vi.spyOn(FinanceApi, 'GetCustomerCurrencySummary').mockImplementation(async (query, page, size) => {
    const answer = await real(query, page, size);
    // The answer keeps its total while the rows shrink to one, which is the shortfall that allOf
    // has to notice.
    return { ...answer, rows: page === 1 ? answer.rows.slice(0, 1) : [] };
  });
  await openScreen('FinanceDesignDetailPage', undefined, 'administrator');
  const before = remindedOf();
  await press();
  await screen.findByText('客户应收数据未加载完整，请重试');
  expect(remindedOf()).toEqual(before);
});

it('counts customers by their own page, whatever else the summary adds up', async () => {
  const real = fetch;
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const answer = await real(url, init);
    if (!url.includes('GetCustomerCurrencySummary')) return answer;
    // The customer count is dropped and total and rows become plain sums, so neither can be taken
    // for the paging.
    const { customerCount: _, ...summary } = await answer.json();
    return Response.json({ ...summary, total: 1_268_000, rows: 10 });
  });
  await openScreen('FinanceDesignDetailPage', undefined, 'administrator');
  await press();
  await screen.findByText('催收已发起');
  vi.stubGlobal('fetch', real);
  // With customerCount gone the heading falls to 0 and doesn't borrow the huge total.
  expect(screen.getByText('0家')).toBeTruthy();
});

it('tells nothing to those who may not open the dashboard', async () => {
  await signIn('leader');
  await expect(FinanceApi.GetFinanceReport({ currencyId: 1 })).rejects.toThrow('权限');
});
