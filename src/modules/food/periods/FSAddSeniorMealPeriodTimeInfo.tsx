import { useScreen } from '@/navigation/useScreen';
import { PeriodForm } from './PeriodForm';

/** A department's window for a meal, or several that take turns. */
export default function FSAddSeniorMealPeriodTimeInfo() {
  return <PeriodForm {...useScreen<'FSAddSeniorMealPeriodTimeInfo'>().params} staggered />;
}
