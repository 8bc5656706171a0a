import dayjs from '@/utils/dayjs';
import { useToday } from './useToday';

/** So many days or months back from today, and today: what a filter begins with. */
export function useLastDays(count: number, unit: 'day' | 'month' = 'day'): [from: string, to: string] {
  const today = useToday();
  return [dayjs(today).subtract(count, unit).format('YYYY-MM-DD'), today];
}
