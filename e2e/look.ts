/**
 * Takes a picture of a screen of the development server, to look at while building it:
 *
 *     npx tsx e2e/look.ts --as 20418 --route ApplyDetail --params '{"id":"1"}' --out leave.png [--scale 2] [--full]
 *         [--url http://localhost:5173] [--steps 'click:提交申请;wait:500;fill:账号=20418']
 */
import { parseArgs } from 'node:util';
import { chromium } from '@playwright/test';
import type {} from '../src/test/hook';
import { chromiumPath } from './browser';

/**
 * Every value arrives as a string, and an option that isn't listed makes parseArgs throw. Without
 * --company the name carries the present millisecond, so separate runs send different values in
 * the header below; naming the same company twice sends the same one.
 */
const { values } = parseArgs({
  options: {
    as: { type: 'string' },
    route: { type: 'string' },
    params: { type: 'string', default: '{}' },
    out: { type: 'string', default: 'screenshots/look.png' },
    scale: { type: 'string', default: '1' },
    full: { type: 'boolean' },
    url: { type: 'string', default: 'http://localhost:5173' },
    steps: { type: 'string', default: '' },
    company: { type: 'string', default: `look-${Date.now()}` },
  },
});

// This bounds the whole run, however many steps there are. Because the timer is unref'd, it
// doesn't hold the process open once the browser has closed.
setTimeout(() => {
  console.log('gave up after 40 s');
  process.exit(1);
}, 40_000).unref();
const browser = await chromium.launch({ executablePath: chromiumPath() });
/**
 * With --full the viewport itself becomes 2200 pixels high instead of 844, so the screen is laid
 * out at that height and not scrolled and stitched together.
 */
const context = await browser.newContext({
  viewport: { width: 390, height: values.full ? 2200 : 844 },
  deviceScaleFactor: 1,
  locale: 'zh-CN',
  timezoneId: 'Asia/Shanghai',
  hasTouch: true,
  isMobile: true,
  extraHTTPHeaders: { 'x-sandbox-company': values.company },
});
const page = await context.newPage();
page.on('console', (message) => ['error', 'warning', 'log'].includes(message.type()) && console.log(message.text()));
page.on('pageerror', (error) => console.log('page error', error));
// Init scripts run in each new document before its own scripts. Registered after goto, this would
// come too late for the first reading of the font scale.
await page.addInitScript((scale) => localStorage.setItem('fontScale', scale), values.scale);
// Chromium's emulated position is never fresh enough to clock in with; a phone measures anew for each request.
await page.addInitScript(`{
  const coords = { latitude: 31.2989, longitude: 120.5853, accuracy: 20 };
  const measure = (tell) => setTimeout(() => tell({ coords, timestamp: Date.now() }), 300);
  Object.assign(navigator.geolocation, { getCurrentPosition: measure, watchPosition: measure, clearWatch: clearTimeout });
  navigator.permissions.query = async () => ({ state: 'granted' });
}`);
await page.goto(values.url);
// Signing in and opening a route both go through this object, so nothing can be asked of the page
// until it exists.
await page.waitForFunction(() => window.velkor);
if (values.as) {
  await page.evaluate((account) => window.velkor.signIn(account, 'Office#2027'), values.as);
  await page.getByRole('navigation').waitFor();
}
if (values.route)
  await page.evaluate(
    ([name, params]) => window.velkor.open(name!, JSON.parse(params!)),
    [values.route, values.params],
  );
await page.waitForTimeout(1200);
// The action ends at the first colon: 'fill:账号=20418' gives the action 'fill' and the target
// '账号=20418', split again at the equals sign. A step without a colon matches nothing and throws.
// Here 'click' looks for exact visible text and 'press' for a label.
for (const step of values.steps.split(';').filter(Boolean)) {
  const [, action, target = ''] = /^(\w+):(.*)$/.exec(step)!;
  if (action === 'wait') await page.waitForTimeout(Number(target));
  else if (action === 'click') await page.getByText(target, { exact: true }).last().click({ timeout: 5000 });
  else if (action === 'press') await page.getByLabel(target).last().click({ timeout: 5000 });
  else if (action === 'fill') {
    const [label, value] = target.split('=');
    await page.getByLabel(label!).last().fill(value!, { timeout: 5000 });
  }
  await page.waitForTimeout(400);
}
await page.screenshot({ path: values.out });
await browser.close();
