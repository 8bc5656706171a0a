import { companyNow } from '@/utils/companyTime';
import dayjs, { type Dayjs } from '@/utils/dayjs';
import type { RepeatRule } from './records';

/** How far ahead the next day is looked for. */
const YEARS = 4;

/** From 0, Monday. */
const weekday = (day: Dayjs) => (day.day() + 6) % 7;
const kinds: Record<number, (day: Dayjs) => boolean> = {
  7: () => true,
  8: (day) => weekday(day) < 5,
  9: (day) => weekday(day) > 4,
};

/** Whether a day is such as "the last working day" of its month. */
function isNth(day: Dayjs, nth = 0, kind = 7) {
  const fits = kinds[kind] ?? ((each: Dayjs) => weekday(each) === kind);
  const all = Array.from({ length: day.daysInMonth() }, (_, index) => day.date(index + 1)).filter(fits);
  return (nth === 5 ? all.at(-1) : all[nth])?.isSame(day, 'day') ?? false;
}

/** Whether something that first happened on a day happens on another one by its rule; without a rule only once. */
export function occursOn(first: string, rule: RepeatRule | null | undefined, other: string): boolean {
  const start = dayjs(first).startOf('day');
  const day = dayjs(other).startOf('day');
  if (day.isSame(start)) return true;
  if (!rule || rule.isActive === false || day.isBefore(start)) return false;
  if (rule.exprireTime && day.isAfter(rule.exprireTime, 'day')) return false;
  const { repeatType, weeks = [], days = [], months = [], theWeekOfMonth } = rule;
  const every = Math.max(1, Number(rule.interval) || 1);
  if (repeatType === 0) return day.diff(start, 'day') % every === 0;
  if (repeatType === 1) {
    const monday = (each: Dayjs) => each.subtract(weekday(each), 'day');
    const fits = weeks.length ? weeks.includes(weekday(day)) : weekday(day) === weekday(start);
    return fits && monday(day).diff(monday(start), 'week') % every === 0;
  }
  const sameDay = weeks.length ? isNth(day, theWeekOfMonth, weeks[0]) : day.date() === start.date();
  if (repeatType === 2) {
    const gone = (day.year() - start.year()) * 12 + day.month() - start.month();
    return gone % every === 0 && (days.length ? days.includes(day.date()) : sameDay);
  }
  if (repeatType !== 3 || (day.year() - start.year()) % every) return false;
  return (months.length ? months.includes(day.month() + 1) : day.month() === start.month()) && sameDay;
}

/** The next day of a plan that comes again, today's included; nothing once it has ended, or where it takes years. */
export function nextDay(
  first: string,
  rule: RepeatRule | null | undefined,
  today = dayjs(companyNow()),
): string | undefined {
  const from = today.isBefore(first, 'day') ? dayjs(first) : today;
  for (let ahead = 0; ahead <= YEARS * 366; ahead++) {
    const day = from.add(ahead, 'day').format('YYYY-MM-DD');
    if (occursOn(first, rule, day)) return day;
  }
}
