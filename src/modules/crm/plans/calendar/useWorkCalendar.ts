import { quiet } from '@/api/Request';
import { weekOf } from '@/components/DayStrip';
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

/** One's own plans of a month, "2027-03". */
const monthOf = async (month: string) =>
  (await PlanApi.cALGetMonthPlanList({ Date: `${month}-01`, Filter: '', PagingSearchClose: true }, quiet)) ?? [];

/**
 * One's own plans, a month at a time, and the chosen day. The screen that shows them owns it, so that the day stays while
 * the calendar itself is hidden. Each return to the screen loads them again.
 */
export function useWorkCalendar(day?: string) {
  const today = useToday();
  const [selectedDate, setSelectedDate] = useUntilChosen(today, day);
  const month = selectedDate.slice(0, 7);
  const { data, loading, failed, reload, setData } = useLoad(() => monthOf(month), { deps: [month] });
  const groups = data ?? [];
  /** The chosen week may lie in two months. */
  const other = weekOf(selectedDate)
    .find((each) => !each.startsWith(month))
    ?.slice(0, 7);
  const { data: beside = [] } = useLoad(async () => (other ? monthOf(other) : []), { deps: [other] });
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
    /** How many plans a day of this month or week holds. */
    count: (day: string) => plansOn(day.startsWith(month) ? groups : beside, day).length,
    isLoaded: !!data,
    loading,
    error: failed,
    reload,
  };
}
export type WorkCalendarState = ReturnType<typeof useWorkCalendar>;
