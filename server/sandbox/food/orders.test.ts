/*
 * Checks ordering, cancelling, passing on and group orders directly against the functions of
 * orders.ts, without requests. Before each test a new company replaces the shared one, and the
 * three people are looked up in it again, so balances and menus start from the sample data. The
 * tests then compare wallets, stored orders and refusal texts, the last by a fragment of the
 * message.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { Company, type Person } from '../base/company';
import { balanceOf, book } from './accounts';
import { clientOf } from './agents';
import { dayFromNow, dishes, menus } from './canteen';
import {
  asRecord,
  buyOffer,
  cancelOrder,
  cancelOrders,
  offerOrder,
  orderOf,
  orders,
  placeOrder,
  placeOrders,
  withdrawOffer,
} from './orders';

let company: Company;
let diner: Person;
let leader: Person;
let friend: Person;
const by = (number: string) => company.people.find((person) => person.number === number)!;
/**
 * Wallets are kept in cents and compared in yuan. The samples start at 168.5 for the diner, 320
 * for the leader and 100 for the friend.
 */
const money = (person: Person) => balanceOf(company, person.userGuid) / 100;
/**
 * Looked up at each call, since the company changes between tests. It gives the stored menu
 * itself, so a test can alter a limit or the day through it; the id keeps the old date.
 */
const menu = () => menus(company).get(`${dayFromNow(1)}-2`);
/** 番茄牛腩 at 14 and a fee of 1. */
const lunch = (more = {}) => ({ menu: menu(), foods: [{ foodId: '1', count: 1 }], ...more });
const lunchOf = (person: Person) => orderOf(company, person.userGuid, menu().id);

beforeEach(() => {
  company = new Company('test');
  [diner, leader, friend] = [by('20418'), by('20107'), by('20420')];
});

describe('an order', () => {
  it('costs its dishes and the fee, less the coupon, which is good for one meal', () => {
    placeOrder(company, diner, lunch({ couponId: '20418-5' }));
    // 14 for the dish and 1 for the fee make 15, and the coupon takes off 3.
    expect(money(diner)).toBe(168.5 - 12);
    // Sent again, since the answer got lost.
    placeOrder(company, diner, lunch({ couponId: '20418-5' }));
    // The repeated order first gives back the 12 and frees the coupon, then pays 12 again. Without
    // that, the wallet would be down by 24 or the coupon refused.
    expect(money(diner)).toBe(168.5 - 12);
    const another = { menu: menus(company).get(`${dayFromNow(0)}-2`) };
    // The coupon is now tied to the order for the other menu, which this one doesn't replace.
    expect(() => placeOrder(company, diner, lunch({ ...another, couponId: '20418-5' }))).toThrow('消费券');
    expect(() => placeOrder(company, friend, lunch({ couponId: '20418-1' }))).toThrow('消费券');
    expect(lunchOf(friend)).toBeUndefined();
  });

  it('keeps the prices of its day, whatever its dishes cost later', () => {
    const order = placeOrder(company, diner, lunch());
    dishes(company).change('1', { price: 99 });
    // The order stores each dish's price in cents when it is placed, so the later 99 reaches
    // neither the record nor the refund.
    expect(asRecord(company, order)).toMatchObject({ totalPrice: 15, details: [{ totalPrice: 14 }] });
    cancelOrder(company, diner, order, '');
    expect(money(diner)).toBe(168.5);
  });

  it('takes the place of an earlier one for the same meal', () => {
    placeOrder(company, diner, lunch());
    placeOrder(company, diner, lunch({ foods: [{ foodId: '10', count: 2 }] }));
    // The 15 of the first order came back, and two portions at 1 plus the fee make 3.
    expect(money(diner)).toBe(168.5 - 3);
    expect(orders(company).all.filter((order) => order.menuId === menu().id)).toHaveLength(1);
  });

  it('is refused without money, and where a dish has run out, and nothing is paid', () => {
    menu().foods[0]!.limit = 1;
    placeOrder(company, diner, lunch());
    expect(() => placeOrder(company, friend, lunch())).toThrow('「番茄牛腩」已经订完了');
    expect(() => placeOrder(company, by('20419'), lunch({ foods: [{ foodId: '2', count: 1 }] }))).toThrow('余额不足');
    // Who orders for somebody has no use for topping up the own wallet.
    const forAnother = () => placeOrder(company, by('20419'), lunch({ foods: [{ foodId: '2', count: 1 }] }), diner);
    expect(forAnother).toThrow('马秀兰余额不足');
    expect(() => placeOrder(company, friend, lunch({ foods: [{ foodId: '2', count: -3 }] }))).toThrow('份数不对');
    // Each refusal comes before the first booking, so both wallets still hold their sample
    // amounts.
    expect([money(friend), money(by('20419'))]).toEqual([100, 3.5]);
    // In several lines it is still the same dish.
    menu().foods[0]!.limit = 2;
    const twice = [1, 2].map(() => ({ foodId: '1', count: 1 }));
    // The two lines add up to 2 portions, while the limit of 2 less the diner's portion leaves 1.
    expect(() => placeOrder(company, friend, lunch({ foods: twice }))).toThrow('只剩 1 份');
    // One's own portion counts as free: it gives way to the new order.
    placeOrder(company, diner, lunch());
  });

  it('gives the money and the coupon back when it is cancelled, once', () => {
    const order = placeOrder(company, diner, lunch({ couponId: '20418-5' }));
    cancelOrder(company, diner, order, '临时有事');
    expect(money(diner)).toBe(168.5);
    expect(() => cancelOrder(company, diner, order, '临时有事')).toThrow('已经取消');
    // This would throw if the cancellation had left the coupon tied to the old order.
    placeOrder(company, diner, lunch({ couponId: '20418-5' }));
  });

  it('comes back after its day only by those who may cancel what is overdue', () => {
    const order = placeOrder(company, diner, lunch());
    // An order has no day of its own: moving its menu to yesterday makes it overdue.
    menu().day = dayFromNow(-1);
    expect(() => cancelOrder(company, diner, order, '')).toThrow('已逾期');
    // The refund goes to the diner, whoever cancels.
    cancelOrder(company, by('10001'), order, '');
    expect(money(diner)).toBe(168.5);
  });
});

