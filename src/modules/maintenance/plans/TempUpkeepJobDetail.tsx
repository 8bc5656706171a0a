/*
 * Shows a plan in the read-only form, as a one-day plan by default.
 */
import { useScreen } from '@/navigation/useScreen';
import { PlanForm } from './PlanForm';

export default function TempUpkeepJobDetail() {
  const { isRecur = false, item } = useScreen<'TempUpkeepJobDetail'>().params;
  return <PlanForm isRecur={isRecur} item={item} readOnly />;
}
