import { refusal } from '@/api/ApiException';
import { quiet } from '@/api/Request';
import { PlanApi } from './api';
import { dayNow } from './planState';
import type { CalendarPlan, FollowPlanDetailInfo } from './records';

/** A plan on one of its days, as it is now; where it was moved, on its new one. What it leaves out, its row tells. */
export async function loadDay(row: CalendarPlan, date = ''): Promise<CalendarPlan> {
  const plan = await PlanApi.cALGetPlanDetailInfo({ dispatchId: row.dispatchId ?? '', date }, quiet);
  if (!plan || typeof plan !== 'object') throw refusal('计划详情加载失败，请重试');
  const told = Object.entries({ ...row, ...plan }).filter(([, value]) => value !== null);
  const now: CalendarPlan = Object.fromEntries(told);
  return { ...now, viewDate: dayNow(now, date) };
}

/** A follow plan or a special mission; nothing when it is gone. */
export async function loadPlan(id: string): Promise<FollowPlanDetailInfo | undefined> {
  const plan = await PlanApi.androidGetPlanDetailInfo({ id });
  return plan?.id ? plan : undefined;
}
