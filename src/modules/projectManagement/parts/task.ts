import type { Tone } from '@/components/Status';
import { DateUtils } from '@/utils/DateUtils';
import dayjs from '@/utils/dayjs';
import type { Task } from '../records';

const tones: Record<number, Tone> = { 1: 'withdrawn', 2: 'running', 3: 'done', 4: 'refused' };
export const DONE = 3;
const LATE = 4;

/** Where a task stands, in the server's word; a status that isn't known has no mark. */
export function statusOf({ status, statusName }: Task) {
  const tone = tones[status ?? 0];
  return tone && statusName ? ([tone, statusName] as const) : undefined;
}

export const isLate = ({ status }: Task) => status === LATE;

/** The first and the last planned day, whichever names they have. */
export const planOf = ({ planStartTime, startTime, deadline, endTime }: Task) =>
  [planStartTime ?? startTime, deadline ?? endTime] as const;

/** Hours as they are said: sums of parts of hours come with many decimals. */
export const inHours = (hours = 0) => Math.round(hours * 100) / 100;

/** The hours used so far are those planned less those left. */
export function hoursOf({ workNumber, syNumber = 0 }: Task) {
  if (workNumber === undefined || workNumber === null) return undefined;
  return `计划 ${inHours(workNumber)} 小时，已用 ${inHours(workNumber - syNumber)} 小时`;
}

/** What is left of the planned hours, or by how much they are surpassed. */
export function hoursLeft({ syNumber }: Task) {
  if (syNumber === undefined || syNumber === null) return undefined;
  return syNumber < 0 ? `超出 ${inHours(-syNumber)} 小时` : `剩余工时 ${inHours(syNumber)} 小时`;
}

/** "3月1日 – 3月9日", or the one day. */
export function period(from?: string | null, to?: string | null) {
  if (!from || !to) return undefined;
  return [...new Set([from, to].map((day) => DateUtils.dayWords(dayjs(day))))].join(' – ');
}
