/*
 * Maps the name of each canteen screen to its title, its component and the types it is opened
 * with. `route` takes the params as its first type and, for screens that hand something back, the
 * result as its second. Screens whose params can't be left out carry an `example` to open them
 * with; the others have none. Some titles are the words themselves, others are translation keys
 * such as `platform.add`. The keys are what `push` and `useScreen` are called with, so renaming
 * one means changing its callers too.
 */
import type { MealOrder } from '@/api/MealApi';
import { route } from '@/navigation/route';
import type { DepartmentNode } from '@/utils/people';
import type { PageParams } from '@/web/bridge';
import type {
  CatalogueDish,
  Client,
  Ingredient,
  Meal,
  MealSetting,
  MealTicket,
  OrderRecord,
  PickupRecord,
  PlannedDay,
  ReceivingSheet,
  ShuntTime,
} from './api';
import type { CheckPeopleParams } from './forOthers/CheckPeople';
import type { PeopleListParams } from './forOthers/PeopleList';
import type { ChosenIngredient, Selection } from './kitchen/selection';
import type { ChosenDish } from './menus/menuDraft';
import type { ConfirmOrderParams } from './order/ConfirmOrder';
import type { OrderMode } from './order/confirmByType';
import type { OrderListParams } from './orders/OrderList';
import type { PeriodFormParams } from './periods/PeriodForm';
import type { Canteen } from './public';

/**
 * Mixed into the params of screens that can act for somebody else. Both null and a missing field
 * are allowed, so a screen can hand on its own `client` without checking it first.
 */
interface ForClient {
  /** Whoever eats it, if not the user. */
  client?: Client | null;
}
interface InCanteen {
  /**
   * The type comes from `./public` by `import type`, which is erased on compiling. This table
   * therefore doesn't pull in the components exported there.
   */
  selectedCanteenItem?: Canteen | null;
}

/**
 * The meal in the examples of the screens that check people. Its `settingId` agrees with
 * `lunchSetting` and with the meal in `plannedDay`, so change them together.
 */
const lunch: Meal = { mealId: '1', mealName: '午餐', settingId: '2', timeSpans: '11:30 – 12:30', date: '2027-03-09' };
/**
 * Serves the order details and both evaluation screens, and lends its `details` to the pickup
 * example. The evaluation screens ask only for `id` and `mealName`, which is why an order of this
 * type fits them as well.
 */
const order: MealOrder = {
  id: '1',
  mealName: '午餐',
  fetchEnd: '2027-03-09 12:30',
  status: 0,
  details: [{ foodName: '红烧肉', count: 1, totalPrice: 13 }],
};

/**
 * Put twice into the example for saving tickets, so that there is more than one to show. Both then
 * have the same `couponCode`.
 */
const ticket: MealTicket = {
  couponCode: 'K7Q2MX84TP',
  memo: '欢迎品尝红烧肉',
  couponType: 0,
  assignDay: '2027-03-09',
  assignEndDay: '2027-03-09',
  mealStr: '午餐',
  dataStatus: 1,
  dataStatusCh: '未使用',
};

/**
 * The meal has an id and is published, which are the two things that `publishedMeals` asks for.
 * Its `settingId` is the one that the example for publishing a menu names.
 */
const plannedDay: PlannedDay = {
  date: '2027-03-09',
  dateStr: '3月9日',
  dayOfWeekStr: '周二',
  mealFoodsInfo: [{ mealId: '2027-03-09-2', mealName: '午餐', settingId: '2', isPublished: true }],
};
/**
 * The setting behind the examples for meal periods. Its fetching times match the `timeSpans` of
 * `lunch`.
 */
const lunchSetting: MealSetting = { id: '2', name: '午餐', fetchBeginTime: '11:30', fetchEndTime: '12:30' };

/** People for whom the user orders; what a press on one of them does is up to `type`. */
const people = (screen: () => Promise<unknown>) =>
  route<PeopleListParams | undefined>({ title: '代理点餐 代点记录', screen });

