/*
 * Shows a buyer one order that was picked in a list and lets them cancel it or sign for it. The
 * row handed over in the params gives the id to load by and may also supply the state. The loaded
 * order then decides through isOpen whether the two actions and the card with the code appear.
 */
import { Card } from '@/components/Card';
import { RecordDetail } from '@/components/detail/RecordDetail';
import { Status } from '@/components/Status';
import { useScreen } from '@/navigation/useScreen';
import { having } from '@/utils/having';
import { withRow } from '@/utils/withRow';
import { type Order, SMApiService } from '../api';
import { isOpen, OrderCode, OrderView, stateOf } from './OrderView';

/** One's own order: its code for whoever brings it, and what is in it. */
export default function SMProductOrderDetail() {
  const { item } = useScreen<'SMProductOrderDetail'>().params;
  const { orderId } = item;
  return (
    <RecordDetail<Order>
      load={async () => {
        // With equal state names the row's orderStatus is handed to withRow; once the name
        // differs, the row is out of date and the loaded order is used as it came.
        const order = await having(SMApiService.GetOrderDetails({ orderId }));
        // What the list said of its state holds as long as the server calls it the same.
        return order && order.orderStatusName === item.orderStatusName ? withRow(order, item, ['orderStatus']) : order;
      }}
      actions={[
        {
          text: '取消订单',
          look: 'danger',
          when: isOpen,
          question: '您是否要取消订单？',
          // Goes without a reason, unlike the cancelling in the list, which asks for one.
          send: () => SMApiService.CancelOrderProductOrder({ OrderId: orderId }),
          toast: '订单已取消',
          close: 1,
        },
        {
          text: '签收',
          look: 'plain',
          when: isOpen,
          question: '您是否确认签收订单？',
          send: () => SMApiService.FinishOrderProductOrder({ OrderId: orderId }),
          toast: '订单已签收',
          close: 1,
        },
      ]}
    >
      {(order) => {
        // Undefined for a state code outside 0 to 3 or a missing one; the card then shows the code
        // without a status.
        const state = stateOf(order);
        return (
          <OrderView order={order}>
            {isOpen(order) && (
              <Card className="flex flex-col items-center p-4 text-center">
                {state && <Status tone={state[0]}>{state[1]}</Status>}
                <OrderCode orderId={orderId} className="w-60" />
                <p className="type-15 font-semibold">送到时请配送员扫这个码</p>
              </Card>
            )}
          </OrderView>
        );
      }}
    </RecordDetail>
  );
}
