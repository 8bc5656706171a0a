import { useScreen } from '@/navigation/useScreen';
import { nextHour, PlanForm } from './PlanForm';
import { contactFrom } from './planDraft';

/** A plan for one's own calendar. */
export default function CrmCalendarWorkPlanAdd() {
  const { preCurrentDate, customer: known } = useScreen<'CrmCalendarWorkPlanAdd'>().params;
  const start = () => {
    const { customerInfoListOutputDto: customer, customerContactStakeholderDto: contact } = known ?? {};
    return {
      ...nextHour(preCurrentDate),
      ...(customer && { customer, isVisit: 1 as const }),
      ...(contact && contactFrom({ ...contact, contactName: contact.name })),
    };
  };
  return <PlanForm isCalendar about="customer" start={start} />;
}
