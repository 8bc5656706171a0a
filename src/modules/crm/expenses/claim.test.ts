/*
 * Pins down the rules of expense claims: what blocks saving or submitting, how costs and trips are
 * merged and removed, how invoices stay linked to costs by id, and what is said of them. Nearly
 * all cases call pure functions on small records made by `cost` and `paper`. Only the last table
 * touches the API, where it replaces the tax check with a prepared answer or error.
 */
import { expect, it, vi } from 'vitest';
import { ApiException, refusal } from '@/api/ApiException';
import { withRecord } from '@/components/claims/withRecord';
import { CrmExpenseApi } from './api';
import {
  bodyOf,
  type ClaimDraft,
  faultOf,
  handleInvoiceAssociationExpense,
  noteOf,
  remarkOf,
  without,
  withTrips,
} from './claim';
import { verification } from './invoice';
import type { CrmExpenseItem, CrmInvoiceRecord } from './records';
import { costDraft, costProposedBy, itemOf } from './travelCost';

/**
 * Type 1 is any cost but fuel, so a test that needs fuel passes 0.
 */
const cost = (amount: number | string, id = 'c', type = 1): CrmExpenseItem => ({ id, type, amount });
/**
 * `more` is spread last and can therefore override the id "i", which tests with several invoices
 * need.
 */
const paper = (total: number | string, more?: CrmInvoiceRecord): CrmInvoiceRecord => ({ id: 'i', total, ...more });

// Each row gives the fault when keeping a draft, then the fault when submitting. In the first row
// 0.1 and "0.2" must equal 0.3, which plain floating-point addition would miss by a hair;
// `faultOf` compares cents. In the second, 10001 cents exceed 10000, and that is reported before
// the missing title.
it.each<[what: string, draft: Partial<ClaimDraft>, draftFault: unknown, submitFault: unknown]>([
  ['equal sums', { title: 'a', items: [cost(0.1), cost('0.2')], invoiceDtos: [paper(0.3)] }, undefined, undefined],
  [
    'a cent more',
    { items: [cost('100.01')], invoiceDtos: [paper(100)] },
    '费用总额大于发票金额',
    '费用总额大于发票金额',
  ],
  ['no title', { title: ' ', invoiceDtos: [paper(1)] }, { title: '请输入标题' }, { title: '请输入标题' }],
  ['only a title', { title: 'a' }, undefined, { invoiceDtos: '请添加发票信息' }],
  ['no costs', { title: 'a', invoiceDtos: [paper(1)] }, undefined, { items: '请添加行程油费和差旅费用' }],
])('says what a claim lacks: %s', (_, given, draftFault, submitFault) => {
  // Rows name only what matters to them; the empty lists keep the sums at 0.
  const draft = { items: [], invoiceDtos: [], ...given };
  expect(faultOf(draft, false)).toEqual(draftFault);
  expect(faultOf(draft, true)).toEqual(submitFault);
});

it('sends the fuel before the other costs', () => {
  // Fuel and other costs alternate here, to show that each group keeps its own order. The 7 shows
  // that a type other than 0 is sent as 1.
  const items = [cost(1, 'a'), cost(2, 'b', 0), cost(3, 'c', 7), cost(4, 'd', 0)];
  const sent = bodyOf({ title: ' a ', items, invoiceDtos: [] });
  expect(sent.title).toBe('a');
  expect(sent.detailEdits.map(({ id, type }) => [id, type])).toEqual([
    ['b', 0],
    ['d', 0],
    ['a', 1],
    ['c', 1],
  ]);
});

it('takes the ticked trips in the place of all others, each with an id that invoices can name', () => {
  // The first trip has no id and must take its route's, "r1"; the second keeps "known".
  const trips = [
    { routeId: 'r1', amount: 1 },
    { routeId: 'r2', id: 'known', amount: 2 },
  ];
  // The fuel of r0 isn't among the ticked trips, so it goes, while the meal stays behind them.
  expect(withTrips([cost(9, 'r0', 0), cost(5, 'meal')], trips).map(({ id, type }) => [id, type])).toEqual([
    ['r1', 0],
    ['known', 0],
    ['meal', 1],
  ]);
  // Its invoices name it by that id, though the list of trips doesn't know it.
  expect(withTrips([{ ...cost(1, 'stored', 0), routeId: 'r1' }], trips)[0]?.id).toBe('stored');
});

