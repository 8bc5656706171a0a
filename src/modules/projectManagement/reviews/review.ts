import type { Tone } from '@/components/Status';
import type { Review } from '../records';

export const WAITS = 1;
export const GRADED = 2;
const tones: Record<number, Tone> = { [WAITS]: 'waiting', [GRADED]: 'done', 3: 'refused' };

/** How the grade of a finished task stands, in the server's word; a state that isn't known has no mark. */
export function reviewStatusOf({ auditStatus, auditStatusName }: Review) {
  const tone = tones[auditStatus ?? 0];
  return tone && auditStatusName ? ([tone, auditStatusName] as const) : null;
}

/** A whole number of yuan, or one with exactly two decimals. */
export const isAmount = (text: string) => /^(\d+|\d*\.\d\d)$/.test(text);
