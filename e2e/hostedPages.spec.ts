import type { Page } from '@playwright/test';
import { expect, hosted, open, signIn, test } from './fixtures';

/** The phone's back key; the library's own waits for a new document. */
const back = (page: Page) => page.evaluate(() => history.back());
const heading = (page: Page, name: string) => hosted(page).getByRole('heading', { name });
const ownPage = (page: Page, name: string) => new URL(`/sandbox/pages/${name}`, page.url()).href;

/** What another site's page has got by the time that an echo comes back: it follows all answers. */
async function foreignGot(page: Page) {
  await page.evaluate(() =>
    addEventListener('message', ({ data, source }) => {
      if (data === 'echo') source!.postMessage(data, { targetOrigin: '*' });
    }),
  );
  return hosted(page)
    .getByRole('status')
    .evaluate(async (status) => {
      const next = (name: string) => new Promise<Event>((come) => addEventListener(name, come, { once: true }));
      if (document.readyState !== 'complete') await next('load');
      const before = status.textContent;
      parent.postMessage('echo', '*');
      return [before, ((await next('message')) as MessageEvent).data];
    });
}

test('the supply-chain form gets a scanned code and the position, and is sent', async ({ page }) => {
  await signIn(page, 'administrator');
  await open(page, 'SupplyChainManagement');
  const form = hosted(page);
  await form.getByRole('button', { name: '定位' }).click();
  await expect(form.getByLabel('收货位置')).toHaveValue(/^31\.\d+, 120\.\d+$/);
  await form.getByRole('button', { name: '扫码' }).click();
  await page.getByRole('button', { name: '手动输入' }).click();
  await page.getByRole('textbox', { name: '请输入编码' }).fill('WL-20418');
  await page.getByRole('button', { name: '查找' }).click();
  await expect(form.getByLabel('物料条码')).toHaveValue('WL-20418');
  await form.getByLabel('数量').fill('12');
  await form.getByRole('button', { name: '提交' }).click();
  await expect(form.getByRole('status')).toHaveText(/^已提交/);
  await form.getByRole('button', { name: '回首页' }).click();
  await expect(page.getByRole('navigation')).toBeVisible();
  await back(page);
  await expect(form.getByRole('status')).toHaveText(/^已提交/);
});

test('the return form knows the user, and closes once it is sent', async ({ page }) => {
  await signIn(page);
  await page.getByRole('button', { name: '工作台', exact: true }).click();
  await page.getByRole('button', { name: '返岗登记' }).click();
  await expect(hosted(page).getByText('林晓梅，')).toBeVisible();
  await hosted(page).getByLabel('返岗日期').fill('2027-03-09');
  await hosted(page).getByLabel('从哪里返回').fill('南通');
  await hosted(page).getByRole('button', { name: '提交' }).click();
  await expect(page.getByRole('heading', { name: '工作台' })).toBeVisible();
});

for (const browser of ['newest', 'older'])
  test(`the way back leads through the visited pages, the cross past them, in the ${browser} browsers`, async ({
    page,
  }) => {
    // Safari has got it in 2026.
    if (browser === 'older') await page.addInitScript(() => delete (window as { navigation?: unknown }).navigation);
    await signIn(page);
    await open(page, 'AccountSettings');
    await open(page, 'GeneralWebViewBrowser', { url: ownPage(page, 'portal.html') });
    const walk = async () => {
      await hosted(page).getByRole('link', { name: '厂区通知' }).click();
      await hosted(page).getByRole('link', { name: '联系后勤' }).click();
      await expect(heading(page, '联系后勤')).toBeVisible();
    };
    await walk();
    await back(page);
    await expect(heading(page, '厂区通知')).toBeVisible();
    await page.getByRole('button', { name: '返回' }).click();
    await expect(heading(page, '企业应用')).toBeVisible();
    await walk();
    await page.getByRole('button', { name: '关闭' }).click();
    await expect(page.getByRole('heading', { name: '账号设置' })).toBeVisible();
    await back(page);
    await expect(page.getByRole('navigation')).toBeVisible();
  });

test('a page opens another one in a screen of its own', async ({ page }) => {
  await signIn(page);
  await open(page, 'ApplicationMall', { url: ownPage(page, 'portal.html'), userinfo: { userName: '林"晓\\梅' } });
  await expect(hosted(page).getByText('林"晓\\梅，')).toBeVisible();
  await hosted(page).getByRole('button', { name: '在新页面看通知' }).click();
  await expect(heading(page, '厂区通知')).toBeVisible();
  await page.getByRole('button', { name: '关闭' }).click();
  await hosted(page).getByRole('button', { name: '关闭' }).click();
  await expect(page.getByRole('navigation')).toBeVisible();
});

