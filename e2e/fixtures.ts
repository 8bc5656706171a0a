import { type BrowserContext, test as base, expect, type Locator, type Page } from '@playwright/test';
import dayjs, { type Dayjs } from 'dayjs';
import { pageClock } from '../src/test/clock';
import type {} from '../src/test/hook';

export { expect };

/** The sample people by what they may do. */
export const accounts = {
  employee: '20418',
  leader: '20107',
  administrator: '10001',
  colleague: '20419',
  seller: '30211',
  salesManager: '30101',
} as const;
type Account = keyof typeof accounts;

/**
 * Each run of a test has a sample company of its own, so that tests run side by side and again on the same server. By its
 * name the services answer in other forms than those from which the application was built.
 */
export const test = base.extend<{ company: string; phone: (account: Account) => Promise<Page> }>({
  browser: [
    async ({ browser }, use) => {
      if (pageClock) browser.on('context', (context) => context.addInitScript({ content: pageClock }));
      await use(browser);
    },
    { scope: 'worker' },
  ],
  // biome-ignore lint/correctness/noEmptyPattern: the test library wants a pattern here
  company: async ({}, use, info) => use(`other-${info.testId}-${Date.now()}`),
  extraHTTPHeaders: async ({ company }, use) => use({ 'x-sandbox-company': company }),
  /** Another phone in the same company, which notifications reach. */
  phone: async ({ browser }, use) => {
    const contexts: BrowserContext[] = [];
    await use(async (account) => {
      const context = await browser.newContext();
      contexts.push(context);
      const page = await context.newPage();
      const reachable = page.waitForResponse('**/push/events');
      await signIn(page, account);
      // What runs beside the screens starts with the first press.
      await page.locator('body').dispatchEvent('pointerdown');
      await reachable;
      return page;
    });
    await Promise.all(contexts.map((context) => context.close()));
  },
});

/** As long as a story takes on a busy machine. */
const STORY = 180_000;
/** For a story that has to end on the day on which it begins: shortly before midnight it waits for the next one. */
export async function withinOneDay() {
  const left = dayjs().endOf('day').diff(dayjs()) + 1;
  if (left > STORY) return;
  test.setTimeout(test.info().timeout + left);
  await new Promise((begin) => setTimeout(begin, left));
}

/** Opens the application with somebody signed in, without the sign-in's screen. */
export async function signIn(page: Page, account: Account = 'employee') {
  await page.goto('/');
  await page.waitForFunction(() => window.velkor);
  await page.evaluate((number) => window.velkor.signIn(number, 'Office#2027'), accounts[account]);
  await page.getByRole('navigation').waitFor();
}

/** Signs somebody in at the back ends that have a sign-in of their own. */
export const signInBeside = (page: Page, account: Account) =>
  page.evaluate((number) => window.velkor.signInBeside(number, 'Office#2027'), accounts[account]);

/** Signs somebody in on the page that opens by itself where a back end has a sign-in of its own. */
export async function signInThere(page: Page, account: Account) {
  await page.getByRole('textbox', { name: '用户名' }).fill(accounts[account]);
  await page.getByLabel('密码', { exact: true }).fill('Office#2027');
  await page.getByRole('checkbox').click();
  await press(page, '登录');
}

/** Signs out, which is asked about first. */
export async function signOut(page: Page) {
  await open(page, 'AccountSettings');
  await press(page, '退出登录');
  await press(page.getByRole('dialog'), '退出登录');
}

/** Opens a screen by its route name. */
export const open = (page: Page, name: string, params: object = {}) =>
  page.evaluate(([route, given]) => window.velkor.open(route as string, given as object), [name, params] as const);

/**
 * A screen while it is in front. Whatever is asked of it waits until then: a key of the same name may stand on the one
 * above.
 */
export const inFront = (page: Page, screen: string) =>
  page.locator(`[data-screen="${screen}"]:not([inert], [inert] *)`);

/** Waits until a row has left its list. Under another screen it can't be seen either, so the list comes to the front first. */
export async function gone(row: Locator, list: string) {
  await inFront(row.page(), list).waitFor();
  await expect(row).toBeHidden();
}

/** Those that take a press now. */
const keys = (place: Page | Locator, name: string | RegExp, exact?: boolean) =>
  place.getByRole('button', { name, exact }).and(place.locator(':not([aria-busy=true])'));
/** Presses the one button of this name, on the page or on a screen of it. */
export const press = (place: Page | Locator, name: string | RegExp) => keys(place, name, true).click();
/** Presses the newest button whose name holds this, where a sheet or screen below has one too. */
export const pressLast = (place: Page | Locator, name: string | RegExp) => keys(place, name).last().click();

/** The hosted page in the screen in front. */
export const hosted = (page: Page) => page.frameLocator('iframe:not([inert] iframe)');

/** Turns the open sheet's calendar to a day's month, and presses the day. */
export async function chooseDay(page: Page, day: Dayjs) {
  const sheet = page.getByRole('dialog');
  const shown = await sheet.getByRole('button', { name: /^\d+年\d+月$/ }).textContent();
  const [year = 0, month = 0] = shown!.match(/\d+/g)!.map(Number);
  const away = (day.year() - year) * 12 + day.month() + 1 - month;
  for (let turned = 0; turned < Math.abs(away); turned++) await press(sheet, away < 0 ? '上个月' : '下个月');
  await press(sheet, new RegExp(`^${day.format('M月D日')}`));
}

/** Presses a key that asks for a file, and takes samples. */
export async function attach(page: Page, key: string | RegExp, samples: string | string[], from = '从相册选择') {
  await press(page, key);
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('radio', { name: from }).click();
  await (await chooser).setFiles([samples].flat().map((name) => `public/samples/${name}`));
}

/** Adds photos to a form. Each has to be made smaller before the form has it. */
export async function addPhotos(page: Page, label: string, ...samples: string[]) {
  const photos = page.getByRole('button', { name: new RegExp(`^查看${label} \\d+$`) });
  const before = await photos.count();
  await attach(page, `添加${label}`, samples);
  await expect(photos).toHaveCount(before + samples.length);
}

/** Waits until a short message has said this, however soon it was gone. */
export const said = (page: Page, words: string) =>
  expect.poll(() => page.evaluate((each) => window.velkor.heard(each), words), { message: words }).toBe(true);

/** Does something while the page's time stands still, however long that takes. `page.clock.install()` comes first. */
export async function inNoTime(page: Page, work: () => Promise<void>) {
  await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 10_000);
  await work();
  await page.clock.resume();
}

/** Signs on the field that stands open, once it stands still. */
export async function sign(page: Page) {
  const field = page.getByRole('img', { name: '签名区域' });
  await field.hover({ position: { x: 60, y: 60 } });
  await page.mouse.down();
  await field.hover({ position: { x: 200, y: 120 } });
  await page.mouse.up();
}
