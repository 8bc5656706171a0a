import type { Patch } from '@/components/form/turns';
import { companyNow, instant } from '@/utils/companyTime';

/** A report of today keeps the day on which it was filled in, also when it is sent after midnight. */
export interface Filled {
  /** The company's time at the last change. */
  filledAt?: string;
}

/** The `onChange` of such a form. */
export const noteTime = (_: unknown, patch: Patch<Filled>) => patch({ filledAt: companyNow() });

export const workDateOf = ({ filledAt = companyNow() }: Filled) => instant(filledAt);
