/*
 * Checks the way from stored rules to form rows and back, with duplicate, missing and zero
 * amounts.
 */
import { expect, it } from 'vitest';
import { rewardItems, rewardRows } from './rules';

it('makes one row of a position and writes both kinds of staff back', () => {
  // Type 7 counts as regular, so c replaces b. The last two share a code but differ in name, and
  // so stay two rows.
  const rows = rewardRows([
    { id: 'a', attrValueCode: 'P1', attrDefName: '总经理', employeeType: 0, amount: 60, type: 1 },
    { id: 'b', attrValueCode: 'P1', attrDefName: '总经理', employeeType: 1, amount: 90, type: 1 },
    { id: 'c', attrValueCode: 'P1', attrDefName: '总经理', employeeType: 7, amount: 100, type: 1 },
    { id: 'd', attrValueCode: 'P2', attrDefName: '采购经理', employeeType: 1, amount: 0 },
    { id: 'e', attrValueCode: 'P2', attrDefName: '采购总监', employeeType: 0, amount: 20 },
  ]);
  expect(rows.map(({ attrDefName, amount0, amount1 }) => [attrDefName, amount0, amount1])).toEqual([
    ['总经理', '60', '100'],
    ['采购经理', undefined, '0'],
    ['采购总监', '20', undefined],
  ]);
  // Three rows give six entries; these are P1 regular and both of 采购经理. The text '0' is not empty,
  // so it returns as 0 and not as null.
  expect(rewardItems(rows).slice(1, 4)).toEqual([
    { attrValueCode: 'P1', amount: 100, employeeType: 1, id: 'c', type: 1 },
    { attrValueCode: 'P2', amount: undefined, employeeType: 0, id: undefined, type: undefined },
    { attrValueCode: 'P2', amount: 0, employeeType: 1, id: 'd', type: undefined },
  ]);
});
