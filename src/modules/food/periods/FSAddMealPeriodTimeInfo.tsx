import { useScreen } from '@/navigation/useScreen';
import { PeriodForm } from './PeriodForm';

/** A department's window for a meal. */
export default function FSAddMealPeriodTimeInfo() {
  return <PeriodForm {...useScreen<'FSAddMealPeriodTimeInfo'>().params} />;
}
