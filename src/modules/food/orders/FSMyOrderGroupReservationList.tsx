/*
 * Lists the orders of whoever the parameters name; a pressed one opens with the record that the
 * list already has.
 */
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { OrderList } from './OrderList';

export default function FSMyOrderGroupReservationList() {
  const { params } = useScreen<'FSMyOrderGroupReservationList'>();
  return <OrderList params={params} onOpen={(orderDetailItem) => void push('FSMyOrderDetail', { orderDetailItem })} />;
}
