/*
 * Shows the plan form outside calendar mode for the route's `planItem`.
 */
import { useScreen } from '@/navigation/useScreen';
import { PlanForm } from './PlanForm';

export default function FollowPlanEditForClueOrOpportunity() {
  return <PlanForm isCalendar={false} plan={useScreen<'FollowPlanEditForClueOrOpportunity'>().params.planItem} />;
}
