import { client } from '@/api/client';
import { type MealOrder, DCApiService as shared } from '@/api/DCApiService';
import type { DepartmentNode } from '@/api/people';
import type { Canteen } from './public';

/** Somebody for whom a meal is ordered. */
export interface Client {
  id: string;
  name: string;
  imgUrl?: string | null;
}

/** Whether a meal can still be ordered for somebody. */
export interface ClientCheck {
  clientId: string;
  /** False once they have an order for the meal. */
  isAllowOrder: boolean;
  /** False where their balance doesn't cover it. */
  isEnoughMoney: boolean;
}

export interface Meal {
  /** Nothing where the meal isn't on offer that day. */
  mealId: string | null;
  mealName: string;
  /** The kind of meal, which coupons name. */
  settingId: string;
  timeSpans?: string;
  hasOrder?: boolean;
  /** The day, added when the meal travels to another screen. */
  date?: string;
}

export interface MenuDay {
  date: string;
  /** False for a day with a menu. */
  isNoMenu: boolean;
  hasOrder?: boolean;
  mealFoodsInfo?: Meal[] | null;
}

export interface Dish {
  id: string;
  categoryId: string;
  name: string;
  price: number | string;
  imgUrl?: string | null;
  /** Portions on offer; 0 for any number. */
  limit: number;
  /** Portions that are gone. */
  orderQuantity: number;
  /** Portions that the person has ordered already. */
  count: number | null;
}

export interface DishCategory {
  categoryId: string;
  categoryName: string;
  /** Its dishes don't go together with others. */
  isExclusive?: boolean;
  /** The most and the fewest portions of it in one order; 0 for no rule. */
  limit?: number;
  lowerLimit?: number;
  foods: Dish[];
}

export interface Menu {
  data: DishCategory[] | null;
  serviceFee: number;
  /** False while the menu may only be looked at. */
  enableOrder?: boolean;
  /** Why nobody can order from it for others; null while they can. */
  message?: string | null;
}

/** How a dish is liked. */
export interface FoodEvaluation {
  foodId: string;
  saleQty: number;
  score: number;
}

export interface Coupon {
  id: string;
  /** 1 any order, 2 from a total on, 3 a rate, 4 a rate on a part, 5 a dish, 6 a category. */
  typeTemplate: number;
  discounts?: number;
  /** What is still paid: 85 takes 15 % off. */
  discountsPercentage?: number;
  discountsInAmount?: number;
  limitTotalAmount?: number;
  foodId?: string;
  foodName?: string;
  dinnerCatagoryId?: string;
  dinnerCatagoryName?: string;
  mealSettingId?: string | number | null;
  mealSettingName?: string | null;
  description?: string | null;
  receiveTime: string;
  expiryDate: string;
}

/** An order as the lists show it. */
export interface OrderRecord extends MealOrder {
  totalPrice: number;
  /** The day of the meal, "2027-03-09". */
  mealDate: string;
  canteenName?: string | null;
  /** The person has said how it tasted. */
  isEvaluated?: boolean;
}

/** An order that its owner gives away at a price. */
export interface TransferOffer extends Pick<OrderRecord, 'id' | 'mealName' | 'mealDate' | 'details' | 'canteenName'> {
  ownerId: string;
  ownerName: string;
  salePrice: number;
}

export interface OrderedFood {
  foodId: string;
  count: number;
}

interface OrderBody {
  CouponeId: string | null;
  /** Only when ordering for somebody else. */
  clientId?: string;
  canteenId?: string;
  mealId: string | null | undefined;
  foods: OrderedFood[];
}

interface CancelBody {
  clientId: string | null;
  id: string;
  reason?: string;
}

/** The wallet, in yuan. */
interface WalletBalance {
  balance: number;
  /** What the company lends; the balance includes it. */
  precharge: number;
}

