/*
 * Checks the rules that turn a stored cost into a draft and back: what it has to name, which
 * relations are sent, which amounts count as missing, and how saved invoices reach their costs.
 * The functions are called directly on small records, with no screen or service involved.
 */
import { expect, it } from 'vitest';
import { expenseTypes } from '@/components/claims/expenseTypes';
import type { ExpenseLine, Relation } from '../records';
import { costDraft, faultOf, lineOf, needs } from './cost';
import { withSaved } from './savedInvoices';

/**
 * The id defaults to the type as text, so "5 0" in an expected result can be read as types.
 */
const relation = (type: number, relationId = String(type)): Relation => ({ type, relationId });
const line: ExpenseLine = {
  id: 'line',
  date: '2027-03-08',
  expenseType: '油费补贴',
  expenseTypeCode: '00100001',
  belongerId: 'me',
  belongerName: '陈志远',
  amount: 54.4,
};
/**
 * Goes through costDraft, so the sorting of relations into business, trips and field work is
 * tested as well.
 */
const draft = (code: string, relationEdits: Relation[], more: Partial<ExpenseLine> = {}) =>
  costDraft({ ...line, expenseTypeCode: code, relationEdits, ...more });

// Type 0 is a business and doesn't stand in for a trip. Type 5 is field work, which frees a meal
// from naming a business but not a hotel, as that is no journey.
it.each([
  ['fuel without a trip, whatever else it names', draft('00100001', [relation(0)]), ['trips']],
  ['a meal', draft('00100003', []), ['city', 'business']],
  ['a meal during field work', draft('00100003', [relation(5)]), ['city']],
  ['a hotel during field work', draft('00100004', [relation(5)]), ['business']],
  ['a temporary task', draft('00100003', [], { isTemporaryTask: true }), ['reason']],
])('%s has to name what belongs to it', (_, cost, names) => {
  // The names come in the order of the keys in needs: trips, city, business, reason.
  expect(Object.entries(needs(cost)).flatMap(([name, needed]) => (needed ? name : []))).toEqual(names);
});

// Types 0 and 2 are both below 3, and the last of them wins. A temporary task drops its trip "a"
// and keeps type 4.
it.each([
  ['all in the service’s order', [relation(0), relation(3, 'a'), relation(3, 'b'), relation(5)], false, '5 0 a b'],
  ['the later of two plans', [relation(0), relation(2)], false, '2'],
  ['of a temporary task only the field work', [relation(0), relation(4), relation(3, 'a')], true, '4'],
])('sends %s back', (_, relationEdits, isTemporaryTask, ids) => {
  const sent = lineOf(draft('00100001', relationEdits, { isTemporaryTask }), expenseTypes).relationEdits;
  expect(sent?.map(({ relationId }) => relationId).join(' ')).toBe(ids);
});

it.each(['', '.', '0', '12-3'])('takes the amount "%s" for a missing one', (amount) => {
  expect(faultOf(draft('00100003', [], { amount }))).toEqual({ amount: '请输入报销金额' });
});

it('takes a deleted invoice out of its cost, and a changed one over', () => {
  const lines = [{ ...line, invoiceDtos: [{ id: '1' }, { id: '2', total: 5 }] }, line];
  // One saved invoice against two held ones, so they are matched by id: 1 is gone and 2 has its
  // new total. The cost without invoices must stay the same object.
  const [first, second] = withSaved(lines, [{ id: '2', total: 7 }]);
  expect(first?.invoiceDtos).toEqual([{ id: '2', total: 7 }]);
  expect(second).toBe(line);
  // Two against two are matched by place, which lets "new" take the place of 2 despite its other
  // id.
  const [corrected] = withSaved(lines, [{ id: '1' }, { id: 'new', total: 6 }]);
  expect(corrected?.invoiceDtos).toEqual([{ id: '1' }, { id: 'new', total: 6 }]);
});

it.each([
  [true, '浙江省 杭州市'],
  [false, undefined],
])('names the city of fuel that belongs to no trip: %s', (isTemporaryTask, city) => {
  // Planned fuel needs trips and loses its city; as a temporary task it needs none and keeps it.
  expect(lineOf(draft('00100001', [], { isTemporaryTask, city: '浙江省 杭州市' }), expenseTypes).city).toBe(city);
});
