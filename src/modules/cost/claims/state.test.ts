/*
 * Pairs of audit and payment: a draft, pending or rejected audit outweighs any payment, otherwise
 * the payment decides first.
 */
import { expect, it } from 'vitest';
import { stateOf } from './state';

it.each([
  [0, 2, 'draft'],
  [1, 0, 'pending'],
  [3, 1, 'rejected'],
  [2, 0, 'awaitingPayment'],
  [2, 1, 'partial'],
  [2, 2, 'paid'],
  [9, 0, 'unknown'],
  [null, undefined, 'unknown'],
  [null, 1, 'partial'],
])('audit %s, payment %s: %s', (auditStatus, orderStatus, state) => {
  expect(stateOf({ auditStatus, orderStatus })).toBe(state);
});
