import { DateUtils } from '@/utils/DateUtils';

/** The earliest and the latest day or time that may be chosen. */
export interface Bounds {
  min?: string;
  max?: string;
}

/** Whether one moment is earlier, as far as both are told: a day holds all of its times. */
function isBefore(one: string, other: string) {
  const [a, b] = [one, other].map((moment) => moment.replace('T', ' ')) as [string, string];
  return a.slice(0, b.length) < b.slice(0, a.length);
}

/** Times of day that reach past midnight, such as from 22:00 to 02:00. */
const areOvernight = ({ min, max }: Bounds) => !!min && !!max && !min.includes('-') && isBefore(max, min);

/** Says why a moment isn't allowed. */
export function outside(moment: string, { min, max }: Bounds): string | undefined {
  const words = (bound: string) => (bound.includes('-') ? DateUtils.valueWords(bound) : bound);
  if (min && max && areOvernight({ min, max }))
    return isBefore(max, moment) && isBefore(moment, min) ? `只能在 ${min}～${max}` : undefined;
  if (min && isBefore(moment, min)) return `不能早于 ${words(min)}`;
  if (max && isBefore(max, moment)) return `不能晚于 ${words(max)}`;
}

/** The moment, or the nearest one that is allowed. */
export const within = (moment: string, { min, max }: Bounds) => {
  if (areOvernight({ min, max })) return outside(moment, { min, max }) ? min! : moment;
  return min && isBefore(moment, min) ? min : max && isBefore(max, moment) ? max : moment;
};
