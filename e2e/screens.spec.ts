import { mkdirSync } from 'node:fs';
import AxeBuilder from '@axe-core/playwright';
import type { Page } from '@playwright/test';
import { expect, signIn, test } from './fixtures';

/**
 * Opens every registered screen with the example parameters of its route, while the back ends answer well, emptily,
 * with a refusal, with a broken server, with no JSON, and too slowly. Pictures of all screens land in `screenshots/`.
 */
const SLICES = 12;
const moods = ['good', 'empty', 'refuse', 'error', 'garbled', 'slow'] as const;
type Mood = (typeof moods)[number];

interface Seen {
  /** What the screen says, without what lies below it. */
  text: string;
  heading: boolean;
  wayBack: boolean;
  loading: boolean;
}

/** Opens the screen and waits until it stands still with nothing loading, 6 seconds at most. */
const visit = (page: Page, name: string, leaveEarly: boolean) =>
  page.evaluate(
    async ([route, early]): Promise<Seen> => {
      const wait = (milliseconds: number) => new Promise((done) => setTimeout(done, milliseconds));
      const routes = await window.velkor.routes();
      window.velkor.reset();
      await wait(20);
      await window.velkor.open(route, routes[route as keyof typeof routes].example as object);
      const layer = () => document.querySelector<HTMLElement>(`[data-screen="${route}"]`);
      const loading = () => !!document.querySelector('[data-screen]:not([inert]) .bone, [role=status] .animate-spin');
      const deadline = Date.now() + 6000;
      let before = '';
      for (let still = 0; still < 2 && Date.now() < deadline; ) {
        await wait(60);
        if (early) break;
        const now = layer()?.innerHTML ?? '';
        still = now === before && (layer()?.childElementCount ?? 0) > 1 && !loading() ? still + 1 : 0;
        before = now;
      }
      const screen = layer();
      const named = [...(screen?.querySelectorAll('button,a') ?? [])].map(
        (each) => each.ariaLabel || each.textContent || '',
      );
      return {
        text: `${screen?.innerText ?? ''}${document.querySelector('[data-toasts]')?.textContent ?? ''}`,
        heading: !!screen?.querySelector('h1,h2,[role=heading]'),
        wayBack: named.some((label) => /返回|关闭|取消|完成|退出/.test(label)),
        loading: loading(),
      };
    },
    [name, leaveEarly] as const,
  );

for (const mood of moods)
  for (let slice = 0; slice < SLICES; slice++)
    test(`screens stand ${mood} answers, ${slice + 1} of ${SLICES}`, async ({ page, company }) => {
      test.setTimeout(110_000);
      const faults: string[] = [];
      let current = '';
      page.on('pageerror', (error) => faults.push(`${current}: ${error.message}`));
      await signIn(page, 'administrator');
      const names = await page.evaluate(async () => Object.keys(await window.velkor.routes()).sort());
      if (mood !== 'good') await page.setExtraHTTPHeaders({ 'x-sandbox-company': company, 'x-sandbox-mood': mood });
      for (const name of names.filter((_, index) => index % SLICES === slice)) {
        current = name;
        const seen = await visit(page, name, mood === 'slow');
        faults.push(...complaints(name, mood, seen));
        if (mood === 'good') faults.push(...(await inspect(page, name)));
      }
      expect(faults).toEqual([]);
    });

function complaints(name: string, mood: Mood, { text, heading, wayBack, loading }: Seen): string[] {
  if (mood === 'slow') return [];
  return [
    !text.trim() && 'shows nothing',
    !heading && 'has no heading',
    !wayBack && 'has no way back',
    loading && 'is still loading',
  ]
    .filter(Boolean)
    .map((fault) => `${name} ${fault}`);
}

/** A picture for the people, and the names and roles that a screen reader needs. */
async function inspect(page: Page, name: string): Promise<string[]> {
  mkdirSync('screenshots', { recursive: true });
  await page.screenshot({ path: `screenshots/${name}.jpg`, type: 'jpeg', quality: 60 });
  const { violations } = await new AxeBuilder({ page })
    .include(`[data-screen="${name}"]`)
    .withTags(['wcag2a', 'wcag2aa'])
    .disableRules(['color-contrast'])
    .analyze();
  return violations.map(({ id, nodes }) => `${name}: ${id} ${nodes[0]?.html.slice(0, 120)}`);
}
