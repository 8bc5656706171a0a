import { readFileSync } from 'node:fs';
import type { Plugin } from 'vite';
import { settingNames } from '../src/config/AppConfig.ts';

const FILE = 'settings.json';
type Settings = Record<string, string | undefined>;

/** The settings that a build is made of, and whether it is one for real back ends. All of them stand in its files too. */
const chosen = (all: Settings): Settings =>
  Object.fromEntries([
    ...settingNames.filter((name) => all[name]).map((name) => [name, all[name]]),
    ['VELKOR_BASE_URL', process.env.VELKOR_BASE_URL ? 'set' : undefined],
  ]);

let settings: Settings = {};
/** Has a build remember what it was made with. */
export const builtWith: Plugin = {
  name: 'built-with',
  apply: 'build',
  configResolved({ env }) {
    settings = chosen(env);
  },
  generateBundle() {
    this.emitFile({ type: 'asset', fileName: FILE, source: JSON.stringify(settings) });
  },
};
/** The settings that have another value here than when the files of a folder were built. */
export function changedSince(folder: string): string[] {
  const [then, now] = [JSON.parse(readFileSync(`${folder}/${FILE}`, 'utf8')) as Settings, chosen(process.env)];
  return Object.keys({ ...then, ...now }).filter((name) => then[name] !== now[name]);
}
