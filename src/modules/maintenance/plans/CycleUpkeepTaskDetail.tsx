/*
 * Shows a plan in the read-only form, as a recurring one by default.
 */
import { useScreen } from '@/navigation/useScreen';
import { PlanForm } from './PlanForm';

export default function CycleUpkeepTaskDetail() {
  const { isRecur = true, item } = useScreen<'CycleUpkeepTaskDetail'>().params;
  return <PlanForm isRecur={isRecur} item={item} readOnly />;
}
