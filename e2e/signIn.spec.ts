/*
 * Takes one person through signing in by password, switching the company, setting up biometric
 * sign-in and changing the password. The steps build on each other: biometric sign-in is set up
 * before the password changes, so that the end can show the application asking for the new
 * password.
 */
import { expect, open, said, test } from './fixtures';

test('password, another tenant, fingerprint', async ({ page }) => {
  // WebAuthn's virtual devices are reached through the DevTools protocol, which ties this test to
  // Chromium.
  const authenticator = await page.context().newCDPSession(page);
  await authenticator.send('WebAuthn.enable');
  // This device confirms presence and user by itself, so no system dialog holds up the test when
  // biometric sign-in is set up.
  await authenticator.send('WebAuthn.addVirtualAuthenticator', {
    options: {
      protocol: 'ctap2',
      transport: 'internal',
      hasUserVerification: true,
      isUserVerified: true,
      automaticPresenceSimulation: true,
    },
  });
  await page.goto('/');
  await page.getByRole('button', { name: '同意并继续' }).click();
  await page.getByLabel('账号', { exact: true }).fill('10001');
  await page.getByLabel('密码', { exact: true }).fill('Office#2027');
  await page.getByRole('checkbox').click();
  await page.getByRole('button', { name: '登录', exact: true }).click();
  await page.getByText('启衡物流').click();
  await page.getByRole('navigation').waitFor();

  // The home's company name switches the tenant; the password then comes out of the phone's encrypted store.
  await page.getByRole('button', { name: '启衡物流' }).click();
  await page.getByRole('button', { name: '切换企业', exact: true }).click();
  await page.getByText('启衡精密', { exact: true }).click();
  await expect(page.getByRole('button', { name: '启衡精密' })).toBeVisible();

  await open(page, 'FaceIDLoginSetting');
  await page.getByRole('button', { name: '立即开通' }).click();
  await expect(page.getByText('生物识别登录已开通')).toBeVisible();
  await open(page, 'ChangePwd');
  await page.getByLabel('当前密码').fill('Office#2027');
  // Labels match by part of their text: without `exact`, this one would also find the field
  // "确认新密码".
  await page.getByLabel('新密码', { exact: true }).fill('Office#2028');
  await page.getByLabel('确认新密码').fill('Office#2028');
  await page.getByRole('button', { name: '提交' }).click();

  // The phone has forgotten the old password, so the fingerprint isn't asked for.
  await said(page, '密码已修改，请用新密码登录');
  await page.getByLabel('密码', { exact: true }).fill('Office#2028');
  await page.getByRole('button', { name: '登录', exact: true }).click();
  await page.getByText('启衡物流').click();
  await page.getByRole('navigation').waitFor();
});
