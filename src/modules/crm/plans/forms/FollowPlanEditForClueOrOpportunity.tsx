/*
 * Opens PlanForm on an existing plan, in its variant outside the calendar.
 */
import { useScreen } from '@/navigation/useScreen';
import { PlanForm } from './PlanForm';

export default function FollowPlanEditForClueOrOpportunity() {
  const { planItem, closes } = useScreen<'FollowPlanEditForClueOrOpportunity'>().params;
  return <PlanForm isCalendar={false} plan={planItem} closes={closes} />;
}
