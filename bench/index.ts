/**
 * Measures what `npm start` sends, in Chromium at phone size with the processor slowed four times: `npm run bench`. It
 * exits with 1 when a goal is missed.
 */
import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { serve } from '@hono/node-server';
import { type Browser, type BrowserContext, type CDPSession, chromium, type Page } from '@playwright/test';
import react from '@vitejs/plugin-react';
import { Hono } from 'hono';
import { build } from 'vite';
import { compressed } from '../build/compressed';
import { chromiumPath } from '../e2e/browser';
import { builtFiles } from '../server/files';
import type {} from '../src/test/hook';
import { rush } from './rush';
import { unwatchedBrowser } from './unwatched';

const SLOWED = 4;
const ROUNDS = 7;
const appUrl = 'http://localhost:3199';
const bareUrl = 'http://localhost:3198';
const bigUrl = 'http://localhost:3197';

/**
 * Sorts a copy, so the caller's order stays. With an even count it takes the upper of the two
 * middle values: for four values that is the third. An empty list gives 0.
 */
const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;
const goals: { what: string; measured: number; goal: number; unit: string }[] = [];
/**
 * Smaller is better for every goal, and a value equal to its goal passes. The entries are kept
 * because the exit code is worked out from them at the very end.
 */
const report = (what: string, measured: number, goal: number, unit: string) => {
  goals.push({ what, measured, goal, unit });
  console.log(
    `${measured <= goal ? ' ok ' : 'MISS'}  ${what}: ${measured.toFixed(unit === '×' ? 2 : 0)} ${unit} (goal ${goal})`,
  );
};

/** The bare page is built, sent and cached like the application, with its security headers: some cost a new process. */
async function serveBarePage() {
  // The headers are read from the running application, so its server must be up before this is
  // called.
  const own = (await fetch(appUrl)).headers;
  const names = ['cross-origin-opener-policy', 'origin-agent-cluster', 'cross-origin-resource-policy'];
  const outDir = join(process.cwd(), 'node_modules/.cache/bare');
  await build({
    configFile: false,
    root: 'bench/bare',
    logLevel: 'warn',
    plugins: [react(), compressed],
    build: { outDir, emptyOutDir: true, target: 'chrome111' },
  });
  const app = new Hono().use(async (context, next) => {
    // The headers are set after the handler has run, so they go on the finished response,
    // whichever route gave it.
    await next();
    for (const name of names) context.header(name, own.get(name) ?? '');
  });
  app.get('/icon.svg', (context) => context.text(''));
  return serve({ fetch: app.route('/', builtFiles(outDir)).fetch, port: 3198 });
}

/** Runs a server as long as this measures, and waits until it says where it listens. */
async function startServer(url: string, command: string, settings: Record<string, string> = {}) {
  // The command is cut at each space, so no argument may contain one.
  const [program = '', ...args] = command.split(' ');
  const child = spawn(program, args, {
    env: { ...process.env, PORT: new URL(url).port, VITE_TESTABLE: '1', ...settings },
    detached: true,
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  // `npm` and what it has started are one group.
  process.once('exit', () => child.exitCode ?? process.kill(-child.pid!));
  // Settles on the first output with an address in it, so a server started here has to print one.
  // An exit before that rejects; a later exit changes nothing, as the promise is already settled.
  await new Promise<void>((ready, fail) => {
    child.stdout.on('data', (text) => String(text).includes('http://') && ready());
    child.on('exit', () => fail(new Error(`${command} did not start`)));
  });
}
// A signal would end the process without its `exit` event. Turning it into `process.exit` lets the
// handlers above run; otherwise the detached servers would live on and hold their ports.
for (const signal of ['SIGINT', 'SIGTERM']) process.once(signal, () => process.exit(1));

const phone = { viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true, locale: 'zh-CN' } as const;

/**
 * Returns the session so that the caller can add to it or set the rate back to 1 later.
 */
async function slow(page: Page) {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWED });
  return devtools;
}

/** The phone in a canteen queue. */
const slowLine = { offline: false, latency: 300, downloadThroughput: 50_000, uploadThroughput: 50_000 };

