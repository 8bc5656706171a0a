/*
 * Lists department people without a choice of another department; a batch order started here
 * carries no departmentId.
 */
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { PeopleList } from './PeopleList';

export default function FSDeptHelpOrderMealList() {
  const { params } = useScreen<'FSDeptHelpOrderMealList'>();
  const start = () => push('FSBatchOrderMealsList', { client: null, type: 4 });
  return <PeopleList params={params} of="department" onStart={start} />;
}
