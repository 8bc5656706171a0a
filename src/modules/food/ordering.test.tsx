/*
 * Plays the ordering screens as a user would, through the names of buttons, tabs and checkboxes,
 * and checks both what is on screen and what the sandbox server holds afterwards. Many tests
 * change the sandbox directly between two presses, so that what was read is out of date when it is
 * sent. That makes the order of the steps matter: the same change made earlier would simply be
 * loaded with the screen.
 */
import { act, screen, waitFor, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { somethingChanged } from '@/api/changes';
import { AppEventNames } from '@/events/app';
import { emit } from '@/events/bus';
import { company, loseAnswer, openScreen, rightBefore } from '@/test/sandbox';
import dayjs from '@/utils/dayjs';
import { cents } from '@/utils/money';
import { balanceOf } from '../../../server/sandbox/food/accounts';
import { dishes, mealSettings, menus, today } from '../../../server/sandbox/food/canteen';
import { coupons } from '../../../server/sandbox/food/coupons';
import { offerOrder, orderOf, placeOrder, withdrawOffer } from '../../../server/sandbox/food/orders';
import { DCApiService } from './api';
import { OrderingApi } from './order/api';
import { selectedCanteen } from './public';

/**
 * Waits until the button is there and fails where several match. A string has to be the whole
 * name, so '转入' doesn't find '确认转入'.
 */
const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }));
const tab = async (name: string | RegExp) => userEvent.click(await screen.findByRole('tab', { name }));
const guid = (number: string) => company().guidOf(number);
/**
 * A menu's id is the day and the number of the meal: 2 is lunch, and the first test uses 3 for
 * dinner.
 */
const lunch = () => `${today()}-2`;
/**
 * Read from the sandbox, not from the screen. Somebody without an order for that menu gives
 * `undefined`; dish 8 ordered once gives ['8×1'].
 */
const ordered = (number: string, menuId = lunch()) =>
  orderOf(company(), guid(number), menuId)?.foods.map(({ foodId, count }) => `${foodId}×${count}`);

it('another meal begins with an empty cart, once what was chosen for the last one is ordered or given up', async () => {
  await openScreen('FSOrderMealsList');
  await tab('午餐');
  await press('增加红烧肉');
  await tab('晚餐');
  // Turning away from a filled cart asks first. 继续点餐 keeps the dish and stays at lunch, 放弃所选 lets
  // it go and moves on to dinner.
  await screen.findByText(`${dayjs().format('M月D日')}午餐还没有下单`);
  await press('继续点餐');
  await screen.findByText('已选 1 份');
  await tab('晚餐');
  await press('放弃所选');
  await screen.findByText('已选 0 份');
  await press('增加麻婆豆腐');
  await press('去下单');
  await press('去支付');
  await waitFor(() => expect(ordered('20418', `${today()}-3`)).toEqual(['8×1']));
  // Only dinner went out; the lunch that was given up left no order behind.
  expect(ordered('20418')).toBeUndefined();
  // What is on order is nothing to be lost.
  await screen.findByText('这一餐已订好，改动后请重新下单');
  await tab('午餐');
  // The dish given up at the start has not come back with its tab.
  await screen.findByText('已选 0 份');
});

it('in a canteen chosen on the way, also the same one again, the day stays and the cart begins anew', async () => {
  await openScreen('FSOrderMealsGovListForVornak', { selectedCanteenItem: { id: '2', name: '二厂食堂' } });
  // Looked up anew at each call, so that the last check sees the button as it is after the canteen
  // was saved, not an element kept from before.
  const tomorrow = () => screen.getByRole('button', { name: new RegExp(dayjs().add(1, 'day').format('M月D日')) });
  await screen.findByText('早餐要在前一天订好');
  // Today's breakfast had to be ordered the day before, so a dish can only be added for tomorrow.
  await userEvent.click(tomorrow());
  await press('增加鲜肉小笼包');
  await screen.findByText('已选 1 份');
  await press('切换地点');
  await press('放弃所选');
  // The canteen is checked already, so saving chooses the same one again, and the cart is emptied
  // all the same.
  await screen.findByRole('radio', { name: '二厂食堂', checked: true });
  await press('保存');
  await screen.findByText('已选 0 份');
  expect(tomorrow().getAttribute('aria-pressed')).toBe('true');
  expect((await selectedCanteen.load())?.id).toBe('2');
});

