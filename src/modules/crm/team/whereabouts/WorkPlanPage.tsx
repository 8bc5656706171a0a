/*
 * Shows one person's plans for a chosen day beneath a day chooser that marks the days holding
 * plans. Two loads run independently: the marks follow the month, the plans follow the single day,
 * and both start again for another person. `entriesOf` sorts the day's plans into all-day and
 * timed ones, and `PlanRow` draws either sort and opens its detail on a press.
 */
import { ChevronRight } from 'lucide-react';
import { useState } from 'react';
import { quiet } from '@/api/Request';
import { Card } from '@/components/Card';
import { DayChooser } from '@/components/DayChooser';
import { EmptyView } from '@/components/EmptyView';
import { Loaded } from '@/components/Loaded';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { useToday, useUntilChosen } from '@/components/useToday';
import { push } from '@/navigation/NavigationService';
import { DateUtils } from '@/utils/DateUtils';
import dayjs from '@/utils/dayjs';
import { TeamApi } from '../api';
import { daysOf, type EmployeeDynamicRecord } from '../records';
import { type DayEntry, entriesOf } from './journey';

/** Somebody's calendar as their leader reads it: which days hold plans, and those of the chosen one. */
export const WorkPlanPage = ({ person: { userId } }: { person: EmployeeDynamicRecord }) => {
  const [day, setDay] = useUntilChosen(useToday());
  const [expanded, setExpanded] = useState(false);
  const month = dayjs(day);
  // The loader reads only the month of `day`, so the dependency is cut to its first seven
  // characters: going from 2027-03-09 to 2027-03-20 keeps "2027-03" and asks nothing again. Until
  // the marks arrive, `count` answers 0 for each day.
  const { data: marked } = useLoad(
    async () => {
      // With the weeks in which it begins and ends.
      const BeginDate = month.startOf('month').subtract(6, 'day').format('YYYY-MM-DD');
      // Six days are enough on either side, wherever a week begins, because a week sharing a day
      // with the month reaches at most six days beyond it. March 2027 is asked for from 2027-02-23
      // to 2027-04-06.
      const EndDate = month.endOf('month').add(6, 'day').format('YYYY-MM-DD');
      return daysOf(await TeamApi.cALGetPlanMarking({ BeginDate, EndDate, UserId: userId }, quiet));
    },
    { deps: [userId, day.slice(0, 7)] },
  );
  return (
    <Page
      top={
        <DayChooser
          value={day}
          onChange={setDay}
          count={(each) => (marked?.has(each) ? 1 : 0)}
          expanded={expanded}
          onExpandedChange={setExpanded}
        />
      }
    >
      <Loaded
        load={async () => (await TeamApi.cALMainPagePlanInfo({ Date: day, UserId: userId }))?.planList ?? []}
        deps={[userId, day]}
        empty={<EmptyView title="当天没有计划" />}
      >
        {(plans) => {
          // Each plan lands in exactly one of the two lists, so `plans.length` in the note agrees
          // with the rows drawn. All-day plans come first.
          const { whole, timed } = entriesOf(plans, day);
          return (
            <Card
              title={`${DateUtils.dayWords(day)} ${DateUtils.weekday(day)}`}
              note={`${plans.length} 项计划`}
              className="px-4 pt-4 pb-1"
            >
              <ul className="divide-y divide-line">
                {whole.map((plan, index) => (
                  <PlanRow key={plan.dispatchId ?? index} plan={plan} whole />
                ))}
                {timed.map((plan, index) => (
                  <PlanRow key={plan.dispatchId ?? index} plan={plan} />
                ))}
              </ul>
            </Card>
          );
        }}
      </Loaded>
    </Page>
  );
};

/**
 * The end is shown only if the plan itself has a `planEndTime`. `entriesOf` fills a missing end
 * with the start, so without that check a plan with nothing but a 09:00 start would read 09:00
 * twice.
 */
const PlanRow = ({ plan, whole }: { plan: DayEntry; whole?: boolean }) => (
  <li>
    <button
      type="button"
      onClick={() => void push('CrmEmployeeDynamicmMonitoringPlanDetail', { item: plan })}
      className="flex min-h-12 w-full items-center gap-3 py-3 text-left active:opacity-60"
    >
      <span aria-hidden className={`w-1 self-stretch rounded-full ${whole ? 'bg-good' : 'bg-select'}`} />
      <span className="min-w-0 flex-1">
        <span className="type-15 line-clamp-2 font-semibold">{plan.content}</span>
        <span className="type-13 text-soft">
          {[plan.isVisit ? '外勤' : '内勤', plan.followPlanStateStr].filter(Boolean).join(' · ')}
        </span>
      </span>
      <span className="type-13 flex-none text-right text-soft">
        {whole ? (
          '全天'
        ) : (
          <>
            <span className="block">{dayjs(plan.start).format('HH:mm')}</span>
            {plan.planEndTime && <span className="block">{dayjs(plan.end).format('HH:mm')}</span>}
          </>
        )}
      </span>
      <ChevronRight aria-hidden className="box-20 text-mute" />
    </button>
  </li>
);
