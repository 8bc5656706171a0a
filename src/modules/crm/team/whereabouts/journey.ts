import type { Journey } from '@/api/trackTypes';
import dayjs from '@/utils/dayjs';
import type { CalendarPlan } from '../../plans/records';

const read = (value: unknown) => Number(value) || 0;

/** Kilometres an hour, with two decimals at most; 0 where no time passed. */
export function averageSpeed({ roadLength, elapsedTime }: Pick<Journey, 'roadLength' | 'elapsedTime'>) {
  const hours = read(elapsedTime);
  return hours ? Math.round((read(roadLength) / hours) * 100) / 100 : 0;
}

export interface DayEntry extends CalendarPlan {
  start?: string;
  end?: string;
}
const at = (day: string, clock: string) => `${day} ${clock}`;

/**
 * The plans of a day as they lie on it: those that take all of it, and those with their times, cut where they begin before
 * it or end after it.
 */
export function entriesOf(plans: readonly CalendarPlan[], day: string) {
  const whole: DayEntry[] = [];
  const timed: DayEntry[] = [];
  for (const plan of plans) {
    const start = plan.planStartTime;
    const end = plan.planEndTime || start;
    const begunBefore = !!start && dayjs(start).isBefore(day, 'day');
    const endsAfter = !!end && dayjs(end).isAfter(day, 'day');
    if (plan.isFullDay || (begunBefore && endsAfter)) whole.push({ ...plan, start, end });
    else
      timed.push({
        ...plan,
        start: begunBefore ? at(day, '00:00:00') : start,
        end: endsAfter ? at(day, '23:59:59') : end,
      });
  }
  return { whole, timed };
}
