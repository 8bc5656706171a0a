/*
 * Opens PlanForm for a new follow plan, with the relation filled in if the route names a customer.
 */
import { useScreen } from '@/navigation/useScreen';
import { relationOf } from '../../parts/relation';
import { PlanForm } from './PlanForm';
import { relationFields } from './planDraft';

/** A follow plan about any customer, lead or opportunity. */
export default function FollowPlanAdd() {
  const { customer } = useScreen<'FollowPlanAdd'>().params;
  const start = async () => {
    // Without a customer, or when no relation is found, the form starts from its own defaults.
    const relation = customer && (await relationOf({ type: 0, typeId: customer.id }));
    return relation ? { relation, ...relationFields(relation) } : {};
  };
  return <PlanForm isCalendar={false} about="any" start={start} />;
}
