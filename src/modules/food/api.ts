import { client } from '@/api/client';
import { MealApi, type MealOrder } from '@/api/MealApi';

/** Somebody for whom a meal is ordered. */
export interface Client {
  id: string;
  name: string;
  phoneNumber?: string;
  imgUrl?: string | null;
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
  /** The only kind of meal that it is good for. */
  mealSettingId?: string | null;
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

export interface OrderedFood {
  foodId: string;
  count: number;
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

/** A dish on a menu. */
interface MenuDish {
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

/** What becomes of somebody who comes for their meal early. */
export interface PickupRecord {
  departmentId: string;
  /** 0 handed out, 1 cancelled, 2 taken before, 3 too late. */
  status: number;
  statusName?: string;
  details?: (MealOrder['details'][number] & { orderId: string })[] | null;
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

/** A purchase as it was reported. */
export interface ReceivingSheet {
  id: string;
  createTime: string;
  handlerName: string;
  memo?: string | null;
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

const { get, list, all, loadAll } = client();

/** The canteen operations of the main back end, with those that other features call as well. */
export const DCApiService = {
  ...MealApi,
  Get7DaysPublishMealsInfo: all<{ ClientId?: string | null; days?: number }, MenuDay>(
    '/api/Cafeteria/Get7DaysPublishMealsInfo',
  ),
  /** With `mealId` also the coupon of the order for that meal, whose place another one takes. */
  MyCouponeList: list<{ coupStatus: number; userId: string | null; mealId?: string | null }, Coupon>(
    '/api/Cafeteria/MyCouponeList',
  ),
  AppGetDinnerMenuDaysMenu: get<{ day: string }, Plan | null>('/api/Cafeteria/AppGetDinnerMenuDaysMenu'),
  GetYestodayToNowHasMenuDays: loadAll<{ day: string }>('/api/Cafeteria/GetYestodayToNowHasMenuDays'),
  OrderStatistics: all<{ day: string; departmentId: string | null }, MealStatistics>('/api/Cafeteria/OrderStatistics'),
};
