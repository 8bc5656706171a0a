import { companyNow, wallClock } from './companyTime';

const two = (number: number) => String(number).padStart(2, '0');
const dayOf = (date: Date) => new Date(date.getFullYear(), date.getMonth(), date.getDate()).getTime();
const DAY = 86_400_000;
const HALF_A_YEAR = 183;

/**
 * When something happened, as every list says it: "09:12" today, "昨天 18:20", "3月7日 18:20", "2026年3月7日" long ago; without
 * a time of day "今天", "昨天", "3月7日". The homes need it in their first frame, so it does without a library.
 */
export function momentWords(
  given: string | number | null | undefined,
  now = new Date(companyNow().replace(' ', 'T')),
): string {
  const time = wallClock(given ?? '');
  const isDay = time.length === 10;
  const moment = new Date(isDay ? `${time}T00:00` : time.replace(' ', 'T'));
  if (Number.isNaN(moment.getTime())) return time;
  const clock = isDay ? '' : ` ${two(moment.getHours())}:${two(moment.getMinutes())}`;
  const days = Math.round((dayOf(now) - dayOf(moment)) / DAY);
  if (days === 0) return clock.trim() || '今天';
  if (days === 1) return `昨天${clock}`;
  const day = `${moment.getMonth() + 1}月${moment.getDate()}日`;
  return Math.abs(days) < HALF_A_YEAR ? `${day}${clock}` : `${moment.getFullYear()}年${day}`;
}
