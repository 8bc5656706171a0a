import { companyNow } from '@/utils/companyTime';
import dayjs from '@/utils/dayjs';

const FORM = 'YYYY-MM-DD HH:mm';

/** When somebody most likely wants what they ask for now: the next full hour, in the evening the next morning. */
export function comingHour(now = dayjs(companyNow())) {
  const next = now.add(1, 'hour').startOf('hour');
  const isNight = next.hour() < 8 || next.hour() > 18 || !next.isSame(now, 'day');
  const morning = now.hour() < 8 ? now : now.add(1, 'day');
  return (isNight ? morning.startOf('day').hour(9) : next).format(FORM);
}

/** "2027-03-09 14:00" some hours later. */
export const hoursAfter = (moment: string, hours: number) => dayjs(moment).add(hours, 'hour').format(FORM);

/**
 * What a new beginning changes: an end that was only proposed stays as many hours behind it; one that somebody has
 * chosen stays where it is.
 */
export const movedEnd = (startTime: string, before: { startTime: string; endTime: string }, hours: number) =>
  !before.endTime || (before.startTime && before.endTime === hoursAfter(before.startTime, hours))
    ? { endTime: hoursAfter(startTime, hours) }
    : {};
