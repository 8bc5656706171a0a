import { changedSince } from '../build/builtWith';
import { AppConfig, settingNames } from '../src/config/AppConfig';
import { backEnds, env, standing } from './backEnds';

const all = Object.entries(backEnds);

/** The settings that keep the server from starting, in words for whoever starts it. */
export function settingFaults(): string[] {
  const addresses = all.flatMap(([, { address, parts = {} }]) => [
    address,
    ...Object.values(parts).map((part) => part.address),
  ]);
  const faults = [...new Set([...addresses, 'SERVER_URL'])]
    .filter((name) => env(name) && !(/^https?:/.test(env(name)) && URL.canParse(env(name))))
    .map((name) => `VELKOR_${name} is no web address: ${env(name)}`);
  // It may hold a password.
  if (env('REDIS_URL') && !(/^rediss?:/.test(env('REDIS_URL')) && URL.canParse(env('REDIS_URL'))))
    faults.push('VELKOR_REDIS_URL is no address such as redis://user:password@host:6379/0');
  if (all.some(([, backEnd]) => standing(backEnd) === 'real') && !env('SESSION_SECRET'))
    faults.push('VELKOR_SESSION_SECRET is missing: real back ends need a secret of your own to sign sessions with.');
  return faults;
}

/** What no back end is described with. */
const ofTheServer = [
  'SESSION_SECRET',
  'PUSH_KEY',
  'BEHIND_PROXY',
  'MINIO_REGION',
  'SERVER_URL',
  'FILE_SECRET',
  'REDIS_URL',
];
/** The names of all settings. */
export const known = new Set([
  ...ofTheServer.map((name) => `VELKOR_${name}`),
  ...all.flatMap(([, { address, keys = [], names = [], parts = {} }]) =>
    [address, ...keys, ...names, ...Object.values(parts).flatMap((part) => [part.address, part.key])].map(
      (name) => `VELKOR_${name}`,
    ),
  ),
  ...settingNames,
  // Those of the build's own.
  'VITE_REAL_BACK_END',
  'VITE_TESTABLE',
]);

/** What whoever starts the server should look at again, in words for them. */
export function settingNotes(built = './dist'): string[] {
  const unknown = Object.keys(process.env).filter((name) => /^(VELKOR|VITE)_/.test(name) && !known.has(name));
  const changed = changedSince(built);
  const secret = env('SESSION_SECRET');
  return [
    ...unknown.map((name) => `${name} is no setting, and changes nothing. docs/operating.md lists them.`),
    changed.length && `The phones' files were built with another ${changed.join(', ')}: build again.`,
    secret &&
      secret.length < 32 &&
      'VELKOR_SESSION_SECRET is too short: with less than 32 characters it can be guessed.',
  ].filter((note) => !!note) as string[];
}

/** Which parts are real, which are played, and what isn't set up: a line for each. */
export function standings(): string {
  const named = (wanted: ReturnType<typeof standing>) => all.filter(([, backEnd]) => standing(backEnd) === wanted);
  const [real, played] = [named('real'), named('played')];
  const missing = [
    ...named('missing').map(([prefix, { address }]) => `${prefix} (VELKOR_${address})`),
    ...real.flatMap(([prefix, { names = [], keys = [] }]) =>
      [...names, ...keys].filter((key) => !env(key)).map((key) => `a setting of ${prefix} (VELKOR_${key})`),
    ),
    !AppConfig.CAPTCHA_PAGE && 'the captcha before text messages with codes (VITE_CAPTCHA_PAGE)',
    env('BASE_URL') && !env('PUSH_KEY') && 'notifications for browsers (VELKOR_PUSH_KEY)',
  ].filter(Boolean);
  const names = (list: typeof all) => list.map(([prefix]) => prefix).join(', ');
  return [
    real.length && `  real back ends: ${names(real)}`,
    played.length &&
      `  played by the sample company: ${real.length ? names(played) : 'everything; nothing is sent anywhere'}`,
    missing.length && `  not set up: ${missing.join(', ')}`,
  ]
    .filter(Boolean)
    .join('\n');
}
