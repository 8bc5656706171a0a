import { act, render, screen, waitFor, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { Overlays } from '@/components/overlay/overlay';
import { AppEventNames } from '@/events/app';
import { emit } from '@/events/bus';
import { company, loseAnswer, openScreen } from '@/test/sandbox';
import dayjs from '@/utils/dayjs';
import { balanceOf } from '../../../server/sandbox/food/accounts';

import { menus, today } from '../../../server/sandbox/food/canteen';
import { offerOrder, orderOf, placeOrder } from '../../../server/sandbox/food/orders';

const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }));
const tab = async (name: string | RegExp) => userEvent.click(await screen.findByRole('tab', { name }));
const guid = (number: string) => company().guidOf(number);
const lunch = () => `${today()}-2`;
const ordered = (number: string, menuId = lunch()) =>
  orderOf(company(), guid(number), menuId)?.foods.map(({ foodId, count }) => `${foodId}×${count}`);

it('another meal begins with an empty cart, once what was chosen for the last one is ordered or given up', async () => {
  await openScreen('FSOrderMealsList');
  render(<Overlays />);
  await tab('午餐');
  await press('增加红烧肉');
  await tab('晚餐');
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
  expect(ordered('20418')).toBeUndefined();
  // What is on order is nothing to be lost.
  await screen.findByText('这一餐已订好，改动后请重新下单');
  await tab('午餐');
  await screen.findByText('已选 0 份');
});

it('in a canteen chosen on the way, also the same one again, the day stays and the cart begins anew', async () => {
  await openScreen('FSOrderMealsGovListForVornak', { selectedCanteenItem: { id: '2', name: '二厂食堂' } });
  render(<Overlays />);
  const tomorrow = () => screen.getByRole('button', { name: new RegExp(dayjs().add(1, 'day').format('M月D日')) });
  await screen.findByText('早餐要在前一天订好');
  await userEvent.click(tomorrow());
  await press('增加鲜肉小笼包');
  await screen.findByText('已选 1 份');
  await press('切换地点');
  await press('放弃所选');
  await screen.findByRole('radio', { name: '二厂食堂', checked: true });
  await press('保存');
  await screen.findByText('已选 0 份');
  expect(tomorrow().getAttribute('aria-pressed')).toBe('true');
});

it('a menu that is closed is only to look at', async () => {
  await openScreen('FSOrderMealsList');
  await screen.findByText('早餐要在前一天订好');
  expect(screen.getByRole('button', { name: '订餐已截止' })).toHaveProperty('disabled', true);
  expect(screen.queryByRole('button', { name: /^增加/ })).toBeNull();
});

it('a refused order costs nothing and keeps the cart', async () => {
  await openScreen('FSOrderMealsList');
  await tab('午餐');
  await press('增加清蒸鲈鱼');
  await press('去下单');
  menus(company())
    .get(lunch())
    .foods.find(({ foodId }) => foodId === '4')!.limit = 2;
  await press('去支付');
  await screen.findByText('「清蒸鲈鱼」已经订完了');
  expect(balanceOf(company(), guid('20418'))).toBe(16850);
  await userEvent.click(screen.getAllByRole('button', { name: '返回' }).at(-1)!);
  await screen.findByText('已选 1 份');
  within((await screen.findByRole('heading', { name: '清蒸鲈鱼' })).closest('article')!).getByText('已订完');
});

it('whoever comes back the next morning finds the days from then on', async () => {
  await openScreen('FSOrderMealsList');
  const first = async () =>
    (await screen.findAllByRole('button', { name: /月\d+日/ }))[0]!.getAttribute('aria-label')!.split('，')[0];
  expect(await first()).toBe(dayjs().format('M月D日'));
  vi.useFakeTimers({ toFake: ['Date'], now: dayjs().add(1, 'day').toDate() });
  act(() => emit(AppEventNames.CATCH_UP));
  await waitFor(async () => expect(await first()).toBe(dayjs().format('M月D日')));
  vi.useRealTimers();
});

