/*
 * Checks the sums and the gap finder of a purchase with figures as a user types them.
 */
import { expect, it } from 'vitest';
import { missingIn, purchaseTotal } from './purchase';

const line = (unitPrice?: string, count?: string) => ({ id: '1', name: '牛腩', unitPrice, count });

// In floating point 1.005 × 100 falls just under 100.5; cutting it to 12 digits first makes it
// round to 101, and with the other line's 100 that gives 201.
it.each([
  [[line('3', '2.5'), line('0.1', '3')], 780],
  [[line('0.125', '8'), line('1.005', '1')], 201],
  [[line('3', '')], 0],
  [[line('1,280.50', '2')], 256_100],
  [[line('.', '2')], 0],
])('%j cost %i cents', (lines, total) => expect(purchaseTotal(lines)).toBe(total));

// "9.9.9" isn't reported as missing, so the search goes on to the next line.
it.each([
  [[line('3', '2'), line('3')], { line: 1, cell: 'count', text: '牛腩还没有填写重量' }],
  [[line(), line()], { line: 0, cell: 'unitPrice', text: '牛腩还没有填写单价' }],
  [[line('0', '2')], { line: 0, cell: 'unitPrice', text: '牛腩还没有填写单价' }],
  [[line('9.9.9', '2'), line('3')], { line: 1, cell: 'count', text: '牛腩还没有填写重量' }],
  [[line('1,280.50', '2')], undefined],
  [[line('3', '2')], undefined],
])('%j lack %j', (lines, fault) => expect(missingIn(lines)).toEqual(fault));
