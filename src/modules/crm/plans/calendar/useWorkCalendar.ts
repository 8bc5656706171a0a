import { quiet } from '@/api/Request';
import { useLoad } from '@/components/useLoad';
import { useToday, useUntilChosen } from '@/components/useToday';
import { useEvent } from '@/events/bus';
import { push } from '@/navigation/NavigationService';
import dayjs from '@/utils/dayjs';
import { VISIT_REGISTERED } from '../../events';
import { PlanApi } from '../api';
import { byTime } from '../planState';
import type { CalendarPlan, DayGroup } from '../records';

/** The plans of a day, whole days first. */
const plansOn = (groups: readonly DayGroup[], day: string): CalendarPlan[] =>
  groups
    .filter(({ date }) => date && dayjs(date).format('YYYY-MM-DD') === day)
    .flatMap(({ planList = [] }) => planList)
    .sort(byTime);

/**
 * One's own plans, a month at a time, and the chosen day. The screen that shows them owns it, so that the day stays while
 * the calendar itself is hidden. Each return to the screen loads them again.
 */
export function useWorkCalendar(day?: string) {
  const today = useToday();
  const [selectedDate, setSelectedDate] = useUntilChosen(today, day);
  const month = `${selectedDate.slice(0, 7)}-01`;
  const { data, loading, failed, reload, setData } = useLoad(
    async () => (await PlanApi.cALGetMonthPlanList({ Date: month, Filter: '', PagingSearchClose: true }, quiet)) ?? [],
    { deps: [month] },
  );
  const groups = data ?? [];
  useEvent(VISIT_REGISTERED, (dispatchId) =>
    setData(
      groups.map((group) => ({
        ...group,
        planList: group.planList?.map((plan) => (plan.dispatchId === dispatchId ? { ...plan, isVisited: true } : plan)),
      })),
    ),
  );
  return {
    selectedDate,
    setSelectedDate,
    /** Opens a new plan for the chosen day; today goes on with the day there too. */
    addPlan: () =>
      void push('CrmCalendarWorkPlanAdd', { preCurrentDate: selectedDate === today ? undefined : selectedDate }),
    groups,
    plans: plansOn(groups, selectedDate),
    /** How many plans a day of this month holds. */
    count: (day: string) => plansOn(groups, day).length,
    isLoaded: !!data,
    loading,
    error: failed,
    reload,
  };
}
export type WorkCalendarState = ReturnType<typeof useWorkCalendar>;
