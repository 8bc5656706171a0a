import type { Field, NamedField } from '@/components/form/fields';
import { workTimeTypes } from '../parts/codes';
import { photosField } from '../parts/photos';
import { quantityFields } from '../parts/quantity';
import { isSpecial, proTypeOf, type ReportDraft } from './workReport';

/** The fields that all reports share. */

/** What kind of working time it was; nearly always the one that stands there at first. */
export const natureField = (look: 'boxes' | 'sheet' = 'sheet'): NamedField<'workTimeType', 'choice'> => ({
  name: 'workTimeType',
  label: '报工性质',
  kind: 'choice',
  look,
  required: '请选择报工性质',
  options: workTimeTypes,
});

export const ownQuantity = (required = '请输入报工数量') =>
  quantityFields<ReportDraft>({
    name: 'workTimeOrNumber',
    label: '本次报工数量',
    placeholder: '输入报工数',
    required,
    typeOf: proTypeOf,
    when: (draft) => !isSpecial(draft),
  });

/** What was done. A special task consists of nothing but these words: then they are `required`. */
export const contentFields = (required?: string): Field<ReportDraft>[] => [
  { name: 'memo', label: '报工内容', kind: 'memo', placeholder: '请输入报工内容...', required },
  photosField,
];
