import { mkdtempSync, readFileSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { known, settingFaults, settingNotes, standings } from './settings';

beforeEach(() => {
  for (const name of Object.keys(process.env)) if (name.startsWith('VELKOR_')) vi.stubEnv(name, undefined);
});
afterEach(() => vi.unstubAllEnvs());

const set = (settings: Record<string, string>) => {
  for (const [name, value] of Object.entries(settings)) vi.stubEnv(`VELKOR_${name}`, value);
};

it('tells what is played as long as there is no main back end', () => {
  expect(standings()).toBe('  played by the sample company: everything; nothing is sent anywhere');
  set({ LLM_BASE_URL: 'https://model.example' });
  expect(standings()).toMatch(
    /real back ends: llm\n.*played by the sample company: main, .*\n.*not set up: .*VELKOR_LLM_API_KEY/,
  );
});

it('tells what is missing beside a real main back end, and plays nothing there', () => {
  set({ BASE_URL: 'https://office.example', OCR_BASE_URL: 'https://cards.example', OCR_APP_CODE: 'code' });
  expect(standings()).toMatch(/^ {2}real back ends: main, ocr\n {2}not set up: pictures \(VELKOR_PIC_URL\), /);
  expect(standings()).toContain('VELKOR_PUSH_KEY');
  expect(standings()).not.toContain('VELKOR_OCR_APP_CODE');
});

it.each([
  [{}, []],
  [{ BASE_URL: 'https://office.example' }, ['VELKOR_SESSION_SECRET']],
  [{ BASE_URL: 'office.example:80', SESSION_SECRET: 's' }, ['VELKOR_BASE_URL']],
  [{ HUAWEI_MAP_ROUTE_API_BASE_URL: 'https://', SESSION_SECRET: 's' }, ['VELKOR_HUAWEI_MAP_ROUTE_API_BASE_URL']],
])('finds the faults in %o', (settings, names) => {
  set(settings as Record<string, string>);
  expect(settingFaults().map((fault) => fault.split(' ')[0])).toEqual(names);
});

it('says which settings it does not know, which the build did not know, and which secret can be guessed', () => {
  const built = mkdtempSync(`${tmpdir()}/built-`);
  writeFileSync(`${built}/settings.json`, JSON.stringify({ VITE_CAPTCHA_ID: 'a', VITE_BUNDLE_ID: 'b' }));
  expect(settingNotes(built)).toEqual([expect.stringMatching('VITE_CAPTCHA_ID, VITE_BUNDLE_ID')]);
  vi.stubEnv('VITE_CAPTCHA_ID', 'a');
  vi.stubEnv('VITE_BUNDLE_ID', 'b');
  set({ BASEURL: 'https://office.example', SESSION_SECRET: 'short' });
  const notes = settingNotes(built);
  expect(notes.map((note) => note.split(' ')[0])).toEqual(['VELKOR_BASEURL', 'VELKOR_SESSION_SECRET']);
});

it('has every setting in the operators’ page, and knows it', () => {
  const read = (file: string) => readFileSync(new URL(file, import.meta.url), 'utf8');
  const page = read('../docs/operating.md');
  const server = ['app', 'backEnds', 'identity', 'index', 'settings'].map((name) => read(`./${name}.ts`)).join('');
  const names = [
    ...[...server.matchAll(/(?:env\(|address: |key: )'([A-Z_]+)'/g)].map(([, name]) => `VELKOR_${name}`),
    ...[...read('../src/config/AppConfig.ts').matchAll(/given\('([A-Z_]+)'/g)].map(([, name]) => `VITE_${name}`),
  ];
  expect(names.length).toBeGreaterThan(30);
  expect(names.filter((name) => !page.includes(`\`${name}\``) || !known.has(name))).toEqual([]);
});
