import type { DispatchedTask } from '@/api/DispatchApi';

/** What is left of a task, such as "344 件" or "2 小时", and how much of it is done in per cent. */
export function taskProgress(task: DispatchedTask) {
  const { proType, maxTime = 0, syTime = 0, maxNumber = 0, syNumber = 0 } = task;
  const [max, left] = proType === 1 ? [maxTime, syTime] : proType === 0 ? [maxNumber, syNumber] : [0, 0];
  return { left: `${left} ${proType === 1 ? '小时' : '件'}`, percent: max > 0 ? ((max - left) / max) * 100 : 0 };
}
