/*
 * Checks the rules the expense service itself enforces, by calling the APIs directly instead of
 * going through the screens. Most cases save an expense with the helper below and then try
 * something that must be refused, such as using it twice. The last two look at the pickers'
 * sources instead, at how often they ask and with what. Each case begins signed in to both the app
 * and the expense service.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { signIn } from '@/test/sandbox';
import { DateUtils } from '@/utils/DateUtils';
import { PASSWORD } from '../../../server/sandbox/base/people';
import { CostApi } from './api';
import { sources } from './choices';
import { ReimbursementApi } from './claims/api';
import { bodyOf as claimBody, newClaim } from './claims/claim';
import { ExpenseApi } from './expenses/api';
import { bodyOf, type ExpenseDraft, newExpense, withCurrency, withTrips } from './expenses/expense';
import { costSystem } from './session';

beforeEach(async () => {
  await signIn();
  await costSystem.identity.signIn('20418', PASSWORD);
});

/**
 * Saves a taxi fare of 30.88, changed by whatever the case hands in, and resolves to what claims
 * take as its id.
 */
const note = async (more: Partial<ExpenseDraft>) => {
  const taxi = { ...newExpense(), feeItemId: 'fee-1', feeItemName: '交通费', totalAmount: '30.88' };
  return ExpenseApi.createExpense(await bodyOf({ ...taxi, ...more }));
};

it('pays for a trip and for an invoice once', async () => {
  const trips = await ExpenseApi.getSelectableMileages();
  // withTrips turns the picked trip into fields of the draft. The same object is saved twice, so
  // the second attempt can only fail over the trip already being used.
  const allowance = { feeItemId: 'fee-4', feeItemName: '里程补贴', ...withTrips(trips.slice(0, 1)) };
  await note(allowance);
  await expect(note(allowance)).rejects.toThrow('里程已被其他费用使用');
  const today = DateUtils.format(new Date());
  const invoice = { invoiceNo: '20270309', invoiceAmount: '30.88', invoiceDate: today };
  await note({ invoices: [invoice] });
  // The same digits in full-width form. They must count as the same number, or one invoice could
  // be paid twice by typing it differently.
  await expect(note({ invoices: [{ ...invoice, invoiceNo: '２０２７０３０９' }] })).rejects.toThrow('发票号码已存在');
});

it('takes an expense into one claim, and only its owner’s', async () => {
  // The body is built afresh for every call and only the expense id is put in, so a refusal
  // depends on that expense alone.
  const claim = async (id: string) => {
    const body = await claimBody({ ...(await newClaim()), reason: '送样品' }, 0);
    return ReimbursementApi.createOrder({ ...body, personalExpenseIds: [id] });
  };
  const id = await note({});
  await claim(id);
  await expect(claim(id)).rejects.toThrow('费用已关联其他单据');
  await expect(claim('e15')).rejects.toThrow('只能报销自己的费用');
});

it('lets nobody agree to their own claim, and pays nothing that has no rate', async () => {
  const claim = async (personalExpenseIds: string[], more = {}) => {
    const body = await claimBody({ ...(await newClaim()), reason: '送样品' }, 0);
    return ReimbursementApi.createOrder({ ...body, ...more, personalExpenseIds });
  };
  // The extra fields pretend that the claim is already approved and paid. The order read back must
  // still stand at 0 for both statuses, so a client can't set them by sending more.
  const id = await claim([await note({})], { decided: 2, paid: 'whole', approvalId: '1' });
  expect(await CostApi.getOrder({ id })).toMatchObject({ auditStatus: 0, orderStatus: 0 });

  // Claims accept only one's own expenses, so the account has to change before e13 can be claimed.
  await costSystem.identity.signIn('30211', PASSWORD);
  // Creating the claim succeeds even without a rate; only handing it in is refused.
  const pounds = await claim(['e13']);
  await expect(ReimbursementApi.submitOrder({ id: pounds })).rejects.toThrow('汇率无效');
});

it('converts with the month’s own rate', async () => {
  const rateDate = DateUtils.format(new Date(), 'YYYY-MM');
  // A rate of 70 lies well within the range baseAmount accepts, so it is refused for differing
  // from the month's rate, not for its size.
  const dollars = { currencyId: 'usd', currencyCode: 'USD', exchangeRate: '70', rateDate };
  await expect(note(dollars)).rejects.toThrow('汇率无效');
});

it('reads all projects once for each opening of the picker', async () => {
  // A spy without an implementation lets the requests through and merely counts them.
  const sent = vi.spyOn(globalThis, 'fetch');
  // Each open() gives a loader of its own. Both searches below use the same one, so the second
  // must be answered from what the first has read.
  const load = sources.project.open();
  expect((await load('恒越', 1, 20)).rows).not.toEqual([]);
  expect((await load('没有这样的项目', 1, 20)).rows).toEqual([]);
  expect(sent).toHaveBeenCalledTimes(1);
});

it('asks for the rate of a currency whose id is a number', async () => {
  // Kept before the stub takes its place, because the stub passes all other requests on to it and
  // would otherwise call itself.
  const real = fetch;
  const asked = vi.fn<(body: unknown) => void>();
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const page = (row: object) => Response.json({ code: 'SUCCESS', msg: '', data: { rows: [row], total: 1 } });
    if (url.includes('/currency/'))
      return page({ id: 7042, currencyCode: 'USD', currencyName: '美元', isEnabled: true });
    if (!url.includes('/currency-rate/')) return real(url, init);
    const { currencyId, rateYear, rateMonth } = JSON.parse(String(init?.body));
    asked(currencyId);
    return page({ currencyId: 7042, rateYear, rateMonth, exchangeRate: 7.1, isEnabled: true });
  });
  const { rows } = await sources.currency.open()('', 1, 20);
  // The service's number 7.1 has to arrive in the draft as text.
  expect(await withCurrency(newExpense(), rows[0]!)).toMatchObject({ exchangeRate: '7.1' });
  // The id must go out as the number 7042; the text '7042' would not match here.
  expect(asked).toHaveBeenCalledWith(7042);
  vi.stubGlobal('fetch', real);
});
