/*
 * Checks which texts isAmount takes as a deduction; .50 passes without a leading digit.
 */
import { expect, it } from 'vitest';
import { isAmount } from './review';

it.each([
  ['0', true],
  ['12.50', true],
  ['.50', true],
  ['', false],
  ['12.5', false],
  ['12.', false],
  ['-1', false],
])('a deduction of "%s" is accepted: %s', (text, accepted) => {
  expect(isAmount(text)).toBe(accepted);
});
