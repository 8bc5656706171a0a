/*
 * Checks who belongs to a chosen department and which words and look a pickup's status gets, both
 * without a screen.
 */
import { expect, it } from 'vitest';
import { isWithin, verdictOf } from './verdict';

const leaf = (id: string) => ({ id, text: id });
/**
 * Three levels deep, so D121 is found only if the search goes below the direct children.
 */
const works = { ...leaf('D1'), children: [leaf('D11'), { ...leaf('D12'), children: [leaf('D121')] }] };

it.each([
  ['D1', true],
  ['D11', true],
  ['D121', true],
  ['D2', false],
  ['D0', false],
])('a person of %s may eat with D1: %s', (departmentId, passes) => {
  expect(isWithin(works, departmentId)).toBe(passes);
});

// A fault overrides only status 0; with status 2 the words stay the same. The unknown status 9
// gets no verdict, hence the undefined.
it.each([
  [0, undefined, '取餐成功！', 'good'],
  [0, '网络不可用', '没有登记取餐：网络不可用', 'refused'],
  [2, '已经取过了', '本餐已经取用，请勿重复取餐！', 'again'],
  [4, undefined, '非本餐厅用餐人员', 'refused'],
  [9, undefined, undefined, undefined],
])('status %i with the fault "%s" says "%s"', (status, fault, text, look) => {
  expect(verdictOf({ status }, fault)).toEqual(text && { text, look });
});