/** A movement of the wallet. */
export interface CashFlow {
  id?: string;
  feeTypeName: string;
  /** In yuan, above 0 for what came in. */
  change: number;
  createTime: string;
  remark?: string | null;
}

/** What stands in a leaver's account, in yuan. */
export interface MoneyInfo {
  operatorId: string;
  /** A mark of these figures: the settlement counts only as long as they stand. */
  timeStamp: string;
  realName: string;
  departmentName: string;
  balance: number;
  precharge: number;
  /** What the canteen gives back; below 0 what the leaver still has to pay. */
  amount: number;
}

/** Meal tickets that were issued together. */
export interface TicketBatch {
  id: string;
  /** 0 for one meal of one day; the others are good for any. */
  couponType: number;
  createUserName: string;
  depTitle: string;
  mealStr: string;
  count: number;
  unclaimedCount: number;
  /** What stands on each ticket. */
  memo: string;
  backMemo?: string | null;
}

export interface MealTicket {
  couponCode?: string | null;
  memo?: string | null;
  /** 1 for any meal of some days; the others are good for one meal. */
  couponType: number;
  assignDay: string;
  assignEndDay: string;
  mealStr?: string | null;
  dataStatus: number;
  dataStatusCh: string;
}

interface MealChoice {
  mealId: string;
  mealName: string;
}

interface NewTickets {
  departmentId: string;
  assignDay: string;
  count: string;
  mealList: MealChoice[];
  memo: string;
}

/** A dish on a menu. */
export interface MenuDish {
  foodId: string;
  name: string;
  imgUrl?: string | null;
  /** Portions on offer in all; 0 for any number. */
  limit: number | string;
}

/** A meal as the kitchen plans it. */
export interface PlannedMeal {
  /** Nothing before its menu is published. */
  mealId: string | null;
  mealName: string;
  settingId: string;
  isPublished: boolean;
  /** Nobody can order it any more. */
  isStopOrder?: boolean;
  /** False once somebody has ordered: the menu then only takes added dishes. */
  enableEdit?: boolean;
  bookStartTime?: string;
  bookExpireTime?: string;
  mealFoods?: MenuDish[] | null;
}

export interface PlannedDay {
  date: string;
  dateStr: string;
  dayOfWeekStr: string;
  mealFoodsInfo?: PlannedMeal[] | null;
}
export interface Plan {
  dayMealInfo?: PlannedDay[] | null;
}

/** A meal's menu as it is published. */
interface PublishedMenu {
  /** Nothing for a first publication. */
  mealId: string | null;
  date: string;
  settingId: string;
  menuFoodInputs: { foodId: string; limit: number }[];
}

/** A dish or an ingredient as the kitchen keeps it. */
export interface CatalogueItem {
  id: string;
  name: string;
  catagoryId: string;
  imgUrl?: string | null;
  sn?: string | null;
  memo?: string | null;
}
export interface CatalogueDish extends CatalogueItem {
  price: number | string;
}
export interface Ingredient extends CatalogueItem {
  unit: string;
  unitName?: string | null;
  specs?: string | null;
}
export interface CatalogueQuery {
  Filter: string;
  categoryId: string;
  isWaste: false;
}

/** What becomes of somebody who comes for their meal early. */
export interface PickupRecord {
  departmentId: string;
  /** 0 handed out, 1 cancelled, 2 taken before, 3 too late. */
  status: number;
  statusName?: string;
  details: (MealOrder['details'][number] & { orderId: string })[];
}

/** How many portions of a dish were ordered. */
export interface DishCount {
  foodName: string;
  imgUrl?: string | null;
  count: number;
}
export interface MealStatistics {
  mealId: string | null;
  mealName: string;
  orderCount?: number;
  noBookingCount?: number;
  foods?: DishCount[] | null;
}

interface IngredientNeeds {
  catagoryName: string;
  /** The amounts are in grams. */
  meterialInfo: { meterialName: string; meterialImg?: string | null; count: number }[];
}

