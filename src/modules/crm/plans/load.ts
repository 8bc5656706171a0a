import { refusal } from '@/api/ApiException';
import { quiet } from '@/api/Request';
import { PlanApi } from './api';
import type { CalendarPlan, FollowPlanDetailInfo } from './records';

/** A plan on one of its days, as it is now. */
export async function loadDay(dispatchId = '', date = ''): Promise<CalendarPlan> {
  const plan = await PlanApi.cALGetPlanDetailInfo({ dispatchId, date }, quiet);
  if (!plan || typeof plan !== 'object') throw refusal('计划详情加载失败，请重试');
  return plan;
}

/** A follow plan or a special mission; nothing when it is gone. */
export async function loadPlan(id: string): Promise<FollowPlanDetailInfo | undefined> {
  const plan = await PlanApi.androidGetPlanDetailInfo({ id });
  return plan?.id ? plan : undefined;
}
