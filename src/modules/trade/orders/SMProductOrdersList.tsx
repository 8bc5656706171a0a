/*
 * Lists the user's orders in tabs by state, twenty to a page. A row opens the order's detail
 * screen, and while the order is open it also offers its code in a sheet and a way to cancel. The
 * state shown and the buttons offered both come from OrderView's stateOf and isOpen, so list and
 * detail judge an order alike.
 */
import { QrCode as QrSign } from 'lucide-react';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { show } from '@/components/overlay/overlay';
import { Sheet } from '@/components/overlay/Sheet';
import { RecordCard } from '@/components/RecordCard';
import type { Deed } from '@/components/useDeed';
import { useCancelReason } from '@/modules/food/public';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { type OrderRow, SMApiService } from '../api';
import { CLOSED, DONE, isOpen, Lines, OrderCode, stateOf, UNDERWAY, WAITING } from './OrderView';

/** The tabs with the state that each asks for; the last one asks for every state. */
const tabs: [label: string, OrderStatus?: number][] = [
  ['待配送', WAITING],
  ['配送中', UNDERWAY],
  ['已完成', DONE],
  ['已关闭', CLOSED],
  ['全部'],
];

/** The code that is read when the goods are handed over. */
const showCode = ({ orderId, orderCode }: OrderRow) =>
  show<void>(({ visible, answer }) => (
    <Sheet visible={visible} title={`订单号：${orderCode ?? '--'}`} onClose={answer}>
      <div className="flex flex-col items-center gap-3 px-4 pb-6">
        <OrderCode orderId={orderId} className="w-68" />
        <p className="type-15">送到时请配送员扫这个码</p>
      </div>
    </Sheet>
  ));

/** What somebody has ordered in the shop, by how far it has come. */
export default function SMProductOrdersList() {
  // Counts from -1, so the tab is index + 1: nothing given opens 待配送, 0 opens 配送中 and 3 opens 全部.
  // Beyond 3 there is no such tab and firstTab is undefined.
  const { index = -1 } = useScreen<'SMProductOrdersList'>().params;
  const cancel: Deed<OrderRow> = {
    asks: useCancelReason(['多拍', '错拍', '不想要了']),
    // The reason comes from the hook's question, which offers the three answers above.
    send: ({ orderId }, reason) => SMApiService.CancelOrderProductOrder({ OrderId: orderId, reason }),
    toast: '订单已取消',
  };
  // The code is also checked for an orderId before the buttons are drawn, since both of them work
  // by that id.
  return (
    <ListScreen<OrderRow>
      tabs={tabs.map(([label, OrderStatus]) => ({
        key: label,
        label,
        badge: OrderStatus === WAITING ? 'total' : undefined,
        // For 全部 the tab has no second element, so OrderStatus is undefined and no state is asked
        // for.
        load: (_, page, size) => SMApiService.GetAllOrderBaseInfo({ OrderStatus }, page, size),
      }))}
      firstTab={tabs[index + 1]?.[0]}
      size={20}
      empty="没有订单"
      rowKey={({ orderId }) => orderId}
      row={(order, deed) => (
        <RecordCard
          title={`订单号：${order.orderCode ?? '--'}`}
          status={stateOf(order)}
          onPress={() => push('SMProductOrderDetail', { item: order })}
        >
          <Lines lines={order.detailBaseInfos} />
          {order.orderId && isOpen(order) && (
            <>
              <NorBtn
                look="plain"
                icon={<QrSign aria-hidden className="box-20" />}
                text="签收码"
                onPress={() => showCode(order)}
              />
              <NorBtn look="plain" text={translate('food.cancel_order')} onPress={deed(cancel)} />
            </>
          )}
        </RecordCard>
      )}
    />
  );
}