it('a menu that is closed is only to look at', async () => {
  await openScreen('FSOrderMealsList');
  await screen.findByText('早餐要在前一天订好');
  expect(screen.getByRole('button', { name: '订餐已截止' })).toHaveProperty('disabled', true);
  // The screen has been waited for above, so a button that isn't found is really not offered,
  // rather than not drawn yet.
  expect(screen.queryByRole('button', { name: /^增加/ })).toBeNull();
});

it('a refused order costs nothing and keeps the cart', async () => {
  await openScreen('FSOrderMealsList');
  await tab('午餐');
  await press('增加清蒸鲈鱼');
  await press('去下单');
  // Lowered once the dish is in the cart and the order screen is open, so that it runs out between
  // choosing and paying.
  menus(company())
    .get(lunch())
    .foods.find(({ foodId }) => foodId === '4')!.limit = 2;
  await press('去支付');
  await screen.findByText('「清蒸鲈鱼」已经订完了');
  // Balances are in cents: this is ¥168.50, the same as before the attempt.
  expect(balanceOf(company(), guid('20418'))).toBe(16850);
  // More than one 返回 can be in the document; the last belongs to the screen on top.
  await userEvent.click(screen.getAllByRole('button', { name: '返回' }).at(-1)!);
  await screen.findByText('已选 1 份');
  // Looked for within the dish's own card, since other dishes could be sold out too.
  within((await screen.findByRole('heading', { name: '清蒸鲈鱼' })).closest('article')!).getByText('已订完');
});

it('whoever comes back the next morning finds the days from then on', async () => {
  await openScreen('FSOrderMealsList');
  // The label of a day begins with the date and goes on after a '，', so the first part is the date
  // alone.
  const first = async () =>
    (await screen.findAllByRole('button', { name: /月\d+日/ }))[0]!.getAttribute('aria-label')!.split('，')[0];
  expect(await first()).toBe(dayjs().format('M月D日'));
  // Only `Date` is replaced. `findBy…` and `waitFor` poll with timers, which have to keep running.
  vi.useFakeTimers({ toFake: ['Date'], now: dayjs().add(1, 'day').toDate() });
  act(() => emit(AppEventNames.CATCH_UP));
  // `dayjs()` follows the replaced clock, so the same expression now means the next day.
  await waitFor(async () => expect(await first()).toBe(dayjs().format('M月D日')));
});

/**
 * Orders dish 2, 红烧肉, straight in the sandbox, with no screen involved. It serves to prepare a
 * test as well as to change things behind an open screen.
 */
const lunchFor = (number: string) =>
  placeOrder(company(), company().person(guid(number))!, {
    menu: menus(company()).get(lunch()),
    foods: [{ foodId: '2', count: 1 }],
  });

// Each function runs only after the order screen has been read, and changes one thing that the
// screen has shown.
it.each([
  ['a dearer dish', () => dishes(company()).change('2', { price: 27 })],
  ['another fee', () => mealSettings(company()).change('2', { serviceFee: 5 })],
  ['a coupon that has gone', () => coupons(company()).all.splice(0)],
  ['what the colleague has ordered by themselves', () => lunchFor('20418')],
])('%s is shown before an order goes out, and what is paid is what was read', async (_, happens) => {
  // The spy only watches; calls still go through, which the second press needs.
  const order = vi.spyOn(OrderingApi, 'OrderDinnerAppMeal');
  await openScreen('FSOrderMealsList', { client: { id: guid('20418'), name: '林晓梅' } }, 'leader');
  const money = () => balanceOf(company(), guid('20418'));
  const before = money();
  await tab('午餐');
  await press('增加红烧肉');
  await press('去下单');
  // The bar holds the sum, its parent the whole page. The comparison takes the page, as a change
  // may show outside the bar.
  const bar = (await screen.findByText(/^预计支付，已减/)).closest('footer')!;
  const page = bar.parentElement!;
  const read = page.textContent;
  happens();
  await press('去支付');
  await screen.findByText('内容刚刚改过，请看过再处理');
  await waitFor(() => expect(page.textContent).not.toBe(read));
  expect(order).not.toHaveBeenCalled();
  // Taken after the change is shown, so it is the new sum: '¥13.5预计支付' would give '13.5'.
  const due = /¥([\d.]+)预计支付/.exec(bar.textContent)?.[1];
  await press('去支付');
  // `before` was read ahead of the colleague's own order. In that case the balance is right only
  // if the cost of that order has come back, as the new one takes its place.
  await waitFor(() => expect(money()).toBe(before - cents(due)));
  expect(ordered('20418')).toEqual(['2×1']);
});

