/*
 * Tests how the application starts and keeps its place: a restart, the browser's history, the text
 * size, a pushed notification, a lost file and the weight of the first download. Most of the tests
 * sign in first and then reload, go back or open a new page, to see what outlives it. Screens are
 * told apart by `inFront` and the `data-screen` attribute, and the depth of their stack is read
 * from `history.state`.
 */
import { accounts, expect, inFront, open, signIn, signOut, test } from './fixtures';

test('finds the person signed in after a restart, and shows the sign-in after signing out', async ({
  page,
  context,
}) => {
  await signIn(page);
  // A new page in the same context shares its cookies and `localStorage` but has no history, much
  // like an application started again.
  await page.close();
  const again = await context.newPage();
  // The address leads nowhere, and still the home has to appear.
  await again.goto('/no/such/place');
  await expect(again.getByText('林晓梅').first()).toBeVisible();
  await again.getByRole('button', { name: '工作台', exact: true }).click();
  await expect(again.getByText('考勤', { exact: true }).first()).toBeVisible();
  await again.getByRole('button', { name: '我', exact: true }).click();
  await signOut(again);
  await expect(again.getByRole('button', { name: '登录', exact: true })).toBeVisible();
  // The browser goes back over the closed screens' entries first.
  await expect.poll(() => again.evaluate(() => history.state?.depth)).toBe(0);
  // Signing out has to last: a reload must not bring the person back.
  await again.reload();
  await expect(again.getByRole('button', { name: '登录', exact: true })).toBeVisible();
});

test('the back key closes sheets, then screens; forward and reload bring them back', async ({ page }) => {
  await signIn(page);
  await open(page, 'AccountSettings');
  await open(page, 'HomeModeSwitch');
  await expect(inFront(page, 'HomeModeSwitch')).toBeVisible();
  await page.goBack();
  await expect(inFront(page, 'AccountSettings')).toBeVisible();
  // Going back takes the closed screen out of the document and doesn't merely cover it.
  await expect(page.locator('[data-screen=HomeModeSwitch]')).toHaveCount(0);
  await page.goForward();
  await expect(inFront(page, 'HomeModeSwitch')).toBeVisible();
  // Two screens are open above the tabs here. The two steps back that follow show that the reload
  // kept both entries.
  await page.reload();
  await expect(inFront(page, 'HomeModeSwitch')).toBeVisible();
  await page.goBack();
  await expect(inFront(page, 'AccountSettings')).toBeVisible();
  await page.goBack();
  await expect(inFront(page, 'TabScreen')).toBeVisible();

  // A picker holds a function: after a reload the stack opens below it, and "back" still leads home.
  await open(page, 'AccountSettings');
  await open(page, 'FSDepartmentTree', {});
  // `returnData` is a function, which the browser can't store in `history.state`, so this screen
  // can't be rebuilt after a reload.
  await page.evaluate(() => window.velkor.open('SelectPersonnelRoles', { returnData: () => {} }));
  await page.reload();
  await expect(inFront(page, 'FSDepartmentTree')).toBeVisible();
  // Settings, department tree and picker made three screens above the home; without the picker two
  // are left. It is polled because the history moves asynchronously.
  await expect.poll(() => page.evaluate(() => history.state.depth)).toBe(2);
  await page.goBack();
  await expect(inFront(page, 'AccountSettings')).toBeVisible();

  await page.getByText('退出登录').last().click();
  await page.getByRole('button', { name: '先不退出登录' }).waitFor();
  // The open sheet takes this step back for itself, so the settings below it must still be in
  // front.
  await page.goBack();
  await expect(page.getByRole('button', { name: '先不退出登录' })).toBeHidden();
  await expect(inFront(page, 'AccountSettings')).toBeVisible();
});

