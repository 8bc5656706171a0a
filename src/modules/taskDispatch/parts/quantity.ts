import type { Field } from '@/components/form/fields';
import { HOURS } from '../records';

/** Pieces have no decimals. Hours have, and so has what a bar code's step measures, which uses the same two codes. */
export const quantityKind = (proType?: number | null) => (proType === HOURS ? 'number' : 'count');

/** How much was done travels in one of two fields. */
export const quantityOf = (proType: number | null | undefined, typed: string | number | undefined) =>
  proType === HOURS ? { workTime: typed } : { workNumber: typed };

interface Quantity<Draft> extends Pick<Field<Draft>, 'also'> {
  name: Extract<keyof Draft, string>;
  label: string;
  /** What is said where nothing was entered. */
  required: string;
  placeholder?: string;
  typeOf: (draft: Draft) => number | null | undefined;
  when?: (draft: Draft) => unknown;
  units?: readonly [pieces?: string, hours?: string];
}

/** The field for it: pieces or hours, as the work is. */
export const quantityFields = <Draft>({
  typeOf,
  when = () => true,
  units: [pieces, hours] = ['件', '小时'],
  ...field
}: Quantity<Draft>): Field<Draft>[] => [
  { ...field, kind: 'count', unit: pieces, when: (draft) => when(draft) && typeOf(draft) !== HOURS },
  { ...field, kind: 'number', unit: hours, when: (draft) => when(draft) && typeOf(draft) === HOURS },
];
