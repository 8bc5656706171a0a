/**
 * The texts of the language that the phone prefers. What the first screens say is loaded at start-up, the texts of the
 * other features with their screens; a change of the phone's language takes effect at the next start.
 */
const tables = {
  en: [() => import('./en'), () => import('./features/en')],
  'zh-Hans-CN': [() => import('./zh'), () => import('./features/zh')],
  'zh-CN': [() => import('./zh'), () => import('./features/zh')],
  ja: [() => import('./ja'), () => import('./features/ja')],
} as const;
type Locale = keyof typeof tables;

/** What keys begin with; a file's or a customer's name may hold a dot too. */
const keyPrefix = /^(?:platform|attendance|food|health|management)\.(.)/;

let locale: Locale | undefined;
let table: Record<string, string> = {};

export const currentLocale = () => locale;

/** The phone's preferred languages, such as "zh-CN" or "en-US", the first one first. */
export const getLocales = () => globalThis.navigator?.languages ?? [];

/** True when the phone's first language is Chinese, of whatever region. */
export const isChinese = () => /^zh\b/i.test(getLocales()[0] ?? '');

function bestMatch(preferred: readonly string[]): Locale {
  for (const wanted of preferred) {
    if (/^zh-hans/i.test(wanted)) return 'zh-Hans-CN';
    const language = wanted.toLowerCase().split('-')[0];
    if (language === 'zh') return 'zh-CN';
    if (language === 'en' || language === 'ja') return language;
  }
  return 'en';
}

/** Chooses the language and loads its table; runs once, before the first screen is drawn. */
export async function updateI18n(preferred: readonly string[] = getLocales()) {
  const chosen = bestMatch(preferred);
  table = { ...(await tables[chosen][0]()).default };
  locale = chosen;
  document.documentElement.lang = chosen;
}

/** Adds the texts of the features that no first screen shows; whoever fetches their screens or menus waits for it. */
export async function featureTexts() {
  Object.assign(table, locale && (await tables[locale][1]()).default);
}

/**
 * The text of a key such as "platform.loading", with `{{name}}` replaced by `options.name`, or "--". A key that the table
 * lacks reads as its last segment with a capital letter; any other text comes back unchanged.
 */
export function translate(key: string, options?: Record<string, string | number | undefined>): string {
  if (!key) return '';
  const text = table[key];
  if (!options) return text ?? key.replace(keyPrefix, (_, first: string) => first.toUpperCase());
  return (
    text?.replace(/\{\{(\w+)\}\}/g, (_, name) => String(options[name] ?? '--')) ?? `[missing "${key}" translation]`
  );
}

/** A day such as "1月1日星期五". The first use of `Intl`, which could say it too, holds up a slow phone for 90 ms. */
export function dayInWords(day: Date): string {
  const [months, weekdays] = ['attendance.months', 'attendance.weekdays'].map((key) => translate(key).split(' '));
  return translate('attendance.day_in_words', {
    month: months?.[day.getMonth()] ?? '',
    day: day.getDate(),
    weekday: weekdays?.[day.getDay()] ?? '',
  });
}
