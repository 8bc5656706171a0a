/*
 * Checks that sign-ins and half-filled forms survive what browsers do to a page: a second page
 * with another account, a reload in the middle of a choice, a session that ends, a duplicated tab,
 * and a database that is closed. Most tests write something, disturb the page, and then look for
 * the same text and photos again. Pages made from one context share cookies and local storage,
 * while each tab has a session storage of its own.
 */
import type { Page } from '@playwright/test';
import { addPhotos, expect, open, signIn, test } from './fixtures';

test('a page never acts for the person whom another page has signed in', async ({ page }) => {
  await signIn(page);
  await open(page, 'AskForLeave');
  // With the first press the page also listens to what happens beside its screens.
  await page.getByRole('textbox', { name: '请假事由' }).click();

  const second = await page.context().newPage();
  // It opens as the first person's, whose sign-in it renews.
  const renewed = second.waitForResponse('**/session/renew');
  await second.goto('/');
  await renewed;
  // The app sets this object up by itself after loading, and the sign-in below can't be called
  // before.
  await second.waitForFunction(() => window.velkor);
  await second.evaluate(() => window.velkor.signIn('20107', 'Office#2027'));

  // The first page still shows the first person. Whatever it asks for next, it is told.
  await page.bringToFront();
  await open(page, 'ApplyList');
  await expect(page.getByRole('heading', { name: '这个浏览器已经登录了另一个账号' })).toBeVisible();
  await page.getByRole('button', { name: '刷新页面' }).click();
  await expect(page.getByText('周建国').first()).toBeVisible();
});

test('what somebody chooses reaches the form that asked, although the page was loaded anew meanwhile', async ({
  page,
}) => {
  await signIn(page);
  await open(page, 'AskForLeave');
  await page.getByRole('textbox', { name: '请假事由' }).fill('带孩子复诊');
  await page.getByRole('button', { name: /添加担保人/ }).click();
  // The reload must hit the chooser, not the form, so the test waits until the chooser is drawn.
  await page.getByRole('radio', { name: '选择质量部' }).waitFor();
  await page.reload();
  await page.getByRole('radio', { name: '选择质量部' }).click();
  await page.getByRole('checkbox', { name: /何俊/ }).click();
  await page.getByRole('button', { name: '选定 1' }).click();
  await expect(page.getByRole('textbox', { name: '请假事由' })).toHaveValue('带孩子复诊');
  await expect(page.getByRole('group', { name: '担保人' }).getByText('何俊')).toBeVisible();
});

test('a half-filled form outlives the session with its photo, and a duplicated tab has a form of its own', async ({
  page,
}) => {
  await signIn(page, 'administrator');
  await open(page, 'AddCustomerContact');
  const title = (shown: Page) => shown.getByRole('textbox', { name: '标题名称' });
  await title(page).fill('扫码枪验收');
  await addPhotos(page, '图像资料', 'id-card-front.svg');

  // Browsers copy the session storage when a tab is duplicated, but a page opened here starts with
  // none, so the copy is made by hand.
  const session = await page.evaluate(() => Object.entries(sessionStorage));
  const copy = await page.context().newPage();
  // Runs before the app's own code, which therefore finds the copied entries from the start.
  await copy.addInitScript((entries) => {
    for (const [key, value] of entries) sessionStorage.setItem(key, value);
  }, session);
  await copy.goto('/');
  await expect(title(copy)).toHaveValue('');
  await title(copy).fill('另一张');
  await copy.close();

  // From here the main service answers every request with 401, as if the session had ended.
  await page.route(/main\/api/, (route) => route.fulfill({ status: 401, json: {} }));
  await open(page, 'ApplyList');
  await expect(page.getByRole('textbox', { name: /账号/ })).toBeVisible();
  // The refusals have to stop before the sign-in, which could otherwise be refused too.
  await page.unrouteAll();
  await page.evaluate(() => window.velkor.signIn('10001', 'Office#2027'));
  await open(page, 'AddCustomerContact');
  await expect(title(page)).toHaveValue('扫码枪验收');
  await expect(page.getByRole('button', { name: '查看图像资料 1' })).toBeVisible();
});

test('a phone that ends the page’s database in the background signs nobody out, and keeps what is written after it', async ({
  page,
}) => {
  await signIn(page, 'administrator');
  await open(page, 'AddCustomerContact');
  const title = page.getByRole('textbox', { name: '标题名称' });
  await title.fill('扫码枪');
  await addPhotos(page, '图像资料', 'id-card-front.svg');

  // As WebKit does it: the connections of the document are closed, it gets no new one, and the tab's own store is empty.
  await page.evaluate(() => {
    // Replaced on the prototype, so connections that are already open fail as well.
    IDBDatabase.prototype.transaction = () => {
      throw new DOMException('The database connection is closing.', 'InvalidStateError');
    };
    IDBFactory.prototype.open = () => {
      const error = new DOMException('Connection to Indexed Database server lost.', 'UnknownError');
      const request = { error } as IDBOpenDBRequest;
      // The caller can set its handler only after it has the request, so the error is sent a
      // moment later.
      setTimeout(() => request.onerror?.(new Event('error')));
      return request;
    };
    sessionStorage.clear();
  });
  // This photo and the title after it are written when the database is already out of reach.
  await addPhotos(page, '图像资料', 'id-card-back.svg');
  await title.fill('扫码枪验收');
  await open(page, 'ApplyList');
  await expect(page.getByText('还没有请假申请')).toBeVisible();
  await page.goBack();

  // The reload brings back the browser's real functions, so the page can reach its database again.
  await page.reload();
  await expect(title).toHaveValue('扫码枪验收');
  // One photo was added before the break and one after it, and both must be there.
  await expect(page.getByRole('button', { name: /^查看图像资料/ })).toHaveCount(2);
});
