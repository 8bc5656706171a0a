/*
 * Registers the canteen handlers under /api/Cafeteria for browsing menus, ordering, cancelling and
 * passing orders on. Handlers that accept a client id first let clientOf settle whose data is
 * meant, then read the company's collections or hand over to the functions of orders.ts. Money,
 * coupons and the state of an order change there, while the handlers here shape answers and check
 * who may cancel. The routes for offers work on behalf of the signed-in person alone.
 */
import dayjs from 'dayjs';
import type { MenuDay } from '../../../src/modules/food/api';
import type { Menu } from '../../../src/modules/food/order/api';
import { pageOf } from '../base/collection';
import type { Company } from '../base/company';
import { allow, main } from '../base/sandbox';
import { clientOf } from './agents';
import { canteens, categories, closed, dayFromNow, dishes, mealSettings, menus, settingsOf, today } from './canteen';
import { coupons } from './coupons';
import {
  asOffer,
  asRecord,
  buyOffer,
  CANCELLED,
  cancelOrder,
  type Order,
  offerOrder,
  offers,
  orderOf,
  orders,
  placeOrder,
  portionsGone,
  statusOf,
  withdrawOffer,
} from './orders';

/** Looking at menus, ordering from them, and what becomes of an order. */
const at = (action: string) => `/api/Cafeteria/${action}`;

main.get(at('GetCanteenList'), '', ({ company }) => canteens(company).all);

main.get(at('Get7DaysPublishMealsInfo'), '', ({ company, me, args }): MenuDay[] => {
  const { userGuid } = clientOf(company, me, args.ClientId);
  // Without a days argument there are 7 entries, and 31 is the ceiling: a request for 90 days
  // still gets 31.
  return Array.from({ length: Math.min(31, Number(args.days ?? 7)) }, (_, place) => {
    const date = dayFromNow(place);
    const mealFoodsInfo = settingsOf(company, date).map(({ id, name, fetchBeginTime, fetchEndTime }) => {
      // A meal without a menu that day stays in the list with its name and times, but with a null
      // mealId and hasOrder false.
      const menu = menus(company).all.find(({ day, settingId }) => day === date && settingId === id);
      return {
        mealId: menu?.id ?? null,
        mealName: name,
        settingId: id,
        timeSpans: `${fetchBeginTime} – ${fetchEndTime}`,
        hasOrder: menu !== undefined && orderOf(company, userGuid, menu.id) !== undefined,
      };
    });
    // A day without meal settings also counts as having no menu, since every() is true for an
    // empty list.
    return {
      date,
      isNoMenu: mealFoodsInfo.every(({ mealId }) => !mealId),
      hasOrder: mealFoodsInfo.some(({ hasOrder }) => hasOrder),
      mealFoodsInfo,
    };
  });
});

main.get(at('GetDinnerMenuMealsFoodInfo'), 'mealId', ({ company, me, args }): Menu => {
  const { userGuid } = clientOf(company, me, args.ClientId);
  const menu = menus(company).get(args.mealId);
  const ordered = orderOf(company, userGuid, menu.id)?.foods;
  // The quantity leaves out the person's own portions, just as the check in price does. With a
  // limit of 10, 5 portions taken by others and 2 by this person, orderQuantity is 5, and they may
  // still order up to 5, because the new order replaces the old one.
  const offered = menu.foods.map(({ foodId, limit }) => {
    const { catagoryId, name, price, imgUrl } = dishes(company).get(foodId);
    return {
      id: foodId,
      categoryId: catagoryId,
      ...{ name, price, imgUrl, limit },
      orderQuantity: portionsGone(company, menu.id, foodId, userGuid),
      count: ordered?.find((food) => food.foodId === foodId)?.count ?? null,
    };
  });
  const no = closed(company, menu);
  // Dishes are grouped in the order of the categories, and a category without dishes on this menu
  // is dropped. A closed menu is still returned in full, with the reason as its message, so it can
  // be read though not ordered from.
  return {
    data: categories(company)
      .all.map(({ id, name, isExclusive, limit, lowerLimit }) => ({
        categoryId: id,
        categoryName: name,
        ...{ isExclusive, limit, lowerLimit },
        foods: offered.filter(({ categoryId }) => categoryId === id),
      }))
      .filter(({ foods }) => foods.length),
    serviceFee: mealSettings(company).get(menu.settingId).serviceFee,
    enableOrder: !no,
    message: no ?? null,
  };
});

/** How often a dish was eaten lately, and how it is liked. */
main.get(at('GetFoodEvaluation'), '', ({ company }) =>
  dishes(company).all.map(({ id }, index) => ({
    foodId: id,
    saleQty: menus(company).all.reduce((sum, menu) => sum + portionsGone(company, menu.id, id), 0),
    score: 4 + (index % 10) / 10,
  })),
);

