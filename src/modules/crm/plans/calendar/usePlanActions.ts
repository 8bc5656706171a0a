import { useEffect, useRef } from 'react';
import { useOnePress } from '@/components/useOnePress';
import { useStillOpen } from '@/components/useStillOpen';
import { whileHere } from '@/components/whileHere';
import { push } from '@/navigation/NavigationService';
import { pressed } from '@/platform/code';
import { ToastUtils } from '@/utils/toast';
import { loadDay } from '../load';
import { openWorkPlanNavigation } from '../maps';
import { getPrimaryAction, getWorkPlanClockActions, isDesk, visitHours } from '../planState';
import { lostRecording } from '../recordings/running';
import type { CalendarPlan } from '../records';
import { usePlanClock } from '../usePlanClock';
import type { WorkCalendarState } from './useWorkCalendar';

/** What can be done with a plan right in the calendar. */
export function usePlanActions({ selectedDate, reload }: Pick<WorkCalendarState, 'selectedDate' | 'reload'>) {
  const isStillOpen = useStillOpen();
  const shownDate = useRef(selectedDate);
  shownDate.current = selectedDate;
  /** Whoever has gone on to another day hears no more of this one. */
  const isStillShown = () => isStillOpen() && shownDate.current === selectedDate;
  const clock = usePlanClock();
  const record = async (plan: CalendarPlan) =>
    (await pressed(() => import('../recordings/openPlanRecording'))).openPlanRecording(plan);
  // The phone has dropped the page that recorded: nobody should go on talking to it.
  useEffect(() => void lostRecording().then((plan) => plan && record(plan)), []);

  /** The list may be older than what a colleague or another phone has done. */
  const fresh = (plan: CalendarPlan) => loadDay(plan, selectedDate);
  const saying = (otherwise: string, work: (plan: CalendarPlan) => Promise<unknown>) => async (plan: CalendarPlan) => {
    try {
      await work(plan);
    } catch (error) {
      if (isStillShown()) ToastUtils.fail((error as Error).message || otherwise);
    }
  };

  const primary = useOnePress(
    saying('操作失败，请重试', async (listed) => {
      const { key } = getPrimaryAction(listed);
      if (isDesk(listed)) return void push('CrmDeskWorkerReport', { item: listed, date: selectedDate });
      const plan = await whileHere(
        () => fresh(listed),
        () => !isStillShown(),
      );
      const now = getPrimaryAction(plan);
      if (now.key !== key || !now.enabled || (key === 'visit' && !getWorkPlanClockActions(plan).canVisit)) {
        void reload();
        return void ToastUtils.info('计划状态或权限已变更，请刷新后操作');
      }
      if (key !== 'visit') return clock(plan, selectedDate, 'anew');
      void push('CrmVisitRegistrationAdd', { crmPlanItem: plan, initHours: visitHours(plan) });
    }),
  );
  const navigation = useOnePress(
    saying('导航加载失败，请重试', async (listed) => {
      const plan = await fresh(listed);
      if (isStillShown()) await openWorkPlanNavigation(plan);
    }),
  );
  return {
    /** Signs in or out, or notes what was done: whatever comes next. */
    primary,
    navigation,
    open: (plan: CalendarPlan) => void push('CrmCalendarWorkPlanDetail', { item: plan, date: selectedDate }),
    nearby: (plan: CalendarPlan) => void push('CrmNearbyCustomers', { plan, selectedDate }),
    record: (plan: CalendarPlan) => record({ ...plan, date: selectedDate }),
  };
}
export type PlanActions = ReturnType<typeof usePlanActions>;