/** A purchase as it was reported. */
export interface ReceivingSheet {
  id: string;
  createTime: string;
  handlerName: string;
  memo?: string | null;
}
export interface SheetLine {
  meterialName: string;
  imgUrl?: string | null;
  price: number;
  count: number;
  unit: string;
  totalPrice: number;
}

/** A time of day in which meals are fetched, "11:30". */
export interface Window {
  fetchBeginTime?: string;
  fetchEndTime?: string;
}
export interface MealSetting extends Window {
  id: string;
  name: string;
  isWaste?: boolean;
}
/** One of the windows between which a department changes. */
export interface ShuntTime extends Window {
  isEffective: boolean;
}
/** When a department fetches a meal: always in the same window, or in one of several by turns. */
export interface PeriodSetting extends Window {
  id: string;
  departmentId: string;
  departmentName: string;
  isAdvanced: boolean;
  /** When the next window takes effect: 0 every day, 1 on a weekday, 2 on a day of the month. */
  rollingEnum?: number;
  rollingDay?: number;
  rollingSetting?: ShuntTime[] | null;
}
type NewPeriod = Partial<Omit<PeriodSetting, 'departmentName'>> & { mealSettingId: string };

interface Evaluation {
  score: number;
  tagNames?: string[] | null;
  suggestion?: string | null;
}

export interface MealSurvey {
  name: string;
  createTime: string;
  /** Its web page. */
  questionnaireAddress: string;
}

/** A part of the kitchen that can be watched. */
export interface LiveRoom {
  name: string;
  /** The web page that plays it. */
  url?: string | null;
  creatorName?: string;
}

/** What a school tells the parents of a meal. */
export interface Moment {
  headerImg?: string | null;
  realName: string;
  departmentName: string;
  content: string;
  imgs?: string[] | null;
  createTime: string;
}

const { get, post, list, load } = client();
const at = (action: string) => `/api/Cafeteria/${action}`;
/** The lists of dishes and ingredients name their page with capitals. */
const { list: catalogueList } = client({ pageFields: ['Page', 'Rows'] });
const catalogue = <Row>(path: string) => catalogueList<CatalogueQuery, Row>(path);

