import type { Field } from '@/components/form/fields';
import { HOURS } from '../records';

/** Hours may have decimals, pieces may not. */
export const quantityKind = (proType?: number | null) => (proType === HOURS ? 'amount' : 'count');

/** How much was done travels in one of two fields. */
export const quantityOf = (proType: number | null | undefined, typed: string | number | undefined) =>
  proType === HOURS ? { workTime: typed } : { workNumber: typed };

interface Quantity<Draft> {
  name: Extract<keyof Draft, string>;
  label: string;
  /** What is said where nothing was entered. */
  required: string;
  placeholder?: string;
  typeOf: (draft: Draft) => number | null | undefined;
  when?: (draft: Draft) => unknown;
}

/** The field for it: pieces or hours, as the work is. */
export const quantityFields = <Draft>({ typeOf, when = () => true, ...field }: Quantity<Draft>): Field<Draft>[] => [
  { ...field, kind: 'count', unit: '件', when: (draft) => when(draft) && typeOf(draft) !== HOURS },
  { ...field, kind: 'amount', unit: '小时', when: (draft) => when(draft) && typeOf(draft) === HOURS },
];
