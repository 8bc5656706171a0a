/*
 * Loads an order by the id that the scanner pushed, shows it through OrderView, and offers to sign
 * for it while isOpen holds.
 */
import { RecordDetail } from '@/components/detail/RecordDetail';
import { useScreen } from '@/navigation/useScreen';
import { having } from '@/utils/having';
import { type Order, SMApiService } from '../api';
import { isOpen, OrderView } from './OrderView';

/** The order whose code was read, to be signed for. */
export default function SMProductOrderConfirmReceiptDetail() {
  const { orderId } = useScreen<'SMProductOrderConfirmReceiptDetail'>().params;
  return (
    <RecordDetail<Order>
      load={() => having(SMApiService.GetOrderDetailsForSignFor({ orderId }))}
      actions={[
        {
          text: '确认签收',
          when: isOpen,
          question: '您是否确认签收订单？',
          // Signs for the id from the route params, the same one that the order was loaded by.
          send: () => SMApiService.FinishOrderProductOrder({ OrderId: orderId }),
          toast: '订单已签收',
          // Past the scanner.
          close: 2,
        },
      ]}
    >
      {(order) => <OrderView order={order} />}
    </RecordDetail>
  );
}
