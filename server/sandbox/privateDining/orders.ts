import dayjs from 'dayjs';
import type { OrderedDish, RoomOrder } from '../../../src/modules/privateDining/api';
import { BOOKED, OPEN } from '../../../src/modules/privateDining/book/slots';
import { cents } from '../../../src/utils/money';
import { collection } from '../base/collection';
import type { Company, Person } from '../base/company';
import { refuse } from '../base/sandbox';
import { book } from '../food/accounts';
import { dishes, linesOf, sumOf, today } from '../food/canteen';
import { rooms } from './rooms';
import { type RoomOrderRecord, sampleOrders } from './samples';

export const roomOrders = collection<RoomOrderRecord>('roomOrder', sampleOrders);

const TO_COME = 0;
const CANCELLED = 1;
const DONE = 2;
const OVERDUE = 3;
export const now = () => dayjs().format('YYYY-MM-DD HH:mm:ss');

export function statusOf({ cancelled, isFinished, paid, end }: RoomOrderRecord) {
  if (cancelled) return CANCELLED;
  if (isFinished) return DONE;
  if (end >= now()) return TO_COME;
  // Dishes that were paid have been served, though nobody said so. A room alone may have stayed empty.
  return paid ? DONE : OVERDUE;
}

/** Who comes to a room, the next ones first. */
export const bookingsOf = (company: Company, roomId: string) =>
  roomOrders(company)
    .all.filter((order) => order.roomId === roomId && statusOf(order) === TO_COME)
    .sort((one, other) => one.start.localeCompare(other.start));
/** Somebody has one booking to come for each room. */
export const bookingOf = (company: Company, roomId: string, { userGuid }: Person) =>
  bookingsOf(company, roomId).find((order) => order.userGuid === userGuid);

/** A room's day: when it is open, and when it is taken. */
export const useTimes = (company: Company, roomId: string, day: string) => [
  ...rooms(company)
    .get(roomId)
    .hours.map(([start, end]) => ({ startTime: `${day} ${start}`, endTime: `${day} ${end}`, status: OPEN })),
  ...bookingsOf(company, roomId)
    .filter(({ start }) => start.startsWith(day))
    .map(({ start, end }) => ({ startTime: start, endTime: end, status: BOOKED })),
];

/** The person's order, as long as something can be done with it. */
export function openOrder(company: Company, me: Person, id: string) {
  const order = roomOrders(company).get(id);
  if (order.userGuid !== me.userGuid) refuse('只能处理自己的订单', 403);
  if (statusOf(order) !== TO_COME) refuse('订单已经结束');
  return order;
}

/** What a dish costs on an order, in cents: one that is on it keeps its price. */
export const priceOn = (company: Company, order: RoomOrderRecord | undefined, foodId: string) =>
  order?.foods.find((food) => food.foodId === foodId)?.price ?? cents(dishes(company).get(foodId).price);

/** Puts other dishes on an order; the person pays, or gets back, what that changes. */
export function serve(company: Company, me: Person, order: RoomOrderRecord, ordered: OrderedDish[]) {
  if (order.start <= now()) refuse('用餐已经开始，不能再改菜或取消');
  const foods = ordered.map((dish) => ({ ...dish, price: priceOn(company, order, dish.foodId) }));
  const price = sumOf(foods);
  const change = order.paid - price;
  book(company, me, change, change < 0 ? '包厢点餐' : '包厢退餐', rooms(company).get(order.roomId).name);
  Object.assign(order, { foods, paid: price });
}

/** Nobody has dined before the day of the meal. */
export function finish(order: RoomOrderRecord) {
  if (order.start.slice(0, 10) > today()) refuse('用餐当天才能完成订单');
  order.isFinished = true;
}

export function cancel(company: Company, me: Person, order: RoomOrderRecord, reason: string) {
  const { foods } = order;
  serve(company, me, order, []);
  // The record still says what was cancelled.
  Object.assign(order, { foods, cancelled: { reason } });
}

export const asOrder = (company: Company, order: RoomOrderRecord): RoomOrder => ({
  id: order.id,
  status: statusOf(order),
  mealDay: order.start.slice(0, 10),
  createTime: order.createTime,
  cafeteriaName: rooms(company).get(order.roomId).name,
  totalPrice: sumOf(order.foods) / 100,
  cancelReason: order.cancelled?.reason ?? null,
  cafeteriaOrderDetailListDtos: linesOf(company, order.foods),
});
