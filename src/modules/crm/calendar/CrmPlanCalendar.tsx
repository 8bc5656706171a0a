/*
 * Shows a month calendar with plans below it, either those of the chosen day or the groups of all
 * days. The chosen date is the main state: the month is cut from it, and moving to another month
 * works by choosing a day in that month, today for the current month and the first for others. The
 * hook supplies plans, groups and counts, and its `reload` serves both the page refresh and the
 * retry after a failure.
 */
import dayjs from 'dayjs';
import { CalendarDays, List, Plus, Search } from 'lucide-react';
import { useState } from 'react';
import { Card } from '@/components/Card';
import { Bones, EmptyView, FailedView } from '@/components/EmptyView';
import { MonthCalendar } from '@/components/MonthCalendar';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { push } from '@/navigation/NavigationService';
import { useHeader } from '@/navigation/useScreen';
import { DayPlans } from './DayPlans';
import { useWorkCalendar } from './useWorkCalendar';

/** One's plans in a month: the days that hold some with the chosen one's plans, or all of them day by day. */
export default function CrmPlanCalendar() {
  const { selectedDate, setSelectedDate, plans, groups, count, isLoaded, error, reload } = useWorkCalendar();
  const [isList, setIsList] = useState(false);
  // Dates are YYYY-MM-DD strings, so the first seven characters are the month: 2020-03-09 gives
  // 2020-03.
  const month = selectedDate.slice(0, 7);
  const add = () => void push('CrmCalendarWorkPlanAdd', { preCurrentDate: selectedDate });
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
      { label: '添加日程', icon: Plus, onPress: add },
    ],
  });
  // Both views become a list of groups, so one rendering serves them. The filter ignores its
  // element and looks at `plans`: a day without plans yields no group at all, which is what lets
  // the empty view appear.
  const shown = isList ? groups : [{ date: selectedDate, planList: plans }].filter(() => plans.length);
  return (
    <Page onRefresh={reload}>
      <Card className="px-4 pt-2 pb-3">
        <MonthCalendar
          month={month}
          onMonth={(other) =>
            setSelectedDate(dayjs().format('YYYY-MM') === other ? dayjs().format('YYYY-MM-DD') : `${other}-01`)
          }
          selected={selectedDate}
          onSelect={(day) => {
            // Choosing a day also leaves the list, since the list shows all groups and would not
            // narrow to that day.
            setSelectedDate(day);
            setIsList(false);
          }}
          mark={(day) => count(day) > 0 && 'running'}
        />
      </Card>
      {!isLoaded && (error ? <FailedView error={error} onRetry={reload} /> : <Bones count={3} />)}
      {isLoaded && !shown.length && (
        <EmptyView title="暂无日程" text="添加拜访或跟进计划，安排你的工作">
          <NorBtn text="添加日程" look="plain" onPress={add} />
        </EmptyView>
      )}
      {shown.map((group) => (
        <DayPlans key={group.date} group={group} />
      ))}
    </Page>
  );
}
