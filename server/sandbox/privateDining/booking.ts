/*
 * Books private dining rooms, orders dishes for them and closes the bookings again. CreateOrder
 * checks the time, the room and, where the room asks for one, a passed application, and then adds
 * an order without dishes; UpdateFoodCount fills in the dishes later, and the cancel and finish
 * routes end it. The orders in roomOrders are the shared state: the room list, the free times, the
 * menu and the choice of unused applications are all read from them. Times from the client pass
 * through `moment` first, so that days and hours are compared by the company's clock.
 */
import dayjs from 'dayjs';
import { AppConfig } from '../../../src/config/AppConfig';
import type { OrderedDish, Room, RoomMenu } from '../../../src/modules/privateDining/api';
import { compareDate } from '../../../src/modules/privateDining/book/slots';
import { PASSED } from '../../../src/modules/privateDining/states';
import { pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { may } from '../base/permissions';
import { allow, main, refuse } from '../base/sandbox';
import { categories, dishes, portionsByDish, today } from '../food/canteen';
import { applications, asRow } from './applications';
import {
  asOrder,
  bookingOf,
  bookingsOf,
  cancel,
  finish,
  now,
  openOrder,
  priceOn,
  roomOrders,
  serve,
  statusOf,
  useTimes,
} from './orders';
import { rooms } from './rooms';

/** Booking a private dining room, choosing its dishes, and what becomes of it. */
const mayBook = (me: Person) => allow(may(me, 'BXReceptionRoomBookList'));
/** The company's clocks when an instant came, "2027-03-09 12:00:00". */
const moment = (instant: string) => {
  // Has to come first, since toISOString throws on an invalid date.
  if (Number.isNaN(Date.parse(instant))) refuse('时间不对');
  // Midnight at the company's offset lies that far before midnight UTC. With +08:00 the parse
  // gives minus eight hours, so `ahead` is plus eight.
  const ahead = -Date.parse(`1970-01-01T00:00${AppConfig.COMPANY_UTC_OFFSET}`);
  // toISOString writes UTC, so the instant is shifted beforehand to make it show the company's
  // clock: at +08:00, 2027-03-09T04:00:00Z becomes 2027-03-09 12:00:00.
  return new Date(Date.parse(instant) + ahead).toISOString().slice(0, 19).replace('T', ' ');
};

main.get('/api/Cafeteria/GetCafeteriaListByPaged', 'page rows', ({ company, me, args }) => {
  mayBook(me);
  const list = rooms(company).all.map(
    ({ id, code, name, isNeedApply }): Room => ({
      ...{ id, code, name, isNeedApply },
      cafeteriaBookInfoOutDtos: bookingsOf(company, id).map(({ userGuid, start, end }) => {
        // A person who can't be found leaves empty texts, and the time still shows as taken.
        const { realName = '', phoneNumber = '' } = company.person(userGuid) ?? {};
        return { realName, phoneNumber, applicationStartTime: start, applicationEndTime: end };
      }),
    }),
  );
  return pageOf(list, args);
});

main.post('/api/Cafeteria/GetCafeteriaUseTimeByGuid', 'cafeteriaGuid inputDate', ({ company, me, args }) => {
  mayBook(me);
  return useTimes(company, rooms(company).get(args.cafeteriaGuid).id, dayjs(args.inputDate).format('YYYY-MM-DD'));
});

/** The person's passed applications that no booking uses. */
const free = (company: Company, me: Person) =>
  applications(company).all.filter(
    ({ id, userGuid, status, dinnerDate }) =>
      userGuid === me.userGuid &&
      status === PASSED &&
      dinnerDate >= today() &&
      !roomOrders(company).all.some(({ applicationId, cancelled }) => applicationId === id && !cancelled),
  );
// An application whose booking was cancelled is offered again, since `free` passes over cancelled
// orders.
main.post('/api/CafeteriaOrder/BindApplication', '', ({ company, me }) =>
  free(company, me).map((each) => asRow(company, each)),
);

main.post(
  '/api/CafeteriaOrder/CreateOrder',
  'cafeteriaCode cafeteriaId mealDay operatorId realName bookStartTime bookEndTime isAppointed',
  ({ company, me, args }) => {
    mayBook(me);
    allow(args.operatorId === me.userGuid, '只能为自己预约');
    const room = rooms(company).get(args.cafeteriaId);
    const [start, end] = [moment(args.bookStartTime), moment(args.bookEndTime)];
    const day = start.slice(0, 10);
    // The days are compared after the conversion, because an instant's UTC date can differ: at
    // +08:00, 2027-03-08T17:00:00Z already belongs to 2027-03-09.
    if ([args.mealDay, args.bookEndTime].some((other) => !moment(other).startsWith(day)))
      refuse('开始和结束要在同一天');
    if (start <= now()) refuse('开始时间已经过去');
    if (bookingOf(company, room.id, me)) refuse('您已预约了这个包厢，请先取消原来的预约');
    // The application has to be one of the caller's own that is passed, not yet over and unused.
    // For a room that needs none, an id sent anyway is ignored.
    const application = room.isNeedApply
      ? (free(company, me).find(({ id }) => id === args.cafeteriaApplicationGuid) ?? refuse('请先提交包厢申请单'))
      : undefined;
    // The times are read again at this point, as somebody may have booked since the client last
    // asked for them. The result is the text to refuse with, or nothing.
    const fault = compareDate(useTimes(company, room.id, day), { dinnerStartTime: start, dinnerEndTime: end });
    if (fault) refuse(fault);
    roomOrders(company).add({
      roomId: room.id,
      userGuid: me.userGuid,
      start,
      end,
      applicationId: application?.id,
      foods: [],
      paid: 0,
      createTime: now(),
    });
  },
);

main.post('/api/CafeteriaOrder/CancelOrder', 'cafeteriaId operatorId', ({ company, me, args }) => {
  allow(args.operatorId === me.userGuid, '只能取消自己的预约');
  cancel(company, me, bookingOf(company, args.cafeteriaId, me) ?? refuse('您没有预约这个包厢'), '取消预约');
});

/** The most of a dish in one order, where the kitchen has little of it. */
const most: Record<string, number> = { 4: 3, 1: 10 };

main.get(
  '/api/CafeteriaMenu/AppGetCafeteriaMenuListByPaged',
  'CafeteriaGuid OperatorGuid Rows',
  ({ company, me, args }) => {
    mayBook(me);
    allow(args.OperatorGuid === me.userGuid);
    const room = rooms(company).get(args.CafeteriaGuid);
    // Without a booking the menu still comes, with null as order id and counts.
    const order = bookingOf(company, room.id, me);
    // The categories follow the order of the room's menu, and withdrawn dishes are left out.
    // Prices are kept in hundredths, so 1800 is sent as 18. A limit of 0 means that `most` has no
    // entry for the dish.
    const rows = room.menu.map((id) => ({
      categoryName: categories(company).get(id).name,
      cateferiaOrderGuid: order?.id ?? null,
      foodInfoDtos: dishes(company)
        .all.filter(({ catagoryId, isWaste }) => catagoryId === id && !isWaste)
        .map((dish) => ({
          id: dish.id,
          foodName: dish.name,
          foodPrice: priceOn(company, order, dish.id) / 100,
          foodImg: dish.imgUrl,
          limit: most[dish.id] ?? 0,
          count: order?.foods.find(({ foodId }) => foodId === dish.id)?.count ?? null,
        })),
    }));
    return { enableOrder: !room.noOrders, rows } satisfies RoomMenu;
  },
);

main.post(
  '/api/CafeteriaOrder/UpdateFoodCount',
  'cafeteriaOrderId cafeteriaId cafeteriaOrderDetailInputDtos',
  ({ company, me, args }) => {
    const order = openOrder(company, me, args.cafeteriaOrderId);
    const room = rooms(company).get(order.roomId);
    // The room comes from the order, and the one that was sent has to agree with it.
    if (room.noOrders || room.id !== args.cafeteriaId) refuse('这个包厢不能点餐');
    // The whole list is checked before `serve` gets it, so one bad dish leaves the order as it
    // was.
    const foods = portionsByDish(args.cafeteriaOrderDetailInputDtos as OrderedDish[]).map(({ foodId, count }) => {
      const { name, catagoryId, isWaste } = dishes(company).get(foodId);
      if (isWaste || !room.menu.includes(catagoryId)) refuse(`「${name}」已经下架`);
      // Without an entry in `most` the count is compared with itself, which never refuses. Of dish
      // 4, three portions pass and four don't.
      if (count > (most[foodId] ?? count)) refuse(`「${name}」最多点 ${most[foodId]} 份`);
      return { foodId, count };
    });
    serve(company, me, order, foods);
  },
);

main.get('/api/CafeteriaOrder/GetCafeteriaOrderListByPaged', 'OperatorId page rows', ({ company, me, args }) => {
  allow(args.OperatorId === me.userGuid);
  // The status is worked out by statusOf for each order, and leaving it out of the request asks
  // for all of them.
  const own = roomOrders(company).all.filter(
    (order) => order.userGuid === me.userGuid && (args.status === undefined || Number(args.status) === statusOf(order)),
  );
  return pageOf(
    own.map((order) => asOrder(company, order)),
    args,
  );
});

main.post('/api/CafeteriaOrder/CancelOrderByGuid', 'OrderId reason', ({ company, me, args }) => {
  // openOrder picks the order for this caller before it is cancelled, and the reason is passed on
  // as it came.
  cancel(company, me, openOrder(company, me, args.OrderId), args.reason);
});
main.post('/api/CafeteriaOrder/FinishOrderByGuid', 'OrderId', ({ company, me, args }) => {
  finish(openOrder(company, me, args.OrderId));
});