// The last two differ in timing alone: the colleague orders just as the batch goes out, which gets
// it refused, or before the press, which is noticed first.
it.each([
  ['whose answer was lost', () => loseAnswer('OrderMealDelegate'), /没有收到回音/],
  ['that was refused', () => rightBefore('OrderMealDelegate', () => lunchFor('20418')), '林晓梅本餐次已预约'],
  ['for somebody who has ordered meanwhile', () => lunchFor('20418'), '内容刚刚改过，请看过再处理'],
])('a batch %s leaves nobody chosen who has the meal now', async (_, happens, words) => {
  await openScreen('FSBatchOrderMealsList', { type: 4 }, 'leader');
  await tab('午餐');
  await press('增加红烧肉');
  await press('去下单');
  await userEvent.click(await screen.findByRole('checkbox', { name: '林晓梅' }));
  await screen.findByText('每人，已选 1 人');
  happens();
  await press('去支付');
  await screen.findByText(words);
  // In all three cases the colleague has the meal by now, so the list has to be up to date even
  // where no answer came.
  await screen.findByRole('checkbox', { name: /林晓梅 ?本餐次已预约/ });
  expect(screen.queryByText(/^每人，已选/)).toBeNull();
});

it('a menu stays in sight where the next answer brings no days', async () => {
  await openScreen('FSBatchOrderMealsList', { type: 4 }, 'leader');
  await tab('午餐');
  // Replaced only after the screen has loaded its days, so the empty answer meets a menu that is
  // already in sight.
  const ask = vi.spyOn(DCApiService, 'Get7DaysPublishMealsInfo').mockResolvedValue([]);
  act(somethingChanged);
  await waitFor(() => expect(ask).toHaveBeenCalled());
  // Lets the updates that follow the empty answer take place. Without it the check could pass
  // simply by being too early.
  await act(async () => {});
  expect(screen.getByRole('tab', { name: '午餐', selected: true })).toBeTruthy();
});

it('a meal that was eaten is not taken back', async () => {
  // Without it every row counts as seen.
  vi.stubGlobal('IntersectionObserver', undefined);
  const order = lunchFor('20418');
  // The order is the sandbox's own object, so setting this is enough for the screen to learn that
  // the meal was fetched.
  order.fetched = `${today()} 12:05:00`;
  await openScreen('FSDeptAllHelpOrderCancelList', undefined, 'leader');
  await tab('午餐');
  expect(await screen.findByRole('checkbox', { name: /林晓梅 ?已取餐/ })).toHaveProperty('disabled', true);
});

// Both requests go out after the press on 取消订单 and before anything is cancelled, which leaves time
// to turn to another meal.
it.each([
  ['who has eaten is being asked', 'GetDinnerAppMyMealOrders'],
  ['the orders are read again', 'ClientsCheck'],
])('whoever turns to another meal while %s has cancelled nothing', async (_, operation) => {
  // Nobody has come into sight, so everybody is asked about after the press.
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      observe() {}
      disconnect() {}
    },
  );
  lunchFor('20418');
  await openScreen('FSDeptAllHelpOrderCancelList', undefined, 'leader');
  await tab('午餐');
  await userEvent.click(await screen.findByRole('checkbox', { name: '林晓梅' }));
  // The tab changes in the midst of the cancellation, not before the press.
  rightBefore(operation, () => tab('晚餐'));
  await press('取消订单');
  await screen.findByRole('tab', { name: '晚餐', selected: true });
  await tab('午餐');
  // The choice is gone as well, so a later press can't cancel what was chosen before the turn.
  await screen.findByRole('checkbox', { name: '林晓梅', checked: false });
  expect(ordered('20418')).toEqual(['2×1']);
});

