/**
 * Measures the application in Chromium at phone size with the processor slowed four times: `npm run bench`.
 * It exits with 1 when a goal is missed.
 */
import { spawn } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { createServer } from 'node:http';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { type Browser, type BrowserContext, chromium, type Page } from '@playwright/test';
import react from '@vitejs/plugin-react';
import { build } from 'vite';
import { chromiumPath } from '../e2e/browser';
import type {} from '../src/test/hook';

const SLOWED = 4;
const ROUNDS = 7;
const appUrl = 'http://localhost:3199';
const bareUrl = 'http://localhost:3198';

const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;
const goals: { what: string; measured: number; goal: number; unit: string }[] = [];
const report = (what: string, measured: number, goal: number, unit: string) => {
  goals.push({ what, measured, goal, unit });
  console.log(
    `${measured <= goal ? ' ok ' : 'MISS'}  ${what}: ${measured.toFixed(unit === '×' ? 2 : 0)} ${unit} (goal ${goal})`,
  );
};

/** The bare page comes with the application's own security headers: some of them cost a new process. */
async function serveBarePage() {
  const own = (await fetch(appUrl)).headers;
  const names = ['cross-origin-opener-policy', 'origin-agent-cluster', 'cross-origin-resource-policy'];
  const headers = Object.fromEntries(names.map((name) => [name, own.get(name) ?? '']));
  const outDir = join(process.cwd(), 'node_modules/.cache/bare');
  await build({
    configFile: false,
    root: 'bench/bare',
    logLevel: 'warn',
    plugins: [react()],
    build: { outDir, emptyOutDir: true, target: 'chrome111' },
  });
  const types: Record<string, string> = { js: 'text/javascript', css: 'text/css', html: 'text/html' };
  const server = createServer((request, response) => {
    const file = request.url === '/' ? '/index.html' : (request.url ?? '');
    try {
      const body = gzipSync(readFileSync(outDir + file));
      const type = types[file.split('.').pop() ?? ''] ?? '';
      response.writeHead(200, { ...headers, 'content-type': type, 'content-encoding': 'gzip' });
      response.end(body);
    } catch {
      response.writeHead(404).end();
    }
  });
  await new Promise<void>((ready) => server.listen(3198, ready));
  return server;
}

async function startApplication() {
  const child = spawn('npm', ['start'], {
    env: { ...process.env, PORT: '3199', VITE_TESTABLE: '1' },
    detached: true,
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  await new Promise<void>((ready, fail) => {
    child.stdout.on('data', (text) => String(text).includes('http://') && ready());
    child.on('exit', () => fail(new Error('the application did not start')));
  });
  return () => process.kill(-child.pid!);
}

const phone = { viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true, locale: 'zh-CN' } as const;

async function slow(page: Page) {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWED });
  return devtools;
}

/** Milliseconds until the first frame that shows what the page is for, and the JavaScript that had come by then. */
async function start(context: BrowserContext, url: string, usable: string) {
  const page = await context.newPage();
  await slow(page);
  let bytes = 0;
  const sizes: Promise<void>[] = [];
  page.on('response', (response) => {
    if (!/\.js(\?|$)/.test(response.url())) return;
    sizes.push(
      response.body().then(
        (body) => {
          bytes += gzipSync(body).length;
        },
        () => {},
      ),
    );
  });
  await page.goto(url, { waitUntil: 'commit' });
  const shown = await page.waitForFunction(
    (text) => document.body?.textContent.includes(text) && performance.now(),
    usable,
    { polling: 'raf' },
  );
  const time = Number(await shown.jsonValue());
  await Promise.all(sizes);
  const script = bytes;
  await page.close();
  return { time, script };
}

async function starts(browser: Browser, usable: string, prepare: (page: Page) => Promise<void>) {
  const bare: number[] = [];
  const own: number[] = [];
  let script = 0;
  const context = await browser.newContext(phone);
  const first = await context.newPage();
  await prepare(first);
  await first.close();
  for (let round = 0; round < ROUNDS; round++) {
    bare.push((await start(context, bareUrl, '登录')).time);
    const measured = await start(context, appUrl, usable);
    own.push(measured.time);
    script = measured.script;
  }
  await context.close();
  return { ratio: median(own) / median(bare), own: median(own), script: script / 1000 };
}

/** Accepts the privacy policy, which is asked for once. */
async function agree(page: Page) {
  await page.goto(appUrl);
  await page.getByRole('button', { name: '同意并继续' }).click();
  await page.waitForTimeout(2500);
}

async function signIn(page: Page) {
  await page.goto(appUrl);
  await page.waitForFunction(() => window.velkor);
  await page.evaluate(() => window.velkor.signIn('20418', 'Office#2027'));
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
        await new Promise(requestAnimationFrame);
        return performance.now() - before;
      }),
    );
    await page.goBack();
    await page.waitForTimeout(300);
  }
  return median(times.slice(1));
}

/** The longest time between two frames while a list of 1,000 rows is thrown. */
async function scrolling(page: Page) {
  await page.evaluate(() => window.velkor.showRows());
  await page.getByText('第 1000 行').waitFor({ state: 'attached' });
  return page.evaluate(async () => {
    const list = [...document.querySelectorAll('main')].at(-1)!;
    const gaps: number[] = [];
    let last = performance.now();
    for (let step = 0; step < 90; step++) {
      list.scrollTop += 120 + step * 4;
      await new Promise(requestAnimationFrame);
      const now = performance.now();
      gaps.push(now - last);
      last = now;
    }
    return gaps.toSorted((a, b) => a - b)[Math.floor(gaps.length * 0.95)]!;
  });
}

/** Opens and closes 100 screens; what is left afterwards is a leak. */
async function memory(page: Page) {
  const devtools = await page.context().newCDPSession(page);
  const names = await page.evaluate(async () => Object.keys(await window.velkor.routes()));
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
  await visit(names.length);
  const before = await visit(20);
  const after = await visit(100);
  return after - before;
}

const stop = await startApplication();
const bare = await serveBarePage();
const browser = await chromium.launch({ executablePath: chromiumPath(), args: ['--enable-precise-memory-info'] });
try {
  const signedOut = await starts(browser, '登录', agree);
  report('signed-out start, JavaScript', signedOut.script, 150, 'KB');
  report('signed-out start, against a bare page', signedOut.ratio, 1.25, '×');
  const signedIn = await starts(browser, '首页', signIn);
  report('signed-in start, JavaScript', signedIn.script, 150, 'KB');
  report('signed-in start, against a bare page', signedIn.ratio, 1.25, '×');

  const context = await browser.newContext(phone);
  const page = await context.newPage();
  await signIn(page);
  const devtools = await slow(page);
  report('press to a new screen', await pressToFrame(page), 100, 'ms');
  report('1,000 rows, slowest frames', await scrolling(page), 34, 'ms');
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  report('memory kept after 100 screens', await memory(page), 3, 'MB');
} finally {
  await browser.close();
  stop();
  bare.close();
}
process.exitCode = goals.some(({ measured, goal }) => measured > goal) ? 1 : 0;