/** Counts the JavaScript that comes over the line, as it comes; without the tests' own, which no phone gets. */
async function countScripts(devtools: CDPSession) {
  // The end of a request tells its size but not its type, so script requests are remembered by id
  // when their response begins. `encodedDataLength` is the size as sent, after compression.
  const scripts = new Set<string>();
  let bytes = 0;
  devtools.on('Network.responseReceived', ({ requestId, type, response }) => {
    if (type === 'Script' && !response.url.includes('/hook-')) scripts.add(requestId);
  });
  devtools.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    if (scripts.has(requestId)) bytes += encodedDataLength;
  });
  // Events flow from here on, so the listeners are attached first.
  await devtools.send('Network.enable');
  return () => bytes;
}

interface Visit {
  /** The first visit finds nothing in the cache. */
  first?: boolean;
  line?: typeof slowLine;
}

/** Milliseconds until there is something to see, and until the page shows what it is for; and the JavaScript until then. */
async function visit(context: BrowserContext, url: string, usable: string, { first, line }: Visit = {}) {
  const page = await context.newPage();
  const devtools = await slow(page);
  const scripts = await countScripts(devtools);
  // This empties the HTTP cache but leaves cookies and storage, so somebody signed in stays signed
  // in on a first visit.
  if (first) await devtools.send('Network.clearBrowserCache');
  if (line) await devtools.send('Network.emulateNetworkConditions', line);
  // Going on at `commit`, before the page has loaded, lets the check below start with the first
  // frames.
  await page.goto(url, { waitUntil: 'commit' });
  // The page itself gives the time: `performance.now()` counts from the start of its navigation,
  // so the way back to this process adds nothing. The text is looked for once per frame.
  const shown = await page.waitForFunction(
    (text) => document.body?.textContent.includes(text) && performance.now(),
    usable,
    { polling: 'raf' },
  );
  const time = Number(await shown.jsonValue());
  // Read as soon as the page is usable, so scripts that finish later do not count.
  const bytes = scripts();
  // Without a recorded paint the value is a million milliseconds, which misses the goal instead of
  // passing as 0.
  const seen = await page.evaluate(() => performance.getEntriesByName('first-contentful-paint')[0]?.startTime ?? 1e6);
  await page.close();
  return { time, seen, bytes };
}

/** Signed out or in, beside the bare page. */
async function startsBesideBare(who: string, usable: string, ready: string, script: string) {
  const browser = await unwatchedBrowser(chromiumPath() ?? chromium.executablePath(), SLOWED);
  try {
    await browser.prepare(appUrl, ready, script);
    const ratios: number[] = [];
    // Bare page and application take turns, 21 pairs, and each pair gives its own ratio, so a
    // machine that slows down midway affects both sides. A bare start of 200 ms and an application
    // start of 250 ms give 1.25, within the goal of 1.3.
    for (let round = 0; round < 3 * ROUNDS; round++) {
      const bare = await browser.start(bareUrl, '登录');
      ratios.push((await browser.start(appUrl, usable)) / bare);
    }
    report(`${who}: usable, against a bare page`, median(ratios), 1.3, '×');
  } finally {
    await browser.close();
  }
}

/** The code that comes before the first screen, and the starts over a slow line. */
async function starts(browser: Browser, who: string, usable: string, prepare: (page: Page) => Promise<void>) {
  // One context serves all the visits, so what `prepare` leaves behind, consent or a sign-in,
  // holds for them.
  const context = await browser.newContext(phone);
  const page = await context.newPage();
  await prepare(page);
  await page.close();
  report(`${who}: JavaScript`, (await visit(context, appUrl, usable, { first: true })).bytes / 1000, 115, 'KB');

  const firsts = [];
  const seconds = [];
  for (let round = 0; round < 3; round++) {
    // The order matters: the first visit empties the cache and fills it again, and the second one
    // starts from that.
    firsts.push(await visit(context, appUrl, usable, { first: true, line: slowLine }));
    seconds.push(await visit(context, appUrl, usable, { line: slowLine }));
  }
  report(`${who}, slow line: something to see`, median(firsts.map(({ seen }) => seen)), 500, 'ms');
  // The slow line carries 50,000 bytes a second, so 115 KB of JavaScript alone take 2.3 s of these
  // 3 s.
  report(`${who}, slow line: usable`, median(firsts.map(({ time }) => time)), 3000, 'ms');
  report(`${who}, slow line: usable on the second visit`, median(seconds.map(({ time }) => time)), 700, 'ms');
}

