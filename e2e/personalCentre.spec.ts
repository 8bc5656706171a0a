/*
 * Checks two things about a person's own screens: that news and banners published on one phone
 * reach a home already open on another, and that signing out asks first.
 */
import { expect, open, signIn, test } from './fixtures';

test('what the administrator publishes shows on the homes that are open, once their owners look', async ({ phone }) => {
  const page = await phone('employee');
  // The old news has to be on the home before anything is published; otherwise the first load
  // could bring the new items and prove nothing about looking again.
  await expect(page.getByText('二楼面食窗口移到东侧')).toBeVisible();
  const office = await phone('administrator');
  await open(office, 'SendAnnouncement');
  await office.getByRole('textbox', { name: '标题' }).fill('停电检修');
  await office.getByRole('textbox', { name: '正文' }).fill('周六全厂停电检修。');
  await office.getByRole('button', { name: '发布' }).click();
  await expect(office.getByRole('button', { name: /周六全厂停电检修。/ })).toBeVisible();
  await open(office, 'EnterpriseAddBannerInfo');
  await office.getByRole('radio', { name: '会议' }).click();
  await office.getByRole('textbox', { name: '标题' }).fill('年会报名');
  await office.getByRole('button', { name: '保存' }).click();
  await expect(office.getByRole('img', { name: '年会报名', includeHidden: true })).toBeAttached();

  // The page was never really hidden; the event alone stands for its owner coming back to it.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await expect(page.getByText('周六全厂停电检修。')).toBeVisible();
  await expect(page.getByRole('img', { name: '年会报名', includeHidden: true })).toBeAttached();
});

test('a double tap on signing out only asks', async ({ page }) => {
  await signIn(page);
  await open(page, 'AccountSettings');
  // The second click lands where the first one did, and must neither confirm the question nor
  // close it.
  await page.getByRole('button', { name: '退出登录' }).dblclick();
  await expect(page.getByText('退出当前账号？')).toBeVisible();
  await page.getByRole('button', { name: '退出登录', exact: true }).click();
  await expect(page.getByRole('button', { name: '登录', exact: true })).toBeVisible();
});