/** The canteen: one folder for each thing that people do. */
export const routes = {
  // Ordering
  FSOrderMealsList: route<ForClient | undefined>({ title: '订餐', screen: () => import('./order/FSOrderMealsList') }),
  FSOrderMealsSchoolList: route<ForClient | undefined>({
    title: '校园订餐',
    // `screen` is a function, so the import runs only when it is called, and listing a screen here
    // doesn't load its module. The path must stay a plain string for a bundler to find the module.
    screen: () => import('./order/FSOrderMealsSchoolList'),
  }),
  FSOrderMealsGovList: route<OrderMode | undefined>({
    title: '订餐',
    // Takes an `OrderMode` and no client. `FSConfirmOrderMultiCanteen` accepts the same mode next
    // to the order, so it can be passed along when confirming.
    screen: () => import('./order/FSOrderMealsGovList'),
  }),
  FSOrderMealsGovListForVornak: route<(ForClient & InCanteen) | undefined>({
    title: '订餐',
    // The person and the canteen may come together, alone or not at all, so the screen has to cope
    // with each case.
    screen: () => import('./order/FSOrderMealsGovListForVornak'),
  }),
  FSOrderMealsUserNoList: route<OrderMode | undefined>({
    title: '订餐',
    screen: () => import('./order/FSOrderMealsUserNoList'),
  }),
  FSConfirmOrder: route<ConfirmOrderParams | undefined>({
    title: '确认订单',
    // The params may be undefined, so the screen can't count on being given an order.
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
  FSCanteenList: route<InCanteen | undefined, Canteen>({
    title: '选择食堂',
    // Gives back the chosen `Canteen`, and can be told the current one through
    // `selectedCanteenItem`. `FSCanteenListForVornak` declares no result, so a caller can't get a
    // canteen back from it; it takes a client and the params of a people list instead.
    screen: () => import('./canteens/FSCanteenList'),
  }),
  FSCanteenListForVornak: route<(InCanteen & ForClient & PeopleListParams) | undefined>({
    title: '选择食堂',
    screen: () => import('./canteens/FSCanteenListForVornak'),
  }),

  // What was ordered
  FSMyOrderList: route<OrderListParams | undefined>({
    title: '我的订单',
    // The order lists here share their title and their params, so only the name of the route tells
    // one from another.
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
    // Two shapes of order are accepted, and fields that only one of them has need a check first.
    // The example is a `MealOrder`, so it doesn't try out the `OrderRecord` side.
    screen: () => import('./orders/FSMyOrderDetail'),
    example: { orderDetailItem: order },
  }),
  FSMyOrderNoPlaceDetail: route<{ orderDetailItem: MealOrder }>({
    title: '订单详情',
    // Narrower than `FSMyOrderDetail`: an `OrderRecord` is not accepted here as such.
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
    // `type` is the one required field. Because of it the params as a whole can't be left out,
    // though client and department can.
    screen: () => import('./forOthers/FSBatchOrderMealsList'),
    example: { type: 4 },
  }),
  FSBatchOrderMealsGovListForVornak: route<(ForClient & InCanteen & PeopleListParams) | undefined>({
    title: '部门代理点餐',
    screen: () => import('./forOthers/FSBatchOrderMealsGovListForVornak'),
  }),
  FSHelpPayCheckClientList: route<CheckPeopleParams>({
    title: '代理点餐 代点记录',
    // The routes for checking people build on each other's params: the next one adds a department,
    // and the one after that a client and a canteen as well. All the additions are optional, so
    // the same meal alone is enough to open any of them.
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

  // The wallet, and filling it at the bank
  FSBalanceEWallet: route({ title: '钱包', screen: () => import('./wallet/FSBalanceEWallet') }),
  FSBalanceRecharge: route({ title: '钱包', screen: () => import('./wallet/FSBalanceRecharge') }),
  FSTransactionRecordList: route({ title: '交易记录', screen: () => import('./wallet/FSTransactionRecordList') }),
  FSBalanceEWalletRecharge: route({ title: '移动充值', screen: () => import('./wallet/FSBalanceEWalletRecharge') }),
  FSICBCPaymentWebview: route<{ title: string; form: string }>({
    title: '付款',
    // `form` is a whole HTML form as text, not an address to load. The example's form sends a GET
    // to a sandbox page.
    screen: () => import('./wallet/FSICBCPaymentWebview'),
    example: { title: '付款', form: '<form method="get" action="/sandbox/pages/canteen/bank"></form>' },
  }),
  FSPayICBCSuccess: route<{ type?: number } | undefined>({
    title: '移动充值',
    // `FSPayOrRechargeSuccess` opens this same component under the same title and with the same
    // params, so a change to `PaymentDone` shows after both ways of paying.
    screen: () => import('./till/PaymentDone'),
  }),

  // Paying, and the phone as a till
  FSVelkorScanToPay: route({ title: '扫码付款', screen: () => import('./till/FSVelkorScanToPay') }),
  FSVelkorScanToPaySuccess: route<{ price: string }>({
    title: '付款结果',
    // The price travels as text, which keeps "12.50" as it is; a number would lose the last zero.
    screen: () => import('./till/FSVelkorScanToPaySuccess'),
    example: { price: '12.50' },
  }),
  FSMobileScanRechargeOrPayResult: route<{ type?: number } | undefined>({
    title: '移动充值',
    screen: () => import('./till/FSMobileScanRechargeOrPayResult'),
  }),
  // `served` are the people whose money has moved. Being no plain value, it keeps the scanner from opening again after
  // a page reload, when nobody knows whether the last payment arrived.
  FSMobileScanRechargeOrPay: route<{ type: number; price: string; served?: Set<string> }>({
    title: '扫码',
    header: false,
    screen: () => import('./till/FSMobileScanRechargeOrPay'),
    example: { type: 2, price: '8' },
  }),
  FSPayOrRechargeSuccess: route<{ type?: number } | undefined>({
    title: '移动充值',
    screen: () => import('./till/PaymentDone'),
  }),
  FSScanDepartureAccount: route({ title: '离职结算', screen: () => import('./till/FSScanDepartureAccount') }),
  FSDepartureFinishedSettlement: route<{ code: string }>({
    title: '离职结算',
    screen: () => import('./till/FSDepartureFinishedSettlement'),
    example: { code: 'PASS-20418-0' },
  }),

  // Meal tickets and coupons
  FSCreateAuthDeptMealTicketInfo: route({
    title: '创建临时餐券',
    screen: () => import('./tickets/FSCreateAuthDeptMealTicketInfo'),
  }),
  FSCreateVelkorMealTicketInfo: route({
    title: '创建贵宾餐券',
    screen: () => import('./tickets/FSCreateVelkorMealTicketInfo'),
  }),
  FSCouponAuthDepTree: route<undefined, DepartmentNode>({
    title: '选择部门',
    // Opened without params; the explicit `undefined` is there so that the result can be named
    // second. `FSDeptTreeSelect` gives back the same type, but can also be handed a department
    // that is already selected.
    screen: () => import('./tickets/FSCouponAuthDepTree'),
  }),
  FSVelkorMealTicketRecordList: route<{ day?: string } | undefined>({
    title: '餐券记录',
    screen: () => import('./tickets/FSVelkorMealTicketRecordList'),
  }),
  FSVelkorMealTicketDetail: route<{ couponMainId: string }>({
    title: '餐券',
    // Only the id is passed, so the ticket's details have to be loaded by the screen. Saving
    // tickets works the other way round and gets them whole.
    screen: () => import('./tickets/FSVelkorMealTicketDetail'),
    example: { couponMainId: '1' },
  }),
  FSVelkorMealTicketSaveDetail: route<{ data: MealTicket[]; selectedIndex?: number }>({
    title: '保存餐券',
    // `data` holds complete tickets, and `selectedIndex` may be left out, as the example does.
    screen: () => import('./tickets/FSVelkorMealTicketSaveDetail'),
    example: { data: [ticket, ticket] },
  }),
  FSMealTicketProgress: route({ title: '餐券领取', screen: () => import('./tickets/FSMealTicketProgress') }),
  FSCouponsList: route({ title: '消费券', screen: () => import('./coupons/FSCouponsList') }),

  // What people say of their meals, and what they can see
  FSDiningEvaluationAdd: route<{ item: Pick<OrderRecord, 'id' | 'mealName'> }>({
    title: '用餐评价',
    // Only two fields of the order are required, so a caller needn't have a full `OrderRecord` at
    // hand.
    screen: () => import('./feedback/FSDiningEvaluationAdd'),
    example: { item: order },
  }),
  FSSchoolDinnerGetEvaluation: route<{ item: Pick<OrderRecord, 'id' | 'mealName'> }>({
    title: '我的评价',
    screen: () => import('./feedback/FSSchoolDinnerGetEvaluation'),
    example: { item: order },
  }),
  FSMealSurveyPageList: route({ title: '调研问卷', screen: () => import('./feedback/FSMealSurveyPageList') }),
  FSSchoolQuestionnaireSurvey: route<PageParams & { url: string; title: string }>({
    title: '调研问卷',
    // Needs both `url` and `title` from its caller. `FSTransparentKitchenLive` also takes
    // `PageParams`, but has no `url` among its own fields and can be opened with nothing.
    screen: () => import('./feedback/FSSchoolQuestionnaireSurvey'),
    example: { url: '/sandbox/pages/canteen/survey?id=1', title: '一月份菜单满意度调查' },
  }),
  FSTransparentKitchenLive: route<(PageParams & { title?: string }) | undefined>({
    title: '明厨亮灶',
    screen: () => import('./feedback/FSTransparentKitchenLive'),
  }),
  FSHomeSchoolCircle: route({ title: '家校圈', screen: () => import('./school/FSHomeSchoolCircle') }),
  FSSchoolPeiCanDiaryAdd: route({ title: '陪餐日记', screen: () => import('./school/FSSchoolPeiCanDiaryAdd') }),

  // The kitchen's catalogues
  FSEditReservationDishes: route<{ title?: string } | undefined>({
    title: '编辑菜品',
    screen: () => import('./kitchen/FSEditReservationDishes'),
  }),
  FSAddInfoReservationDished: route<{ title?: string; item?: CatalogueDish } | undefined>({
    title: '新增菜品',
    // The route's own title speaks of adding, so a caller that hands in an existing dish can pass
    // a fitting `title` with it. `FSAddInfoFoodMaterials` has the same arrangement for
    // ingredients.
    screen: () => import('./kitchen/FSAddInfoReservationDished'),
  }),
  FSEditFoodMaterials: route<{ title?: string } | undefined>({
    title: '食材列表',
    screen: () => import('./kitchen/FSEditFoodMaterials'),
  }),
  FSAddInfoFoodMaterials: route<{ title?: string; item?: Ingredient } | undefined>({
    title: '新增食材',
    screen: () => import('./kitchen/FSAddInfoFoodMaterials'),
  }),
  FSAddFoodMaterials: route<{ selectMap?: Selection<ChosenIngredient> } | undefined, Selection<ChosenIngredient>>({
    title: 'food.ingredient_add',
    // Takes a selection and gives one back in the same type. The purchase form opens it with the
    // rows it already holds, turned into a selection.
    screen: () => import('./kitchen/FSAddFoodMaterials'),
  }),
  FSDeptTreeSelect: route<{ selectedDeptItem?: DepartmentNode } | undefined, DepartmentNode>({
    title: '选择部门',
    screen: () => import('./kitchen/FSDeptTreeSelect'),
  }),

  // Menus
  FSMenuConfigurationHome: route({ title: '菜单配置', screen: () => import('./menus/FSMenuConfigurationHome') }),
  FSReleaseReservationDishes: route<{
    title: string;
    /**
     * Refers to the meal setting, not to a `mealId`: in the example "2" is the setting of the
     * lunch, whose own id is longer.
     */
    settingId: string;
    /**
     * A place in `dayMealInfo`, counted from 0. The example passes a single day, so 0 is the only
     * place that exists there.
     */
    dayIndex: number;
    dayMealInfo: PlannedDay[];
  }>({
    title: '发布菜单',
    screen: () => import('./menus/FSReleaseReservationDishes'),
    example: { title: '3月9日周二', settingId: '2', dayIndex: 0, dayMealInfo: [plannedDay] },
  }),
  FSAddReservationDishes: route<
    { title?: string; selectMap?: Selection<ChosenDish>; selectedItem?: ChosenDish; enableEdit?: boolean } | undefined,
    Selection<ChosenDish>
  >({
    title: 'platform.add',
    // Dishes go in and come back as a `Selection<ChosenDish>`, so the result of one visit can
    // serve as the `selectMap` of the next.
    screen: () => import('./menus/FSAddReservationDishes'),
  }),

  // Handing out meals
  FSScanBreakRulesTakeFood: route({ title: '取餐核验', screen: () => import('./pickup/FSScanBreakRulesTakeFood') }),
  FSBreakRulesTakeFoodListDetail: route<{
    item: PickupRecord;
    /** Why the pickup couldn't be noted. */
    fault?: string;
  }>({
    title: '核验结果',
    // Each line of the example is a copy of one in `order` with an `orderId` added, equal to that
    // order's id. Copying leaves `order` as the other examples need it.
    screen: () => import('./pickup/FSBreakRulesTakeFoodListDetail'),
    example: {
      item: { departmentId: 'D11', status: 0, details: order.details.map((line) => ({ ...line, orderId: '1' })) },
    },
  }),
  FSTakeFoodProgress: route({ title: '取餐进度', screen: () => import('./pickup/FSTakeFoodProgress') }),

  // What was ordered, in figures
  FSMealOrderStatistical: route({ title: '订餐数据', screen: () => import('./figures/FSMealOrderStatistical') }),
  FSMealOrderStatisticalForCanteen: route({
    title: '订餐数据',
    screen: () => import('./figures/FSMealOrderStatisticalForCanteen'),
  }),
  FSOrderMealsConfirmData: route({ title: '订餐数据', screen: () => import('./figures/FSOrderMealsConfirmData') }),

  // Buying
  FSProcurementPlanList: route({ title: '采购计划', screen: () => import('./purchasing/FSProcurementPlanList') }),
  FSPurchasingReport: route({ title: '采购上报', screen: () => import('./purchasing/FSPurchasingReport') }),
  FSFoodMaterialsBuyRecordsList: route({
    title: '采购记录',
    // Also where the purchase form leads after a report has been sent.
    screen: () => import('./purchasing/FSFoodMaterialsBuyRecordsList'),
  }),
  FSFoodMaterialsBuyRecordsDetail: route<{ title?: string; item: ReceivingSheet }>({
    title: '采购单详情',
    // The sheet must come whole, since the screen reads the memo from it and uses its id to load
    // lines and photo. The example has no `title`, so the header falls back to the screen's
    // default.
    screen: () => import('./purchasing/FSFoodMaterialsBuyRecordsDetail'),
    example: { item: { id: '1', createTime: '2027-03-09 06:40:00', handlerName: '吴丽萍', memo: '早市采购' } },
  }),

  // When departments fetch their meals
  FSSettingMealsTimeList: route({ title: '就餐时段', screen: () => import('./periods/FSSettingMealsTimeList') }),
  FSSettingDepartmentPeriodList: route<{ mealInfo: MealSetting; title?: string }>({
    title: '部门就餐时段',
    screen: () => import('./periods/FSSettingDepartmentPeriodList'),
    example: { mealInfo: lunchSetting },
  }),
  FSAddSeniorMealPeriodTimeInfo: route<PeriodFormParams>({
    title: '就餐时段',
    // Shares `PeriodFormParams` with `FSAddMealPeriodTimeInfo`, so a new required field there has
    // to be supplied to both.
    screen: () => import('./periods/FSAddSeniorMealPeriodTimeInfo'),
    example: { mealInfo: lunchSetting },
  }),
  FSAddSeniorMealPeriodTimeInfoDetail: route<
    { mealInfo: MealSetting; rollingSetting: ShuntTime[]; title?: string; item?: ShuntTime; index?: number },
    ShuntTime[]
  >({
    title: '错峰时段',
    // Gets the current list of periods and gives back a list, not a single period. `item` and
    // `index` are optional; the example leaves them out and starts from an empty list.
    screen: () => import('./periods/FSAddSeniorMealPeriodTimeInfoDetail'),
    example: { mealInfo: lunchSetting, rollingSetting: [] },
  }),
  FSAddMealPeriodTimeInfo: route<PeriodFormParams>({
    title: '就餐时段',
    screen: () => import('./periods/FSAddMealPeriodTimeInfo'),
    example: { mealInfo: lunchSetting },
  }),
  FSMealTimeEnquiry: route({ title: '就餐时间', screen: () => import('./periods/FSMealTimeEnquiry') }),
};
