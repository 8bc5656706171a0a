import dayjs from 'dayjs';
import type { OrderedFood } from '../../../src/modules/food/api';
import type { Canteen } from '../../../src/modules/food/public';
import { cents } from '../../../src/utils/money';
import { collection } from '../base/collection';
import type { Company } from '../base/company';
import { refuse } from '../base/sandbox';
import { dishPicture } from './dishPictures';
import { type BoundIngredient, recipeOf } from './ingredients';

/** What the kitchen decides: the canteens, their dishes, the kinds of meals, and what is on the menu of a day. */

export const canteens = collection<Canteen>('canteen', () => [
  { id: '1', name: '一厂食堂', isWasted: false },
  { id: '2', name: '二厂食堂', isWasted: false },
  { id: '3', name: '老食堂', isWasted: true },
]);

/** Dishes have categories, and so have ingredients. */
interface Category {
  id: string;
  /** 1 for dishes, 2 for ingredients. */
  catagoryType: 1 | 2;
  name: string;
  isExclusive?: boolean;
  /** The most and the fewest portions of it in one order. */
  limit?: number;
  lowerLimit?: number;
}
export const categories = collection<Category>('foodCategory', () => [
  { id: '1', catagoryType: 1, name: '荤菜', limit: 2 },
  { id: '2', catagoryType: 1, name: '素菜' },
  { id: '3', catagoryType: 1, name: '主食' },
  { id: '4', catagoryType: 1, name: '套餐', isExclusive: true },
  { id: '5', catagoryType: 1, name: '早点', lowerLimit: 1 },
  { id: '11', catagoryType: 2, name: '肉禽水产' },
  { id: '12', catagoryType: 2, name: '蔬菜豆制品' },
  { id: '13', catagoryType: 2, name: '粮油调料' },
]);

interface FoodRecord {
  id: string;
  name: string;
  price: number;
  catagoryId: string;
  imgUrl: string;
  sn?: string;
  memo?: string;
  /** Nobody can put it on a menu any more; the menus that have it keep it. */
  isWaste?: boolean;
  meterials: BoundIngredient[];
}
/** What the home and the lists of dishes show: a plate, where somebody has taken a picture of it. */
const sampleDishes: [id: string, name: string, price: number, catagoryId: string, plate?: string][] = [
  ['1', '番茄牛腩', 14, '1'],
  ['2', '红烧肉', 13, '1'],
  ['3', '宫保鸡丁', 11, '1'],
  ['4', '清蒸鲈鱼', 16, '1'],
  ['5', '清炒西兰花', 6, '2'],
  ['6', '蒜蓉生菜', 5, '2'],
  ['7', '番茄炒蛋', 7, '2'],
  ['8', '麻婆豆腐', 7, '2'],
  ['9', '酸辣土豆丝', 5, '2'],
  ['10', '米饭', 1, '3'],
  ['11', '紫菜蛋花汤', 2, '3'],
  ['12', '南瓜小米粥', 2.5, '3'],
  ['13', '番茄牛腩套餐（含米饭、时蔬和例汤）', 20, '4', '番茄牛腩'],
  ['14', '轻食鸡丁套餐', 18, '4', '宫保鸡丁'],
  ['15', '鲜肉小笼包', 6, '5'],
  ['16', '现磨豆浆', 2, '5'],
];
export const dishes = collection<FoodRecord>('food', (company) =>
  sampleDishes.map(([id, name, price, catagoryId, plate = name]) => {
    const picture = dishPicture(plate);
    const imgUrl = picture ? company.putFile(`food/${id}.svg`, picture) : '';
    return { id, name, price, catagoryId, imgUrl, meterials: recipeOf(plate) };
  }),
);

/** A line of an order. It keeps its price, whatever the dish costs later. */
export interface PaidFood extends OrderedFood {
  /** Of one portion, in cents. */
  price: number;
}
export const sumOf = (foods: PaidFood[]) => foods.reduce((sum, { price, count }) => sum + price * count, 0);
/** What a sample dish cost before anybody changed it. */
export const firstPrice = (foodId: string) => cents(sampleDishes.find(([id]) => id === foodId)?.[2]);

/** The lines of an order as the lists show them. */
export const linesOf = (company: Company, foods: PaidFood[]) =>
  foods.map(({ foodId, count, price }) => {
    const { name, imgUrl } = dishes(company).get(foodId);
    return { foodName: name, imgUrl, count, totalPrice: (price * count) / 100 };
  });

