/*
 * Lists somebody's orders, those still to be received with a button for passing them on.
 */
import { useScreen } from '@/navigation/useScreen';
import { OrderList } from './OrderList';

export default function FSMyOrderList() {
  const { params } = useScreen<'FSMyOrderList'>();
  return <OrderList params={params} transfers />;
}
