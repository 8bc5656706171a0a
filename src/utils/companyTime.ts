import { AppConfig } from '@/config/AppConfig';

/**
 * Days and times travel as the company's wall clock, "2027-03-09 07:30:00", wherever the phone is and whatever its own
 * clock says. The homes need them in their first frame, so this does without a library.
 */

/** How many milliseconds the company's clocks are ahead of universal time. */
const OFFSET = -Date.parse(`1970-01-01T00:00${AppConfig.COMPANY_UTC_OFFSET}`);
const DAY = 86_400_000;

/** How many milliseconds the server's clock is ahead of the phone's, as far as its answers have told. */
let ahead = 0;

/** An answer tells the server's time, in whole seconds: it was read after `askedAt` and before now. */
export function hearServerTime(date: string | null, askedAt: number) {
  const second = Date.parse(date ?? '');
  if (!Number.isNaN(second)) ahead = Math.min(Math.max(ahead, second - Date.now()), second + 1000 - askedAt);
}

/** As much of a moment as one says: "2027-03-09 07:30:05". */
const SECONDS = 19;
/** "2027-03-09 07:30:05.123" */
export const MILLISECONDS = 23;

/** What the company's clocks show at an instant; nothing for what is none. */
function companyTimeOf(instant: number, length = SECONDS) {
  const date = new Date(instant + OFFSET);
  return Number.isNaN(date.getTime()) ? '' : date.toISOString().slice(0, length).replace('T', ' ');
}

export const companyNow = () => companyTimeOf(Date.now() + ahead);

/** Clocks may be so far apart, in milliseconds: within this time a day that has begun isn't over again. */
const DOUBT = 60_000;
let begun = '';
/** The company's day, "2027-03-09". A screen that stays open follows it with `useToday`. */
export function companyToday() {
  const day = companyNow().slice(0, 10);
  if (day > begun || companyTimeOf(Date.now() + ahead + DOUBT) < begun) begun = day;
  return begun;
}

export const untilMidnight = () => DAY - ((Date.now() + ahead + OFFSET) % DAY);

/** A time that names its zone. */
const INSTANT = /^(\d{4}-\d\d-\d\dT\d\d:\d\d(?::\d\d(?:\.\d+)?)?)(Z|[+-]\d\d):?(\d\d)?$/;
/** The day in a text: "2027/3/9", and "12-25", which is one of this year. */
const DAY_IN = /^(?:(\d{4})[-/.](\d\d?)[-/.]|(0?[1-9]|1[0-2])-)(\d\d?)(?=$|[T ])/;

/**
 * A time as back ends write it, in the form in which everything here reads it: instants, milliseconds and seconds since 1970
 * are said as the company's clocks show them. Any other text stays; the first day of all stands for none.
 */
export function wallClock(told: string | number, length = SECONDS): string {
  // Nearly all have this form already, and there are thousands of them.
  if (typeof told === 'string' && told[4] === '-' && told[7] === '-' && [10, 16, 19].includes(told.length))
    return told.startsWith('0001') ? '' : told;
  const figure = Number(told);
  if (figure >= 1e11 && figure < 1e13) return companyTimeOf(figure, length);
  if (figure >= 1e9 && figure < 2e9) return companyTimeOf(figure * 1000, length);
  const text = String(told);
  const [, time, zone, minutes = '00'] = INSTANT.exec(text) ?? [];
  if (text.startsWith('0001-')) return '';
  if (time) return companyTimeOf(Date.parse(time + (zone === 'Z' ? zone : `${zone}:${minutes}`)), length);
  const two = (part = '') => part.padStart(2, '0');
  return text
    .replace(
      DAY_IN,
      (_, year, month, monthOfThisYear, day) =>
        `${year ?? companyToday().slice(0, 4)}-${two(month ?? monthOfThisYear)}-${two(day)}`,
    )
    .replace(/(^|[T ])(\d:\d\d)/, '$10$2');
}

/** A day and hour at the company, "2027-03-09 07:30:00", as an instant; nothing for what is none. */
export function instant(moment: string) {
  const [day, clock = '00:00'] = wallClock(moment).split(/[T ]/);
  const date = new Date(`${day}T${clock}${AppConfig.COMPANY_UTC_OFFSET}`);
  return Number.isNaN(date.getTime()) ? '' : date.toISOString();
}

/** This moment as an instant, also on a phone whose own clock is wrong. */
export const instantNow = () => instant(companyNow());
