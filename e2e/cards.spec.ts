import type { Page } from '@playwright/test';
import { expect, open, signIn, test } from './fixtures';

async function pick(page: Page, side: string, sample: string) {
  await page.getByRole('button', { name: `拍摄${side}` }).click();
  const album = page.waitForEvent('filechooser');
  await page.getByRole('radio', { name: '从相册选择' }).click();
  await (await album).setFiles(`public/samples/${sample}.svg`);
}

test('a company fills in its trial application from photos', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('button', { name: '同意并继续' }).click();
  await page.getByRole('button', { name: '申请试用' }).click();
  await page.getByRole('button', { name: '营业执照' }).click();
  await pick(page, '营业执照', 'business-license');
  await expect(page.getByText('913205050000000002')).toBeVisible();
  await page.getByRole('button', { name: '保存' }).click();
  await expect(page.getByLabel('公司名称')).toHaveValue('苏州样例精密机械有限公司');
  // What was entered outlives a page that the phone throws away while its camera is open.
  await page.getByLabel('手机号').fill('13900000001');
  await page.reload();
  await expect(page.getByLabel('手机号')).toHaveValue('13900000001');
});

test('the server signs in to PLM for whoever has signed in, and for nobody after that', async ({ page }) => {
  const askToken = async () => (await page.request.post('/plm/oauth/token')).status();
  await signIn(page);
  expect(await askToken()).toBe(200);
  await open(page, 'AccountSettings');
  await page.getByRole('button', { name: '退出登录', exact: true }).click();
  await page.getByRole('button', { name: '退出登录', exact: true }).click();
  await page.getByRole('button', { name: '登录', exact: true }).waitFor();
  await expect.poll(askToken).toBe(401);
});
