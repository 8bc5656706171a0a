/*
 * Checks the tones that stepsOf gives to a path in which somebody has decided out of turn.
 */
import { expect, it } from 'vitest';
import type { AuditStep, FullApplication } from '../api';
import { stepsOf } from './words';

it('whoever has decided is marked, also before their turn; who comes later isn’t waited for yet', () => {
  // The second 0 follows another 0, so it alone loses its tone.
  const steps = [0, 1, 0, 2].map((auditStatus) => ({ auditUserName: '周建国', auditStatus }) as AuditStep);
  const application = { operatorName: '黄嘉怡', cafeteriaApplicationAuditDetailOutputs: steps } as FullApplication;
  expect(stepsOf(application).map(({ state }) => state)).toEqual(['done', 'waiting', 'done', undefined, 'refused']);
});
