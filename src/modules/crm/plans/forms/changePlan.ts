import { useOnePress } from '@/components/useOnePress';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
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

/** Why somebody can't change a plan: they only take part in it, or somebody else has locked it. */
async function faultOf({ planId = '' }: CalendarPlan) {
  const [now, me] = await Promise.all([loadPlan(planId), whoAmI()]);
  if (now?.isLock && now.lockOperName !== me?.realName) return `计划已被${now.lockOperName ?? '主管'}锁定，不能变更`;
  if (!(await isOwnOrLed(now?.chargeOperId, me?.id)))
    return `这是${now?.chargeOperName ?? '同事'}的计划，请找负责人变更`;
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
