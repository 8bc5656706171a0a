/*
 * Lists department people and starts a batch order for them, by way of the canteen list when no
 * canteen is stored.
 */
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { selectedCanteen } from '../public';
import { PeopleList } from './PeopleList';

/** Orders at the canteen that was chosen last, or has one chosen first. */
async function start() {
  // Read at each press, so a choice made while this screen was open counts too.
  const selectedCanteenItem = await selectedCanteen.load();
  const params = { client: null, type: 4, title: '部门代理点餐' };
  if (selectedCanteenItem) await push('FSBatchOrderMealsGovListForVornak', { ...params, selectedCanteenItem });
  else await push('FSCanteenListForVornak', params);
}

export default function FSDeptHelpOrderMealListForVornak() {
  const { params } = useScreen<'FSDeptHelpOrderMealListForVornak'>();
  return <PeopleList params={params} of="department" onStart={start} />;
}
