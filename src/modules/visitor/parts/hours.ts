/*
 * Normalises the gate's opening and closing times through `clockTime` and puts them into words.
 */
import { clockTime } from '@/utils/clockTime';
import type { VisitorConfig } from '../api';

export type Hours = Partial<Pick<VisitorConfig, 'startTime' | 'endTime'>>;

/** The hours in which a pass opens the gate. */
export const hoursOf = (config?: Hours | null) => ({
  startTime: clockTime(config?.startTime),
  endTime: clockTime(config?.endTime),
});

/**
 * Gives undefined unless both ends are there: '09:00' without a closing time yields no words.
 */
export function hoursWords(config?: Hours | null) {
  const { startTime, endTime } = hoursOf(config);
  return startTime && endTime ? `${startTime}～${endTime}` : undefined;
}
