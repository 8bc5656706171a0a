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

/** Whether its reports wait for whoever reads it; an id of zeros alone is none. */
export const waitsForMe = ({ approvalId = '' }: Task) => /[^0-]/.test(approvalId);

export const isLate = ({ status }: Task) => status === LATE;

/** The first and the last planned day, whichever names they have. */
export const planOf = ({ planStartTime, startTime, deadline, endTime }: Task) =>
  [planStartTime ?? startTime, deadline ?? endTime] as const;

/** Hours as they are said: sums of parts of hours come with many decimals. */
export const inHours = (hours = 0) => Math.round(hours * 100) / 100;

/** The hours used so far are those planned less those left. */
export function hoursOf({ workNumber, syNumber }: Task) {
  if (workNumber === undefined) return undefined;
  const used = syNumber !== undefined && `已用 ${inHours(workNumber - syNumber)} 小时`;
  return [`计划 ${inHours(workNumber)} 小时`, used].filter(Boolean).join('，');
}

/** What is left of the planned hours, or by how much they are surpassed. */
export function hoursLeft({ syNumber }: Task) {
  if (syNumber === undefined) return undefined;
  return syNumber < 0 ? `超出 ${inHours(-syNumber)} 小时` : `剩余工时 ${inHours(syNumber)} 小时`;
}

/** "3月1日 – 3月9日", or the one day; of an open span what is known: "3月1日起". */
export function period(from?: string | null, to?: string | null) {
  const [first, last] = [from, to].map((day) => day && DateUtils.dayWords(dayjs(day)));
  if (!first || !last) return (first && `${first}起`) || (last && `${last}前`) || undefined;
  return first === last ? first : `${first} – ${last}`;
}
