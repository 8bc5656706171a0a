/*
 * Drives the private dining screens and their API service against the sandbox company, from
 * approving applications to booking rooms, ordering dishes and finishing or cancelling orders. The
 * helpers press buttons and pick times as a user would, while the tests also reach straight into
 * the sandbox's applications, room orders, dishes and balances to set a scene or check its
 * outcome. Records taken from there are live: a test changes them in place, or holds one and sees
 * later requests alter it. Days are counted from today.
 */
import { act, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { somethingChanged } from '@/api/changes';
import { openByName } from '@/navigation/NavigationService';
import { company, openScreen, signIn } from '@/test/sandbox';
import dayjs from '@/utils/dayjs';
import { useToasts } from '@/utils/toast';
import { balanceOf } from '../../../server/sandbox/food/accounts';
import { dishes } from '../../../server/sandbox/food/canteen';
import { applications } from '../../../server/sandbox/privateDining/applications';
import { bookingsOf, roomOrders } from '../../../server/sandbox/privateDining/orders';
import { BXApiService, type FullApplication, type OrderedDish, type RoomOrder } from './api';

/**
 * Waits for at least one button of that name and clicks the last in document order, so a name that
 * occurs more than once still gives one target.
 */
const press = async (name: string | RegExp) =>
  userEvent.click((await screen.findAllByRole('button', { name })).at(-1)!);
const open = async (...args: Parameters<typeof openScreen>) => {
  await openScreen(...args);
};
/**
 * Picks a time such as "18:30" through the options 18时 and 30分. The last wait lets the picker go
 * before the caller continues; otherwise a following press of 选定 could land on the picker's own
 * button rather than the screen's.
 */
const pickTime = async (box: RegExp, time: string) => {
  await press(box);
  const [hour, minute] = time.split(':');
  await userEvent.click(await screen.findByRole('option', { name: `${hour}时` }));
  await userEvent.click(screen.getByRole('option', { name: `${minute}分` }));
  await press('选定');
  await waitFor(() => expect(screen.queryByRole('option')).toBeNull());
};
const day = (from: number) => dayjs().add(from, 'day').format('YYYY-MM-DD');
/**
 * Without a number it looks for the bookings of 20107, the person whose orders and balance the
 * leader's tests check.
 */
const mine = (roomId: string, number = '20107') =>
  bookingsOf(company(), roomId).filter(({ userGuid }) => userGuid === company().guidOf(number));

it('an application whose time is taken books nothing before another time is chosen', async () => {
  await open('BXReceptionRoomBookList', undefined, 'leader');
  await press('预约牡丹厅');
  await press('提交预约');
  await screen.findByText('请选择申请单');
  await press(/^选择申请单/);
  await userEvent.click(await screen.findByRole('radio', { name: /周建国/ }));
  await screen.findByText('申请单上的时间订不到了，请另选一个。');
  await press('返回');
  await press('提交预约');
  await screen.findByText('申请单上的时间订不到了，请另选一个。');
  // Neither attempt to submit may have left a booking behind.
  expect(mine('1')).toEqual([]);

  // Only a start is set at first, so confirming asks for the end. An end of 21:00 is refused and
  // 20:30 accepted, which makes 18:00 to 20:30 the span that is booked. The day isn't picked here:
  // it comes with the application.
  await pickTime(/^开始时间/, '18:00');
  await press('选定');
  await screen.findByText('请选择结束时间');
  await pickTime(/^结束时间/, '21:00');
  await screen.findByText('不在开放时间内');
  await press('选定');
  await pickTime(/^结束时间/, '20:30');
  await press('选定');
  await press('提交预约');
  await waitFor(() =>
    expect(mine('1')).toMatchObject([{ start: `${day(2)} 18:00:00`, end: `${day(2)} 20:30:00`, applicationId: '2' }]),
  );
});

it('whoever comes second hears it from the server, and keeps the form', async () => {
  await open('BXReceptionRoomBookList', undefined, 'leader');
  await press('预约听雨轩');
  await press('提交预约');
  await screen.findByText('请选择开始时间');
  await press(/^用餐日期/);
  await press(new RegExp(`^${dayjs(day(2)).format('M月D日')}`));
  await pickTime(/^开始时间/, '12:00');
  await pickTime(/^结束时间/, '13:00');
  await press('选定');
  await screen.findByText('预计结束时间');
  // Another person's booking goes in after the form has accepted 12:00 to 13:00. It runs from
  // 12:30 to 13:30, so the two share half an hour, and the clash shows only when the form is sent.
  const faster = { start: `${day(2)} 12:30:00`, end: `${day(2)} 13:30:00`, userGuid: company().guidOf('10001') };
  roomOrders(company()).add({ roomId: '4', ...faster, foods: [], paid: 0, createTime: `${day(0)} 08:00:00` });
  await press('提交预约');
  await screen.findByText('时间有重复！');
  expect(screen.getByText('预计结束时间')).toBeTruthy();
  expect(mine('4')).toEqual([]);
});

it('an application whose time was lost on the way can be booked for another one', async () => {
  applications(company()).change('2', { dinnerStartTime: '17:30:00', dinnerEndTime: '19:00:00' });
  await open('BXReceptionRoomBookList', undefined, 'leader');
  await press('预约牡丹厅');
  await press(/^选择申请单/);
  await userEvent.click(await screen.findByRole('radio', { name: /周建国/ }));
  await screen.findByText('预计结束时间');
  // 17:00 to 18:00 overlaps the first half hour of the application's 17:30 to 19:00. The later
  // choice of 18:30 begins after it, so that one goes through.
  const faster = { start: `${day(2)} 17:00:00`, end: `${day(2)} 18:00:00`, userGuid: company().guidOf('10001') };
  roomOrders(company()).add({ roomId: '1', ...faster, foods: [], paid: 0, createTime: `${day(0)} 08:00:00` });
  await press('提交预约');
  await screen.findByText('时间有重复！');
  await press(/^预计开始时间/);
  await pickTime(/^开始时间/, '18:30');
  await pickTime(/^结束时间/, '20:30');
  await press('选定');
  await press('提交预约');
  await waitFor(() => expect(mine('1')).toMatchObject([{ start: `${day(2)} 18:30:00` }]));
});

it('a room that needs an application opens for nobody without one', async () => {
  // Status 0 is WAITING: an application that hasn't been passed doesn't open the room.
  applications(company()).change('2', { status: 0 });
  await open('BXReceptionRoomBookList', undefined, 'leader');
  await press('预约兰亭');
  await screen.findByText('请先提交包厢申请单');
  expect(screen.queryByText('提交预约')).toBeNull();
});

it('dishes wait for a booking, take the place of the earlier ones, and are paid back with a cancelled order', async () => {
  const money = () => balanceOf(company(), company().guidOf('20107'));
  // Held from before the screens open; its dishes and its cancellation are read from this same
  // object later.
  const [order] = mine('3');
  const before = money();
  await open('BXReceptionRoomBookList', undefined, 'leader');
  await press('听雨轩的菜单');
  // Dishes can be chosen without a booking; only paying is stopped. Going back keeps the one
  // portion, and leaving the menu then asks whether to give it up.
  await press('增加红烧肉');
  await press('去下单');
  await press('去支付');
  await screen.findByText('请先预约听雨轩，再点菜');
  await press('返回');
  await screen.findByText('已选 1 份');
  await press('返回');
  await press('放弃所选');

  await press('竹韵的菜单');
  await press('增加宫保鸡丁');
  await press('减少番茄炒蛋');
  await press('去下单');
  // The price changes while the confirmation is open, so the first attempt to pay brings a notice
  // and takes no money. The second goes through.
  dishes(company()).change('3', { price: 12 });
  await press('去支付');
  await screen.findByText('内容刚刚改过，请看过再处理');
  expect(money()).toBe(before);
  await press('去支付');
  await waitFor(() => expect(order?.foods.map(({ foodId }) => foodId)).toEqual(['1', '2', '5', '10', '3']));
  // The new list is settled against the earlier one, so only the difference of 500 is taken.
  expect(money()).toBe(before - 500);

  await act(async () => void openByName('BXServeMealOrderRecordList'));
  await press('取消订单');
  await press('临时有事');
  await press('确认取消');
  await screen.findByText('没有订单');
  expect(order).toMatchObject({ cancelled: { reason: '临时有事' } });
  // The balance goes from before - 500 to before + 7900, so cancelling returns 8400: the 500 just
  // paid and the 7900 paid earlier.
  expect(money()).toBe(before + 7900);
});

it('an order keeps the prices of its dishes, and is neither finished before its day nor changed once it has begun', async () => {
  await signIn('leader');
  const [order] = mine('3');
  const { id, roomId, foods } = order!;
  const money = () => balanceOf(company(), company().guidOf('20107'));
  const before = money();
  // Sends the whole list, since it replaces what was ordered. Prices aren't part of the request.
  const serve = (dishes: OrderedDish[]) =>
    BXApiService.UpdateFoodCountCafeteriaOrder({
      cafeteriaOrderId: id,
      cafeteriaId: roomId,
      cafeteriaOrderDetailInputDtos: dishes.map(({ foodId, count }) => ({ foodId, count })),
    });
  dishes(company()).change('1', { price: 99 });
  // Dish 1 now costs 99, yet the balance falls only by the 1100 for the added portion of dish 3.
  await serve([...foods, { foodId: '3', count: 1 }]);
  expect(money()).toBe(before - 1100);
  await expect(BXApiService.FinishOrderByGuid({ OrderId: id })).rejects.toThrow('用餐当天才能完成订单');

  // Spans all of today, so the meal has begun whatever the hour of the run. From here changing and
  // cancelling are refused, while finishing, refused a moment ago, is allowed.
  Object.assign(order!, { start: `${day(0)} 00:00:00`, end: `${day(0)} 23:59:59` });
  await expect(serve(foods)).rejects.toThrow('用餐已经开始');
  await expect(BXApiService.CancelOrderByGuidCafeteriaOrder({ OrderId: id, reason: '临时有事' })).rejects.toThrow(
    '用餐已经开始',
  );
  expect(money()).toBe(before - 1100);
  await BXApiService.FinishOrderByGuid({ OrderId: id });
  expect(order).toMatchObject({ isFinished: true });
});

it('a dinner that was paid is done when it is over; only a room without one is overdue', async () => {
  await signIn('leader');
  const order = roomOrders(company()).get('3');
  Object.assign(order, { start: `${day(-1)} 17:30:00`, end: `${day(-1)} 19:00:00` });
  const { userGuid: OperatorId } = order;
  // Tells whether order 3 is among the first 20 of its owner's orders with that status; 2 is asked
  // for done, 3 for overdue.
  const listed = async (status: number) =>
    (await BXApiService.GetCafeteriaOrderListByPaged({ OperatorId, status }, 1, 20))?.rows?.some(
      ({ id }) => id === '3',
    );
  expect([await listed(2), await listed(3)]).toEqual([true, false]);
  // The times stay in yesterday and only dishes and payment go, so they alone explain the move
  // from done to overdue.
  Object.assign(order, { foods: [], paid: 0 });
  expect([await listed(2), await listed(3)]).toEqual([false, true]);
});

it('an application waits for one approver after the other', async () => {
  const application = applications(company()).get('8');
  // With the first step at 0 it isn't the administrator's turn yet, so 通过 is refused and the
  // status stays 0. Once that step is 1, the same button passes the whole application.
  application.steps[0]!.auditStatus = 0;
  await open('BXReceptionMealAuditDetail', { item: { id: '8' } }, 'administrator');
  // Whose turn it is, the server says: two people may have the same name.
  await press('通过');
  await waitFor(() => expect(useToasts.getState().at(-1)?.content).toBe('这份申请现在不由您审批'));
  expect(application.status).toBe(0);
  application.steps[0]!.auditStatus = 1;
  await act(async () => void openByName('BXReceptionMealAuditList'));
  await press(/^郑卫东的申请/);
  await press('通过');
  await waitFor(() => expect(application.status).toBe(1));
});

it('the most of a dish holds for the whole order, in however many lines it is named', async () => {
  await signIn('leader');
  const order = roomOrders(company()).all.find(({ id, roomId }) => mine(roomId).some((own) => own.id === id))!;
  // Each line of 2 portions stays within the limit of 3, but together they make 4, so a check line
  // by line would let this through.
  const twice = [1, 2].map(() => ({ foodId: '4', count: 2 }));
  const body = { cafeteriaOrderId: order.id, cafeteriaId: order.roomId, cafeteriaOrderDetailInputDtos: twice };
  await expect(BXApiService.UpdateFoodCountCafeteriaOrder(body)).rejects.toThrow('最多点 3 份');
});

it('a room’s dishes stay in sight where the next answer brings none', async () => {
  await open('BXOrderServeMealList', { item: { id: '3', name: '竹韵' } }, 'leader');
  await screen.findByRole('button', { name: '增加宫保鸡丁' });
  // The menu has already been shown once, so this empty answer is a later one.
  const ask = vi.spyOn(BXApiService, 'AppGetCafeteriaMenuListByPaged').mockResolvedValue({ rows: null });
  act(somethingChanged);
  await waitFor(() => expect(ask).toHaveBeenCalled());
  // Lets the answer be taken in and drawn; a check right after the call could still see the old
  // screen.
  await act(async () => {});
  // getByRole throws when nothing matches, so this line is itself the check.
  screen.getByRole('button', { name: '增加宫保鸡丁' });
});

it('an application of empty fields is none', async () => {
  // The answer is an object rather than null, so the screen has to look at its content to tell
  // that there is no application.
  vi.spyOn(BXApiService, 'GetCafeteriaApplicationCafeteriaApplication').mockResolvedValue({
    accompanyOperatorInfos: [],
  } as unknown as FullApplication);
  await open('BXReceptionMealApplyDetail', { item: { id: '1' } }, 'leader');
  await screen.findByText('记录不存在或已被删除');
});

it('an application whose day is over can still be corrected', async () => {
  const application = applications(company()).get('3');
  // The day is already past, and the correction must keep it: the reason changes and the status
  // ends at 0, waiting.
  application.dinnerDate = day(-3);
  await open('BXReceptionMealApplyCreate', { item: { id: '3' } }, 'leader');
  const reason = await screen.findByRole('textbox', { name: /^招待事由/ });
  await userEvent.clear(reason);
  await userEvent.type(reason, '分两次安排');
  await press('提交');
  await waitFor(() => expect(application).toMatchObject({ useReason: '分两次安排', dinnerDate: day(-3), status: 0 }));
});

it('an order whose day nobody tells can still be finished', async () => {
  // No start or end is given. The button must appear all the same, although the service refuses to
  // finish an order ahead of its day.
  const order = { id: '1', status: 0, cafeteriaName: '竹韵', totalPrice: 0 } as RoomOrder;
  vi.spyOn(BXApiService, 'GetCafeteriaOrderListByPaged').mockResolvedValue({ rows: [order], total: 1 });
  await open('BXServeMealOrderRecordList', undefined, 'leader');
  await screen.findByRole('button', { name: '完成订单' });
});
