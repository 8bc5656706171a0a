/*
 * Checks that a repeat rule survives the way into the form's draft and back, for each unit and
 * both ways to name a day.
 */
import { expect, it } from 'vitest';
import type { RepeatRule } from '../records';
import { customRule, ruleDraft } from './CrmCustomRepeatType';

const own = { isActive: true, isCustom: true };
it.each<[RepeatRule]>([
  [{ repeatType: 0, interval: 2 }],
  [{ repeatType: 1, interval: 1, weeks: [2, 0] }],
  [{ repeatType: 2, interval: 1, days: [15, 1] }],
  [{ repeatType: 2, interval: 3, theWeekOfMonth: 5, weeks: [8] }],
  [{ repeatType: 3, interval: 1, months: [3, 1] }],
  [{ repeatType: 3, interval: 1, months: [3], theWeekOfMonth: 0, weeks: [0] }],
])('opens and hands back %j', (rule) => {
  // Zeros and the order of the days must come back unchanged; the two flags are added.
  expect(customRule(ruleDraft(rule))).toEqual({ ...rule, ...own });
});
