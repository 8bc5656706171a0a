/*
 * Loads one follow plan by its id and shows its facts and visit logs, with two actions for the
 * person in charge. Which action is offered depends on the loaded plan's auditStatus, and both
 * send the id from the route.
 */
import { RecordDetail } from '@/components/detail/RecordDetail';
import { useScreen } from '@/navigation/useScreen';
import { isOwn, whoAmI } from '../../parts/me';
import { PlanApi } from '../api';
import { loadPlan } from '../load';
import type { FollowPlanDetailInfo } from '../records';
import { VisitLogs } from '../VisitLogs';
import { FollowPlanFacts } from './FollowPlanFacts';

/**
 * The answer comes at once, without a wait, so the screen's load awaits whoAmI beside the plan and
 * drops its result: who is signed in is settled before the actions are chosen.
 */
const isMine = ({ chargeOperId }: FollowPlanDetailInfo) => isOwn(chargeOperId);

/** A follow plan with what came of it. It can be withdrawn from its approver, and deleted while nobody has it. */
export default function FollowPlanDetail() {
  const { id } = useScreen<'FollowPlanDetail'>().params.item;
  return (
    <RecordDetail<FollowPlanDetailInfo>
      load={async () => (await Promise.all([loadPlan(id), whoAmI()]))[0]}
      deps={[id]}
      actions={[
        {
          text: '撤回计划',
          look: 'plain',
          question: '确认撤回当前计划？',
          fact: '撤回后审批人不再处理。',
          // Withdrawing needs status 1 and deleting 0 or 4, so the two are not offered together.
          when: (plan) => isMine(plan) && plan.auditStatus === 1,
          send: () => PlanApi.androidPlanRevoke({ id }),
          toast: '撤回成功',
        },
        {
          text: '删除计划',
          look: 'danger',
          question: '确认删除当前计划？',
          when: (plan) => isMine(plan) && (plan.auditStatus === 0 || plan.auditStatus === 4),
          // A deleted plan can't be shown again, hence the close that withdrawing doesn't have.
          send: () => PlanApi.planDelete({ id }),
          toast: '删除成功',
          close: 1,
        },
      ]}
    >
      {(plan) => (
        <>
          <FollowPlanFacts plan={plan} />
          <VisitLogs records={plan.recordList} />
        </>
      )}
    </RecordDetail>
  );
}
