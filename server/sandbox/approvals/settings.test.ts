/*
 * Checks that a limit can be set for oneself and for a person one leads, but not for one's leader.
 */
import { expect, it } from 'vitest';
import { callersOf } from '../base/callers';

it.each([
  ['20418', '20107', 403],
  ['20107', '20418', 200],
  ['20107', '20107', 200],
])('%s sets a limit for what %s approves: %i', async (who, approver, status) => {
  const { ask, id } = callersOf('/kanban/mobilemasterapi/approval/settings');
  // The amounts are valid, so only the two people decide the status.
  const limit = { businessType: 'EXPENSE', singleLimit: 1, monthlyLimit: 2, overLimitAction: 'TRANSFER_TO_BOSS' };
  expect((await ask(who, 'thresholds', { ...limit, approverId: id(approver) })).status).toBe(status);
});
