/*
 * Follows one lunch through two phones: the diner orders it, gives it away for a price, and the
 * colleague takes it over and cancels it. Each step needs what the one before has left on the
 * server, so their order can't be changed.
 */
import { expect, press, test, withinOneDay } from './fixtures';

test.beforeEach(withinOneDay);

test('lunch is ordered with five presses, given away, and eaten by somebody else', async ({ phone }) => {
  const [diner, colleague] = await Promise.all([phone('employee'), phone('leader')]);
  // A locator looks anew each time it is used, so the same one can first find the heading and
  // later find it gone.
  const lunchAtHome = diner.getByRole('heading', { name: '午餐' });
  await press(diner, '工作台');

  await press(diner, '订餐');
  await diner.getByRole('tab', { name: '午餐' }).click();
  await press(diner, '增加番茄牛腩');
  await press(diner, '去下单');
  await expect(diner.getByText('预计支付，已减 ¥3')).toBeVisible();
  // The chosen dish and its reduced price have to outlast a reload.
  await diner.reload();
  await expect(diner.getByText('预计支付，已减 ¥3')).toBeVisible();
  await press(diner, '去支付');
  await expect(diner.getByRole('heading', { name: '确认订单' })).toHaveCount(0);
  await press(diner, '返回');
  await press(diner, '首页');
  await expect(lunchAtHome).toBeVisible();

  await press(diner, '工作台');
  await press(diner, '订餐订单');
  await press(diner.getByRole('listitem').filter({ hasText: '番茄牛腩' }), '转单');
  await diner.getByLabel('转单价').fill('10');
  await press(diner, '确认转单');
  await press(diner, '返回');
  await press(diner, '首页');
  await expect(lunchAtHome).toBeHidden();

  await press(colleague, '工作台');
  await press(colleague, '转单交流区');
  await colleague.getByRole('button', { name: '转入' }).first().click();
  await press(colleague, '确认转入');
  await press(colleague, '返回');
  await press(colleague, '订餐订单');
  await expect(colleague.getByText('番茄牛腩', { exact: true })).toBeVisible();
  await press(colleague, '取消订单');
  await press(colleague, '临时有事');
  await press(colleague, '确认取消');
  await expect(colleague.getByText('没有订单')).toBeVisible();
});
