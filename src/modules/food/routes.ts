import type { MealOrder } from '@/api/DCApiService';
import { route } from '@/navigation/route';
import type { Client, Meal, OrderRecord } from './api';
import type { CheckPeopleParams } from './forOthers/CheckPeople';
import type { PeopleListParams } from './forOthers/PeopleList';
import type { ConfirmOrderParams } from './order/ConfirmOrder';
import type { OrderMode } from './order/confirmByType';
import type { OrderListParams } from './orders/OrderList';
import type { Canteen } from './public';

interface ForClient {
  /** Whoever eats it, if not the user. */
  client?: Client | null;
}
interface InCanteen {
  selectedCanteenItem?: Canteen | null;
}

const lunch: Meal = { mealId: '1', mealName: '午餐', settingId: '2', timeSpans: '11:30 – 12:30', date: '2027-03-09' };
const order: MealOrder = {
  id: '1',
  mealName: '午餐',
  fetchEnd: '2027-03-09 12:30',
  status: 0,
  details: [{ foodName: '红烧肉', count: 1, totalPrice: 13 }],
};

/** People for whom the user orders; what a press on one of them does is up to `type`. */
const people = (screen: () => Promise<unknown>) =>
  route<PeopleListParams | undefined>({ title: '代理点餐 代点记录', screen });

/** The canteen: one folder for each thing that people do. */
export const routes = {
  // Ordering
  FSOrderMealsList: route<ForClient | undefined>({ title: '订餐', screen: () => import('./order/FSOrderMealsList') }),
  FSOrderMealsSchoolList: route<ForClient | undefined>({
    title: '校园订餐',
    screen: () => import('./order/FSOrderMealsSchoolList'),
  }),
  FSOrderMealsGovList: route<OrderMode | undefined>({
    title: '订餐',
    screen: () => import('./order/FSOrderMealsGovList'),
  }),
  FSOrderMealsGovListForVornak: route<(ForClient & InCanteen) | undefined>({
    title: '订餐',
    screen: () => import('./order/FSOrderMealsGovListForVornak'),
  }),
  FSOrderMealsUserNoList: route<OrderMode | undefined>({
    title: '订餐',
    screen: () => import('./order/FSOrderMealsUserNoList'),
  }),
  FSConfirmOrder: route<ConfirmOrderParams | undefined>({
    title: '确认订单',
    screen: () => import('./order/FSConfirmOrder'),
  }),
  FSConfirmOrderMultiCanteen: route<(ConfirmOrderParams & OrderMode) | undefined>({
    title: '确认订单',
    screen: () => import('./order/FSConfirmOrderMultiCanteen'),
  }),
  FSConfirmOrderMultiCanteenForVornak: route<(ConfirmOrderParams & InCanteen) | undefined>({
    title: '确认订单',
    screen: () => import('./order/FSConfirmOrderMultiCanteenForVornak'),
  }),

  // Where one eats
  FSCanteenList: route<InCanteen | undefined, Canteen | null>({
    title: '请选择',
    screen: () => import('./canteens/FSCanteenList'),
  }),
  FSCanteenListForVornak: route<(InCanteen & ForClient & PeopleListParams) | undefined>({
    title: '请选择',
    screen: () => import('./canteens/FSCanteenListForVornak'),
  }),

  // What was ordered
  FSMyOrderList: route<OrderListParams | undefined>({
    title: '我的订单',
    screen: () => import('./orders/FSMyOrderList'),
  }),
  FSMyOrderGroupReservationList: route<OrderListParams | undefined>({
    title: '我的订单',
    screen: () => import('./orders/FSMyOrderGroupReservationList'),
  }),
  FSMyOrderOverdueCancelableList: route<OrderListParams | undefined>({
    title: '我的订单',
    screen: () => import('./orders/FSMyOrderOverdueCancelableList'),
  }),
  FSSchoolMyOrderList: route<OrderListParams | undefined>({
    title: '我的订单',
    screen: () => import('./orders/FSSchoolMyOrderList'),
  }),
  FSMyOrderDetail: route<{ orderDetailItem: OrderRecord | MealOrder }>({
    title: '订单详情',
    screen: () => import('./orders/FSMyOrderDetail'),
    example: { orderDetailItem: order },
  }),
  FSMyOrderNoPlaceDetail: route<{ orderDetailItem: MealOrder }>({
    title: '订单详情',
    screen: () => import('./orders/FSMyOrderNoPlaceDetail'),
    example: { orderDetailItem: order },
  }),
  FSTransferOrderPublicAreas: route<ForClient | undefined>({
    title: '转单交流区',
    screen: () => import('./orders/FSTransferOrderPublicAreas'),
  }),

  // For others: whom one may order for
  FSHelpOrderMealList: people(() => import('./forOthers/FSHelpOrderMealList')),
  FSBatchHelpOrderMealList: people(() => import('./forOthers/FSBatchHelpOrderMealList')),
  FSDeptHelpOrderMealList: people(() => import('./forOthers/FSDeptHelpOrderMealList')),
  FSDeptHelpOrderMealListForVornak: people(() => import('./forOthers/FSDeptHelpOrderMealListForVornak')),
  FSDeptHelpOrderRecordEntranceList: people(() => import('./forOthers/FSDeptHelpOrderRecordEntranceList')),
  FSDeptAllHelpOrderRecordEntranceList: people(() => import('./forOthers/FSDeptAllHelpOrderRecordEntranceList')),
  FSDeptAllHelpOrderMealList: people(() => import('./forOthers/FSDeptAllHelpOrderMealList')),
  FSBindReservationAgent: route({
    title: '绑定订餐委托人',
    screen: () => import('./forOthers/FSBindReservationAgent'),
  }),

  // For others: one cart for several people, and taking it back
  FSBatchOrderMealsList: route<ForClient & { type: number; departmentId?: string | null }>({
    title: '批量代点',
    screen: () => import('./forOthers/FSBatchOrderMealsList'),
    example: { type: 4 },
  }),
  FSBatchOrderMealsGovListForVornak: route<(ForClient & InCanteen & PeopleListParams) | undefined>({
    title: '部门代理点餐',
    screen: () => import('./forOthers/FSBatchOrderMealsGovListForVornak'),
  }),
  FSHelpPayCheckClientList: route<CheckPeopleParams>({
    title: '代理点餐 代点记录',
    screen: () => import('./forOthers/FSHelpPayCheckClientList'),
    example: { orderInfoItem: lunch },
  }),
  FSHelpPayDeptCheckClientList: route<CheckPeopleParams & { departmentId?: string | null }>({
    title: '代理点餐 代点记录',
    screen: () => import('./forOthers/FSHelpPayDeptCheckClientList'),
    example: { orderInfoItem: lunch },
  }),
  FSHelpPayDeptCheckClientListForVornak: route<
    CheckPeopleParams & ForClient & InCanteen & { departmentId?: string | null }
  >({
    title: '代理点餐 代点记录',
    screen: () => import('./forOthers/FSHelpPayDeptCheckClientListForVornak'),
    example: { orderInfoItem: lunch },
  }),
  FSDeptAllHelpOrderCancelList: route({
    title: '批量退餐',
    screen: () => import('./forOthers/FSDeptAllHelpOrderCancelList'),
  }),
};
