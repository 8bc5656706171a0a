/*
 * Ties the order screen to the canteen that useCanteen returns: its name filters the meals and
 * heads the screen, and the canteen goes on to the confirmation together with the cart.
 */
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { mealsOfCanteen } from './meals';
import { OrderScreen } from './OrderScreen';
import { useCanteen } from './useCanteen';

/** Orders in one canteen, which was chosen before. */
export default function FSOrderMealsGovListForVornak() {
  const { client = null, selectedCanteenItem } = useScreen<'FSOrderMealsGovListForVornak'>().params;
  // Filter, title and confirmation read this canteen and not the param, so they agree.
  const { canteen, visit, button } = useCanteen(selectedCanteenItem);
  return (
    <OrderScreen
      client={client}
      visit={visit}
      offer={(meals) => mealsOfCanteen(meals, canteen?.name)}
      rules={{ cap: true, minimum: true }}
      head={{ title: canteen?.name, button }}
      onOrder={(cart) => push('FSConfirmOrderMultiCanteenForVornak', { ...cart, selectedCanteenItem: canteen, client })}
    />
  );
}
