/*
 * Lists the people bound to the user and starts a batch order for them; type 3 later leads to the
 * choice among those who agreed.
 */
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { PeopleList } from './PeopleList';

export default function FSBatchHelpOrderMealList() {
  const { params } = useScreen<'FSBatchHelpOrderMealList'>();
  const start = () => push('FSBatchOrderMealsList', { client: null, type: 3 });
  return <PeopleList params={params} of="bound" onStart={start} />;
}
