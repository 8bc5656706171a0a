/*
 * Shows the plan form in calendar mode for the route's `planItem`.
 */
import { useScreen } from '@/navigation/useScreen';
import { PlanForm } from './PlanForm';

export default function CrmCalendarWorkPlanEdit() {
  return <PlanForm isCalendar plan={useScreen<'CrmCalendarWorkPlanEdit'>().params.planItem} />;
}
