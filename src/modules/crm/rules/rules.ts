import { asStored } from '../parts/asStored';
import type { IntentionReward, VisitReward, VisitRewards } from './records';

/** A position with what visiting it earns: 0 on probation, 1 regular. */
export interface RewardRow {
  /** Tells the positions apart. */
  id: string;
  attrValueCode?: string;
  attrDefName?: string;
  type?: number;
  amount0?: string;
  stored0?: VisitReward;
  amount1?: string;
  stored1?: VisitReward;
}

const typed = (amount?: number | string | null) => String(amount ?? '');

/** One row for each position, in the order in which they first occur; of two rules for the same the last one counts. */
export function rewardRows(items: VisitRewards['items']): RewardRow[] {
  const rows = new Map<string, RewardRow>();
  for (const stored of items ?? []) {
    const { attrValueCode, attrDefName, employeeType, amount, type } = stored;
    const key = JSON.stringify([attrValueCode, attrDefName]);
    const row = rows.get(key) ?? { id: key, attrValueCode, attrDefName, type };
    const own =
      employeeType === 0 ? { amount0: typed(amount), stored0: stored } : { amount1: typed(amount), stored1: stored };
    rows.set(key, { ...row, ...own });
  }
  return [...rows.values()];
}

/** A reward that somebody has emptied is none; one that never was stays away. */
export const written = (amount: string | undefined, stored?: IntentionReward) =>
  amount ? asStored(amount, stored, 'amount') : stored ? null : undefined;

/** The rules as they are written back: both kinds of staff for each position. */
export const rewardItems = (rows: RewardRow[]): Omit<VisitReward, 'attrDefName'>[] =>
  rows.flatMap(({ attrValueCode, type, amount0, stored0, amount1, stored1 }) => [
    { attrValueCode, amount: written(amount0, stored0), employeeType: 0, id: stored0?.id, type },
    { attrValueCode, amount: written(amount1, stored1), employeeType: 1, id: stored1?.id, type },
  ]);

/** What the rules say. */
export const VISIT_RULE = '上门拜访结束后，根据拜访人职位得到对应奖励。';
export const INTENTION_RULE = '商机审批认定后可获得奖励';
