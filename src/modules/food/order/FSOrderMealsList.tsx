/*
 * Opens the order screen with both category rules on, and passes the cart and its client on to the
 * confirmation.
 */
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { OrderScreen } from './OrderScreen';

export default function FSOrderMealsList() {
  const { client = null } = useScreen<'FSOrderMealsList'>().params;
  return (
    <OrderScreen
      client={client}
      rules={{ cap: true, minimum: true }}
      onOrder={(cart) => push('FSConfirmOrder', { ...cart, client })}
    />
  );
}
