/*
 * Puts the day chooser above the chosen day's plans and picks the one that comes next. The
 * calendar state is owned by the parent and passed in, and the same state feeds usePlanActions, so
 * that the actions know the day and can reload it. Each plan becomes a PlanEntry with its number
 * and its place on the line.
 */
import { DayChooser } from '@/components/DayChooser';
import { Bones, RetryRow } from '@/components/EmptyView';
import { useToday } from '@/components/useToday';
import { DateUtils } from '@/utils/DateUtils';
import { getPrimaryAction } from '../planState';
import { PlanEntry } from './PlanEntry';
import { usePlanActions } from './usePlanActions';
import type { WorkCalendarState } from './useWorkCalendar';

interface WorkCalendarProps {
  calendar: WorkCalendarState;
  /** The whole month in place of the week. */
  monthExpanded: boolean;
  /**
   * The parent keeps the expanded flag; this component only reports the wish to change it.
   */
  onMonthExpandedChange: (expanded: boolean) => void;
}

/** The week or the month, and below it the chosen day: what is done, what comes next, what follows. */
export const WorkCalendar = ({ calendar, monthExpanded, onMonthExpandedChange }: WorkCalendarProps) => {
  const { selectedDate, setSelectedDate, plans, count, isLoaded, error, reload } = calendar;
  const today = useToday();
  // Called once for the whole list, so the entries share one busy state.
  const actions = usePlanActions(calendar);
  // With A finished, B open and C signed in, both open ones having an enabled action, C comes
  // next; were C not signed in, it would be B. On a day other than today none is next, so no entry
  // is large.
  const open = plans.filter((plan) => getPrimaryAction(plan).enabled);
  // Whoever is at a customer's leaves there before anything else.
  const next = selectedDate === today && (open.find(({ isClocked }) => isClocked) ?? open[0]);
  return (
    <div className="flex flex-1 flex-col">
      <DayChooser
        value={selectedDate}
        onChange={setSelectedDate}
        count={count}
        expanded={monthExpanded}
        onExpandedChange={onMonthExpandedChange}
      />
      <div className="flex-1 rounded-t-l bg-card p-4">
        {!!error && <RetryRow error={error} text="工作日历加载失败，点此重试" onRetry={reload} />}
        {!isLoaded && !error && <Bones count={3} />}
        {isLoaded && !plans.length && (
          <p className="type-15 py-6 text-center text-soft">{DateUtils.dayWords(selectedDate)}没有计划</p>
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
