/*
 * Lists the people of a department that the user can choose, and opens the batch order list with
 * the id of that department, or null while none is chosen.
 */
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { PeopleList } from './PeopleList';

export default function FSDeptAllHelpOrderMealList() {
  const { params } = useScreen<'FSDeptAllHelpOrderMealList'>();
  const start = (departmentId: string | null) => push('FSBatchOrderMealsList', { client: null, type: 4, departmentId });
  return <PeopleList params={params} of="department" anyDepartment onStart={start} />;
}
