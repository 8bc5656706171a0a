import { push } from '@/navigation/NavigationService';
import { ToastUtils } from '@/utils/toast';
import { whoAmI } from '../../parts/me';
import { loadPlan } from '../load';
import type { CalendarPlan } from '../records';

/**
 * Opens a form that changes a plan. Only whoever has locked a plan can change it; others hear so before they fill in
 * anything. What is shown of the plan may be older than the lock.
 */
export async function changePlan(
  form: 'CrmCalendarWorkPlanEdit' | 'FollowPlanEditForClueOrOpportunity',
  planItem: CalendarPlan,
  closes?: number,
) {
  const [now, me] = await Promise.all([loadPlan(planItem.planId ?? ''), whoAmI()]);
  if (now?.isLock && now.lockOperName !== me?.realName)
    return void ToastUtils.info(`计划已被${now.lockOperName ?? '主管'}锁定，不能变更`);
  void push(form, { planItem, closes });
}
