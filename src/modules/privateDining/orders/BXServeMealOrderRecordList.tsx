/*
 * Lists the user's bookings in tabs by status, each tab loading its own pages. Every row is an
 * `OrderCard` whose two buttons are tied to deeds: one that asks and then finishes the booking,
 * one that asks for a reason and then cancels it.
 */
import { me } from '@/api/me';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { ask } from '@/components/overlay/dialogs';
import type { Deed } from '@/components/useDeed';
import { useCancelReason } from '@/modules/food/public';
import { useScreen } from '@/navigation/useScreen';
import { told } from '@/utils/told';
import { BXApiService, type RoomOrder } from '../api';
import { OrderCard, TO_COME } from './OrderCard';

/**
 * The order matters, since the screen's `index` param points into it. A null status stands for the
 * tab of all bookings.
 */
const tabs = [
  { label: '待用餐', status: TO_COME },
  { label: '已取消', status: 1 },
  { label: '已完成', status: 2 },
  { label: '已逾期', status: 3 },
  { label: '全部', status: null },
];

const finish: Deed<RoomOrder> = {
  asks: ({ cafeteriaName }) =>
    ask(told`${cafeteriaName}已经用完餐了？`, {
      fact: '完成后不能再改菜或取消',
      yes: '完成订单',
      no: '还没用完餐',
      danger: true,
    }),
  send: ({ id }) => BXApiService.FinishOrderByGuid({ OrderId: id }),
};

/** The user's bookings with their dishes, by where they stand. */
export default function BXServeMealOrderRecordList() {
  // The index is one behind the tabs: left out, it is -1 and opens the first, 0 opens the
  // cancelled ones and 3 opens all.
  const { index = -1 } = useScreen<'BXServeMealOrderRecordList'>().params;
  // Made inside the component because `useCancelReason` is a hook; what it yields reaches `send`
  // as `reason`.
  const cancel: Deed<RoomOrder> = {
    asks: useCancelReason(),
    send: ({ id }, reason) => BXApiService.CancelOrderByGuidCafeteriaOrder({ OrderId: id, reason }),
  };
  return (
    <ListScreen<RoomOrder>
      rowKey={({ id }) => id}
      firstTab={tabs[index + 1]?.label}
      tabs={tabs.map(({ label, status }) => ({
        key: label,
        label,
        badge: status === TO_COME ? 'total' : undefined,
        load: async (_, page, size) =>
          BXApiService.GetCafeteriaOrderListByPaged({ OperatorId: (await me()).userGuid, status }, page, size),
      }))}
      empty={<EmptyView title="没有订单" text="预订包厢后会显示在这里" />}
      row={(order, deed) => <OrderCard order={order} onCancel={deed(cancel)} onFinish={deed(finish)} />}
    />
  );
}