describe('an order on offer', () => {
  it('goes to the first who takes it, for the price asked', () => {
    const { id } = placeOrder(company, diner, lunch());
    offerOrder(company, diner, id, '10');
    expect(() => buyOffer(company, diner, id)).toThrow('自己的订单');
    buyOffer(company, leader, id);
    // The diner paid 15 to the canteen and gets 10 from the leader, ending at 163.5; the leader
    // ends at 310.
    expect([money(diner), money(leader)]).toEqual([168.5 - 15 + 10, 320 - 10]);
    // The order changes its owner and keeps its id; no second one is made.
    expect([lunchOf(diner), lunchOf(leader)?.id]).toEqual([undefined, id]);
    expect(() => buyOffer(company, friend, id)).toThrow('已经被别人接走');
    expect(money(friend)).toBe(100);
  });

  it('never brings back more than the canteen got', () => {
    const { id } = placeOrder(company, diner, lunch());
    offerOrder(company, diner, id, '99');
    buyOffer(company, leader, id);
    cancelOrder(company, diner, orders(company).get(id), '');
    // The leader paid 99, but the order's paid amount is the lower of 15 and 99, so cancelling
    // returns 15 and leaves 236.
    expect(money(leader)).toBe(320 - 99 + 15);
  });

  it('can be taken back by its owner only, and until then is neither changed nor cancelled', () => {
    const order = placeOrder(company, diner, lunch());
    offerOrder(company, diner, order.id, '10');
    expect(() => placeOrder(company, diner, lunch())).toThrow('正在转单');
    expect(() => cancelOrder(company, diner, order, '')).toThrow('正在转让');
    expect(() => withdrawOffer(company, leader, order.id)).toThrow('自己的转单');
    withdrawOffer(company, diner, order.id);
    cancelOrder(company, diner, order, '');
  });
});

describe('ordering for others', () => {
  it('serves all of them or nobody', () => {
    // This leaves the friend 5 yuan, too little for a lunch of 15. The diner, who comes first and
    // could pay, must still get nothing.
    book(company, friend, -9500, '消费', '');
    expect(() => placeOrders(company, [diner, friend], lunch())).toThrow('赵海涛余额不足');
    expect(lunchOf(diner)).toBeUndefined();
    menu().foods[0]!.limit = 1;
    // Two people need 2 portions of a dish limited to 1. Each check counts the whole group, as
    // nothing has been placed yet.
    expect(() => placeOrders(company, [diner, leader], lunch())).toThrow('只剩 1 份');
    expect(lunchOf(diner)).toBeUndefined();
    placeOrders(company, [leader], lunch());
    // Unlike a single order, a group order doesn't replace an earlier one but is refused.
    expect(() => placeOrders(company, [leader], lunch({ foods: [{ foodId: '2', count: 1 }] }))).toThrow('已预约');
  });

  it('takes back all of their meals or none', () => {
    placeOrders(company, [diner, leader], lunch());
    lunchOf(leader)!.fetched = '2027-03-09 12:05:00';
    // The diner's order could be cancelled, yet it stays, because every order is checked before
    // the first is given back.
    expect(() => cancelOrders(company, leader, [diner, leader], menu().id, '')).toThrow('周建国：已取餐');
    expect(lunchOf(diner)).toBeDefined();
  });

  it.each([
    ['20107', '20418', true],
    ['20107', '20420', false],
    ['20418', '20419', true],
    ['20418', '20107', false],
    ['10001', '20420', true],
  ])('%s may act for %s: %s', (agent, client, allowed) => {
    const act = () => clientOf(company, by(agent), by(client).userGuid);
    // Identity matters here: placeOrder tells ordering for oneself from ordering for others by
    // comparing the person objects.
    if (allowed) expect(act()).toBe(by(client));
    else expect(act).toThrow('您不能代');
  });
});
