import type { Field } from '@/components/form/fields';

/** From when to when the work went on. */
export const spanFields = <Draft extends { beginWorkDate?: string; endWorkDate?: string }>() =>
  [
    { name: 'beginWorkDate', label: '开始时间', kind: 'date', precision: 'minute', required: '请选择开始时间' },
    { name: 'endWorkDate', label: '结束时间', kind: 'date', precision: 'minute', required: '请选择结束时间' },
  ] as Field<Draft>[];
