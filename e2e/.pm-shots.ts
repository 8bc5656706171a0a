/*
 * Signs in on a phone-sized page and saves one picture for each route named on the command line.
 * Errors of the page go to the console meanwhile.
 */
import { chromium } from '@playwright/test';
import { chromiumPath } from './browser';
const [, , who, scale, out, ...routes] = process.argv;
const browser = await chromium.launch({ executablePath: chromiumPath() });
const context = await browser.newContext({ viewport: { width: 390, height: 844 }, locale: 'zh-CN', timezoneId: 'Asia/Shanghai', hasTouch: true, isMobile: true, extraHTTPHeaders: { 'x-sandbox-company': `pm-${Date.now()}` } });
const page = await context.newPage();
page.on('console', (m) => m.type() === 'error' && console.log(m.text()));
page.on('pageerror', (e) => console.log('page error', e));
// Runs before the page's own scripts, so the scale is already stored when they first read it.
await page.addInitScript((s) => localStorage.setItem('fontScale', s), scale!);
await page.goto('http://localhost:4012');
await page.waitForFunction(() => window.velkor);
await page.evaluate((a) => window.velkor.signIn(a, 'Office#2027'), who!);
await page.getByRole('navigation').waitFor();
await page.evaluate((a) => window.velkor.signInBeside(a, 'Office#2027'), who!);
/**
 * The parameters for routes that are given without any: the route's own example, or an empty
 * object.
 */
const list = await page.evaluate(async () => Object.fromEntries(Object.entries(await window.velkor.routes()).map(([n, r]) => [n, (r as { example?: object }).example ?? {}])));
for (const each of routes) {
  // `Name={"id":5}` opens the route with that object, a bare `Name` with its example.
  const [name, params] = each.split('=');
  await page.evaluate(([n, p]) => window.velkor.open(n as string, p as object), [name, params ? JSON.parse(params) : list[name!]] as const);
  await page.waitForTimeout(1100);
  await page.screenshot({ path: `${out}-${name}.png` });
  await page.evaluate(() => window.velkor.home());
  await page.waitForTimeout(200);
}
await browser.close();