test('a page of another site gets nothing and moves nothing', async ({ page, baseURL }) => {
  await signIn(page);
  const secrets = { userinfo: { token: 'secret' }, guid: '1', plmToken: 'secret' };
  const url = ownPage(page, 'foreign.html').replace('localhost', '127.0.0.1');
  expect(url).not.toContain(baseURL);
  await open(page, 'GeneralWebViewBrowser', { url, ...secrets });
  await expect(heading(page, '别人的网页')).toBeVisible();
  expect(await foreignGot(page)).toEqual(['什么也没有收到', 'echo']);
  await expect(page.getByRole('heading', { name: new URL(url).host })).toBeVisible();

  // Nor does it when one of the company's own pages has led to it.
  await open(page, 'SupplyChainManagement', secrets);
  await hosted(page).getByRole('heading', { name: '外协收货' }).waitFor();
  await hosted(page)
    .locator('body')
    .evaluate((_, address) => location.assign(address), url);
  await expect(heading(page, '别人的网页')).toBeVisible();
  expect(await foreignGot(page)).toEqual(['什么也没有收到', 'echo']);
  await expect(page.getByRole('heading', { name: '扫码' })).toBeHidden();
});

test('a link from one of the company’s sites to another keeps the page informed', async ({ page, context }) => {
  const body = `<a href="https://plm-report.velkor072.example/">报表</a><p></p><script>
    addEventListener('message', ({ data }) => { document.querySelector('p').textContent = location.host + data.appInfo.plmToken; });
    parent.postMessage('{"command":"injectedJavaScript"}', '*');
  </script>`;
  await context.route(/^https:\/\/plm/, (route) => route.fulfill({ contentType: 'text/html; charset=utf-8', body }));
  await signIn(page);
  await open(page, 'GeneralWebViewBrowser', { url: 'https://plm.velkor072.example/', plmToken: '/secret' });
  await expect(hosted(page).getByText('plm.velkor072.example/secret')).toBeVisible();
  // While the screen slides in, a press on a page of another site may reach the page around it.
  await hosted(page).getByRole('link', { name: '报表' }).dispatchEvent('click');
  await expect(hosted(page).getByText('plm-report.velkor072.example/secret')).toBeVisible();
});

test('a site that refuses to be framed is offered in a tab of its own', async ({ page, context }) => {
  const headers = { 'x-frame-options': 'DENY' };
  await context.route('https://news.example/**', (route) =>
    route.fulfill({ headers, contentType: 'text/html', body: '<h1>News</h1>' }),
  );
  await signIn(page);
  await open(page, 'GeneralWebViewBrowser', { url: 'https://news.example/today' });
  await expect(page.getByText('有些网站只能在浏览器里打开')).toBeVisible();
  const tab = context.waitForEvent('page');
  await page.getByRole('link', { name: '在新标签页打开' }).click();
  await expect((await tab).getByRole('heading', { name: 'News' })).toBeVisible();
});

test('a page that never comes says so, and another try brings it', async ({ page, context }) => {
  let answers = false;
  await context.route('https://slow.example/', (route) =>
    answers ? route.fulfill({ contentType: 'text/html', body: '<h1>Here</h1>' }) : undefined,
  );
  await signIn(page);
  await page.clock.install();
  await open(page, 'GeneralWebViewBrowser', { url: 'https://slow.example/' });
  await page.locator('iframe').waitFor();
  await page.clock.fastForward(20_000);
  await expect(page.getByText('数据加载失败')).toBeVisible();
  answers = true;
  await page.getByRole('button', { name: '重新加载' }).click();
  await expect(heading(page, 'Here')).toBeVisible();
  await expect(page.getByText('数据加载失败')).toBeHidden();
});

test('a PLM page opens after the sign-in, which the way back leaves out', async ({ page }) => {
  await signIn(page, 'administrator');
  await open(page, 'PLMLogin', { redirectUrl: ownPage(page, 'portal.html') });
  await page.getByRole('button', { name: '授权并登录' }).click();
  await expect(page.getByText('请阅读并同意《用户协议》和《隐私政策》')).toBeVisible();
  await page.getByRole('checkbox').check();
  await page.getByRole('button', { name: '授权并登录' }).click();
  await expect(heading(page, '企业应用')).toBeVisible();
  type Told = { appInfo?: { detail?: { plmToken?: string } } };
  const token = () => (window as unknown as Told).appInfo?.detail?.plmToken ?? '';
  await expect.poll(() => hosted(page).locator('body').evaluate(token)).toMatch(/.{20}/);
  await back(page);
  await expect(page.getByRole('navigation')).toBeVisible();
});

test('without a head a button over the page leads back and out', async ({ page }) => {
  await signIn(page);
  await page.clock.install();
  const button = page.getByRole('button', { name: '返回和更多' });
  /** Left alone it withdraws to the edge; then the first tap pulls it out. */
  const openMenu = async () => {
    await page.clock.fastForward(5000);
    await button.click();
    await button.click();
  };
  await open(page, 'ImmersiveWebViewBrowser', { url: ownPage(page, 'portal.html') });
  await button.click();
  await expect(page.getByRole('button', { name: '关闭网页' })).toBeVisible();
  await back(page);
  await expect(page.getByRole('button', { name: '关闭网页' })).toBeHidden();
  await hosted(page).getByRole('link', { name: '厂区通知' }).click();
  await expect(heading(page, '厂区通知')).toBeVisible();
  await openMenu();
  await page.getByRole('button', { name: '后退一页' }).click();
  await expect(heading(page, '企业应用')).toBeVisible();
  await openMenu();
  await page.getByRole('button', { name: '关闭网页' }).click();
  await expect(page.getByRole('navigation')).toBeVisible();
});
