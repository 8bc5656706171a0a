/*
 * Opens the plan form for editing, for one day unless told otherwise.
 */
import { useScreen } from '@/navigation/useScreen';
import { PlanForm } from './PlanForm';

export default function AddTemp() {
  const { isRecur = false, item } = useScreen<'AddTemp'>().params;
  return <PlanForm isRecur={isRecur} item={item} />;
}
