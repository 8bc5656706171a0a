/*
 * Photographs the list preview in a phone-sized Chromium and writes the pictures to /tmp. An
 * argument names one shot; without it they run one after another. The preview must already be
 * served on port 5231. Each shot has a browser context of its own, so ticks, filters and storage
 * do not carry over to the next, and some shots also print what they measured.
 */
import { chromium } from '@playwright/test';
import { chromiumPath } from '../e2e/browser';
const b = await chromium.launch({ executablePath: chromiumPath() });
/**
 * The query and hash in `url` pick the font scale and the screen. The shots at double font scale
 * pass a width of 320 instead of 390, the tightest case for the layout.
 */
const shot = async (name: string, url: string, steps: (p: any) => Promise<void> = async () => {}, width = 390) => {
  const c = await b.newContext({ viewport: { width, height: 844 }, hasTouch: true, isMobile: true, locale: 'zh-CN' });
  const p = await c.newPage();
  p.on('pageerror', (e: Error) => console.log(name, e.message));
  await p.goto('http://localhost:5231/.preview-lists/index.html' + url);
  await p.waitForTimeout(2500);
  // A failed step is printed, cut to 300 characters, and the picture is still taken: it shows
  // where the steps got stuck.
  try { await steps(p); } catch (e) { console.log(name, String(e).slice(0, 300)); }
  await p.waitForTimeout(600);
  await p.screenshot({ path: `/tmp/s-${name}.png` });
  await c.close();
};
const only = process.argv[2];
const all: Record<string, () => Promise<void>> = {
  customers: () => shot('customers', ''),
  big: () => shot('big', '?scale=2', undefined, 320),
  filter: () => shot('filter', '', async (p) => { await p.getByRole('button', { name: '筛选' }).click(); }),
  // The button's text carries the number of ticked rows, so it is found by how it begins.
  tick: () => shot('tick', '', async (p) => { await p.getByRole('button', { name: '批量' }).click(); await p.getByRole('checkbox', { name: '全选' }).click(); await p.getByRole('button', { name: /^分配/ }).click(); }),
  pickbig: () => shot('pickbig', '?scale=2#pick', async (p) => { await p.getByRole('checkbox').nth(1).click(); }, 320),
  tickbig: () => shot('tickbig', '?scale=2', async (p) => { await p.getByRole('button', { name: '批量' }).click(); await p.getByRole('checkbox').nth(0).click(); }, 320),
  review: () => shot('review', '#pick', async (p) => { await p.getByRole('checkbox').nth(1).click(); await p.getByRole('button', { name: '查看已选' }).click(); }),
  // Without `exact`, a button whose name merely contains these words would match too.
  chip: () => shot('chip', '', async (p) => { await p.getByRole('button', { name: '意向客户', exact: true }).click(); }),
  pick: () => shot('pick', '#pick', async (p) => { await p.getByRole('checkbox').nth(1).click(); }),
  failed: () => shot('failed', '#failed', async (p) => { await p.waitForTimeout(600); }),
  // Takes two pictures on the way: the owner screen, and the state 1.5 s after its answer. In
  // between it prints the class and running animations of each element with `data-screen`, which
  // tells whether a transition has ended.
  owner: () => shot('owner', '', async (p) => {
    await p.getByRole('button', { name: '筛选' }).click(); await p.waitForTimeout(500);
    await p.getByRole('dialog').getByRole('button', { name: /归属人/ }).click(); await p.waitForTimeout(700);
    await p.screenshot({ path: '/tmp/s-owner1.png' });
    await p.getByText('选陈志远').click(); await p.waitForTimeout(1500);
    console.log(await p.evaluate(() => [...document.querySelectorAll('[data-screen]')].map((e) => [e.getAttribute('data-screen'), e.className, e.getAnimations().map((a) => a.playState + ' ' + (a as any).animationName + a.currentTime)])));
    await p.screenshot({ path: '/tmp/s-owner2.png' });
    await p.getByRole('button', { name: '查看结果' }).click(); await p.waitForTimeout(700);
  }),
  // Checks that a tab keeps its scroll position. It prints the position before leaving, the one on
  // the second tab, and the first tab's 50 ms and a further 800 ms after coming back; the first
  // and the last two should agree. The waits after scrolling are longer than the loader's 300 ms.
  place: () => shot('place', '', async (p) => {
    const main = p.locator('main').last();
    await main.evaluate((m: Element) => { m.scrollTop = 1200; }); await p.waitForTimeout(500);
    await main.evaluate((m: Element) => { m.scrollTop = 3000; }); await p.waitForTimeout(800);
    const at = await main.evaluate((m: Element) => m.scrollTop);
    await p.getByRole('tab').nth(1).click(); await p.waitForTimeout(600);
    const there = await main.evaluate((m: Element) => m.scrollTop);
    await p.getByRole('tab').nth(0).click(); await p.waitForTimeout(50);
    const back = await main.evaluate((m: Element) => m.scrollTop); await p.waitForTimeout(800);
    console.log('place', at, there, back, await main.evaluate((m: Element) => m.scrollTop));
  }),
};
// The argument must be a key of `all`; another word makes this call throw.
for (const name of only ? [only] : Object.keys(all)) await all[name]!();
await b.close();
process.exit(0);
