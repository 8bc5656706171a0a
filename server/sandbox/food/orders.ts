import dayjs from 'dayjs';
import type { OrderedFood, OrderRecord } from '../../../src/modules/food/api';
import { saving } from '../../../src/modules/food/order/coupons';
import type { TransferOffer } from '../../../src/modules/food/orders/api';
import { cents } from '../../../src/utils/money';
import { collection } from '../base/collection';
import type { Company, Person } from '../base/company';
import { may } from '../base/permissions';
import { refuse } from '../base/sandbox';
import { balanceOf, book } from './accounts';
import {
  canteens,
  closed,
  dishes,
  linesOf,
  type MenuRecord,
  mealSettings,
  menus,
  type PaidFood,
  portionsByDish,
  today,
} from './canteen';
import { coupons } from './coupons';
import { sampleOrders } from './sampleOrders';

/** A meal that somebody has ordered: one for each person and menu, besides the cancelled ones. */
export interface Order {
  id: string;
  /** Who eats it. */
  userGuid: string;
  menuId: string;
  canteenId?: string;
  foods: PaidFood[];
  /** In cents, after the coupon: what comes back when it is cancelled. */
  paid: number;
  couponId?: string;
  cancelled?: { reason: string };
  /** When it was handed out. */
  fetched?: string;
  /** What the owner wants for it, in cents, while it is on offer to others. */
  offered?: number;
  isEvaluated?: boolean;
  createTime: string;
}
export const orders = collection<Order>('mealOrder', sampleOrders);

const TO_RECEIVE = 0;
export const CANCELLED = 1;
export const COMPLETED = 2;
const OVERDUE = 3;

export function statusOf(company: Company, { cancelled, fetched, menuId }: Order) {
  if (cancelled) return CANCELLED;
  if (fetched) return COMPLETED;
  return menus(company).get(menuId).day < today() ? OVERDUE : TO_RECEIVE;
}

/** The orders of a menu that weren't cancelled. */
export const ordersOf = (company: Company, menuId: string) =>
  orders(company).all.filter((order) => order.menuId === menuId && !order.cancelled);
export const orderOf = (company: Company, userGuid: string, menuId: string) =>
  ordersOf(company, menuId).find((order) => order.userGuid === userGuid);

/** Portions of a dish that are gone. The person's own don't count: another order of theirs takes their place. */
export const portionsGone = (company: Company, menuId: string, foodId: string, userGuid?: string) =>
  ordersOf(company, menuId)
    .filter((order) => order.userGuid !== userGuid)
    .flatMap(({ foods }) => foods)
    .reduce((sum, food) => sum + (food.foodId === foodId ? food.count : 0), 0);

interface Cart {
  menu: MenuRecord;
  foods: OrderedFood[];
  canteenId?: string;
  couponId?: string | null;
}

const mealName = (company: Company, { settingId, day }: MenuRecord) =>
  `${dayjs(day).format('M月D日')}${mealSettings(company).get(settingId).name}`;

/** What a cart costs somebody, in cents; refuses one that the kitchen can't serve to so many people. */
function price(company: Company, { userGuid }: Person, { menu, foods, couponId }: Cart, people = 1) {
  const no = closed(company, menu);
  if (no) return refuse(no);
  if (!foods.length) return refuse('请先选择菜品');
  const chosen = portionsByDish(foods).map((food) => {
    const offer = menu.foods.find(({ foodId }) => foodId === food.foodId) ?? refuse('菜单已更新，请重新选择');
    const dish = dishes(company).get(food.foodId);
    const left = offer.limit - portionsGone(company, menu.id, dish.id, userGuid);
    if (offer.limit && food.count * people > left)
      refuse(left > 0 ? `「${dish.name}」只剩 ${left} 份` : `「${dish.name}」已经订完了`);
    return { ...dish, count: food.count };
  });
  const setting = mealSettings(company).get(menu.settingId);
  const total = chosen.reduce((sum, dish) => sum + cents(dish.price) * dish.count, cents(setting.serviceFee));
  if (!couponId) return total;
  const coupon = coupons(company).find(couponId);
  // The order that gives way sets its coupon free.
  const isFree = !coupon?.usedFor || coupon.usedFor === orderOf(company, userGuid, menu.id)?.id;
  const saved =
    coupon?.userGuid === userGuid && isFree && coupon.expiryDate > dayjs().format('YYYY-MM-DD HH:mm:ss')
      ? saving(coupon, {
          total,
          meal: { settingId: setting.id },
          dishes: chosen.map(({ id, catagoryId }) => ({ id, categoryId: catagoryId })),
        })
      : undefined;
  return Math.max(0, total - (saved ?? refuse('这张消费券不能用于本次订餐')));
}

/** Orders a meal, perhaps for somebody else, who pays. Another order of theirs for it gives way, and its money comes back. */
export function placeOrder(company: Company, person: Person, cart: Cart, orderer = person): Order {
  const { menu, foods, canteenId, couponId } = cart;
  if (canteenId && canteens(company).get(canteenId).isWasted) refuse('这个食堂已停用，请选择其他就餐地点');
  const before = orderOf(company, person.userGuid, menu.id);
  if (before?.fetched) refuse('这一餐已经取过了');
  if (before?.offered !== undefined) refuse('这一餐正在转单，请先取消转单');
  const paid = price(company, person, cart);
  if (balanceOf(company, person.userGuid) + (before?.paid ?? 0) < paid)
    refuse(orderer === person ? '余额不足，请先充值' : `${person.realName}余额不足`);
  if (before) giveBack(company, before, '改订退款');
  if (before) orders(company).remove(before.id);
  book(company, person, -paid, '订餐', mealName(company, menu));
  const order = orders(company).add({
    userGuid: person.userGuid,
    menuId: menu.id,
    canteenId,
    foods: portionsByDish(foods).map((food) => ({ ...food, price: cents(dishes(company).get(food.foodId).price) })),
    paid,
    couponId: couponId ?? undefined,
    createTime: dayjs().format('YYYY-MM-DD HH:mm:ss'),
  });
  if (couponId) coupons(company).change(couponId, { usedFor: order.id });
  return order;
}

