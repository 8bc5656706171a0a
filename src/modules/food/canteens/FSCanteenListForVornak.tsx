import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { selectedCanteen } from '../public';
import { CanteenChoice } from './CanteenChoice';

/** The first step of ordering for those who have never chosen a canteen. With a `type` they order for others. */
export default function FSCanteenListForVornak() {
  const { selectedCanteenItem, type } = useScreen<'FSCanteenListForVornak'>().params;
  return (
    <CanteenChoice
      selected={selectedCanteenItem}
      onSave={async (canteen) => {
        await selectedCanteen.save(canteen);
        const next = type ? 'FSBatchOrderMealsGovListForVornak' : 'FSOrderMealsGovListForVornak';
        await push(next, { selectedCanteenItem: canteen });
      }}
    />
  );
}
