import { companyTimeOf } from '@/utils/companyTime';

/** A time as some servers write it in words of their own: "2027/3/9 7:30:00". */
const SLASHED = /^(\d{4})\/(\d\d?)\/(\d\d?)(?: (\d\d?)(:\d\d(?::\d\d)?))?$/;
/** One that names its time zone. Everything here reads the company's wall clock. */
const INSTANT = /^\d{4}-\d\d-\d\dT\d\d:\d\d(:\d\d(\.\d+)?)?(Z|[+-]\d\d:\d\d)$/;

/** Fields that nobody types a text into. A mark of a record's state, such as a time stamp, goes back to the letter. */
const MOMENT = /(time|date|day|begins?|ends?)$/i;
const FIGURE = /((?<!ac)count|quantity|qty|limit|total|price|amount|score|mileage)$/i;

function normalizedTime(text: string): string {
  if (INSTANT.test(text)) return companyTimeOf(Date.parse(text));
  const [, year, month = '', day = '', hour, rest] = SLASHED.exec(text) ?? [];
  if (!year) return text;
  const date = [year, month.padStart(2, '0'), day.padStart(2, '0')].join('-');
  return hour ? `${date} ${hour.padStart(2, '0')}${rest}` : date;
}

function normalizedField(name: string, value: unknown, except: readonly string[]) {
  if (typeof value !== 'string') return normalized(value, except);
  // Sums of texts would be wrong without a word: "4" and "5" make "45".
  if (FIGURE.test(name) && /^-?(0|[1-9]\d*)(\.\d+)?$/.test(value)) return Number(value);
  return MOMENT.test(name) ? normalizedTime(value) : value;
}

/**
 * An answer in the form in which everything here reads it. Some back ends write figures as texts and times in words of their
 * own. Fields without a value are left out: some send `null` for them, others nothing. `except` names those whose `null` says
 * something. Values in a list keep their places, such as those of a chart, while a list of records is one shorter for each
 * that is missing.
 */
export function normalized(value: unknown, except: readonly string[] = []): unknown {
  if (typeof value !== 'object' || value === null) return value;
  if (Array.isArray(value)) {
    const parts = value.map((each) => normalized(each, except));
    return parts.some((each) => typeof each === 'object' && each !== null)
      ? parts.filter((each) => each !== null)
      : parts;
  }
  // Built anew: deleting fields makes records slow, which thousands of rows would feel.
  const filled: Record<string, unknown> = {};
  for (const [name, each] of Object.entries(value))
    if (name !== '__proto__' && (each !== null || except.includes(name)))
      filled[name] = normalizedField(name, each, except);
  return filled;
}
