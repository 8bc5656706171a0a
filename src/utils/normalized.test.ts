import { describe, expect, it } from 'vitest';
import { flatObject } from './ComUtils';
import { companyToday } from './companyTime';
import { isSameContent, merged } from './content';
import { asSent, normalized } from './normalized';

interface Invoice {
  id: string;
  amount: number;
  issueDate: string;
  remark?: string;
}
const came = { id: '7', amount: '12.50', issueDate: '2027-03-08T16:00:00.000Z', remark: null };
const read = (record: object = came) => normalized(record) as Invoice;
const sent = (body: unknown) => JSON.parse(JSON.stringify(asSent(body)));

describe('a stored record inside another one', () => {
  const invoice = read();

  it('is read in one form and goes back in its own', () => {
    expect(invoice).toMatchObject({ amount: 12.5, issueDate: '2027-03-09' });
    expect(sent({ invoices: [invoice] })).toEqual({ invoices: [came] });
  });

  it.each<[string, () => unknown]>([
    ['spread', () => ({ ...invoice })],
    ['kept on the phone', () => structuredClone(invoice)],
    ['shown by a form, which nobody has typed in', () => ({ ...invoice, amount: String(invoice.amount) })],
    ['handed to a screen', () => JSON.parse(JSON.stringify(invoice))],
    ['merged with a colleague’s changes', () => merged(invoice, { ...invoice }, read({ ...came }))],
  ])('goes back so too when it was %s', (_, used) => expect(sent(used())).toEqual(came));

  it('says what was changed as it was entered', () => {
    const changed = { ...invoice, amount: 13, issueDate: '2027-03-10', remark: '出租车' };
    expect(sent(changed)).toEqual({ id: '7', amount: 13, issueDate: '2027-03-10', remark: '出租车' });
    expect(sent({ ...invoice, issueDate: undefined })).toEqual({ id: '7', amount: '12.50', remark: null });
    const theirs = read({ ...came, issueDate: '2027-03-10T16:00:00.000Z' });
    expect(sent(merged(invoice, { ...invoice, amount: 13 }, theirs))).toEqual({
      ...came,
      amount: 13,
      issueDate: '2027-03-10T16:00:00.000Z',
    });
  });

  it('goes into a form with files in the same way', () => {
    expect(flatObject({ invoice })).toEqual([
      { key: 'invoice[id]', value: '7' },
      { key: 'invoice[amount]', value: '12.50' },
      { key: 'invoice[issueDate]', value: came.issueDate },
    ]);
  });

  it('says the same, whichever form it came in', () => {
    expect(isSameContent(invoice, read({ id: '7', amount: 12.5, issueDate: '2027-03-09 00:00:00' }))).toBe(true);
  });
});

it.each<[told: object, read: object]>([
  [
    { time: 1804548600000, startTime: 1804548600, signTime: '8:05:00' },
    { time: '2027-03-09 07:30:00', startTime: '2027-03-09 07:30:00', signTime: '08:05:00' },
  ],
  [
    { beginTime: '2027-03-08T23:30:00+0000', endTime: '2027-3-9 7:30:00' },
    { beginTime: '2027-03-09 07:30:00', endTime: '2027-03-09 07:30:00' },
  ],
  [
    { day: '2027-03-09T00:00:00+08:00', days: 3, finishTime: '0001-01-01T00:00:00' },
    { day: '2027-03-09', days: 3 },
  ],
  [
    { workTime: 8.5, times: ['2027-03-08T23:30:00Z'] },
    { workTime: 8.5, times: ['2027-03-09 07:30:00'] },
  ],
  [
    { amount: '9,876.05', totalPrice: '￥89.50元', taxRate: '44.2500', targetIncome: '1,200.50' },
    { amount: 9876.05, totalPrice: 89.5, taxRate: 44.25, targetIncome: 1200.5 },
  ],
  [
    { quantity: 12.00000000000036, latitude: '31.2304', price: '面议' },
    { quantity: 12, latitude: 31.2304, price: '面议' },
  ],
  [
    { id: 12, parentId: 0, currencyId: 2, isPaid: 1, number: '0012' },
    { id: '12', parentId: 0, currencyId: 2, isPaid: 1, number: '0012' },
  ],
  [{ chargeId: '00000000-0000-0000-0000-000000000000', code: '0' }, { code: '0' }],
  [{ workIdList: [12, 13] }, { workIdList: ['12', '13'] }],
  // Places.
  [{ routeEnd: '3-2 号楼' }, { routeEnd: '3-2 号楼' }],
])('reads %j as %j, and gives it back as it came', (told, expected) => {
  const { '~': _, ...found } = read(told) as object as Record<string, unknown>;
  expect(found).toEqual(expected);
  expect(sent({ ...read(told) })).toEqual(told);
});

it('a day without a year is one of this year', () => {
  expect(read({ birthday: '12-25' })).toMatchObject({ birthday: `${companyToday().slice(0, 4)}-12-25` });
});
