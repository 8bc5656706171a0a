/*
 * Shows one day's visits with the next step that each of them allows. The day's plans are loaded
 * once for each date, work at the desk is taken out, and the tabs then filter what is there
 * without asking the server again. Each visit is an item of its own that leads from signing in
 * through signing out to registering the visit. The chosen date goes along with each of these
 * steps, since a plan that comes again is told apart by its day.
 */
import { useState } from 'react';
import { quiet } from '@/api/Request';
import { DayChooser } from '@/components/DayChooser';
import { Tabs } from '@/components/list/Tabs';
import { Missing } from '@/components/Missing';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { Status } from '@/components/Status';
import { useLoad } from '@/components/useLoad';
import { useToday, useUntilChosen } from '@/components/useToday';
import { push } from '@/navigation/NavigationService';
import { someId } from '@/utils/someId';
import { PlanApi } from '../api';
import { useChangePlan } from '../forms/changePlan';
import { canChange, getPlanStatus, getWorkPlanClockActions, isDesk, titleOf, visitHours } from '../planState';
import type { CalendarPlan } from '../records';
import { usePlanClock } from '../usePlanClock';
import { VisitCustomerCard } from './VisitCustomerCard';

/**
 * Label and test stand together, so a tab's count and its list can't disagree. A plan that doesn't
 * tell `isVisited` counts as waiting.
 */
const kinds = {
  all: { label: '全部', has: () => true },
  waiting: { label: '未拜访', has: ({ isVisited }: CalendarPlan) => !isVisited },
  visited: { label: '已拜访', has: ({ isVisited }: CalendarPlan) => !!isVisited },
};

/** The visits of a day. */
export default function CrmDayVisitPlanList() {
  const [date, setDate] = useUntilChosen(useToday());
  const [onMonth, setOnMonth] = useState(false);
  const [kind, setKind] = useState<keyof typeof kinds>('all');
  // Desk work is left out here, before anything is counted, so the tabs count visits only. An
  // answer without plans becomes an empty list.
  const loaded = useLoad(
    async () =>
      (await PlanApi.cALMainPagePlanInfo({ Date: date }, quiet))?.planList?.filter((plan) => !isDesk(plan)) ?? [],
    { deps: [date] },
  );
  // Undefined until the day is loaded; the tabs then have no count, rather than a 0.
  const { data } = loaded;
  const shown = data?.filter(kinds[kind].has);
  return (
    <Page
      top={
        <>
          <DayChooser value={date} onChange={setDate} expanded={onMonth} onExpandedChange={setOnMonth} />
          <div className="wide sides-0 mb-2 flex-none rounded-b-l bg-card">
            <Tabs
              tabs={Object.entries(kinds).map(([key, { label, has }]) => ({
                key,
                label,
                count: data?.filter(has).length,
              }))}
              current={kind}
              onSelect={(key) => setKind(key as keyof typeof kinds)}
            />
          </div>
        </>
      }
    >
      {!shown?.length && <Missing of={loaded} place="page" empty="这一天没有拜访" />}
      {shown?.map((plan, index) => (
        // One that comes again may carry the day on which it first did.
        <VisitItem key={plan.dispatchId ?? index} plan={{ ...plan, viewDate: date }} date={date} />
      ))}
    </Page>
  );
}

/**
 * A component of its own because it calls hooks for its plan: called in a loop in the list, their
 * number would change with the number of visits, which React doesn't allow.
 */
const VisitItem = ({ plan, date }: { plan: CalendarPlan; date: string }) => {
  const {
    planId = '',
    customerName,
    contactPhone,
    visitTime,
    operNames,
    isClocked,
    isSignedOut,
    isVisited,
    followPlanState,
  } = plan;
  // Without a usable customer id the name can't be pressed, while the card still opens the plan.
  const customerId = someId(plan.customerId);
  const { label, kind } = getPlanStatus(plan);
  const { canClock } = getWorkPlanClockActions(plan);
  const hours = visitHours(plan);
  // One function serves both buttons below: it signs out where `isClocked` is set and signs in
  // otherwise.
  const clock = usePlanClock();
  const { press: change } = useChangePlan('FollowPlanEditForClueOrOpportunity');
  // At most one step shows. Signing in needs `isClocked` to be exactly false, so a plan that
  // doesn't tell it offers nothing. Signing out needs `isSignedOut` to be exactly false; where
  // that is missing, a clocked plan goes straight to registration. Hours are passed on only if
  // they are a number other than 0: "1.50" goes along, "0.00" doesn't.
  return (
    <VisitCustomerCard
      customer={{ ...plan, name: customerName || titleOf(plan), phone: contactPhone }}
      onPress={() => void push('FollowPlanDetail', { item: { id: planId } })}
      onName={customerId ? () => void push('CustomerDetail', { item: { id: customerId }, position: 0 }) : undefined}
      lines={[titleOf(plan), visitTime && `上门拜访：${visitTime}`, operNames]}
      status={<Status tone={kind}>{label}</Status>}
    >
      {!isVisited && isClocked === false && (
        <>
          {canChange(plan) && <NorBtn text="计划变更" look="plain" onPress={() => change(plan)} />}
          <NorBtn text="外勤打卡" look="plain" btnDisabled={!canClock} onPress={() => clock(plan, date)} />
        </>
      )}
      {isVisited === false && isClocked && isSignedOut === false && (
        <NorBtn text="打卡签退" look="plain" onPress={() => clock(plan, date)} />
      )}
      {isVisited === false && isClocked && isSignedOut !== false && (
        <NorBtn
          text="拜访登记"
          look="plain"
          btnDisabled={followPlanState === 5}
          onPress={() =>
            push('CrmVisitRegistrationAdd', {
              crmPlanItem: { ...plan, date },
              initHours: Number(hours) ? hours : undefined,
            })
          }
        />
      )}
    </VisitCustomerCard>
  );
};
