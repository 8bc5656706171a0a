import { instant } from '@/utils/companyTime';
import { differences } from '@/utils/content';

/** Fields that people change, however their values move. */
const WORK =
  /(price|amount|money|sum|total|cost|fee|salary|balance|score|rate|quantity|qty|count|number|num|times|days?|hours?|state|status|type|id|no|code)$/i;
/** Fields that only a clock moves: a single step is enough to tell. */
const CLOCK = /(second|minute|countdown|elapsed|wait)/i;
/** A change by fewer steps may be a colleague's work. */
const MANY = 10;

/** What a signature adds to an address. */
const SIGNATURE = /sign|expire|token|credential|accesskey|timestamp|nonce|^(x-|q-|e$|t$|ts$|se$|st$|auth_key$)/i;

function unsigned(address: unknown) {
  const [path = '', query] = String(address).split('?');
  if (query === undefined || !/^(https?:\/)?\//.test(path)) return undefined;
  return `${path}?${[...new URLSearchParams(query)].filter(([name]) => !SIGNATURE.test(name)).join('&')}`;
}

/** What a clock shows, in seconds: as a time, or "0:14:59". */
function clockIn(text: string) {
  const [, hours, minutes, seconds] = /^(\d+):(\d\d):(\d\d)$/.exec(text) ?? [];
  if (hours) return Number(hours) * 3600 + Number(minutes) * 60 + Number(seconds);
  return /^\d{4}\D|^\d{10,13}$/.test(text) ? Date.parse(instant(text)) / 1000 : Number.NaN;
}

/**
 * Whether a field says something else only because time has `passed`, so many seconds or so many: a countdown, the minutes
 * that somebody has waited, the time of the last look, a signed address. `maybe` where it may as well be a colleague's work.
 */
export function changedByTime(name: string, before: unknown, now: unknown, passed: number[]): boolean | 'maybe' {
  const address = unsigned(before);
  if (address !== undefined) return address === unsigned(now);
  if (WORK.test(name) || [before, now].some((value) => !['string', 'number'].includes(typeof value) || value === ''))
    return false;
  const isAfter = (seconds: number, step: number) => passed.some((time) => Math.abs(seconds - time) <= step + 1);
  if (isAfter(Math.abs(clockIn(String(now)) - clockIn(String(before))), 1)) return true;
  const moved = Math.abs(Number(now) - Number(before));
  const [seconds, minutes] = [isAfter(moved, 1), isAfter(moved * 60, 60)];
  if (!seconds && !minutes) return false;
  return CLOCK.test(name) || moved >= MANY || (seconds && 'maybe');
}

const at = (content: unknown, place: string) =>
  place
    .split('/')
    .slice(1)
    .reduce((value, name) => {
      if (value instanceof Map) return value.get(name);
      return (value as Record<string, unknown> | undefined)?.[name];
    }, content);

/** The places in which a content differs from before, without those that only time has changed. */
export const changesIn = (before: unknown, now: unknown, passed: number[]) =>
  differences(before, now).flatMap((place) => {
    const alone = changedByTime(place.split('/').at(-1) ?? '', at(before, place), at(now, place), passed);
    return alone === true ? [] : [{ place, maybe: alone === 'maybe' }];
  });
