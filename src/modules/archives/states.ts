/*
 * Holds the numbers for a loan's status and turns a loan into the tone and word of its stamp.
 */
import type { Tone } from '@/components/Status';
import type { ArchivesReqRecord } from './api';

export const PENDING = 1;
export const PASSED = 2;
export const REFUSED = 3;

/** Where a loan stands. */
export function stateOf({
  approvalStatus,
  returnTime,
}: Pick<ArchivesReqRecord, 'approvalStatus' | 'returnTime'>): readonly [Tone, string] | undefined {
  // Comes first because a returned loan can still hold status 2, which would read 已通过.
  if (returnTime) return ['withdrawn', '已归还'];
  const states: Record<number, readonly [Tone, string]> = {
    [PENDING]: ['waiting', '待审批'],
    [PASSED]: ['done', '已通过'],
    [REFUSED]: ['refused', '未通过'],
  };
  return states[approvalStatus];
}