main.get(at('MyCouponeList'), 'coupStatus page rows', ({ company, me, args }) => {
  const { userGuid } = clientOf(company, me, args.userId);
  const now = dayjs().format('YYYY-MM-DD HH:mm:ss');
  // Another order for the same meal takes the present one's place, and can have its coupon.
  const replaced = orderOf(company, userGuid, args.mealId)?.id;
  // Comparing the dates as strings works because their format runs from year to second at fixed
  // width. Without an order for the meal, replaced is undefined and only unused coupons pass.
  return coupons(company).page(
    args,
    (coupon) =>
      coupon.userGuid === userGuid && (!coupon.usedFor || coupon.usedFor === replaced) && coupon.expiryDate > now,
  );
});

main.post(at('OrderDinnerAppMeal'), 'mealId foods', ({ company, me, args }) => {
  const { mealId, foods, canteenId, CouponeId } = args;
  const menu = menus(company).get(mealId);
  // The signed-in person goes along as the orderer, which only changes the refusal for lack of
  // money: one's own wallet gets advice to top up, somebody else's is named. The person whose meal
  // it is pays either way.
  placeOrder(company, clientOf(company, me, args.clientId), { menu, foods, canteenId, couponId: CouponeId }, me);
});

/** The orders of a person that aren't on offer to others, the latest meal first. */
const ownOrders = (company: Company, owner: string) => {
  // The set compares objects, not ids, so both collections must give the same order objects. An
  // offer whose day has passed is no longer among the offers, and its order shows up here again.
  const offered = new Set(offers(company));
  const dayOf = ({ menuId }: Order) => menus(company).get(menuId).day;
  return orders(company)
    .all.filter((order) => order.userGuid === owner && !offered.has(order))
    .sort((one, other) => dayOf(other).localeCompare(dayOf(one)));
};

main.get(at('GetMyMealsToday'), '', ({ company, me }) =>
  ownOrders(company, me.userGuid)
    .map((order) => asRecord(company, order))
    .filter(({ mealDate, status }) => mealDate === today() && status !== CANCELLED),
);
main.get(at('GetDinnerAppMyMealOrders'), 'page rows', ({ company, me, args }) => {
  const { userGuid } = clientOf(company, me, args.ClientId);
  // Status is worked out from the order and its menu's day, not stored, so the filter runs before
  // paging to keep the total right. Testing for undefined keeps status 0, still to be received,
  // usable as a filter.
  const asked = ownOrders(company, userGuid).filter(
    (order) => args.status === undefined || statusOf(company, order) === Number(args.status),
  );
  const { rows, total } = pageOf(asked, args);
  return { rows: rows.map((order) => asRecord(company, order)), total };
});

main.post(at('CancelDinnerAppMeal'), 'id', ({ company, me, args }) => {
  const order = orders(company).get(args.id);
  // cancelOrder doesn't compare the owner with the person who cancels, so that has to be settled
  // before the call.
  allow(order.userGuid === clientOf(company, me, args.clientId).userGuid, '这不是您的订单');
  cancelOrder(company, me, order, args.reason ?? '');
});
main.post(at('CancelMealByedge'), 'id clientId', ({ company, me, args }) => {
  const order = orders(company).get(args.id);
  const owner = company.person(order.userGuid);
  // The client id must name the owner of this very order, and the owner must still be found among
  // the company's people. The leader is then passed on as the one who cancels, so the permission
  // for overdue orders is looked up for the leader, not for the owner.
  allow(order.userGuid === args.clientId && owner && company.leads(me, owner), '只能取消本部门人员的订单');
  cancelOrder(company, me, order, args.reason ?? '');
});

main.post(at('TransferOrder'), 'orderId salePrice', ({ company, me, args }) =>
  offerOrder(company, me, args.orderId, args.salePrice),
);
// One's own offers are listed too; buyOffer refuses them.
main.get(at('GetTransOrderPagedList'), 'page rows', ({ company, args }) => {
  const { rows, total } = pageOf(offers(company), args);
  return { rows: rows.map((order) => asOffer(company, order)), total };
});
main.post(at('BuyTransOrder'), 'id', ({ company, me, args }) => buyOffer(company, me, args.id));
main.post(at('CancelTransOrder'), 'id', ({ company, me, args }) => withdrawOffer(company, me, args.id));

/** The days with a menu, from yesterday on. */
main.get(at('GetYestodayToNowHasMenuDays'), '', ({ company }) =>
  [...new Set(menus(company).all.map(({ day }) => day))]
    .filter((day) => day >= dayFromNow(-1))
    .sort()
    .map((day) => ({ day })),
);
