/*
 * Opens the plan form for editing, recurring unless the params say otherwise.
 */
import { useScreen } from '@/navigation/useScreen';
import { PlanForm } from './PlanForm';

export default function AddCycleUpkeepTask() {
  const { isRecur = true, item } = useScreen<'AddCycleUpkeepTask'>().params;
  return <PlanForm isRecur={isRecur} item={item} />;
}
