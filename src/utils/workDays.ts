import { companyNow } from './companyTime';
import dayjs from './dayjs';

/**
 * The days on which work began and ended, told by its hours alone, "22:00" to "06:00": an end before the start was reached
 * over night. One that lies far ahead was yesterday's. One nearly a day back is still to come, if the work has begun.
 */
export function workDays(start = '', end = '', now = companyNow()) {
  const day = now.slice(0, 10);
  if (!start || !end) return [day, day] as const;
  const isNight = end < start;
  const ahead = dayjs(`${day} ${end}`).diff(now, 'hour', true);
  const isToCome = isNight && ahead < -22 && start <= now.slice(11, 16);
  const last = isToCome ? 1 : ahead > 12 ? -1 : 0;
  const dayIn = (days: number) => dayjs(day).add(days, 'day').format('YYYY-MM-DD');
  return [dayIn(isNight ? last - 1 : last), dayIn(last)] as const;
}
