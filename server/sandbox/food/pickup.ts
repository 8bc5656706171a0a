/*
 * Serves the counter where meals are fetched, and counts what was ordered. GetMealVip turns a
 * scanned pass code and a menu into an order and its state, and FinishMeal then stamps that order
 * as fetched. The statistics only read: they pick menus and orders, narrow them by canteen or by
 * the people the caller may count, and add up portions per dish through portionsIn.
 */
import dayjs from 'dayjs';
import type { PickupRecord } from '../../../src/modules/food/api';
import type { Company, Person } from '../base/company';
import { passHolder } from '../base/passes';
import { may } from '../base/permissions';
import { allow, main, refuse } from '../base/sandbox';
import { categories, dishes, type MenuRecord, mealSettings, menus } from './canteen';
import { asRecord, type Order, orderOf, orders, ordersOf, statusOf } from './orders';

/** Meals are handed out, and counted. */
const at = (action: string) => `/api/Cafeteria/${action}`;

/** The words for where an order stands, by its status. */
const verdicts = ['可以取餐', '已取消', '已取餐', '已逾期'];

main.get(at('GetMealVip'), 'code mealId', ({ company, me, args }): PickupRecord => {
  allow(may(me, 'FSScanBreakRulesTakeFood'));
  const person = passHolder(company, args.code) ?? refuse('没有找到这个员工码，可能已经过期，请对方刷新后再试');
  const menu = menus(company).get(args.mealId);
  // If orderOf gives nothing, the first order of this person for the menu will do, whatever its
  // state, so that the answer can still say, for instance, that it was cancelled. Somebody with
  // none at all is refused.
  const order =
    orderOf(company, person.userGuid, menu.id) ??
    orders(company).all.find(({ userGuid, menuId }) => userGuid === person.userGuid && menuId === menu.id) ??
    refuse(`${person.realName}没有订${mealSettings(company).get(menu.settingId).name}`);
  const status = statusOf(company, order);
  // FinishMeal needs the order's id, and it travels to the client on the lines.
  const details = asRecord(company, order).details.map((line) => ({ ...line, orderId: order.id }));
  return { departmentId: person.departmentId, status, statusName: verdicts[status]!, details };
});

main.post(at('FinishMeal'), 'id', ({ company, me, args }) => {
  allow(may(me, 'FSScanBreakRulesTakeFood'));
  const order = orders(company).get(args.id);
  if (order.cancelled) refuse('订单已经取消了');
  // Handed out once: a second time changes nothing.
  order.fetched ??= dayjs().format('YYYY-MM-DD HH:mm:ss');
});

/** The portions of each dish of a menu in some of its orders. */
const portionsIn = (placed: Order[], foodId: string) =>
  placed.flatMap(({ foods }) => foods).reduce((sum, food) => sum + (food.foodId === foodId ? food.count : 0), 0);
/**
 * No canteen, or an empty one, means the orders of all canteens.
 */
const inCanteen = (placed: Order[], canteen?: string) =>
  canteen ? placed.filter(({ canteenId }) => canteenId === canteen) : placed;

main.get(at('MealFoodStatus'), 'MealId', ({ company, me, args }) => {
  allow(may(me, 'FSTakeFoodProgress'));
  const menu = menus(company).get(args.MealId);
  const placed = inCanteen(ordersOf(company, menu.id), args.CanteenId);
  // The taken orders are part of the placed ones, so finishCount is the share of orderCount
  // already handed out. Both count portions: one order with two of a dish adds 2.
  const taken = placed.filter(({ fetched }) => fetched);
  return menu.foods.map(({ foodId }) => {
    const { name, imgUrl } = dishes(company).get(foodId);
    return {
      foodName: name,
      imgUrl,
      finishCount: portionsIn(taken, foodId),
      orderCount: portionsIn(placed, foodId),
    };
  });
});

const menusOn = (company: Company, date: string) => menus(company).all.filter(({ day }) => day === date);
/**
 * Goes by the menu, so a dish that nobody ordered is still listed, with a count of 0.
 */
const counted = (company: Company, menu: MenuRecord, placed: Order[]) =>
  menu.foods.map(({ foodId }) => {
    const { name, imgUrl } = dishes(company).get(foodId);
    return { foodName: name, imgUrl, count: portionsIn(placed, foodId) };
  });

/** The people whom somebody may count: those of a department, or all whom they lead. */
function countedPeople(company: Company, me: Person, departmentId?: string) {
  allow(me.role !== 'employee');
  // An empty departmentId falls back as well: an administrator then starts from D0, others from
  // their own department.
  const below = company.departmentsBelow(departmentId || (me.role === 'administrator' ? 'D0' : me.departmentId));
  // Each person must also be led by the caller, so asking for somebody else's department gives an
  // empty set rather than a refusal.
  const people = company.people.filter((person) => below.includes(person.departmentId) && company.leads(me, person));
  return new Set(people.map(({ userGuid }) => userGuid));
}

/** What a department has ordered on a day, meal by meal; without one, the caller's own. */
main.get(at('OrderStatistics'), 'day', ({ company, me, args }) => {
  const people = countedPeople(company, me, args.departmentId);
  return menusOn(company, args.day).map((menu) => {
    const placed = ordersOf(company, menu.id).filter(({ userGuid }) => people.has(userGuid));
    // noBookingCount takes orders for people, which relies on ordersOf giving at most one per
    // person and menu: 40 people and 31 orders leave 9.
    return {
      mealId: menu.id,
      mealName: mealSettings(company).get(menu.settingId).name,
      orderCount: placed.length,
      noBookingCount: people.size - placed.length,
      foods: counted(company, menu, placed),
    };
  });
});
main.get(at('CanteenStatistics'), 'day', ({ company, me, args }) => {
  allow(may(me, 'FSMealOrderStatisticalForCanteen'));
  return menusOn(company, args.day).map((menu) => ({
    mealId: menu.id,
    mealName: mealSettings(company).get(menu.settingId).name,
    foods: counted(company, menu, inCanteen(ordersOf(company, menu.id), args.canteenId)),
  }));
});
main.get(at('OrderStatisticsIncludeCategory'), 'day', ({ company, me, args }) => {
  const people = countedPeople(company, me, args.departmentId);
  // The meals of the day are pooled, so a dish served at lunch and at dinner gets one entry with
  // both counts added.
  const placed = menusOn(company, args.day)
    .flatMap(({ id }) => ordersOf(company, id))
    .filter(({ userGuid }) => people.has(userGuid));
  const ordered = dishes(company)
    .all.map(({ id, name, imgUrl, catagoryId }) => ({
      catagoryId,
      food: { foodName: name, imgUrl, count: portionsIn(placed, id) },
    }))
    .filter(({ food }) => food.count);
  // orderCount is in orders, not portions. Categories in which nothing was ordered are left out.
  return {
    orderCount: placed.length,
    foodsIncludeCategory: categories(company)
      .all.map(({ id, name }) => ({
        categoryName: name,
        foods: ordered.flatMap(({ catagoryId, food }) => (catagoryId === id ? [food] : [])),
      }))
      .filter(({ foods }) => foods.length),
  };
});
