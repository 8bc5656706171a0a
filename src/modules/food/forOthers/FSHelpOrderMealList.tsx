/*
 * Lists the people bound to the user; without onStart the footer only offers binding.
 */
import { useScreen } from '@/navigation/useScreen';
import { PeopleList } from './PeopleList';

export default function FSHelpOrderMealList() {
  const { params } = useScreen<'FSHelpOrderMealList'>();
  return <PeopleList params={params} of="bound" />;
}
