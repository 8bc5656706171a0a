/*
 * Lists orders where overdue ones can be cancelled too, by `CancelDinnerAppMeal`, as
 * `isNoLimitCancel` isn't handed on.
 */
import { useScreen } from '@/navigation/useScreen';
import { OrderList } from './OrderList';

export default function FSMyOrderOverdueCancelableList() {
  const { index, client } = useScreen<'FSMyOrderOverdueCancelableList'>().params;
  return <OrderList params={{ index, client }} overdueToo />;
}
