/*
 * Shows one's own plans either as a calendar with the chosen day's plans below it, or as a list of
 * the month's days. The chosen date from useWorkCalendar drives both: its first seven characters
 * are the month, and choosing another month simply chooses a day in it. Both views end in the same
 * array of day groups, which DayPlans draws.
 */
import { CalendarDays, List, Plus, Search } from 'lucide-react';
import { useEffect, useRef, useState } from 'react';
import { MonthKey } from '@/components/ChosenKey';
import { DayChooser } from '@/components/DayChooser';
import { Bones, EmptyView, FailedView } from '@/components/EmptyView';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { useToday } from '@/components/useToday';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import dayjs from '@/utils/dayjs';
import { DayPlans } from './DayPlans';
import { useWorkCalendar } from './useWorkCalendar';

/** One's plans: the month or the week with those of the chosen day, or all of a month day by day. */
export default function CrmPlanCalendar() {
  const { selectedDate, setSelectedDate, addPlan, plans, groups, count, isLoaded, error, reload } = useWorkCalendar(
    useScreen<'CrmPlanCalendar'>().params.day,
  );
  // List or calendar and month or week are kept apart, so a calendar folded to the week is still
  // folded after a look at the list.
  const [isList, setIsList] = useState(false);
  const [isMonth, setIsMonth] = useState(true);
  const today = useToday();
  const month = selectedDate.slice(0, 7);
  // With today at 2027-03-09, choosing 2027-03 selects 2027-03-09, and choosing 2027-04 selects
  // 2027-04-01.
  const showMonth = (other: string) => setSelectedDate(today.startsWith(other) ? today : `${other}-01`);
  useHeader({
    right: [
      {
        label: isList ? '切换日历视图' : '切换列表视图',
        icon: isList ? CalendarDays : List,
        onPress: () => setIsList(!isList),
      },
      {
        label: '搜索日程',
        icon: Search,
        onPress: () => void push('CrmPlanCalendarSearch', { preCurrentMonth: month }),
      },
      { label: '添加日程', icon: Plus, onPress: addPlan },
    ],
  });
  // The list begins with the chosen day; what was before it lies above.
  const chosen = useRef<HTMLDivElement>(null);
  // Outside the list no element holds the ref, so nothing scrolls. The chosen day is left out of
  // the deps on purpose of the month: a new day within the same month does not move the list.
  useEffect(() => {
    chosen.current?.scrollIntoView();
  }, [isList, isLoaded, month]);
  // Dates written as YYYY-MM-DD sort as text. With groups on 2027-03-02 and 2027-03-10 and
  // 2027-03-09 chosen, the list starts at the 10th; with no later group it stays where it is.
  const from = isList && groups.find(({ date = '' }) => dayjs(date).format('YYYY-MM-DD') >= selectedDate);
  // The chosen day becomes a group of its own, dropped when it has no plans, so an empty array
  // means "nothing to show" in both views.
  const shown = isList ? groups : [{ date: selectedDate, planList: plans }].filter(() => plans.length);
  return (
    <Page
      top={
        isList && (
          <div className="flex-none px-4">
            <MonthKey month={month} onMonth={showMonth} />
          </div>
        )
      }
    >
      {!isList && (
        <DayChooser
          value={selectedDate}
          onChange={setSelectedDate}
          count={count}
          expanded={isMonth}
          onExpandedChange={setIsMonth}
        />
      )}
      {!isLoaded && (error ? <FailedView error={error} onRetry={reload} /> : <Bones count={3} />)}
      {isLoaded && !shown.length && (
        <EmptyView title="暂无日程" text="添加拜访或跟进计划，安排你的工作">
          <NorBtn text="添加日程" look="plain" onPress={addPlan} />
        </EmptyView>
      )}
      {shown.map((group) => (
        <div key={group.date} ref={group === from ? chosen : undefined} className="flex-none">
          <DayPlans group={group} />
        </div>
      ))}
    </Page>
  );
}
