/*
 * Shows meal orders in one tab for each status and one for all of them, and gives every order the
 * buttons that its status allows. The screens that use it differ only in the props they pass. A
 * button runs a deed, which asks for a reason or a price first; the answer then goes to `send`
 * together with the order.
 */
import type { ReactNode } from 'react';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import type { RowDeed } from '@/components/list/tab';
import { NorBtn } from '@/components/NorBtn';
import type { Deed } from '@/components/useDeed';
import { translate } from '@/translations';
import { told } from '@/utils/told';
import type { OrderRecord } from '../api';
import { MealOrderApi } from './api';
import { OrderCard, OVERDUE, TO_RECEIVE } from './OrderCard';
import { type OrderOwner, transfer, useCancelReason } from './orderActions';

export interface OrderListParams extends OrderOwner {
  /** The tab before the one to open: -1 for the first. */
  index?: number;
}

interface OrderListProps {
  params: OrderListParams;
  /** Overdue orders can be cancelled as well. */
  overdueToo?: boolean;
  /** Orders can be passed on to others. */
  transfers?: boolean;
  /**
   * Without it the cards can't be pressed.
   */
  onOpen?: (order: OrderRecord) => void;
  /** Further buttons of an order. */
  more?: (order: OrderRecord) => ReactNode;
}

/**
 * The order counts, since `index` points into this list. `null` asks for orders of any status.
 */
const tabs = [
  { status: TO_RECEIVE, label: 'food.food_receive_tab' },
  { status: 1, label: 'food.food_cancel_tab' },
  { status: 2, label: 'food.food_complete_tab' },
  { status: OVERDUE, label: 'food.food_overdue_tab' },
  { status: null, label: 'food.food_all_tab' },
];

/** Somebody's meal orders, by where they stand. */
export function OrderList({ params, overdueToo, transfers, onOpen, more }: OrderListProps) {
  // One is added to `index` below: -1 opens the first tab, and 2 opens `tabs[3]`, the overdue
  // ones.
  const { index = -1, client } = params;
  // `useCancelReason` is a hook and is called once for the whole list, so a reason given in one
  // tab is there again in another.
  const cancel: Deed<OrderRecord> = {
    asks: useCancelReason(),
    send({ id }, reason) {
      // Both operations take the same body, so only the choice between them depends on the
      // parameters.
      const cancel = params.isNoLimitCancel ? MealOrderApi.CancelMealByedge : MealOrderApi.CancelDinnerAppMeal;
      return cancel({ clientId: client?.id ?? null, id, reason });
    },
  };
  // An overdue order can be cancelled only with `overdueToo`, and isn't passed on even then.
  const actions = (order: OrderRecord, deed: RowDeed<OrderRecord>) => (
    <>
      {more?.(order)}
      {(order.status === TO_RECEIVE || (overdueToo && order.status === OVERDUE)) && (
        <NorBtn text={translate('food.cancel_order')} look="plain" onPress={deed(cancel)} />
      )}
      {transfers && order.status === TO_RECEIVE && <NorBtn text="转单" look="plain" onPress={deed(transfer(params))} />}
    </>
  );
  return (
    <ListScreen<OrderRecord>
      size={10}
      head={{ title: client ? told`${client.name}的订单` : undefined }}
      rowKey={({ id }) => id}
      firstTab={String(tabs[index + 1]?.status)}
      tabs={tabs.map(({ status, label }) => ({
        key: String(status),
        label: translate(label),
        badge: status === TO_RECEIVE ? 'total' : undefined,
        // For one's own orders `ClientId` is left out, whereas cancelling sends `clientId` as
        // `null`.
        load: (_, page, size) =>
          MealOrderApi.GetDinnerAppMyMealOrders({ ...(client && { ClientId: client.id }), status }, page, size),
      }))}
      row={(order, deed) => (
        <OrderCard order={order} onPress={onOpen && (() => onOpen(order))}>
          {actions(order, deed)}
        </OrderCard>
      )}
      empty={<EmptyView title="没有订单" text="订餐后会显示在这里" />}
    />
  );
}