test('texts grow at once in care mode and stay large from the first frame on', async ({ page }) => {
  await signIn(page);
  // Custom properties are read as text, hence the comparison with '1' and '2'.
  const size = () => page.evaluate(() => getComputedStyle(document.documentElement).getPropertyValue('--font-scale'));
  expect(await size()).toBe('1');
  await open(page, 'EldersModeSetting');
  await page.getByRole('button', { name: '开启' }).click();
  await expect.poll(size).toBe('2');
  await page.reload();
  // Not polled, unlike above: the large size has to be there as soon as the page has loaded.
  expect(await size()).toBe('2');
});

test('a word without an end stays in its card', async ({ page }) => {
  await signIn(page);
  // 34 letters three times over make 102 without a space at which the line could break.
  const intangibleAssetName = 'Hochdruckreinigerersatzteilkatalog'.repeat(3);
  await open(page, 'SalesProductDetail', { product: { id: 's1', intangibleAssetName } });
  const name = page.getByRole('heading', { name: intangibleAssetName });
  const room = await name.evaluate((heading) => {
    // A range measures the words themselves. The heading's own box could stay inside the card
    // while its text ran out of it.
    const words = document.createRange();
    words.selectNodeContents(heading);
    // The screen may still be sliding in.
    return heading.closest('[data-screen]')!.getBoundingClientRect().right - words.getBoundingClientRect().right;
  });
  expect(room).toBeGreaterThan(12);
});

test('a notification reaches the open application', async ({ page, request }) => {
  await page.addInitScript(() => localStorage.setItem('checkedPrivacy', 'true'));
  await signIn(page);
  // Answers with the server's count of the pages reached. It is called again until that is 1, as
  // the page may not be listening yet right after signing in.
  const push = (notification: object) =>
    request
      .post('/sandbox/push', { data: { account: accounts.employee, ...notification } })
      .then((answer) => answer.json());
  await expect
    .poll(() => push({ extras: { type: 'sensitive', name: '周建国', userId: '1', code: '4711' } }))
    .toMatchObject({ reached: 1 });
  await expect(page.getByText(/周建国.*正在申请查阅敏感信息/).first()).toBeVisible();
});

test('says when a part of the page is lost on the way, and opens once it comes', async ({ page }) => {
  await page.route(/\/assets\/zh-/, (request) => request.abort());
  await page.goto('/');
  const again = page.getByRole('button', { name: '重新加载' });
  await expect(again).toBeVisible();
  // Lifted before the button is pressed, so that the second attempt gets the file.
  await page.unroute(/\/assets\/zh-/);
  await again.click();
  await expect(page.getByRole('button', { name: '登录', exact: true })).toBeVisible();
});

for (const who of ['signed out', 'signed in'])
  test(`fetches at most 120 KB of code before the first screen, ${who}`, async ({ page, request }) => {
    if (who === 'signed in') await page.addInitScript(() => localStorage.setItem('signedIn', 'true'));
    // Stops the scripts, so that the document stays as it was delivered and its tags can be read.
    // The `request` fixture isn't affected and still reaches the files.
    await page.route('/assets/**', (route) => route.abort());
    // Else the page loads anew while it is read.
    await page.addInitScript(() => sessionStorage.setItem('reloadedAt', String(Date.now())));
    await page.goto('/');
    const scripts = page.locator('script[src], link[rel=modulepreload]');
    const files = await scripts.evaluateAll((all) =>
      all.map((each) => each.getAttribute('src') ?? each.getAttribute('href')!),
    );
    // Asks for the headers alone, with Brotli accepted, so the size is that of the compressed
    // file. A missing length becomes NaN, and the comparison below then fails.
    const sizes = await Promise.all(
      files.map(async (file) => {
        const { 'content-length': size } = (
          await request.head(file, { headers: { 'accept-encoding': 'br' } })
        ).headers();
        return [file, Number(size)] as const;
      }),
    );
    // Without this an empty list would pass, as its sum of 0 is below the limit.
    expect(sizes.length).toBeGreaterThan(3);
    // Something heavy has come in with what the home or the sign-in imports: see "The first second" in the docs.
    expect(
      sizes.reduce((sum, [, size]) => sum + size, 0),
      JSON.stringify(sizes),
    ).toBeLessThan(120_000);
  });
