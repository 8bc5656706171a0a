/*
 * Pins how amounts are rounded, grouped and freed of sign and empty cents.
 */
import { expect, it } from 'vitest';
import { money } from './Yuan';

it.each([
  [0, '0'],
  [12.5, '12.50'],
  [999.995, '1,000'],
  [1_234_567.1, '1,234,567.10'],
  [-268_000, '268,000'],
])('%d yuan reads %s', (value, words) => expect(money(value)).toBe(words));
