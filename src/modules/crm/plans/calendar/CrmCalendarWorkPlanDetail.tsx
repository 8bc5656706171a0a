/*
 * Shows one plan as it stands on one day, together with the steps that can be taken from there.
 * The route's plan and date settle the day, and RecordDetail is given a loader for it; the actions
 * and the page then work from the plan handed to them, not from the route's item. Desk plans can
 * be finished or reported on, while the others lead to clocking or to a visit registration.
 * PlanPage lays out the facts, clock details, visit logs and recordings, and puts a change key in
 * the header as long as nothing has been done.
 */
import { refusal } from '@/api/ApiException';
import { Card } from '@/components/Card';
import { RecordDetail } from '@/components/detail/RecordDetail';
import { Facts } from '@/components/FormRow';
import { Status } from '@/components/Status';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import { PlanApi } from '../api';
import { useChangePlan } from '../forms/changePlan';
import { travelName } from '../forms/planDraft';
import { repeatWords } from '../forms/repeat';
import { loadDay } from '../load';
import {
  canChange,
  getPlanStatus,
  getWorkPlanClockActions,
  isClosed,
  isDesk,
  occurrenceDate,
  planTime,
  titleOf,
  visitHours,
} from '../planState';
import { CrmPlanRecordingAttachment } from '../recordings/CrmPlanRecordingAttachment';
import type { CalendarPlan } from '../records';
import { usePlanClock } from '../usePlanClock';
import { VisitLogs } from '../VisitLogs';
import { CrmPlanClockDetails } from './CrmPlanClockDetails';

/** A plan on one of its days: what it is about, what was done, and what comes next. */
export default function CrmCalendarWorkPlanDetail() {
  const { item, date } = useScreen<'CrmCalendarWorkPlanDetail'>().params;
  // The loader and its deps share this one day, so another plan or another day counts as a
  // different load. The clock actions ask occurrenceDate again, of the plan they are handed.
  const day = occurrenceDate(item, date);
  const clock = usePlanClock();
  return (
    <RecordDetail<CalendarPlan>
      load={() => loadDay(item, day)}
      deps={[item.dispatchId, day]}
      actions={[
        {
          text: '完成计划',
          look: 'plain',
          question: '完成这项计划？',
          fact: '完成后不能再打卡和登记。',
          when: (plan) => isDesk(plan) && !isClosed(plan),
          send: async ({ dispatchId = '' }) => {
            // Just an explicit false is a refusal. Any other answer passes as success, and an
            // error thrown by the request itself goes on as it is.
            if ((await PlanApi.taskFinish({ dispatchId })) === false) throw refusal('完成失败，请重试');
          },
          toast: '完成成功',
        },
        {
          text: '报工',
          when: (plan) => isDesk(plan) && !isClosed(plan),
          opens: (plan) => void push('CrmDeskWorkerReport', { item: plan }),
        },
        {
          text: '外勤签到',
          // Signing in and signing out share canClock and differ in isClocked, so at most one of
          // the two is offered for a plan.
          when: (plan) => !plan.isClocked && getWorkPlanClockActions(plan).canClock,
          send: (plan) => clock(plan, occurrenceDate(plan), 'anew'),
        },
        {
          text: '打卡签退',
          when: (plan) => plan.isClocked && getWorkPlanClockActions(plan).canClock,
          send: (plan) => clock(plan, occurrenceDate(plan), 'anew'),
        },
        {
          text: '拜访登记',
          when: (plan) => !isDesk(plan) && getWorkPlanClockActions(plan).canVisit,
          opens: (plan) =>
            void push('CrmVisitRegistrationAdd', { crmPlanItem: plan, initHours: visitHours(plan), closes: 2 }),
        },
      ]}
    >
      {(plan) => <PlanPage plan={plan} />}
    </RecordDetail>
  );
}

/**
 * The related target gets its row only where its name differs from the customer's, so the same
 * name is not read twice. The travel mode is told just for plans that are not desk work.
 */
const PlanPage = ({ plan }: { plan: CalendarPlan }) => {
  const { label, kind } = getPlanStatus(plan);
  const { calPlanRule: rule } = plan;
  const day = occurrenceDate(plan);
  // A sign-in, a registered visit or a closed plan each takes the change key away, even where
  // canChange would still allow it.
  const isUntouched = !plan.isClocked && !plan.isVisited && !isClosed(plan);
  const { press: change } = useChangePlan('CrmCalendarWorkPlanEdit');
  useHeader({
    right: isUntouched &&
      canChange(plan) && {
        label: '计划变更',
        // The day that is shown may be none of the plan's any more.
        onPress: () => void change(plan, rule ? 2 : 1),
      },
  });
  return (
    <>
      <Card>
        <div className="mb-3 flex flex-wrap items-start gap-2">
          <h2 className="type-22 min-w-0 flex-1 basis-[7em] font-semibold">{titleOf(plan)}</h2>
          <Status tone={kind}>{label}</Status>
        </div>
        <Facts
          rows={[
            ['时间', `${DateUtils.dayWords(day)} ${DateUtils.weekday(day)} ${planTime(plan)}`],
            ['重复', repeatWords(rule)],
            ['客户', plan.customerName],
            plan.relationName !== plan.customerName && ['关联目标', plan.relationName],
            ['联系人员', [plan.contactName, plan.contactPhone].filter(Boolean).join(' ')],
            ['地址', plan.address],
            ['参与人员', plan.operNames],
            ['计划工时', plan.hours && `${plan.hours} 小时`],
            !isDesk(plan) && ['出行方式', plan.travelMode && travelName(plan.travelMode)],
            plan.isLock && ['是否锁定', '已锁定'],
            ['备注', plan.memo],
          ]}
        />
      </Card>
      <CrmPlanClockDetails plan={plan} />
      <VisitLogs records={plan.recordList} />
      <CrmPlanRecordingAttachment plan={plan} />
    </>
  );
};
