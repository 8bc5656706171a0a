/*
 * Checks the wording of deal amounts: grouping, three decimals at most, and nothing for zero or
 * blank.
 */
import { expect, it } from 'vitest';
import { dealAmount } from './intentForm';

it.each([
  [12345.5, '12,345.5万元'],
  ['1234567', '1,234,567万元'],
  [0.12345, '0.123万元'],
  [0, ''],
  ['', ''],
  [undefined, ''],
])('says the amount %s', (amount, words) => {
  expect(dealAmount(amount)).toBe(words);
});
