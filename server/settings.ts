import { AppConfig } from '../src/config/AppConfig';
import { backEnds, env, standing } from './backEnds';

const all = Object.entries(backEnds);

/** The settings that keep the server from starting, in words for whoever starts it. */
export function settingFaults(): string[] {
  const addresses = all.flatMap(([, { address, parts = {} }]) => [
    address,
    ...Object.values(parts).map((part) => part.address),
  ]);
  const faults = [...new Set(addresses)]
    .filter((name) => env(name) && !(/^https?:/.test(env(name)) && URL.canParse(env(name))))
    .map((name) => `VELKOR_${name} is no web address: ${env(name)}`);
  if (all.some(([, backEnd]) => standing(backEnd) === 'real') && !env('SESSION_SECRET'))
    faults.push('VELKOR_SESSION_SECRET is missing: real back ends need a secret of your own to sign sessions with.');
  return faults;
}

/** Which parts are real, which are played, and what isn't set up: a line for each. */
export function standings(): string {
  const named = (wanted: ReturnType<typeof standing>) => all.filter(([, backEnd]) => standing(backEnd) === wanted);
  const [real, played] = [named('real'), named('played')];
  const missing = [
    ...named('missing').map(([prefix, { address }]) => `${prefix} (VELKOR_${address})`),
    ...real.flatMap(([prefix, { keys = [] }]) =>
      keys.filter((key) => !env(key)).map((key) => `a key of ${prefix} (VELKOR_${key})`),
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