/** A kind of meal. */
export interface MealSetting {
  id: string;
  name: string;
  fetchBeginTime: string;
  fetchEndTime: string;
  serviceFee: number;
  /** Has to be ordered on the day before. */
  early?: boolean;
  /** The weekdays on which it is served; every day without them. */
  weekdays?: number[];
  isWaste: boolean;
}
const WEDNESDAY = 3;
export const mealSettings = collection<MealSetting>('mealSetting', () => [
  { id: '1', name: '早餐', fetchBeginTime: '07:00', fetchEndTime: '08:30', serviceFee: 0, early: true, isWaste: false },
  { id: '2', name: '午餐', fetchBeginTime: '11:30', fetchEndTime: '12:30', serviceFee: 1, isWaste: false },
  { id: '3', name: '晚餐', fetchBeginTime: '17:30', fetchEndTime: '18:30', serviceFee: 1, isWaste: false },
  // The long shift's meals: one canteen's, and that of the people whose number begins with 1.
  {
    id: '4',
    name: '夜宵-二厂食堂',
    fetchBeginTime: '21:30',
    fetchEndTime: '22:30',
    serviceFee: 0,
    weekdays: [WEDNESDAY],
    isWaste: false,
  },
  {
    id: '5',
    name: '值班餐-1',
    fetchBeginTime: '21:30',
    fetchEndTime: '22:30',
    serviceFee: 0,
    weekdays: [WEDNESDAY],
    isWaste: false,
  },
]);

/** The published menu of one meal on one day. */
export interface MenuRecord {
  id: string;
  /** "2027-03-09" */
  day: string;
  settingId: string;
  /** The portions on offer; 0 for any number. */
  foods: { foodId: string; limit: number }[];
}

export const today = () => dayjs().format('YYYY-MM-DD');
export const dayFromNow = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD');
/** The menus of a week ahead, and of the last two weeks. */
const MENU_DAYS = { past: 14, ahead: 7 };

const foodsOf = (settingId: string) => {
  const offer = (ids: number[], limits: Record<number, number> = {}) =>
    ids.map((id) => ({ foodId: String(id), limit: limits[id] ?? 0 }));
  if (settingId === '1') return offer([15, 16, 12]);
  if (settingId === '2')
    return offer([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 13, 14], { 1: 40, 2: 60, 3: 15, 4: 4, 5: 60 });
  return offer([2, 3, 5, 8, 10, 12], { 2: 30, 3: 30 });
};
const menusOf = (company: Company, day: string): MenuRecord[] =>
  settingsOf(company, day).map(({ id }) => ({ id: `${day}-${id}`, day, settingId: id, foods: foodsOf(id) }));
const isWeekend = (day: string) => dayjs(day).day() % 6 === 0;

export const menus = collection<MenuRecord>(
  'dinnerMenu',
  (company) =>
    Array.from({ length: MENU_DAYS.past + MENU_DAYS.ahead + 1 }, (_, place) => place - MENU_DAYS.past).flatMap(
      (from) => {
        const day = dayFromNow(from);
        // The canteen rests at weekends, except for this one.
        return isWeekend(day) && from !== 0 && from !== 1 ? [] : menusOf(company, day);
      },
    ),
  (company, day) => {
    const last = dayjs(day).add(MENU_DAYS.ahead, 'day').format('YYYY-MM-DD');
    return isWeekend(last) ? [] : menusOf(company, last);
  },
);

/** The meals that a day may have. */
export const settingsOf = (company: Company, day: string) =>
  mealSettings(company).all.filter(
    ({ weekdays, isWaste }) => !isWaste && (weekdays?.includes(dayjs(day).day()) ?? true),
  );

/** How many portions of each dish, also where one is named in several lines. */
export function portionsByDish(lines: OrderedFood[]): OrderedFood[] {
  const counts = new Map<string, number>();
  for (const { foodId, count } of lines) {
    if (!Number.isInteger(count) || count < 1) refuse('份数不对');
    counts.set(String(foodId), (counts.get(String(foodId)) ?? 0) + count);
  }
  return [...counts].map(([foodId, count]) => ({ foodId, count }));
}

/** Why a menu can't be ordered from any more. */
export function closed(
  company: Company,
  { day, settingId }: Pick<MenuRecord, 'day' | 'settingId'>,
): string | undefined {
  const { early, name } = mealSettings(company).get(settingId);
  if (day < today()) return '订餐已截止';
  return early && day === today() ? `${name}要在前一天订好` : undefined;
}
