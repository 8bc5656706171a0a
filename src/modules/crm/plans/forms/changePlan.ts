import { quiet } from '@/api/Request';
import { useOnePress } from '@/components/useOnePress';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { ToastUtils } from '@/utils/toast';
import { subordinates } from '../../parts/choices';
import { isOwn, whoAmI } from '../../parts/me';
import { PlanApi } from '../api';
import type { CalendarPlan } from '../records';

/** Whether a plan is one's own or that of somebody whom one leads; the server knows where that can't be told. */
const isOwnOrLed = async (chargeOperId?: string) =>
  isOwn(chargeOperId) ||
  (await subordinates.load().catch(() => undefined))?.some(({ id }) => id === chargeOperId) !== false;

/**
 * Why somebody can't change a plan: they only take part in it, or somebody else has locked it. Where that isn't told, such
 * as of a plan that the service doesn't count among the follow plans, the server says so when the form goes out.
 */
async function faultOf({ planId: id = '' }: CalendarPlan) {
  const [now, me] = await Promise.all([
    PlanApi.androidGetPlanDetailInfo({ id }, quiet).catch(() => undefined),
    whoAmI(),
  ]);
  const locker = now?.isLock && now.lockOperName;
  if (locker && me && locker !== me.realName) return `计划已被${locker}锁定，不能变更`;
  if (me && !(await isOwnOrLed(now?.chargeOperId))) return `这是${now?.chargeOperName ?? '同事'}的计划，请找负责人变更`;
}

/**
 * Opens a form that changes a plan. Whoever can't change it hears so before they fill in anything: what is shown of the plan
 * may be older than a lock. Whoever has gone on to another screen meanwhile isn't called back.
 */
export function useChangePlan(form: 'CrmCalendarWorkPlanEdit' | 'FollowPlanEditForClueOrOpportunity') {
  const { isInFront } = useScreen();
  return useOnePress(async (planItem: CalendarPlan, closes?: number) => {
    const fault = await faultOf(planItem);
    if (!isInFront()) return;
    if (fault) ToastUtils.info(fault);
    else void push(form, { planItem, closes });
  });
}
