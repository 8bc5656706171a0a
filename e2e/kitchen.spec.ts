import type { Page } from '@playwright/test';
import dayjs from 'dayjs';
import { filmedBy, filmNothing, filmPath, filmQrCode } from './camera';
import { attach, expect, open, press, said, signIn, test, withinOneDay } from './fixtures';

const film = filmPath('kitchen');

test.use(filmedBy(film));
test.beforeEach(withinOneDay);

const type = (page: Page, name: string, text: string) => page.getByRole('textbox', { name }).fill(text);
/** Saves a form, which then closes. */
async function finish(page: Page) {
  await press(page, '完成');
  await expect(page.getByRole('button', { name: '完成', exact: true })).toHaveCount(0);
}

async function orderLunch(page: Page, day: dayjs.Dayjs, dish: string) {
  await press(page, '工作台');
  await press(page, '订餐');
  await press(page, new RegExp(`^${day.format('M月D日')}，`));
  await page.getByRole('tab', { name: '午餐' }).click();
  await press(page, `增加${dish}`);
  await press(page, '去下单');
  await press(page, '去支付');
  await expect(page.getByRole('heading', { name: '确认订单' })).toHaveCount(0);
  await press(page, '返回');
  await press(page, '首页');
}

test('a new dish of a new ingredient goes onto a menu, is ordered, and has to be bought for', async ({
  page: cook,
  phone,
}) => {
  filmQrCode('nobody', film);
  await signIn(cook, 'administrator');
  await press(cook, '工作台');
  await press(cook, '菜单配置');
  await cook.getByRole('button', { name: /^午餐/ }).nth(1).click();
  await press(cook, '添加菜品');
  await press(cook, '菜品库');
  await press(cook, '添加菜品');

  await type(cook, '菜名', '菌菇鸡汤');
  await type(cook, '价格', '12');
  await press(cook, '荤菜');
  await press(cook, '添加食材');
  await press(cook, '食材库');
  await press(cook, '添加食材');
  await type(cook, '食材名称', '松茸');
  await press(cook, '公斤');
  await press(cook, '肉禽水产');
  await attach(cook, '添加图片', 'business-license.svg');
  await cook.getByRole('button', { name: '换一张' }).waitFor();
  await finish(cook);
  await press(cook, '返回');
  await cook.getByRole('checkbox', { name: '松茸' }).click();
  await press(cook, /^选定/);
  await type(cook, '松茸 重量', '250');
  await finish(cook);

  await press(cook, '返回');
  await cook.getByRole('checkbox', { name: '菌菇鸡汤' }).click();
  await press(cook, /^选定/);
  await type(cook, '菌菇鸡汤限量', '2');
  // Whoever leaves now would lose it, by whichever key.
  for (const leave of [() => cook.goBack(), () => cook.goBack(), () => press(cook, '返回')]) {
    await leave();
    await press(cook, '继续编辑');
  }
  await press(cook, '发布菜单');
  await said(cook, '菜单已发布');

  const tomorrow = dayjs().add(1, 'day');
  await orderLunch(await phone('employee'), tomorrow, '菌菇鸡汤');
  await press(cook, '返回');
  await cook.getByRole('button', { name: /^午餐/ }).nth(1).click();
  await expect(cook.getByRole('button', { name: '临时加菜' })).toBeVisible();

  await open(cook, 'FSProcurementPlanList');
  await press(cook, new RegExp(`^${tomorrow.format('M月D日')}，`));
  await cook.getByRole('tab', { name: '午餐' }).click();
  await expect(cook.getByText('松茸')).toBeVisible();
  await expect(cook.getByText('0.5斤')).toBeVisible();
});

test('a pass is read, its meal handed out once, and everybody sees it', async ({ page: cook, phone }) => {
  const diner = await phone('employee');
  await orderLunch(diner, dayjs(), '红烧肉');
  const shown = diner.waitForResponse(/GetQRCode/);
  await open(diner, 'MyPassQrCode');
  const { code } = (await (await shown).json()).data;
  filmQrCode(code, film);

  await signIn(cook, 'administrator');
  /** How many portions of the dish were fetched, and ordered. */
  const progress = async () => {
    await press(cook, '取餐进度');
    await cook.getByRole('tab', { name: '午餐' }).click();
    const words = await cook.getByText(/^红烧肉\s*\d+\/\d+$/).innerText();
    await press(cook, '返回');
    return words.match(/\d+/g)?.map(Number) ?? [];
  };
  await press(cook, '工作台');
  const [fetched = 0, ordered] = await progress();
  await press(cook, '取餐核验');
  await said(cook, '请先选择取餐餐次');
  await press(cook, /^午餐/);
  await expect(cook.getByText('取餐成功！')).toBeVisible();
  await expect(cook.getByText('红烧肉')).toBeVisible();
  filmNothing(film);
  await press(cook, '下一位');

  const again = async (verdict: string) => {
    await press(cook, '手动输入');
    await type(cook, '请输入编码', code);
    await press(cook, '查找');
    await expect(cook.getByText(verdict)).toBeVisible();
    await press(cook, '下一位');
  };
  await again('本餐已经取用，请勿重复取餐！');
  await press(cook, /部门校验/);
  await cook.getByRole('radio', { name: '选择销售一部' }).click();
  await press(cook, '选定');
  await again('非本餐厅用餐人员');
  await press(cook, '返回');
  expect(await progress()).toEqual([fetched + 1, ordered]);

  await press(diner, '返回');
  await expect(diner.getByText('已取餐').first()).toBeVisible();
});
