import type { VisitReward, VisitRewards } from './records';

/** A position with what visiting it earns: 0 on probation, 1 regular. */
export interface RewardRow {
  /** Tells the positions apart. */
  id: string;
  attrValueCode?: string;
  attrDefName?: string;
  type?: number;
  amount0?: string;
  id0?: string;
  amount1?: string;
  id1?: string;
}

const typed = (amount?: number | string | null) => String(amount ?? '');

/** One row for each position, in the order in which they first occur; of two rules for the same the last one counts. */
export function rewardRows(items: VisitRewards['items']): RewardRow[] {
  const rows = new Map<string, RewardRow>();
  for (const { attrValueCode, attrDefName, employeeType, amount, id, type } of items ?? []) {
    const key = JSON.stringify([attrValueCode, attrDefName]);
    const row = rows.get(key) ?? { id: key, attrValueCode, attrDefName, type };
    const own = employeeType === 0 ? { amount0: typed(amount), id0: id } : { amount1: typed(amount), id1: id };
    rows.set(key, { ...row, ...own });
  }
  return [...rows.values()];
}

/** A reward that somebody has emptied is none; one that never was stays away. */
export const written = (amount: string | undefined, wasThere: unknown) => amount || (wasThere ? null : undefined);

/** The rules as they are written back: both kinds of staff for each position. */
export const rewardItems = (rows: RewardRow[]): Omit<VisitReward, 'attrDefName'>[] =>
  rows.flatMap(({ attrValueCode, type, amount0, id0, amount1, id1 }) => [
    { attrValueCode, amount: written(amount0, id0), employeeType: 0, id: id0, type },
    { attrValueCode, amount: written(amount1, id1), employeeType: 1, id: id1, type },
  ]);

/** What the rules say. */
export const VISIT_RULE = '上门拜访结束后，根据拜访人职位得到对应奖励。';
export const INTENTION_RULE = '商机审批认定后可获得奖励';