it('an order that is changed keeps its coupon', async () => {
  await openScreen('FSOrderMealsList');
  await tab('午餐');
  await press('增加红烧肉');
  // Orders what is in the cart and gives the words of the sum and the discount. It returns only
  // when the order screen has gone and the cart shows its dish again, so that it can be run twice.
  const paid = async () => {
    await press('去下单');
    const words = (await screen.findByText(/^预计支付，已减/)).textContent;
    await press('去支付');
    await waitFor(() => expect(screen.queryByText(/^预计支付/)).toBeNull());
    await screen.findByText('已选 1 份');
    return words;
  };
  // The first call places the order, the second replaces it. The same words mean that the coupon
  // spent on the first still counts for the second.
  expect(await paid()).toBe(await paid());
});

it('a meal that was taken over without an answer is not offered again', async () => {
  const order = lunchFor('20420');
  offerOrder(company(), company().person(guid('20420'))!, order.id, '5');
  await openScreen('FSTransferOrderPublicAreas');
  loseAnswer('BuyTransOrder');
  // The sandbox may hold other offers too, so the test counts one fewer instead of expecting none.
  const offers = (await screen.findAllByRole('button', { name: '转入' })).length;
  await userEvent.click(screen.getAllByRole('button', { name: '转入' })[0]!);
  await press('确认转入');
  await screen.findByText(/没有收到回音，可能已经成功/);
  await waitFor(() => expect(screen.queryAllByRole('button', { name: '转入' })).toHaveLength(offers - 1));
});

it('a meal that was withdrawn and is dearer now isn’t bought for the price that was read', async () => {
  const owner = company().person(guid('20420'))!;
  const order = lunchFor('20420');
  offerOrder(company(), owner, order.id, '5');
  await openScreen('FSTransferOrderPublicAreas');
  await userEvent.click((await screen.findAllByRole('button', { name: '转入' }))[0]!);
  await screen.findByText(/^转单价 ¥5。/);
  // The question on screen still says ¥5 while the same order is offered anew for ¥60.
  withdrawOffer(company(), owner, order.id);
  offerOrder(company(), owner, order.id, '60');
  await press('确认转入');
  await screen.findByText('内容刚刚改过，请看过再处理');
  await screen.findByText('60');
  // The order still belongs to whoever offered it.
  expect(order.userGuid).toBe(owner.userGuid);
});

it('a leader orders for those who can be ordered for, and takes some of it back', async () => {
  const { container } = await openScreen('FSBatchOrderMealsList', { type: 4 }, 'leader');
  await tab('午餐');
  await press('增加红烧肉');
  await press('去下单');
  const poor = await screen.findByRole('checkbox', { name: /马秀兰 ?余额不足/ });
  expect(poor).toHaveProperty('disabled', true);
  expect(screen.getByRole('checkbox', { name: /徐敏 ?本餐次已预约/ })).toHaveProperty('disabled', true);
  // Chooses those who can be ordered for; the two disabled above are left out.
  await userEvent.click(screen.getByRole('checkbox', { name: '全选' }));
  // Changed after the price was read, so the first 去支付 only shows the new one and the second sends
  // the batch.
  dishes(company()).change('2', { price: 13.5 });
  await press('去支付');
  await screen.findByText('用餐费 ¥13.50');
  expect(ordered('20418')).toBeUndefined();
  await screen.findByText(/^每人，已选/);
  await press('去支付');
  // Compared together, so that the check is repeated until the whole batch is through. 20419 has
  // to stay without an order.
  await waitFor(() =>
    expect([ordered('20418'), ordered('21000'), ordered('20419')]).toEqual([['2×1'], ['2×1'], undefined]),
  );

  await act(async () => {
    const { openByName } = await import('@/navigation/NavigationService');
    openByName('FSDeptAllHelpOrderCancelList');
  });
  // The batch screen may still be in the document, with a tab and checkboxes of the same names, so
  // everything from here on is looked for within the new screen.
  const page = within(
    await waitFor(() => container.querySelector<HTMLElement>('[data-screen=FSDeptAllHelpOrderCancelList]')!),
  );
  await userEvent.click(await page.findByRole('tab', { name: '午餐' }));
  await userEvent.click(await page.findByRole('checkbox', { name: '林晓梅' }));
  expect(page.getByRole('button', { name: '选择部门' })).toBeTruthy();
  await userEvent.click(page.getByRole('button', { name: '取消订单' }));
  // Only the one who was chosen loses the meal; the other order of the batch stays.
  await waitFor(() => expect([ordered('20418'), ordered('21000')]).toEqual([undefined, ['2×1']]));
  await waitFor(() => expect(page.queryByRole('checkbox', { name: '林晓梅' })).toBeNull());
});