/** The same meal for several people: all of them get it, or nobody. */
export function placeOrders(company: Company, people: Person[], cart: Cart) {
  for (const person of people) {
    if (orderOf(company, person.userGuid, cart.menu.id)) refuse(`${person.realName}本餐次已预约`);
    if (balanceOf(company, person.userGuid) < price(company, person, cart, people.length))
      refuse(`${person.realName}余额不足`);
  }
  for (const person of people) placeOrder(company, person, cart);
}

/** The money and the coupon of an order that nobody eats. */
function giveBack(company: Company, order: Order, feeTypeName: string) {
  const person = company.person(order.userGuid);
  if (person) book(company, person, order.paid, feeTypeName, mealName(company, menus(company).get(order.menuId)));
  if (order.couponId) coupons(company).change(order.couponId, { usedFor: undefined });
}

/** Why somebody can't cancel an order. */
function bound(company: Company, me: Person, order: Order): string | undefined {
  if (order.cancelled) return '订单已经取消了';
  if (order.fetched) return '已取餐的订单不能取消';
  if (statusOf(company, order) === OVERDUE && !may(me, 'FSMyOrderOverdueCancelableList')) return '订单已逾期，不能取消';
  const isOffered = order.offered !== undefined && statusOf(company, order) === TO_RECEIVE;
  return isOffered ? '订单正在转让，请先取消转单' : undefined;
}

export function cancelOrder(company: Company, me: Person, order: Order, reason: string) {
  const no = bound(company, me, order);
  if (no) refuse(no);
  giveBack(company, order, '退餐');
  order.cancelled = { reason };
}

/** The same meal of several people: all of them give it back, or nobody. */
export function cancelOrders(company: Company, me: Person, people: Person[], menuId: string, reason: string) {
  const given = people.map(({ userGuid, realName }) => {
    const order = orderOf(company, userGuid, menuId) ?? refuse(`${realName}没有订这一餐`);
    const no = bound(company, me, order);
    return no ? refuse(`${realName}：${no}`) : order;
  });
  for (const order of given) cancelOrder(company, me, order, reason);
}

/** Orders that wait for somebody else to take them over. */
export const offers = (company: Company) =>
  orders(company).all.filter((order) => order.offered !== undefined && statusOf(company, order) === TO_RECEIVE);
const offer = (company: Company, id: string) =>
  offers(company).find((order) => order.id === id) ?? refuse('这份订单已经被别人接走或撤回了');

export function offerOrder(company: Company, me: Person, id: string, salePrice: unknown) {
  const order = orders(company).get(id);
  if (order.userGuid !== me.userGuid) refuse('只能转让自己的订单', 403);
  if (statusOf(company, order) !== TO_RECEIVE || order.offered !== undefined) refuse('这份订单不能转让');
  if (!/^\d+(\.\d{1,2})?$/.test(String(salePrice))) refuse('转单价格不对');
  order.offered = cents(String(salePrice));
}

/** The buyer pays the owner, and eats the meal. */
export function buyOffer(company: Company, me: Person, id: string) {
  const order = offer(company, id);
  if (order.userGuid === me.userGuid) refuse('不能接自己的订单');
  const menu = menus(company).get(order.menuId);
  if (orderOf(company, me.userGuid, menu.id)) refuse('您已订了这一餐，请先取消原来的订单');
  const owner = company.person(order.userGuid);
  const price = order.offered ?? 0;
  book(company, me, -price, '转单转入', mealName(company, menu));
  if (owner) book(company, owner, price, '转单转出', mealName(company, menu));
  // Nobody gets more back than was paid for the meal, however dear it was passed on.
  Object.assign(order, { userGuid: me.userGuid, paid: Math.min(order.paid, price), offered: undefined });
  order.couponId = undefined;
}

export function withdrawOffer(company: Company, me: Person, id: string) {
  const order = offer(company, id);
  if (order.userGuid !== me.userGuid) refuse('只能撤回自己的转单', 403);
  order.offered = undefined;
}

/** An order as the lists show it. */
export function asRecord(company: Company, order: Order): OrderRecord {
  const menu = menus(company).get(order.menuId);
  const setting = mealSettings(company).get(menu.settingId);
  return {
    id: order.id,
    mealName: setting.name,
    mealDate: menu.day,
    fetchEnd: `${menu.day} ${setting.fetchEndTime}`,
    status: statusOf(company, order),
    totalPrice: order.paid / 100,
    canteenName: order.canteenId ? canteens(company).get(order.canteenId).name : null,
    isEvaluated: order.isEvaluated ?? false,
    details: linesOf(company, order.foods),
  };
}

export const asOffer = (company: Company, order: Order): TransferOffer => {
  const { id, mealName, mealDate, details, canteenName } = asRecord(company, order);
  return {
    ...{ id, mealName, mealDate, details, canteenName },
    ownerId: order.userGuid,
    ownerName: company.person(order.userGuid)?.realName ?? '',
    salePrice: (order.offered ?? 0) / 100,
  };
};
