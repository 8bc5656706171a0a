/*
 * Checks that the stats builders find their lists, work out rounded shares and fall back quietly
 * when the input doesn't fit.
 */
import { expect, it } from 'vitest';
import { createInvestmentData, createStatsState } from './stats';

/**
 * Three equal amounts, one of them a text, give 33 each; nothing is added to reach 100.
 */
const items = [{ id: 'a', name: '夹具', costAmount: '1' }, { costAmount: 1 }, { name: '样机', costAmount: 1 }];
it.each([
  ['a list', items],
  ['data', { data: items }],
  ['data in data', { data: { data: items } }],
  ['records', { records: items }],
])('finds what money went into in %s', (_, answer) => {
  expect(createInvestmentData(answer).map(({ name, percent }) => [name, percent])).toEqual([
    ['夹具', 33],
    ['其他', 33],
    ['样机', 33],
  ]);
});

it('gives no share of nothing', () => {
  expect(createInvestmentData([{ costAmount: 'x' }])).toMatchObject([{ costAmount: 0, percent: 0 }]);
  expect(createInvestmentData(null)).toEqual([]);
});

// Of a sum of 4, the values 3 and 1 make 75 and 25, while a percent that is given stays, even
// beside a value of 0.
it('reckons a share that isn’t told', () => {
  const classified = [{ value: 3 }, { value: 1 }, { value: 0, percent: 7 }];
  expect(createStatsState({ classified }).classified.map(({ percent }) => percent)).toEqual([75, 25, 7]);
});

it('takes what fits and leaves what doesn’t', () => {
  expect(
    createStatsState({ totalCount: '12', status: {}, category: [{ value: 2 }], contractAmount: '86万' }),
  ).toMatchObject({
    totalCount: 0,
    status: [],
    category: [{ name: '其他', value: 2 }],
    totalAmount: '86万',
  });
});
