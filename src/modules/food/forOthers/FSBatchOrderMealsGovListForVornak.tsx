/*
 * Fills one cart from the meals of a canteen and hands it to the screen where the people are
 * checked. The canteen of the moment filters the meals, gives the page its title and travels on
 * with the cart.
 */
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { mealsOfCanteen } from '../order/meals';
import { OrderScreen } from '../order/OrderScreen';
import { useCanteen } from '../order/useCanteen';

/** One cart for several people of the department, in one canteen. */
export default function FSBatchOrderMealsGovListForVornak() {
  const { client = null, title, selectedCanteenItem } = useScreen<'FSBatchOrderMealsGovListForVornak'>().params;
  // Starts from the canteen in the params, but `canteen` is what the rest of the screen must use,
  // since the two can differ after another choice.
  const { canteen, visit, button } = useCanteen(selectedCanteenItem);
  return (
    <OrderScreen
      client={client}
      visit={visit}
      forMany
      offer={(meals) => mealsOfCanteen(meals, canteen?.name, false)}
      rules={{ cap: true, minimum: true }}
      head={{ title: canteen?.name ?? title, button }}
      onOrder={(cart) =>
        push('FSHelpPayDeptCheckClientListForVornak', {
          ...cart,
          mealId: cart.orderInfoItem.mealId,
          selectedCanteenItem: canteen,
          client,
        })
      }
    />
  );
}
