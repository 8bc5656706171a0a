/*
 * Checks the rules of an expense draft without a screen or a service: what keeps it from being
 * sent, and how its kind, trips and invoices change the other fields. The functions under test
 * return partial changes, so several tests spread them over a draft as an editor would. The
 * conversions between stored and typed invoices and the shares of projects are checked here too.
 */
import { expect, it } from 'vitest';
import { expenseOf } from '../api';
import type { Invoice } from '../records';
import { type ExpenseDraft, faultIn, newExpense, withInvoices, withKind, withTrips } from './expense';
import { invoiceOf, paperOf } from './invoice';
import { sharesOf } from './mileage';

/**
 * Complete as it stands, so a case needs to name just what it changes.
 */
const draft = (more: Partial<ExpenseDraft> = {}): ExpenseDraft => ({
  ...newExpense(),
  feeItemId: 'taxi',
  feeItemName: '交通费',
  occurDate: '2027-03-09',
  totalAmount: '46.50',
  ...more,
});
/**
 * The rate's month matches the draft's day, 2027-03-09; the cases below break that match or take
 * the rate away.
 */
const dollars = { currencyId: 'usd', currencyCode: 'USD', exchangeRate: '6.701', rateDate: '2027-03' };
const trips = { feeItemId: 'trip', feeItemName: '里程补贴', mileages: [{ id: '1', subsidyAmount: 30.88 }] };

it.each<[string, Partial<ExpenseDraft>, string | undefined]>([
  ['is complete', {}, undefined],
  ['has no kind', { feeItemId: undefined }, '请选择费用类型'],
  ['is more than the service can hold', { totalAmount: '1000000000' }, '金额超出支持范围'],
  ['comes to nothing', { totalAmount: '0.00' }, '请填写金额'],
  ['has its month’s rate', dollars, undefined],
  [
    'has moved to another month since its rate was taken',
    { ...dollars, occurDate: '2027-02-28' },
    '发生月份已变更，请重新选择币种以获取月度汇率',
  ],
  [
    'was stored without a rate',
    { ...dollars, exchangeRate: '', rateDate: undefined },
    '还没有汇率，请重新选择币种以获取月度汇率',
  ],
  ['pays for no trip', { ...trips, mileages: [] }, '请选择有效的里程记录'],
])('is refused or taken when it %s', (_, more, fault) => {
  expect(faultIn(draft(more))).toBe(fault);
});

it('keeps a mileage allowance in yuan, and takes its trips away with it', () => {
  // Starts in dollars with an amount, so that the return to yuan and the emptied amount can be
  // seen.
  const allowance = { ...draft(dollars), ...withKind(draft(dollars), { id: 'trip', name: '里程补贴' }) };
  expect(allowance).toMatchObject({ currencyCode: 'CNY', currencyId: undefined, exchangeRate: '1', totalAmount: '' });
  const chosen = {
    ...allowance,
    ...withTrips([
      { id: '1', subsidyAmount: 30.88 },
      { id: '2', subsidyAmount: 73.92 },
    ]),
  };
  // 30.88 and 73.92 make 104.80; the last zero stays because the draft keeps its amount as text
  // with two decimals.
  expect(chosen.totalAmount).toBe('104.80');
  // Leaving the allowance clears the amount as well, because the draft's old kind was mileage;
  // between two ordinary kinds it would stay.
  const taxi = withKind({ ...chosen, allocateType: 2 }, { id: 'taxi', name: '交通费' });
  expect(taxi).toMatchObject({ mileages: [], allocateType: 0, totalAmount: '' });
});

it('splits an allowance over the projects of its trips', () => {
  const share = (projectName: string, allocateAmount: number) => ({ projectName, allocateAmount });
  const trips = [
    { id: '1', subsidyAmount: 30, allocates: [share('夹具', 10.1), share('看板', 19.9)] },
    { id: '2', subsidyAmount: 5, allocates: [share('夹具', 5.2)] },
    { id: '3', subsidyAmount: 73.92, allocates: [] },
  ];
  // 夹具 gets 10.1 from the first trip and 5.2 from the second, whose own allowance of 5 doesn't
  // count beside its shares. The third trip has no shares, so its whole 73.92 goes to 未关联项目.
  // Projects keep the order in which they first appear.
  expect(sharesOf(trips)).toEqual([
    ['夹具', 15.3],
    ['看板', 19.9],
    ['未关联项目', 73.92],
  ]);
});

it('knows an expense also by the id that it has in a claim, and its trips by their allowance', () => {
  const cost = { feeItemId: 'trip', occurDate: '2027-03-09', currencyId: 'cny', totalAmount: 5, ownerUserId: 'me' };
  // Neither the expense nor its trip has a plain id here.
  const sent = { ...cost, personalExpenseId: 'e1', mileages: [{ mileageSubsidyId: 'm1' }] };
  expect(expenseOf(sent)).toMatchObject({ id: 'e1', mileages: [{ id: 'm1' }] });
});

it('keeps the kind of an invoice that has no word of its own, until another one is chosen', () => {
  // Number 7 has no word and is shown as 其他票据. As long as that word stays, invoiceOf gives back 7
  // and not the 0 that the word stands for.
  const paper = paperOf({ ...one, invoiceType: 7 });
  expect(invoiceOf(paper).invoiceType).toBe(7);
  expect(invoiceOf({ ...paper, typeDescription: '增值税专用发票' }).invoiceType).toBe(1);
  // Without a stored number the word alone decides.
  expect(invoiceOf({ typeDescription: '电子发票' }).invoiceType).toBe(2);
});

const invoice = (invoiceAmount: number, invoiceDate: string): Invoice => ({
  invoiceNo: '1',
  invoiceAmount,
  invoiceDate,
});
/**
 * The cases share these very objects, because withInvoices tells a new invoice by identity and not
 * by its number, which is the same in both.
 */
const [one, other] = [invoice(100, '2027-03-08'), invoice(50.5, '2027-03-01')];

// The day comes from the first invoice in the list, even if a later one is new: the second case
// keeps 03-08. Taking one away changes the amount but not the day.
it.each<[string, Invoice[], Invoice[], Partial<ExpenseDraft>]>([
  ['a new one', [], [one], { totalAmount: '100.00', occurDate: '2027-03-08' }],
  ['a second one', [one], [one, other], { totalAmount: '150.50', occurDate: '2027-03-08' }],
  ['one less', [one, other], [other], { totalAmount: '50.50' }],
  ['none left', [other], [], { totalAmount: '' }],
])('follows its invoices: %s', (_, before, invoices, change) => {
  expect(withInvoices(invoices, draft({ invoices: before }))).toEqual(change);
  // With the mileage kind the same invoices change nothing.
  expect(withInvoices(invoices, draft({ ...trips, invoices: before }))).toEqual({});
});