it('takes a cost away, and with a trip’s fuel all of it', () => {
  const fuel = (id: string, routeId: string) => ({ ...cost(1, id, 0), routeId });
  // Two fuel items share the route r1, so removing "a" must take "b" with it.
  const items = [fuel('a', 'r1'), fuel('b', 'r1'), fuel('c', 'r2'), cost(1, 'meal'), cost(1, 'hotel')];
  expect(without(items, items[0]!).map(({ id }) => id)).toEqual(['c', 'meal', 'hotel']);
  // A meal has no route, so only its id decides and one of the five items goes.
  expect(without(items, items[3]!)).toHaveLength(4);
});

it('counts an invoice that comes back once', () => {
  const held = [paper(1), paper(2, { id: 'j' })];
  // The same id replaces the held invoice where it stands; the next line shows that an unknown id
  // makes the list longer.
  expect(withRecord(held, paper(3))).toEqual([paper(3), held[1]]);
  expect(withRecord(held, paper(3, { id: 'k' }))).toHaveLength(3);
});

it('takes a removed cost out of all invoices, and leaves the others there', () => {
  const invoices = [paper(1, { detailIds: ['a', 'b'] }), paper(2, { detailIds: ['a'] }), paper(3)];
  // The second invoice is left with an empty list, not dropped; the third never had a list and
  // still has none.
  expect(handleInvoiceAssociationExpense(invoices, ['a']).map(({ detailIds }) => detailIds)).toEqual([
    ['b'],
    [],
    undefined,
  ]);
});

// 6 outranks 0, and 0 outranks 3: one unchecked invoice is enough to keep the whole cost from
// counting as checked.
it.each([
  [[], '还没有发票'],
  [[3, 3], '发票已验证'],
  [[3, 0], '发票未校验'],
  [[0, 6], '发票已验证-异常'],
])('says the worst of the invoices %j', (statuses, text) =>
  expect(remarkOf(statuses.map((checkStatus) => ({ checkStatus })))[1]).toBe(text),
);

it('says when and where', () => {
  const days = { date: '2020-03-08', endDate: '2020-03-09' };
  expect(noteOf({ ...cost(1), ...days, memo: '两人' })).toBe('2020年3月8日 – 2020年3月9日 · 两人');
  // When both dates are the same the day is said once, not as a range.
  expect(noteOf({ ...cost(1), date: days.date, endDate: days.date, routeStart: '东门', routeEnd: '恒越' })).toBe(
    '2020年3月8日 · 东门 → 恒越',
  );
});

it('keeps the id of a cost and that of its plan apart, also when it is opened again', () => {
  const plan = [{ id: 'plan', content: '回访', customerName: '恒越' }];
  // The plan has an id of its own. `itemOf` spreads the plan first and the typed fields after it,
  // so "cost" wins and "plan" survives as `planDispatchId`.
  const item = itemOf({ id: 'cost', amount: '5', date: '2027-03-08', plan, uploaded: [] }, { applicantName: '陈志远' });
  expect(item).toMatchObject({ id: 'cost', planDispatchId: 'plan', planDispatchIdName: '回访', customerName: '恒越' });
  // A round trip through the form: `costDraft` must turn `planDispatchId` back into the plan's id,
  // or the second pass would lose the link.
  expect(itemOf(costDraft(item), { applicantName: '陈志远' })).toEqual(item);
});

it('takes from a new invoice only what nobody has entered', () => {
  const invoice = paper('386.00', { date: '2027-03-08', attrValueText: '餐费' });
  // "386.00" is proposed as "386".
  expect(costProposedBy([invoice], { id: 'c' })).toEqual({ amount: '386', date: '2027-03-08', expenseType: '餐费' });
  expect(costProposedBy([invoice], { id: 'c', amount: '80', date: '2027-03-01', expenseType: '其他' })).toEqual({});
});

// Only an answer about the invoice itself gives a status, 3 or 6. Failures to connect or to sign
// in must leave it undefined, so that they aren't recorded as a bad invoice.
it.each<[what: string, answer: { success: boolean } | Error, status: number | undefined]>([
  ['a yes', { success: true }, 3],
  ['a no', { success: false }, 6],
  ['a refusal', refusal('查无此票'), 6],
  ['no answer', new ApiException(ApiException.ERROR_CONNECT), undefined],
  ['a missing sign-in', new ApiException(ApiException.ERROR_UNAUTHORIZED), undefined],
])('takes %s of the tax records for what it is', async (_, answer, status) => {
  // Set anew for each row, so that every case gets its own answer or error.
  vi.spyOn(CrmExpenseApi, 'vatInvoiceVerifyNew').mockImplementation(async () => {
    if (answer instanceof Error) throw answer;
    return answer;
  });
  // Number, check code, date and total are all given; with one missing, `run` would return before
  // asking.
  expect(await verification.run(paper(1, { number: '1', checkCode: '2', date: '2027-03-08' }))).toBe(status);
});
