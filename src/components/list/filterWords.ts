import { translate } from '@/translations';
import { DateUtils } from '@/utils/DateUtils';
import { isEmpty } from '@/utils/isEmpty';
import type { Field } from '../form/fields';

const { valueWords } = DateUtils;

const nameOf = (value: unknown): string => {
  if (typeof value !== 'object' || value === null) return String(value);
  const { realName, text, label, name, title } = value as Record<string, unknown>;
  return String(realName ?? text ?? label ?? name ?? title ?? '');
};

/** What a chip says of a field of the filter: its value in a few words; while it has none its placeholder, or its name. */
export function filterWords(field: Field, values: Record<string, unknown>): string {
  const value = values[field.name];
  const label = translate(field.label);
  if (isEmpty(value) || value === false) return field.placeholder ? translate(field.placeholder) : label;
  if (field.kind === 'link') return field.text(values) || label;
  if (field.kind === 'switch') return label;
  if (field.kind === 'dateRange') return DateUtils.daysWords(...(value as [string, string]));
  if (field.kind === 'date') return `${label} ${valueWords(value as string)}`;
  const list = [value].flat();
  if (field.kind !== 'choice') return list.map(nameOf).join('、') || label;
  // Options that are loaded are known only to the field itself.
  const options = 'options' in field ? field.options : [];
  const offered = typeof options === 'function' ? options(values) : options;
  return list.map((each) => offered.find((option) => option.value === each)?.label ?? label).join('、');
}
