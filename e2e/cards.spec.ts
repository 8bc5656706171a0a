/*
 * Checks two things that reach beyond a single screen: a trial application that is filled from a
 * photo and outlives a reload, and a token for PLM that is given out just as long as somebody is
 * signed in.
 */
import { attach, expect, signIn, signOut, test } from './fixtures';

test('a company fills in its trial application from photos', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('button', { name: '同意并继续' }).click();
  await page.getByRole('button', { name: '申请试用' }).click();
  await page.getByRole('button', { name: '营业执照' }).click();
  await attach(page, '拍摄营业执照', 'business-license.svg');
  await expect(page.getByText('913205050000000002')).toBeVisible();
  await page.getByRole('button', { name: '保存' }).click();
  await expect(page.getByLabel('公司名称')).toHaveValue('苏州样例精密机械有限公司');
  // What was entered outlives a page that the phone throws away while its camera is open.
  await page.getByLabel('手机号').fill('13900000001');
  await page.reload();
  await expect(page.getByLabel('手机号')).toHaveValue('13900000001');
});

test('the server signs in to PLM for whoever has signed in, and for nobody after that', async ({ page }) => {
  // The first request with a token belongs to the sign-in, so the wait has to begin before it.
  const asked = page.waitForRequest((request) => !!request.headers().token);
  await signIn(page);
  const headers = { token: (await asked).headers().token! };
  // Asked outside the application's own code, so that the old token can still be tried after the
  // sign-out.
  const askToken = async () => (await page.request.post('/plm/oauth/token', { headers })).status();
  expect(await askToken()).toBe(200);
  await signOut(page);
  await page.getByRole('button', { name: '登录', exact: true }).waitFor();
  // The sign-in screen may show before the server has ended the session, hence the repeated
  // question.
  await expect.poll(askToken).toBe(401);
});