const lunchFor = (number: string) =>
  placeOrder(company(), company().person(guid(number))!, {
    menu: menus(company()).get(lunch()),
    foods: [{ foodId: '2', count: 1 }],
  });

it.each([
  ['whose answer was lost', () => loseAnswer('OrderMealDelegate'), /没有收到回音/],
  ['that was refused', () => lunchFor('20418'), '林晓梅本餐次已预约'],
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
  await screen.findByRole('checkbox', { name: /林晓梅 ?本餐次已预约/ });
  expect(screen.queryByText(/^每人，已选/)).toBeNull();
});

it('a meal that was eaten is not taken back', async () => {
  // Without it every row counts as seen.
  vi.stubGlobal('IntersectionObserver', undefined);
  const order = lunchFor('20418');
  order.fetched = `${today()} 12:05:00`;
  await openScreen('FSDeptAllHelpOrderCancelList', undefined, 'leader');
  await tab('午餐');
  expect(await screen.findByRole('checkbox', { name: /林晓梅 ?已取餐/ })).toHaveProperty('disabled', true);
});

it('an order that is changed keeps its coupon', async () => {
  await openScreen('FSOrderMealsList');
  await tab('午餐');
  await press('增加红烧肉');
  const paid = async () => {
    await press('去下单');
    const words = (await screen.findByText(/^预计支付，已减/)).textContent;
    await press('去支付');
    await waitFor(() => expect(screen.queryByText(/^预计支付/)).toBeNull());
    await screen.findByText('已选 1 份');
    return words;
  };
  expect(await paid()).toBe(await paid());
});

it('a meal that was taken over without an answer is not offered again', async () => {
  const order = lunchFor('20420');
  offerOrder(company(), company().person(guid('20420'))!, order.id, '5');
  await openScreen('FSTransferOrderPublicAreas');
  render(<Overlays />);
  loseAnswer('BuyTransOrder');
  const offers = (await screen.findAllByRole('button', { name: '转入' })).length;
  await userEvent.click(screen.getAllByRole('button', { name: '转入' })[0]!);
  await press('确认转入');
  await screen.findByText(/没有收到回音，可能已经成功/);
  await waitFor(() => expect(screen.queryAllByRole('button', { name: '转入' })).toHaveLength(offers - 1));
});

it('a leader orders for those who can be ordered for, and takes some of it back', async () => {
  const { container } = await openScreen('FSBatchOrderMealsList', { type: 4 }, 'leader');
  await tab('午餐');
  await press('增加红烧肉');
  await press('去下单');
  const poor = await screen.findByRole('checkbox', { name: /马秀兰 ?余额不足/ });
  expect(poor).toHaveProperty('disabled', true);
  expect(screen.getByRole('checkbox', { name: /徐敏 ?本餐次已预约/ })).toHaveProperty('disabled', true);
  await userEvent.click(screen.getByRole('checkbox', { name: '全选' }));
  await press('去支付');
  await waitFor(() =>
    expect([ordered('20418'), ordered('21000'), ordered('20419')]).toEqual([['2×1'], ['2×1'], undefined]),
  );

  await act(async () => {
    const { openByName } = await import('@/navigation/NavigationService');
    openByName('FSDeptAllHelpOrderCancelList');
  });
  const page = within(
    await waitFor(() => container.querySelector<HTMLElement>('[data-screen=FSDeptAllHelpOrderCancelList]')!),
  );
  await userEvent.click(await page.findByRole('tab', { name: '午餐' }));
  await userEvent.click(await page.findByRole('checkbox', { name: '林晓梅' }));
  expect(page.getByRole('button', { name: '选择部门' })).toBeTruthy();
  await userEvent.click(page.getByRole('button', { name: '取消订单' }));
  await waitFor(() => expect([ordered('20418'), ordered('21000')]).toEqual([undefined, ['2×1']]));
  await waitFor(() => expect(page.queryByRole('checkbox', { name: '林晓梅' })).toBeNull());
});
