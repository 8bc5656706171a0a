/*
 * Provides the two date fields for a span of work and the check on their order. The times are
 * compared as strings, which works while both are written year first with equal width.
 */
import type { NamedField } from '@/components/form/fields';

/**
 * While either time is missing, `spanFault` finds nothing to object to.
 */
interface Span {
  beginWorkDate?: string;
  endWorkDate?: string;
}

/** From when to when the work went on. */
export const spanFields: NamedField<keyof Span, 'date'>[] = [
  { name: 'beginWorkDate', label: '开始时间', kind: 'date', precision: 'minute', required: '请选择开始时间' },
  { name: 'endWorkDate', label: '结束时间', kind: 'date', precision: 'minute', required: '请选择结束时间' },
];

/** Work takes time. */
export const spanFault = ({ beginWorkDate, endWorkDate }: Span) =>
  beginWorkDate && endWorkDate && endWorkDate <= beginWorkDate ? { endWorkDate: '结束时间要晚于开始时间' } : undefined;
