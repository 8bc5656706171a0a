import type { Tone } from '@/components/Status';
import type { RepairRequest } from '../records';

const REFUSED = 3;
/** By `applyState`. */
const states: Record<number, readonly [Tone, string]> = {
  1: ['withdrawn', '录入'],
  2: ['waiting', '已提交'],
  3: ['running', '已受理'],
  4: ['running', '已开始'],
  5: ['done', '已完成'],
};

/** Where a request stands; nothing for a state that isn't known. */
export const requestState = ({ applyState = 0, handleStatus }: Pick<RepairRequest, 'applyState' | 'handleStatus'>) =>
  applyState === 2 && handleStatus === REFUSED ? (['refused', '拒绝'] as const) : states[applyState];
