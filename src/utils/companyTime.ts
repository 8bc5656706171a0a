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

/** What the company's clocks show at an instant: "2027-03-09 07:30:05". */
export const companyTimeOf = (instant: number) =>
  new Date(instant + OFFSET).toISOString().slice(0, 19).replace('T', ' ');

export const companyNow = () => companyTimeOf(Date.now() + ahead);

/** The company's day, "2027-03-09". A screen that stays open follows it with `useToday`. */
export const companyToday = () => companyNow().slice(0, 10);

export const untilMidnight = () => DAY - ((Date.now() + ahead + OFFSET) % DAY);

/** A day and hour at the company, "2027-03-09 07:30:00", as an instant. */
export const instant = (moment: string) =>
  new Date(`${moment.replace(' ', 'T')}${AppConfig.COMPANY_UTC_OFFSET}`).toISOString();
