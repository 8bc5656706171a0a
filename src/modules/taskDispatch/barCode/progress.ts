import type { ScheduledStep } from './records';

/** How much of a step is made, in percent. Nothing to make is done, and so is more than was planned. */
export const stepPercent = ({ number, overNumber }: Pick<ScheduledStep, 'number' | 'overNumber'>) =>
  overNumber >= number ? 100 : Math.round(((overNumber || 0) / number) * 10_000) / 100 || 0;
