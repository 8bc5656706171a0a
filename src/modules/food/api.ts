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

interface MealStatistics {
  mealId: string | null;
  mealName: string;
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

/** A day of the kitchen's plan. */
interface PlannedDay {
  dateStr: string;
  dayOfWeekStr: string;
  mealFoodsInfo?: (MealChoice & { isPublished: boolean })[] | null;
}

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

/** The canteen operations of the main back end, with those that other features call as well. */
export const DCApiService = {
  ...shared,

  // Menus
  Get7DaysPublishMealsInfo: get<{ ClientId: string | null; days: number }, MenuDay[] | null>(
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
  AppGetDinnerMenuDaysMenu: get<{ day: string }, { dayMealInfo?: PlannedDay[] | null } | null>(
    at('AppGetDinnerMenuDaysMenu'),
  ),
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
};
