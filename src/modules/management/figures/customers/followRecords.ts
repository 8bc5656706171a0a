import { listOf } from '../../parts/values';
import type { FollowedRelation, FollowPlan } from './api';

/** What the timeline shows: a record of the CRM, or a plan in its place. */
export interface Entry extends FollowPlan {
  operName?: string;
  owner?: string;
  way?: string;
  recentlyFollowWayName?: string;
  reporterDateName?: string;
  followResult?: string;
  files?: unknown[];
  nextFollowTime?: string;
}

/** The entries with the two figures over them: from the records, or without any answer from the caller's plans. */
export function timelineOf({ followPlans, followCount, owner }: FollowedRelation, records?: Entry[]) {
  if (records)
    return {
      title: '跟进记录',
      entries: records,
      count: records.length,
      visits: records.filter(({ recentlyFollowWayName }) => recentlyFollowWayName?.includes('拜访')).length,
    };
  const plans = listOf(followPlans);
  return {
    title: '跟进计划',
    entries: plans.map((plan): Entry => ({ ...plan, owner, way: plan.isVisit ? '上门拜访' : '跟进计划' })),
    count: followCount || plans.length,
    visits: plans.filter(({ isVisit }) => isVisit === true).length,
  };
}