/** The canteen operations of the main back end, with those that other features call as well. */
export const DCApiService = {
  ...shared,

  // Menus
  Get7DaysPublishMealsInfo: get<{ ClientId?: string | null; days?: number }, MenuDay[] | null>(
    at('Get7DaysPublishMealsInfo'),
  ),
  GetDinnerMenuMealsFoodInfo: get<{ mealId: string; ClientId: string | null }, Menu | null>(
    at('GetDinnerMenuMealsFoodInfo'),
  ),
  GetFoodEvaluation: load<FoodEvaluation[] | null>(at('GetFoodEvaluation')),
  GetCanteenList: load<Canteen[] | null>(at('GetCanteenList')),

  // Ordering
  MyCouponeList: list<{ coupStatus: number; userId: string | null }, Coupon>(at('MyCouponeList')),
  OrderDinnerAppMeal: post<OrderBody>(at('OrderDinnerAppMeal')),
  GetDinnerAppMyMealOrders: list<{ ClientId?: string; status: number | null }, OrderRecord>(
    at('GetDinnerAppMyMealOrders'),
  ),
  CancelDinnerAppMeal: post<CancelBody>(at('CancelDinnerAppMeal')),
  /** For the orders of one's department: it has rules of its own. */
  CancelMealByedge: post<CancelBody>(at('CancelMealByedge')),

  // Passing an order on
  TransferOrder: post<{ orderId: string; salePrice: string }>(at('TransferOrder')),
  GetTransOrderPagedList: list<{ ClientId?: string }, TransferOffer>(at('GetTransOrderPagedList')),
  BuyTransOrder: post<{ id: string }>(at('BuyTransOrder')),
  CancelTransOrder: post<{ id: string }>(at('CancelTransOrder')),

  // Ordering for others
  GetMyBoundClient: load<Client[] | null>(at('GetMyBoundClient')),
  RemoveClient: post<{ args: string[] }>(at('RemoveClient')),
  SendSMS2Client: post<{ PhoneNumber: string }, string | null>(at('SendSMS2Client')),
  BindClient: post<{ verificationCode: string; phoneNumber: string; verificationKey?: string }>(at('BindClient')),
  GetMyDepartmentClient: get<{ DepartmentId?: string | null }, Client[] | null>(at('GetMyDepartmentClient')),
  ClientsCheck: post<{ clients: string[]; mealId: string | null; totalPrice?: string }, ClientCheck[] | null>(
    at('ClientsCheck'),
  ),
  OrderMealDelegate: post<{ clients: string[]; canteenId?: string; mealId: string | null; foods: OrderedFood[] }>(
    at('OrderMealDelegate'),
  ),
  CancelMealBatch: post<{ clients: string[]; mealId: string }>(at('CancelMealBatch')),

  // Money
  GetDinnerAppMyBalance: load<WalletBalance | null>(at('GetDinnerAppMyBalance')),
  GetCashFlowPagedList: list<{ id: string; date: string }, CashFlow, { input?: number; output?: number }>(
    at('GetCashFlowPagedList'),
  ),
  /** Answers the bank's payment form as HTML. */
  CreateH5PayPayment: post<{ amount: number }, string | null>(at('CreateH5PayPayment')),
  GetOperatorInfoByQRCode: get<{ hashid: string }, { id: string } | null>(at('GetOperatorInfoByQRCode')),
  ShoppingPay: post<{ totalPrice: string; payerId: string }>(at('ShoppingPay')),
  ShoppingRefund: post<{ totalPrice: string; payerId: string }>(at('ShoppingRefund')),
  GetMoneyInfo: get<{ code: string | null }, MoneyInfo | null>(at('GetMoneyInfo')),
  RefundOrSupplement: post<{ id: string; timeStamp: string }>(at('RefundOrSupplement')),

  // Meal tickets
  GetCouponAuthDepTree: load<DepartmentNode[]>(at('GetCouponAuthDepTree')),
  GetTodayMeal: get<{ dateTime: string }, MealChoice[] | null>(at('GetTodayMeal')),
  CreateCoupon: post<NewTickets, { couponMainId?: string } | null>(at('CreateCoupon')),
  GetAllCouponMain: get<{ departmentId: string | null; assignDay: string }, { rows: TicketBatch[] } | null>(
    at('GetAllCouponMain'),
  ),
  GetAllCoupons: get<{ couponMainId: string; couponStatus: number }, MealTicket[] | null>(at('GetAllCoupons')),
  AppGetDinnerMenuDaysMenu: get<{ day: string }, Plan | null>(at('AppGetDinnerMenuDaysMenu')),
  GetCouponById: get<{ MeadId: string }, { count: number; unclaimedCount: number } | null>(at('GetCouponById')),

  // What people say, and what they are told
  GetTags: load<{ id: string; name: string }[] | null>(at('GetTags')),
  EvaluateOrder: post<{ orderId: string; tags: string[]; score: number; suggestion: string | null }>(
    at('EvaluateOrder'),
  ),
  GetEvaluation: get<{ orderid: string }, Evaluation | null>(at('GetEvaluation')),
  GetMealSurveyPageListAsync: list<undefined, MealSurvey>(at('GetMealSurveyPageListAsync')),
  GetVideoSettingList: load<LiveRoom[] | null>(at('GetVideoSettingList')),
  MealMoments: list<undefined, Moment>(at('MealMoments')),
  AddPeiCanDiary: post<FormData>(at('AddPeiCanDiary')),

  // What was ordered
  GetYestodayToNowHasMenuDays: load<{ day: string }[] | null>(at('GetYestodayToNowHasMenuDays')),
  OrderStatistics: get<{ day: string; departmentId: string | null }, MealStatistics[] | null>(at('OrderStatistics')),
  CanteenStatistics: get<{ day: string; canteenId: string | null }, MealStatistics[] | null>(at('CanteenStatistics')),
  OrderStatisticsIncludeCategory: get<
    { day: string; departmentId: string | null },
    { orderCount: number; foodsIncludeCategory?: { categoryName: string; foods: DishCount[] }[] | null } | null
  >(at('OrderStatisticsIncludeCategory')),

  // What the kitchen cooks, and with what
  GetDinnerCatagoryPageListAsync: get<{ catagoryType: 1 | 2 }, { rows: { id: string; name: string }[] } | null>(
    at('GetDinnerCatagoryPageListAsync'),
  ),
  GetFoodPageListAsync: catalogue<CatalogueDish>(at('GetFoodPageListAsync')),
  GetMeterialPageListAsync: catalogue<Ingredient>(at('GetMeterialPageListAsync')),
  GetFoodMeterials: get<{ foodId: string }, { meterialId: string; count?: number | string; name: string }[] | null>(
    at('GetFoodMeterials'),
  ),
  GetAttrValueCombo: get<{ code: string }, { value: string; text: string }[] | null>(at('GetAttrValueCombo')),
  FoodCreateOrUpdate: post<FormData>(at('FoodCreateOrUpdate')),
  MeterialCreateOrUpdate: post<FormData>(at('MeterialCreateOrUpdate')),
  FoodDelete: post<{ args: string[] }>(at('FoodDelete')),
  MeterialDelete: post<{ args: string[] }>(at('MeterialDelete')),

  // Publishing menus
  GetDinnerMenuAfter7DaysMealForPublish: get<{ days: number }, Plan | null>(
    at('GetDinnerMenuAfter7DaysMealForPublish'),
  ),
  PublishDinnerMenuMenu: post<{ args: PublishedMenu[] }>(at('PublishDinnerMenuMenu')),
  MealPlusFood: post<{ mealId: string; foodId: string; limit: number }>(at('MealPlusFood')),

  // Handing out meals
  GetMealVip: get<{ code: string; mealId: string }, PickupRecord | null>(at('GetMealVip')),
  FinishMeal: post<{ id?: string }>(at('FinishMeal')),
  MealFoodStatus: get<
    { MealId: string; CanteenId?: string },
    { foodName: string; imgUrl?: string | null; finishCount: number; orderCount: number }[] | null
  >(at('MealFoodStatus')),

  // Buying
  MealMeterialExpend: get<{ mealId: string; DepartmentId: string | null }, IngredientNeeds[] | null>(
    at('MealMeterialExpend'),
  ),
  CreateReceivingSheetReceiving: post<FormData>(at('CreateReceivingSheetReceiving')),
  GetReceivingSheetPageListAsync: get<{ date: string }, { rows: ReceivingSheet[] } | null>(
    at('GetReceivingSheetPageListAsync'),
  ),
  WasteReceivingSheet: post<{ id: string }>(at('WasteReceivingSheet')),
  GetReceivingSheetDetails: get<{ id: string }, SheetLine[] | null>(at('GetReceivingSheetDetails')),
  GeteFilesInfoFileInfos: get<{ fkId: string }, { filePath: string }[] | null>(at('GeteFilesInfoFileInfos')),

  // When departments fetch their meals
  GetMealSettings: load<MealSetting[] | null>(at('GetMealSettings')),
  GetPeriodSetting: get<{ MealSettingId: string }, PeriodSetting[] | null>(at('GetPeriodSetting')),
  CreateOrUpdatePeriodSetting: post<NewPeriod>(at('CreateOrUpdatePeriodSetting')),
  DelPeriodSetting: post<{ args: string[] }>(at('DelPeriodSetting')),
  GetMyMealPeriod: load<(Window & { name: string })[] | null>(at('GetMyMealPeriod')),
};
