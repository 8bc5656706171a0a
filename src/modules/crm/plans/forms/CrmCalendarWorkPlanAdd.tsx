/*
 * Opens PlanForm for a new calendar plan, filled in from the route's day and customer.
 */
import { useScreen } from '@/navigation/useScreen';
import { PlanForm, proposedHour } from './PlanForm';
import { contactFrom, plannedHours } from './planDraft';

/** A plan for one's own calendar. */
export default function CrmCalendarWorkPlanAdd() {
  const { preCurrentDate, customer: known } = useScreen<'CrmCalendarWorkPlanAdd'>().params;
  // These values are spread over the form's own defaults. The hours are counted from the same
  // proposed times, so the two agree when the form opens.
  const start = () => {
    const { customerInfoListOutputDto: customer, customerContactStakeholderDto: contact } = known ?? {};
    const times = proposedHour(preCurrentDate);
    return {
      ...times,
      hours: plannedHours(times),
      isVisit: 1 as const,
      ...(customer && { customer }),
      ...(contact && contactFrom({ ...contact, contactName: contact.name })),
    };
  };
  return <PlanForm isCalendar about="customer" start={start} />;
}
