import type { VisitorConfig } from '../api';

type Hours = Partial<Pick<VisitorConfig, 'startTime' | 'endTime'>>;

/** "08:00", also where a back end adds the seconds or a day. */
const clockOf = (time?: string | null) => /\d\d:\d\d/.exec(time ?? '')?.[0];

/** The hours in which a pass opens the gate. */
export const hoursOf = (config?: Hours | null) => ({
  startTime: clockOf(config?.startTime),
  endTime: clockOf(config?.endTime),
});

export function hoursWords(config?: Hours | null) {
  const { startTime, endTime } = hoursOf(config);
  return startTime && endTime ? `${startTime}～${endTime}` : undefined;
}
