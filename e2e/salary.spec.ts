/*
 * Covers the second lock in front of pay slips and what lies behind it. The first test is refused
 * with a wrong password, gets in with the right one, then signs a slip and a contract after one
 * more sign-in to the salary service. The second checks that unlocking leaves the rest of the app
 * signed in.
 */
import { expect, open, press, said, sign, signIn, signInThere, test } from './fixtures';

test('an employee unlocks the last pay slip and signs it, then signs a contract', async ({ page }) => {
  await signIn(page);
  await open(page, 'PaySlipHistoryList');
  const password = page.getByRole('textbox', { name: '请输入登录密码' });
  await password.fill('guessed');
  await press(page, '确认');
  await expect(page.getByText('密码错误')).toBeVisible();
  await password.fill('Office#2027');
  await press(page, '确认');

  // The salary service has a sign-in of its own, for slips and contracts alike.
  await signInThere(page, 'employee');

  const slips = page.getByRole('button', { name: /实发金额/ });
  await slips.first().click();
  await press(page, '签字确认');
  await sign(page);
  await press(page, '确认');
  await expect(page.getByAltText('我的签名')).toBeVisible();
  await page.goBack();
  // The locator is looked up anew on each use, so this reads the list as it stands after the
  // signature.
  await expect(slips.first()).toContainText('已确认');
  await page.goBack();

  await open(page, 'ContractSignList');
  await page.getByRole('tab', { name: '待签署' }).click();
  await press(page, '签署');
  await press(page, '点击此处签名');
  await sign(page);
  await press(page, '确认签名');
  // Submitted too early on purpose: without the ticked box it must be refused.
  await press(page, '提交签署');
  await said(page, '请先阅读并同意合同全部条款');
  await page.getByRole('checkbox').click();
  await press(page, '提交签署');
  await expect(page.getByText('没有合同')).toBeVisible();
});

test('whoever unlocks the pay slips stays signed in everywhere', async ({ page }) => {
  await signIn(page, 'leader');
  await open(page, 'PaySlipAuthModal');
  await page.getByRole('textbox', { name: '请输入登录密码' }).fill('Office#2027');
  await press(page, '确认');
  await said(page, '验证成功');
  // Listening starts before the screen opens, as the answer may arrive while it is still opening.
  const answer = page.waitForResponse('**/kanban/**');
  await open(page, 'ApprovalWorkbenchHomeRoute');
  expect((await answer).status()).toBe(200);
});
