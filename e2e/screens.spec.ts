import { mkdirSync, writeFileSync } from 'node:fs';
import type { CDPSession, Page } from '@playwright/test';
import axe from 'axe-core';
import { expect, signIn, signInBeside, test } from './fixtures';

/**
 * Opens every registered screen with the example parameters of its route, while the back ends answer well, emptily,
 * with a refusal, with a broken server, with no JSON, too slowly, and with a third of the fields empty, each time another
 * third. `screenshots/index.html` then shows all screens.
 */
const SLICES = 8;
/** ROUTES='^(SM|LL)' opens only these, MOODS=nulls only with such answers. */
const only = new RegExp(process.env.ROUTES ?? '');
const moods = (['good', 'empty', 'refuse', 'error', 'garbled', 'nulls0', 'nulls1', 'nulls2', 'slow'] as const).filter(
  (mood) => mood.match(process.env.MOODS ?? ''),
);

interface Seen {
  /** What the screen says, also to a screen reader, without what lies below it. */
  text: string;
  heading: boolean;
  wayBack: boolean;
  loading: boolean;
}

/** Opens a screen on top of the tabs and waits until it stands still with nothing loading, a minute at most. */
const visit = (page: Page, name: string, mood: (typeof moods)[number]) =>
  page.evaluate(
    async ([route, mood]): Promise<Seen> => {
      const routes = await window.velkor.routes();
      window.velkor.home();
      await window.velkor.open(route, routes[route as keyof typeof routes].example as object);
      const layer = () => document.querySelector(`[data-screen="${route}"]`);
      // The head stands before the screen's code has come.
      const hasCome = () => [...(layer()?.children ?? [])].some((part) => part.tagName !== 'HEADER');
      const isLoading = () => !!document.querySelector('[data-screen]:not([inert]) .bone, [role=status] .animate-spin');
      await new Promise<void>((done) => {
        const deadline = performance.now() + (mood === 'slow' ? 50 : 60_000);
        // The good one is photographed.
        const quiet = mood === 'good' ? 150 : 30;
        let timer = 0;
        const wait = () => {
          clearTimeout(timer);
          timer = window.setTimeout(() => {
            const stands = hasCome() && !isLoading();
            if (!stands && performance.now() < deadline) return wait();
            observer.disconnect();
            done();
          }, quiet);
        };
        const observer = new MutationObserver(wait);
        observer.observe(document.body, { childList: true, subtree: true });
        wait();
      });
      const screen = layer();
      const labels = [...(screen?.querySelectorAll('[aria-label]') ?? [])].map(({ ariaLabel }) => ariaLabel);
      const buttons = [...(screen?.querySelectorAll('button,a') ?? [])].map(
        (each) => each.ariaLabel || each.textContent || '',
      );
      return {
        text: [screen?.textContent, document.querySelector('[data-toasts]')?.textContent, ...labels].join('\n'),
        heading: !!screen?.querySelector('h1,h2,[role=heading]'),
        wayBack: buttons.some((label) => /返回|关闭|取消|完成|退出/.test(label)),
        loading: isLoading(),
      };
    },
    [name, mood] as const,
  );

const complaints = (name: string, { text, heading, wayBack, loading }: Seen) =>
  [
    !text.trim() && 'shows nothing',
    !heading && 'has no heading',
    !wayBack && 'has no way back',
    loading && 'is still loading',
    /这个页面出了点问题|暂时无法显示/.test(text) && 'could not be drawn',
    ...(text.match(/.{0,12}(null|undefined|NaN|Invalid Date|\[object).{0,12}/g) ?? []).map((said) => `says “${said}”`),
  ]
    .filter(Boolean)
    .map((fault) => `${name} ${fault}`);

/** Nothing may be wrong with an answer of a service that is well. */
const misread = (name: string, { text }: Seen) => (text.includes('网络异常') ? [`${name} can't read an answer`] : []);

/** A picture for the people, and the names and roles that a screen reader needs. */
async function inspect(page: Page, devtools: CDPSession, name: string): Promise<string[]> {
  const { data } = await devtools.send('Page.captureScreenshot', { format: 'jpeg', quality: 60 });
  writeFileSync(`screenshots/${name}.jpg`, Buffer.from(data, 'base64'));
  const { violations } = await page.evaluate(
    (screen) =>
      window.axe.run(`[data-screen="${screen}"]`, {
        runOnly: ['wcag2a', 'wcag2aa'],
        resultTypes: ['violations'],
      }),
    name,
  );
  return violations.map(({ id, nodes }) => `${name}: ${id} ${nodes[0]?.html.slice(0, 120)}`);
}

/** All pictures on one sheet, to look through in a minute. */
const sheet = (names: string[]) => `<!doctype html><meta charset="utf-8"><title>All screens</title>
<style>body{display:grid;grid-template-columns:repeat(auto-fill,minmax(180px,1fr));gap:12px;font:12px sans-serif}figure{margin:0}img{width:100%}</style>
${names.map((name) => `<figure><img src="${name}.jpg" alt=""><figcaption>${name}</figcaption></figure>`).join('\n')}`;

declare global {
  interface Window {
    axe: typeof axe;
  }
}

// The examples of the routes name records by the ids of the sample company.
const habits = 'times-figures-fields-pages-empties-changes-refusals';
test.use({
  // biome-ignore lint/correctness/noEmptyPattern: the test library wants a pattern here
  company: async ({}, use, info) => use(`other-${habits}-${info.testId}-${Date.now()}`),
});

for (let slice = 0; slice < SLICES; slice++)
  test(`every screen withstands every answer, ${slice + 1} of ${SLICES}`, async ({ page, company }) => {
    test.setTimeout(600_000);
    mkdirSync('screenshots', { recursive: true });
    const faults: string[] = [];
    let current = '';
    page.on('pageerror', (error) => faults.push(`${current}: ${error.message}`));
    await signIn(page, 'administrator');
    await signInBeside(page, 'administrator');
    await page.evaluate(axe.source);
    const devtools = await page.context().newCDPSession(page);
    const all = await page.evaluate(async () => Object.keys(await window.velkor.routes()).sort());
    writeFileSync('screenshots/index.html', sheet(all));
    const names = all.filter((name, index) => index % SLICES === slice && only.test(name));
    for (const mood of moods) {
      if (mood !== 'good') await page.setExtraHTTPHeaders({ 'x-sandbox-company': company, 'x-sandbox-mood': mood });
      for (const [place, name] of names.entries()) {
        // Each empties another third of the fields: one of them for each screen, and all when they are asked for.
        if (mood.startsWith('nulls') && !process.env.MOODS && !mood.endsWith(String(place % 3))) continue;
        current = `${mood}, ${name}`;
        const seen = await visit(page, name, mood);
        if (mood !== 'slow') faults.push(...complaints(current, seen));
        if (mood === 'good') faults.push(...misread(name, seen), ...(await inspect(page, devtools, name)));
      }
    }
    expect(faults).toEqual([]);
  });
