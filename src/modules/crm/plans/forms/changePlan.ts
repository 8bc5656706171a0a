import { push } from '@/navigation/NavigationService';
import { ToastUtils } from '@/utils/toast';
import { subordinates } from '../../parts/choices';
import { whoAmI } from '../../parts/me';
import { loadPlan } from '../load';
import type { CalendarPlan } from '../records';

/** Whether a plan is one's own or that of somebody whom one leads; the server knows where that can't be told. */
const isOwnOrLed = async (chargeOperId?: string, me?: string) =>
  !chargeOperId ||
  !me ||
  chargeOperId === me ||
  (await subordinates.load().catch(() => undefined))?.some(({ id }) => id === chargeOperId) !== false;

/**
 * Opens a form that changes a plan. Whoever only takes part in it can't, and nobody while somebody else has locked it;
 * they hear so before they fill in anything. What is shown of the plan may be older than the lock.
 */
export async function changePlan(
  form: 'CrmCalendarWorkPlanEdit' | 'FollowPlanEditForClueOrOpportunity',
  planItem: CalendarPlan,
  closes?: number,
) {
  const [now, me] = await Promise.all([loadPlan(planItem.planId ?? ''), whoAmI()]);
  if (now?.isLock && now.lockOperName !== me?.realName)
    return void ToastUtils.info(`计划已被${now.lockOperName ?? '主管'}锁定，不能变更`);
  if (!(await isOwnOrLed(now?.chargeOperId, me?.id)))
    return void ToastUtils.info(`这是${now?.chargeOperName ?? '同事'}的计划，请找负责人变更`);
  void push(form, { planItem, closes });
}
