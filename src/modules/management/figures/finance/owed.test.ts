/*
 * Pins down the pure helpers behind the finance pages: which contract ids may be written about,
 * how days and amounts read, how sums treat missing amounts, and how contracts are grouped. Most
 * cases are edge values, since the helpers take numbers, strings and nothing alike.
 */
import { expect, it } from 'vitest';
import { contractMoney, money } from '../../parts/amounts';
import { contractIds, formatOverdueDays, groupContracts, overdueIds, owedBy } from './owed';

it('writes about each contract once, and only about real ones', () => {
  // The last id lies above what a number holds exactly, so ids must stay strings all the way.
  expect(contractIds([7, '8', 7, 0, -1, 1.5, 'x', undefined, '9007199254740993'])).toEqual([
    '7',
    '8',
    '9007199254740993',
  ]);
  // Only a real true counts as overdue; the text 'true' doesn't.
  const contracts = [
    { contractId: 1, isOverdue: true },
    { contractId: 2, isOverdue: 'true' as never },
    { contractId: 3, isOverdue: false },
  ];
  // The same contracts under two customers still give one id, and a customer without contracts is
  // passed over.
  expect(overdueIds([{ contracts }, { contracts }, {}])).toEqual(['1']);
});

it.each([
  [0, '0天'],
  ['7', '7天'],
  [-3, '-'],
  [null, '-'],
  ['', '-'],
])('%s days late read %s', (value, words) => {
  expect(formatOverdueDays(value)).toBe(words);
});

it.each([
  [1200, 'USD', 'USD 1,200'],
  [1200, 'rmb', '¥1,200'],
  [1200, undefined, '¥1,200'],
  [null, 'USD', '-'],
])('%s in %s reads %s', (value, currency, words) => {
  expect(contractMoney(value, currency)).toBe(words);
});

it.each([
  [0, '¥0'],
  [1000000.126, '¥1,000,000.13'],
  [-5000, '¥-5,000'],
  ['2500.5', '¥2,500.5'],
  ['abc', '-'],
  ['', '-'],
])('%s reads %s', (value, words) => {
  expect(money(value)).toBe(words);
});

it('sums what has an amount, and knows nothing from zero', () => {
  const of = (...amounts: unknown[]) =>
    owedBy({
      contracts: amounts.map((contractAmount) => ({ contractId: 1, contractAmount: contractAmount as number })),
    });
  // 0.1 and 0.2 must come to exactly 0.3, which plain addition misses. An amount of 0 gives 0,
  // while no amount at all gives undefined.
  expect([of(0.1, 0.2, '', null), of(0), of(null), owedBy({})]).toEqual([0.3, 0, undefined, undefined]);
});

it('puts contracts without a customer together', () => {
  // A missing name and an empty one land in the same group.
  const rows = [{ customerName: '恒越' }, {}, { customerName: '恒越' }, { customerName: '' }];
  expect(groupContracts(rows).map(({ name, items }) => [name, items.length])).toEqual([
    ['恒越', 2],
    ['未知客户', 2],
  ]);
});