/** Accepts the privacy policy, which is asked for once. */
async function agree(page: Page) {
  await page.goto(appUrl);
  await page.getByRole('button', { name: '同意并继续' }).click();
  await page.waitForTimeout(2500);
}

/**
 * `starts` calls this with the page alone and so gets the default address and account.
 */
async function signIn(page: Page, url = appUrl, account = '20418') {
  await page.goto(url);
  // The test hook arrives with a script of its own and may come after the page, so calling it at
  // once could fail.
  await page.waitForFunction(() => window.velkor);
  // The function runs inside the page and cannot see this scope, so the account is passed as an
  // argument.
  await page.evaluate((account) => window.velkor.signIn(account, 'Office#2027'), account);
  await page.getByRole('navigation').waitFor();
  await page.waitForTimeout(2500);
}

/** From a press to the first frame of the screen that it opens; the code is there, as idle time has fetched it. */
async function pressToFrame(page: Page) {
  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    times.push(
      await page.evaluate(async () => {
        const before = performance.now();
        await window.velkor.open('SearchMenu');
        while (!document.querySelector('[role=search]')) await new Promise(requestAnimationFrame);
        // Frame callbacks run before painting. The wait for one more means that the frame with the
        // search field has been drawn.
        await new Promise(requestAnimationFrame);
        return performance.now() - before;
      }),
    );
    await page.goBack();
    await page.waitForTimeout(300);
  }
  // The first round is dropped as a warm-up. Six of the seven remain, and the median is the fourth
  // smallest.
  return median(times.slice(1));
}

/** From a press on somebody in a workshop of 3,000 people until the tick is there. */
async function pressInList(page: Page) {
  await signIn(page, bigUrl, '20107');
  await page.evaluate(async () => {
    const name = 'FSHelpPayDeptCheckClientList';
    await window.velkor.open(name, (await window.velkor.routes())[name].example);
  });
  await page.getByRole('listitem').getByRole('checkbox').first().waitFor();
  await page.waitForTimeout(1000);
  // The slowdown starts after the sign-in and the loading of the list, so it affects the presses
  // alone.
  await slow(page);
  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    times.push(
      await page.evaluate(async (round) => {
        // Each round takes the next row. The same key again would already be ticked, and the loop
        // below would end at once.
        const key = document.querySelectorAll<HTMLElement>('[role=listitem] [role=checkbox]')[round]!;
        const before = performance.now();
        key.click();
        while (key.ariaChecked !== 'true') await new Promise(requestAnimationFrame);
        await new Promise(requestAnimationFrame);
        return performance.now() - before;
      }, round),
    );
    await page.waitForTimeout(300);
  }
  return median(times.slice(1));
}

/** The longest time between two frames while a list of 1,000 rows is thrown. */
async function scrolling(page: Page) {
  await page.evaluate(() => window.velkor.showRows());
  await page.getByText('第 1 行', { exact: true }).waitFor();
  return page.evaluate(async () => {
    const list = [...document.querySelectorAll('main')].at(-1)!;
    const gaps: number[] = [];
    let last = performance.now();
    for (let step = 0; step < 90; step++) {
      // The steps grow from 120 to 476 pixels, about 26,800 in total, so new rows are needed
      // faster and faster.
      list.scrollTop += 120 + step * 4;
      await new Promise(requestAnimationFrame);
      const now = performance.now();
      gaps.push(now - last);
      last = now;
    }
    // Of the 90 sorted gaps this is index 85, the 86th: the four longest are left out, so a single
    // hiccup does not decide the result.
    return gaps.toSorted((a, b) => a - b)[Math.floor(gaps.length * 0.95)]!;
  });
}

