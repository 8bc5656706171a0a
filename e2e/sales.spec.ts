import type { Page } from '@playwright/test';
import { expect, open, signIn, test } from './fixtures';

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click();
const fill = (page: Page, name: RegExp, text: string) => page.getByRole('textbox', { name }).fill(text);
const pick = async (page: Page, row: RegExp, choice: string) => {
  await press(page, row);
  await page.getByRole('radio', { name: choice }).click();
};

/** The customer system has a sign-in of its own; it opens by itself. */
async function signInThere(page: Page, account: string) {
  await page.getByRole('textbox', { name: '用户名' }).fill(account);
  await page.getByLabel('密码', { exact: true }).fill('Office#2027');
  await page.getByRole('checkbox').click();
  await press(page, '登录');
}

test('a company becomes a customer with one sign-in, though the token expired while it was typed', async ({ page }) => {
  await signIn(page, 'seller');
  await open(page, 'Customer');
  await signInThere(page, '30211');
  await expect(page.getByRole('button', { name: /恒越机电有限公司/ })).toBeVisible();

  await press(page, '添加客户');
  await fill(page, /^客户名称/, '新渡汽');
  await press(page, '新渡汽修中心');
  await fill(page, /^客户简称/, '新渡汽修');
  await pick(page, /^客户类别/, '普通客户');
  await pick(page, /^客户行业/, '模具');
  await fill(page, /^详细地址/, '新渡汽修中心');
  await expect(page.getByText('江苏省 苏州市 望星区')).toBeVisible();
  await press(page, '添加客户照片');
  const album = page.waitForEvent('filechooser');
  await page.getByText('从相册选择').click();
  await (await album).setFiles('public/samples/business-license.svg');
  await pick(page, /^客户状态/, '潜在客户');

  await page.evaluate(() => localStorage.setItem('session.ERP_TOKEN', JSON.stringify('expired')));
  await press(page, '保存');
  await signInThere(page, '30211');
  await expect(page.getByText('添加成功')).toBeVisible();
  await expect(page.getByRole('button', { name: /新渡汽修中心/ })).toHaveCount(1);
});
