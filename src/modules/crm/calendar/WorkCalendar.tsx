/*
 * Draws a calendar strip and, below it, the numbered plans of the chosen day. The state belongs to
 * the `calendar` object passed in, so choosing a day, moving by a week or switching the month goes
 * through its setters and comes back as new props. Collapsed, it shows the days of `week` with
 * arrows; expanded, a month in which a change of month chooses its first day. Every plan entry
 * gets the same `actions`, built from that calendar.
 */
import dayjs from 'dayjs';
import { ChevronDown, ChevronLeft, ChevronRight, ChevronUp } from 'lucide-react';
import { DayStrip } from '@/components/DayStrip';
import { Bones, RetryRow } from '@/components/EmptyView';
import { MonthCalendar } from '@/components/MonthCalendar';
import { getPrimaryAction } from '../plans/planState';
import { PlanEntry } from './PlanEntry';
import { usePlanActions } from './usePlanActions';
import type { WorkCalendarState } from './useWorkCalendar';

interface WorkCalendarProps {
  /**
   * The caller loads and keeps this state; the component holds none of its own.
   */
  calendar: WorkCalendarState;
  /** The whole month in place of the week. */
  monthExpanded: boolean;
  /**
   * Called with the wanted value, the opposite of `monthExpanded`. Nothing unfolds until the
   * caller passes that value back in.
   */
  onMonthExpandedChange: (expanded: boolean) => void;
}

/** The week or the month, and below it the chosen day: what is done, what comes next, what follows. */
export const WorkCalendar = ({ calendar, monthExpanded, onMonthExpandedChange }: WorkCalendarProps) => {
  const { selectedDate, setSelectedDate, week, moveWeek, plans, count, isLoaded, error, reload } = calendar;
  // The actions get the whole calendar and not just the plans, so they work on the same state that
  // is drawn here.
  const actions = usePlanActions(calendar);
  // Only today has a next plan: the first in order whose primary action is enabled. If the first
  // of three is disabled and the other two enabled, the second is marked. On other days this is
  // false, and without a match undefined; entries are compared with it by identity, so then none
  // is marked.
  const next = selectedDate === dayjs().format('YYYY-MM-DD') && plans.find((plan) => getPrimaryAction(plan).enabled);
  const Chevron = monthExpanded ? ChevronUp : ChevronDown;
  // An error does not hide plans that are already there: the retry row stands above them, and the
  // bones appear only while there is neither data nor error. Entries without a `dispatchId` get
  // their place in the key, so plan 7 at places 0 and 2 becomes 7-0 and 7-2 and stays distinct.
  return (
    <div className="flex flex-1 flex-col">
      <div className="bg-page px-1">
        <div className="flex flex-wrap items-center justify-between px-2">
          <button
            type="button"
            aria-expanded={monthExpanded}
            onClick={() => onMonthExpandedChange(!monthExpanded)}
            className="type-15 flex min-h-11 items-center gap-1 px-1 font-semibold"
          >
            {monthExpanded ? '收起月历' : dayjs(selectedDate).format('YYYY年M月')}
            <Chevron aria-hidden className="box-16" strokeWidth={1.9} />
          </button>
          {!monthExpanded && (
            <span className="flex">
              {([-1, 1] as const).map((weeks) => (
                <button
                  key={weeks}
                  type="button"
                  aria-label={weeks < 0 ? '上一周' : '下一周'}
                  onClick={() => moveWeek(weeks)}
                  className="grid min-h-11 min-w-11 place-items-center"
                >
                  {weeks < 0 ? <ChevronLeft className="box-20" /> : <ChevronRight className="box-20" />}
                </button>
              ))}
            </span>
          )}
        </div>
        {monthExpanded ? (
          <div className="px-2 pb-3">
            <MonthCalendar
              month={selectedDate.slice(0, 7)}
              onMonth={(month) => setSelectedDate(`${month}-01`)}
              selected={selectedDate}
              onSelect={setSelectedDate}
              mark={(day) => count(day) > 0 && 'running'}
            />
          </div>
        ) : (
          <DayStrip days={week} value={selectedDate} onChange={setSelectedDate} mark={count} />
        )}
      </div>
      <div className="flex-1 rounded-t-l bg-card p-4">
        {!!error && <RetryRow error={error} text="工作日历加载失败，点此重试" onRetry={reload} />}
        {!isLoaded && !error && <Bones count={3} />}
        {isLoaded && !plans.length && (
          <p className="type-15 py-6 text-center text-soft">{dayjs(selectedDate).format('M月D日')}没有计划</p>
        )}
        <ol>
          {plans.map((plan, index) => (
            <PlanEntry
              key={plan.dispatchId ?? `${plan.planId}-${index}`}
              plan={plan}
              number={index + 1}
              isNext={plan === next}
              isLast={index === plans.length - 1}
              actions={actions}
            />
          ))}
        </ol>
      </div>
    </div>
  );
};
