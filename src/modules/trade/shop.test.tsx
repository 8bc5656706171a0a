/*
 * Drives the shop's screens as a user would and checks the outcome in the sandbox server's own
 * data. A typical case signs in, fills the cart through SMApiService, opens a screen, presses
 * buttons and then reads shopOrders(company()).all, where the newest order stands first. Late,
 * lost or reordered answers are played by spies on SMApiService; those that still need the real
 * call keep it in a variable before spying. Two tables check isOpen and the address helpers
 * without any screen.
 */
import { act, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { ApiException } from '@/api/ApiException';
import { push } from '@/navigation/NavigationService';
import { company, loseAnswer, openScreen, signIn } from '@/test/sandbox';
import { renderScreen } from '@/test/screen';
import { goods, shopOrders } from '../../../server/sandbox/trade';
import { areaOf, areaWords } from './addresses/area';
import { type Order, SMApiService } from './api';
import SMProductCatalogueList from './buy/SMProductCatalogueList';
import { isOpen } from './orders/OrderView';

/**
 * What the server needs to know a cart line by; tests spread it and add a qty.
 */
const tea = { productId: '112', crmCustomerId: '1' };

// Starts with 1 in the cart and presses 增加 four times without waiting for the server in between,
// so the order must hold 1 + 4 = 5.
it('orders what the page shows, however quickly it was stepped there', async () => {
  await signIn();
  await SMApiService.UpdateShoppingCart({ ...tea, qty: 1 });
  await openScreen('SMProductCatalogueBuyDetail');
  const more = await screen.findByRole('button', { name: '增加茉莉花茶 500毫升' });
  for (let step = 0; step < 4; step++) await userEvent.click(more);
  await userEvent.click(screen.getByRole('button', { name: '确认下单' }));
  await waitFor(() => expect(shopOrders(company()).all[0]).toMatchObject({ lines: [{ productId: '112', qty: 5 }] }));
  // An order takes its goods out of the cart, so nothing may be left there.
  expect(await SMApiService.GetShoppingCartInfo()).toEqual([]);
});

// Covers a change that is still on its way when the next screen opens: the cart goes from 1 to 2,
// and the order page must show and order 2.
it('orders what was stepped on the page before, although the server hears of it late', async () => {
  await signIn();
  await SMApiService.UpdateShoppingCart({ ...tea, qty: 1 });
  await openScreen('SMProductCatalogueList');
  await userEvent.click(await screen.findByRole('button', { name: /已选 1 件/ }));
  // Kept before the spy replaces it; calling SMApiService.UpdateShoppingCart inside the mock would
  // call the mock again.
  const update = SMApiService.UpdateShoppingCart;
  const slow = vi.spyOn(SMApiService, 'UpdateShoppingCart').mockImplementation(async (...change) => {
    // Long enough for the cart to be closed and the order page pushed while the update is still
    // waiting.
    await new Promise((done) => setTimeout(done, 300));
    return update(...change);
  });
  await userEvent.click(await screen.findByRole('button', { name: '增加茉莉花茶 500毫升' }));
  await userEvent.click(screen.getByRole('button', { name: '关闭' }));
  await act(async () => void push('SMProductCatalogueBuyDetail'));
  await screen.findByText('共 2 件');
  await userEvent.click(screen.getByRole('button', { name: '确认下单' }));
  await waitFor(() => expect(shopOrders(company()).all[0]).toMatchObject({ lines: [{ productId: '112', qty: 2 }] }));
  expect(await SMApiService.GetShoppingCartInfo()).toEqual([]);
  slow.mockRestore();
});

// Orders tea first and then water, with the server's hearing of the water held back. The second
// order must hold the water alone, which shows that the page forgot the tea once it was ordered.
it('a press after an order puts nothing back that was ordered, and counts before the server has heard of it', async () => {
  // Without it every category counts as seen.
  vi.stubGlobal('IntersectionObserver', undefined);
  await openScreen('SMProductCatalogueList');
  // A name can occur on several buttons, for instance on a page underneath, so the last match is
  // pressed. The lookup rejects when there is none, hence at(-1) can't be undefined.
  const press = async (name: string) => userEvent.click((await screen.findAllByRole('button', { name })).at(-1)!);
  await press('增加茉莉花茶 500毫升');
  await press('去结算');
  await press('确认下单');
  await screen.findByText('已选 0 件');

  // Hands the promise's resolve function out, so that the test itself decides when the held
  // updates go on.
  let hear = () => {};
  const heard = new Promise<void>((done) => {
    hear = done;
  });
  const update = SMApiService.UpdateShoppingCart;
  vi.spyOn(SMApiService, 'UpdateShoppingCart').mockImplementation(async (...change) => {
    await heard;
    return update(...change);
  });
  await press('增加矿泉水 550毫升×12瓶');
  await press('增加矿泉水 550毫升×12瓶');
  // Both the count and the sum of 29.80 must appear while the updates still wait for hear(), so
  // they can't stem from the server's answer.
  await screen.findByText('已选 2 件');
  screen.getByText('29.80');
  hear();
  await press('去结算');
  await screen.findByText('共 2 件');
  await press('确认下单');
  await waitFor(() => expect(shopOrders(company()).all[0]).toMatchObject({ lines: [{ productId: '114', qty: 2 }] }));
  // toMatchObject has compared the line's fields; this states outright that no second line came
  // along.
  expect(shopOrders(company()).all[0]!.lines).toHaveLength(1);
});

// A cart that comes back in another order is still the same cart, and must not be taken for one
// whose content has changed.
it('orders at the first press also where the server puts what was changed last on top', async () => {
  await signIn();
  // productId stands after the spread, so it replaces the tea's: one piece each of 112 and 114,
  // together the 2 awaited below.
  for (const productId of ['112', '114']) await SMApiService.UpdateShoppingCart({ ...tea, productId, qty: 1 });
  await openScreen('SMProductCatalogueBuyDetail');
  await screen.findByText('共 2 件');
  // Counted before the press, as the sandbox may hold orders already; exactly one more is
  // expected.
  const { length } = shopOrders(company()).all;
  const load = SMApiService.GetShoppingCartInfo;
  // The spy goes in after the page has loaded, so the page has seen the first order of lines and
  // meets the reversed one at the press.
  const sorted = vi.spyOn(SMApiService, 'GetShoppingCartInfo').mockImplementation(async () => (await load()).reverse());
  await userEvent.click(screen.getByRole('button', { name: '确认下单' }));
  await waitFor(() => expect(shopOrders(company()).all).toHaveLength(length + 1));
  sorted.mockRestore();
});

// The first press must stop at the new price and the second one order at it.
it('a price that has changed is shown before anything is ordered for it', async () => {
  await signIn();
  await SMApiService.UpdateShoppingCart({ ...tea, qty: 2 });
  await openScreen('SMProductCatalogueBuyDetail');
  await screen.findByText('共 2 件');
  const { length } = shopOrders(company()).all;
  // Changes the goods in the sandbox directly, behind the open page's back.
  goods(company()).find(({ productId }) => productId === tea.productId)!.productPresentPrice = 30;
  await userEvent.click(screen.getByRole('button', { name: '确认下单' }));
  await screen.findByText('内容刚刚改过，请看过再处理');
  // The new sum, 2 × 30, has to be on the page before the second press.
  await screen.findByText('60');
  expect(shopOrders(company()).all).toHaveLength(length);
  await userEvent.click(screen.getByRole('button', { name: '确认下单' }));
  await waitFor(() => expect(shopOrders(company()).all[0]).toMatchObject({ lines: [{ price: 30, qty: 2 }] }));
});

// The first press loses its answer and then can't reload the cart, so the page doesn't know
// whether it has ordered. The second press has to find that out from the cart instead of sending
// the order again.
it('orders once where the answer was lost and the cart couldn’t be loaded again', async () => {
  await signIn();
  await SMApiService.UpdateShoppingCart({ ...tea, qty: 1 });
  await openScreen('SMProductCatalogueBuyDetail');
  await screen.findByRole('button', { name: '增加茉莉花茶 500毫升' });
  const order = vi.spyOn(SMApiService, 'CreateOrderProductOrder');
  const load = vi
    .spyOn(SMApiService, 'GetShoppingCartInfo')
    .mockRejectedValue(new ApiException(ApiException.ERROR_NETWORK, '网络不可用'));
  loseAnswer('CreateOrder');
  await userEvent.click(screen.getByRole('button', { name: '确认下单' }));
  await waitFor(() => expect(load).toHaveBeenCalled());
  // Loading works again from here on; the second press gets the cart, finds it empty and says so.
  load.mockRestore();
  await userEvent.click(screen.getByRole('button', { name: '确认下单' }));
  await screen.findByText('购物车是空的');
  // Counted over both presses.
  expect(order).toHaveBeenCalledOnce();
  order.mockRestore();
});

// Calls the API without a screen, so it is the server's own refusal that is tested: 0.01 against a
// price of 3.5, then another user's cancelling.
it('refuses a price that is no longer the shop’s, and somebody else’s order', async () => {
  await signIn();
  await SMApiService.UpdateShoppingCart({ ...tea, qty: 1 });
  const line = { productId: '112', qty: 1, productName: '', productSpec: '', productUnit: '', PresentPrice: 0.01 };
  await expect(SMApiService.CreateOrderProductOrder({ details: [line] })).rejects.toThrow('价格已变为 ¥3.5');
  const { id } = shopOrders(company()).all[0]!;
  // Changes the user; the order read just before belongs to the one signed in first.
  await signIn('leader');
  await expect(SMApiService.CancelOrderProductOrder({ OrderId: id })).rejects.toThrow('这不是您的订单');
});

it('the emptied cart stays closed when something is put into it again', async () => {
  await signIn();
  await SMApiService.UpdateShoppingCart({ ...tea, qty: 1 });
  await openScreen('SMProductCatalogueList');
  await userEvent.click(await screen.findByRole('button', { name: /已选 1 件/ }));
  await userEvent.click(await screen.findByText('删除'));
  await screen.findByText('已选 0 件');
  // Goes past the page's buttons, so the page has to learn of the 2 pieces by itself and still
  // leave the cart closed.
  await SMApiService.UpdateShoppingCart({ ...tea, qty: 2 });
  await screen.findByText('已选 2 件');
  await waitFor(() => expect(screen.queryByRole('heading', { name: /^购物车/ })).toBeNull());
});

// The second page must show the chosen tab and subcategory without any press of its own.
it('the chosen category comes back with a page that the phone has dropped', async () => {
  await signIn();
  const dropped = renderScreen(SMProductCatalogueList, 'shop');
  await userEvent.click(await screen.findByRole('tab', { name: '日用百货' }));
  await userEvent.click(await screen.findByRole('button', { name: '清洁用品' }));
  // Takes away the DOM without unmounting, so no React cleanup runs; the queries below then see
  // the second page alone.
  dropped.container.remove();
  renderScreen(SMProductCatalogueList, 'shop');
  await screen.findByRole('tab', { name: '日用百货', selected: true });
  await screen.findByRole('button', { name: '清洁用品', current: true });
});

// A known code outweighs the words: 2 is closed even when called 待签收. Without a code the words
// decide, and 已付款 stays open because 付款 isn't among the closing words. With neither, the order
// counts as open.
it.each<[order: { orderStatus?: number; orderStatusName?: string }, open: boolean]>([
  [{ orderStatus: 0 }, true],
  [{ orderStatus: 2, orderStatusName: '待签收' }, false],
  [{ orderStatusName: '待签收' }, true],
  [{ orderStatusName: '已签收' }, false],
  [{ orderStatusName: '已付款' }, true],
  [{}, true],
])('an order with %o can be signed for: %s', (order, open) => {
  expect(isOpen(order)).toBe(open);
});

// Backs out of the question once and then deletes after all. The second press on 删除 can only
// succeed if the form is still there.
it('an address stays, and its form too, for whoever doesn’t want to delete it after all', async () => {
  await signIn();
  const [item] = await SMApiService.GetReceivingAddressList();
  await openScreen('SMShippingAddressCreate', { item });
  await userEvent.click(await screen.findByRole('button', { name: '删除' }));
  await userEvent.click(await screen.findByRole('button', { name: '先不删除地址' }));
  await userEvent.click(await screen.findByRole('button', { name: '删除' }));
  await userEvent.click(await screen.findByRole('button', { name: '删除地址' }));
  await screen.findByText('删除收货地址成功');
  expect(await SMApiService.GetReceivingAddressList()).toEqual([]);
});

// Levels are joined by $ in the names and the codes alike. Empty ones, as in 江苏省$$, drop out, and
// a missing address gives an empty text.
it.each([
  ['江苏省$苏州市$吴中区', '320000$320500$320506', '江苏省苏州市吴中区'],
  ['江苏省$苏州市', '320000$320500', '江苏省苏州市'],
  ['江苏省$$', '320000$$', '江苏省'],
  [undefined, undefined, ''],
])('of the address %s its form knows the levels that are there', (streetName, areaCode, words) => {
  expect(areaWords(areaOf({ streetName, areaCode }))).toBe(words);
});

// The answer is an order in shape but has an empty orderId; it must count as not found, with no
// button to sign.
it('nothing is signed for where the code names no order', async () => {
  vi.spyOn(SMApiService, 'GetOrderDetailsForSignFor').mockResolvedValue({
    orderId: '',
    details: [],
  } as unknown as Order);
  await openScreen('SMProductOrderConfirmReceiptDetail', { orderId: '999' });
  await screen.findByText('记录不存在或已被删除');
  expect(screen.queryByRole('button', { name: '确认签收' })).toBeNull();
});
