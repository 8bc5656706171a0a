/*
 * Shows one follow plan to an approver. The id from the screen's parameters serves both the
 * loading call and CrmDecisionDetail, which hands the loaded plan to FollowPlanFacts.
 */
import { useScreen } from '@/navigation/useScreen';
import { CrmDecisionDetail } from '../parts/CrmDecisionDetail';
import { PlanApi } from '../plans/api';
import { FollowPlanFacts } from './FollowPlanFacts';

export default function FollowPlanDetailForApprove() {
  const { item, isCanBeApproved } = useScreen<'FollowPlanDetailForApprove'>().params;
  const { id } = item;
  return (
    <CrmDecisionDetail id={id} isCanBeApproved={isCanBeApproved} load={() => PlanApi.androidGetPlanDetailInfo({ id })}>
      {(plan) => <FollowPlanFacts plan={plan} />}
    </CrmDecisionDetail>
  );
}
