/*
 * Checks the workbench's plain functions without rendering or network: claiming, income, forecast,
 * followed customers and shortcuts. Most cases pin down what happens at the edges, such as
 * missing, empty, odd or excess input.
 */
import { expect, it } from 'vitest';
import { normalized } from '@/utils/normalized';
import { claimAll } from './claim';
import { incomeOf } from './metrics';
import { amountText, asQuantity, forecastBody, forecastOf, incomeFrom, isChanged, totalIncome } from './presale';
import { availableShortcuts, selectedShortcuts } from './shortcuts';
import { followedOf } from './sources';

// The first column picks how the fake claim behaves. When several are refused, the words count
// them all but give only the first reason.
it.each([
  ['second', { claimed: 2, failed: ['b'], words: '已认领 2 家，1 家认领失败：b不行' }],
  ['none', { claimed: 3, failed: [], words: '' }],
  ['all', { claimed: 0, failed: ['a', 'b', 'c'], words: '3 家认领失败：a不行' }],
  ['wordless', { claimed: 0, failed: ['a', 'b', 'c'], words: '3 家认领失败，请重试' }],
])('claims go on when some are refused: %s', async (refused, result) => {
  const claim = async (id: string) => {
    // An empty message counts as no reason, which leads to the general words.
    if (refused === 'wordless') throw new Error('');
    // In 'second' only b is refused; two claimed proves that c was still tried.
    if (refused === 'all' || (refused === 'second' && id === 'b')) throw new Error(`${id}不行`);
  };
  expect(await claimAll(['a', 'b', 'c'], claim)).toEqual(result);
});

// The numbers are target, achieved, gap and ratio, in the order in which `incomeOf` returns its
// keys. A target of 0 gives ratio 0 instead of a division by zero, and 5 of 2 is capped at 1.
it.each([
  [{}, [0, 0, 0, 0]],
  [{ targetIncome: 0, signedContractShareAmount: 500 }, [0, 500, 0, 0]],
  [{ targetIncome: '3', signedContractShareAmount: 1 }, [3, 1, 2, 1 / 3]],
  [{ targetIncome: 2, signedContractShareAmount: 5 }, [2, 5, 0, 1]],
  [{ targetIncome: -2, signedContractShareAmount: 'x' }, [0, 0, 0, 0]],
])('income of %j', (answer, expected) => expect(Object.values(incomeOf(answer))).toEqual(expected));

it('reckons a forecast in rounded steps', () => {
  expect(incomeFrom({ salesPriceYuan: 1.5, commissionRate: 8 }, 10)).toBe(1.2);
  // Without a commission rate the product is NaN, which counts as 0.
  expect(incomeFrom({ salesPriceYuan: 3 }, 1)).toBe(0);
  // In binary, 1.005 times 100 falls just below 100.5; cutting to twelve digits first lets it
  // round up to 1.01.
  expect(incomeFrom({ salesPriceYuan: 1.005, commissionRate: 100 }, 1)).toBe(1.01);
  expect([amountText(undefined), amountText('2.50')]).toEqual(['0万元', '2.5万元']);
  expect([asQuantity('1a2'), asQuantity('1234567890')]).toEqual(['12', '123456789']);
});

it('keeps what one may sell no more, and saves only what will be sold', () => {
  const target = {
    id: 't',
    itemlist: [
      { intangibleAssetId: 'old', salesQuantity: 5 },
      { intangibleAssetId: 'a', salesQuantity: '7' },
    ],
  };
  // The entry without an id is dropped, and 'old', which only the target has, goes last.
  const forecast = forecastOf(
    [{ intangibleAssetId: 'a', salesPriceYuan: 1, commissionRate: 10 }, {}, { intangibleAssetId: 'b' }],
    target,
  );
  expect(forecast.products.map(({ intangibleAssetId, isPast }) => [intangibleAssetId, !!isPast])).toEqual([
    ['a', false],
    ['b', false],
    ['old', true],
  ]);
  // b has no saved quantity, so '' changes nothing. In the second case a is missing, and 0 differs
  // from 7.
  expect([isChanged(forecast, { a: '007', old: '5', b: '' }), isChanged(forecast, { old: '5' })]).toEqual([
    false,
    true,
  ]);
  // Only a counts: 1 × 7 × 10 / 100. The others have no price.
  expect(totalIncome(forecast)).toBe(0.7);
  expect(forecastBody(2027, { ...forecast, quantities: { a: '', b: '2', old: '5' } })).toEqual({
    id: 't',
    year: 2027,
    itemlist: [
      { intangibleAssetId: 'b', salesQuantity: 2 },
      { intangibleAssetId: 'old', salesQuantity: 5 },
    ],
  });
  // The forecast takes only a bare list; a page must be unwrapped before.
  expect(() => forecastOf({ rows: [] }, null)).toThrow('年度预推数据格式异常');
});

it('takes followed customers as a list, in a record, or none', () => {
  expect([followedOf(null), followedOf([{}]), followedOf({ rows: [{}] })]).toEqual([[], [{}], [{}]]);
  expect([followedOf({ items: [{}], total: 1 }), followedOf(normalized({ rows: null, total: 0 }))]).toEqual([[{}], []]);
  // These are neither empty nor pages, so they pass through `listIn` unchanged and are refused
  // afterwards.
  for (const odd of [7, 'x', {}]) expect(() => followedOf(odd)).toThrow('客户数据格式异常');
});

it('shows chosen shortcuts in their order, those still allowed, and the first ones before any choice', () => {
  const entry = (name: string) => ({ name, text: name }) as never;
  const available = ['a', 'b', 'c', 'd', 'e'].map(entry);
  const names = (saved?: string[]) => selectedShortcuts(available, saved).map(({ name }) => name);
  // No saved list gives the first four of five, an empty one gives none, and unknown names are
  // skipped.
  expect([names(), names([]), names(['e', 'gone', 'a'])]).toEqual([['a', 'b', 'c', 'd'], [], ['e', 'a']]);
  expect(availableShortcuts([{ name: 'b' }] as never, available).map(({ name }) => name)).toEqual(['b']);
});
