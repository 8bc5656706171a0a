/*
 * Opens PlanForm on an existing calendar plan, in its calendar variant.
 */
import { useScreen } from '@/navigation/useScreen';
import { PlanForm } from './PlanForm';

export default function CrmCalendarWorkPlanEdit() {
  const { planItem, closes } = useScreen<'CrmCalendarWorkPlanEdit'>().params;
  return <PlanForm isCalendar plan={planItem} closes={closes} />;
}
