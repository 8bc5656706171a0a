/*
 * Shows a follow plan's facts to its approver; the decision itself is left to CrmDecisionDetail,
 * which gets the plan's id, the loader and the route's isCanBeApproved.
 */
import { useScreen } from '@/navigation/useScreen';
import { CrmDecisionDetail } from '../../parts/CrmDecisionDetail';
import { loadPlan } from '../load';
import { FollowPlanFacts } from './FollowPlanFacts';

export default function FollowPlanDetailForApprove() {
  const { item, isCanBeApproved } = useScreen<'FollowPlanDetailForApprove'>().params;
  const { id } = item;
  return (
    <CrmDecisionDetail id={id} isCanBeApproved={isCanBeApproved} load={() => loadPlan(id)}>
      {(plan) => <FollowPlanFacts plan={plan} />}
    </CrmDecisionDetail>
  );
}
