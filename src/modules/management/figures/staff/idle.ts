import { weekOf } from '@/components/DayStrip';

/** The hours in a value such as "3.5小时". */
export const getIdleHours = (value?: number | string) => String(value ?? '').match(/[\d.]+/)?.[0] ?? '0';

/** A day, or the whole week around it, Monday to Sunday. */
export function rangeOf(span: 'day' | 'week', day: string) {
  const days = span === 'day' ? [day] : weekOf(day);
  return { startDate: days[0]!, endDate: days.at(-1)! };
}
