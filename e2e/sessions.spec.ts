import { expect, open, signIn, test } from './fixtures';

test('a page never acts for the person whom another page has signed in', async ({ page }) => {
  await signIn(page);
  await open(page, 'AskForLeave');
  await page.getByRole('textbox', { name: '请假事由' }).waitFor();

  const second = await page.context().newPage();
  await second.goto('/');
  await second.waitForFunction(() => window.velkor);
  await second.evaluate(() => window.velkor.signIn('20107', 'Office#2027'));

  // The first page still shows the first person. Whatever it asks for next, it is told.
  await page.bringToFront();
  await open(page, 'ApplyList');
  await expect(page.getByText('这个浏览器已经登录了另一个账号', { exact: true })).toBeVisible();
  await page.getByRole('button', { name: '刷新页面' }).click();
  await expect(page.getByText('周建国').first()).toBeVisible();
});
