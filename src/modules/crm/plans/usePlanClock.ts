import { useEffect, useRef } from 'react';
import { KQConstants } from '@/api/KQConstants';
import { useStillOpen } from '@/components/useStillOpen';
import { push } from '@/navigation/NavigationService';
import { ToastUtils } from '@/utils/toast';
import { assertCanStartWorkPlanClock, startWorkPlanSignOut } from './clock';
import { titleOf } from './planState';
import type { CalendarPlan } from './records';

/** Opens the field sign-in for a plan; the CRM hears of it before the attendance does. */
const openSignIn = (plan: CalendarPlan, date: string) =>
  void push('WorkOutsideSignRedesignWatermark', {
    crmPlanItem: { content: titleOf(plan), dispatchId: plan.dispatchId ?? '', date },
    isTaskMode: KQConstants.WORK_OUT_SIDE_MODE.customer,
  });

/**
 * Signs in or out for a plan and says how that went. Whoever leaves the screen ends a sign-out that isn't sent yet. What
 * comes from a list is compared with what the list says now; a plan that was loaded `anew` needn't say the same as lists do.
 */
export function usePlanClock() {
  const isStillOpen = useStillOpen();
  const signingOut = useRef<AbortController>(undefined);
  useEffect(() => () => signingOut.current?.abort(), []);
  return async (plan: CalendarPlan, date: string, anew?: 'anew') => {
    try {
      if (plan.isClocked) {
        signingOut.current = new AbortController();
        await startWorkPlanSignOut(plan, date, signingOut.current.signal);
        ToastUtils.success('打卡签退成功');
      } else {
        await assertCanStartWorkPlanClock(anew ? { dispatchId: plan.dispatchId } : plan, date);
        if (isStillOpen()) openSignIn(plan, date);
      }
    } catch (error) {
      // Whoever has left wants nothing opened any more, but hears that they aren't signed out.
      if (!isStillOpen() && !plan.isClocked) return;
      ToastUtils.fail((error as Error).message || '打卡操作失败，请重试');
      // Somebody may have changed the plan: it is shown as it is now.
    }
  };
}