/** Opens and closes 100 screens; what is left afterwards is a leak. */
async function memory(page: Page) {
  const devtools = await page.context().newCDPSession(page);
  const names = await page.evaluate(async () => Object.keys(await window.velkor.routes()));
  // Opens `count` screens, going round the routes from the first one, and returns the heap in use
  // in MB. Garbage is collected before measuring, so what counts is what something still refers
  // to.
  const visit = async (count: number) => {
    for (let index = 0; index < count; index++) {
      await page.evaluate(
        async (name) => {
          const routes = await window.velkor.routes();
          await window.velkor.open(name, routes[name as keyof typeof routes].example as object);
        },
        names[index % names.length]!,
      );
      await page.waitForTimeout(30);
      await page.evaluate(() => window.velkor.home());
    }
    await page.waitForTimeout(1500);
    await devtools.send('HeapProfiler.collectGarbage');
    const { usedSize } = await devtools.send('Runtime.getHeapUsage');
    return usedSize / 1e6;
  };
  // Opens each route once, so that code and caches loaded on first use are there before the
  // baseline. The next 20 give the baseline and the last 100 the growth; a heap that shrank gives
  // a negative number, which passes.
  await visit(names.length);
  const before = await visit(20);
  const after = await visit(100);
  return after - before;
}

await startServer(appUrl, 'npm start');

const [office, bareProxy, gateway] = [
  'http://localhost:3196',
  'http://localhost:3195',
  'http://localhost:3194',
] as const;
// The order follows the dependencies: the back end first, then the bare proxy and the gateway,
// which both pass questions on to it.
await startServer(office, 'npx tsx bench/bare/proxy.ts');
await startServer(bareProxy, 'npx tsx bench/bare/proxy.ts', { TO: office });
const settings = { VELKOR_BASE_URL: office, VELKOR_SESSION_SECRET: 'only for measuring' };
await startServer(gateway, 'node --import tsx server/index.ts', settings);
// A goal of 2 means that the gateway must answer at least half as many questions as the bare
// proxy.
report('the morning’s rush: the gateway, against a bare proxy', await rush(gateway, bareProxy), 2, '×');

await startServer(bigUrl, 'npx tsx bench/bigCompany.ts');
const bare = await serveBarePage();
const browser = await chromium.launch({ executablePath: chromiumPath(), args: ['--enable-precise-memory-info'] });
try {
  // Kept as source text because it serves twice: as the condition to wait for and, with `.click()`
  // added, as the script to run. `find` gives undefined while the button is absent.
  const agreeKey = `[...document.querySelectorAll('button')].find((key) => key.textContent === '同意并继续')`;
  await startsBesideBare('signed out', '登录', agreeKey, `${agreeKey}.click()`);
  await startsBesideBare('signed in', '首页', 'window.velkor', `velkor.signIn('20418', 'Office#2027').then(() => {})`);
  await starts(browser, 'signed out', '登录', agree);
  await starts(browser, 'signed in', '首页', signIn);

  const context = await browser.newContext(phone);
  const page = await context.newPage();
  await signIn(page);
  const devtools = await slow(page);
  report('press to a new screen', await pressToFrame(page), 80, 'ms');
  report('1,000 rows, slowest frames', await scrolling(page), 34, 'ms');
  // Back to full speed for the memory run, which opens well over a hundred screens and measures
  // bytes, not time.
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  // Cookies belong to a host, not to a port. In a shared context, signing in at the big company's
  // server could replace the session that the memory run still needs.
  const big = await browser.newContext(phone);
  report('press in a list of 3,000 people', await pressInList(await big.newPage()), 100, 'ms');
  await big.close();
  report('memory kept after 100 screens', await memory(page), 3, 'MB');
} finally {
  await browser.close();
  bare.close();
}
// Exits explicitly: the servers started above would keep this process alive, and the `exit`
// handlers stop them.
process.exit(goals.some(({ measured, goal }) => measured > goal) ? 1 : 0);
