import { screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { company, openScreen, signIn } from '@/test/sandbox';
import { shopOrders } from '../../../server/sandbox/shop';
import { SMApiService } from './api';

const tea = { productId: '112', crmCustomerId: '1' };

it('orders what the page shows, however quickly it was stepped there', async () => {
  await signIn();
  await SMApiService.UpdateShoppingCart({ ...tea, qty: 1 });
  await openScreen('SMProductCatalogueBuyDetail');
  const more = await screen.findByRole('button', { name: '增加茉莉花茶 500毫升' });
  for (let step = 0; step < 4; step++) await userEvent.click(more);
  await userEvent.click(screen.getByRole('button', { name: '确认下单' }));
  await waitFor(() => expect(shopOrders(company()).all[0]).toMatchObject({ lines: [{ productId: '112', qty: 5 }] }));
  expect(await SMApiService.GetShoppingCartInfo()).toEqual([]);
});

it('refuses a price that is no longer the shop’s, and somebody else’s order', async () => {
  await signIn();
  await SMApiService.UpdateShoppingCart({ ...tea, qty: 1 });
  const line = { productId: '112', qty: 1, productName: '', productSpec: '', productUnit: '', PresentPrice: 0.01 };
  await expect(SMApiService.CreateOrderProductOrder({ details: [line] })).rejects.toThrow('价格已变为 ¥3.5');
  const { id } = shopOrders(company()).all[0]!;
  await signIn('leader');
  await expect(SMApiService.CancelOrderProductOrder({ OrderId: id })).rejects.toThrow('这不是您的订单');
});
