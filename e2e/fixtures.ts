import { type BrowserContext, test as base, type Page } from '@playwright/test';
import type {} from '../src/test/hook';

export { expect } from '@playwright/test';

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

/** Each run of a test has a sample company of its own, so that tests run side by side and again on the same server. */
export const test = base.extend<{ company: string; phone: (account: Account) => Promise<Page> }>({
  // biome-ignore lint/correctness/noEmptyPattern: the test library wants a pattern here
  company: async ({}, use, info) => use(`${info.testId}-${Date.now()}`),
  extraHTTPHeaders: async ({ company }, use) => use({ 'x-sandbox-company': company }),
  /** Another phone in the same company; its owner has agreed to get notifications. */
  phone: async ({ browser }, use) => {
    const contexts: BrowserContext[] = [];
    await use(async (account) => {
      const context = await browser.newContext();
      contexts.push(context);
      const page = await context.newPage();
      await page.goto('/');
      await page.getByRole('button', { name: '同意并继续' }).click();
      const reachable = page.waitForRequest('**/push/events');
      await signIn(page, account);
      // What runs beside the screens starts with the first press.
      await page.locator('body').dispatchEvent('pointerdown');
      await reachable;
      return page;
    });
    await Promise.all(contexts.map((context) => context.close()));
  },
});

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

/** Opens a screen by its route name. */
export const open = (page: Page, name: string, params: object = {}) =>
  page.evaluate(([route, given]) => window.velkor.open(route as string, given as object), [name, params] as const);

/** Presses the one button of this name. */
export const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();
/** Presses the newest button whose name holds this, where a sheet or screen below has one too. */
export const pressLast = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click();

/** Signs on the field that stands open, once it stands still. */
export async function sign(page: Page) {
  const field = page.getByRole('img', { name: '签名区域' });
  await field.hover({ position: { x: 60, y: 60 } });
  await page.mouse.down();
  await field.hover({ position: { x: 200, y: 120 } });
  await page.mouse.up();
}
