import { translate } from '@/translations';
import { DateUtils } from '@/utils/DateUtils';
import { pickDate, pickDays, pickTime } from '../overlay/dialogs';
import { chooseRecords, wordsOf } from './chooseRecords';
import type { AnyDraft, Field } from './fields';
import { pickRegion } from './RegionSheet';

/** A field whose value is chosen in a sheet that opens from its row. */
type Chosen = Extract<Field, { kind: 'date' | 'time' | 'dateRange' | 'region' | 'record' }>;

/** Lets the user choose a field's new value; nothing is answered when they give up. */
export async function pickValue(field: Chosen, value: AnyDraft, draft: AnyDraft): Promise<unknown> {
  const options = { title: translate(field.label), value };
  if (field.kind === 'dateRange') return pickDays(options);
  if (field.kind === 'region') return pickRegion({ ...options, cities: field.cities });
  if (field.kind === 'record') {
    const { load, text, note, many } = field;
    const records = { load: () => load(draft), text, note };
    const picked = await chooseRecords(options.title, records, [value ?? []].flat(), many);
    return many ? picked : picked?.[0];
  }
  const bounds = { min: field.min?.(draft), max: field.max?.(draft) };
  if (field.kind === 'date') return pickDate({ ...options, ...bounds, precision: field.precision });
  return pickTime({ ...options, ...bounds, value: value || field.likely?.(draft) });
}

/** Its value in words. */
export function chosenWords(field: Chosen, value: AnyDraft): string {
  if (field.kind === 'dateRange') return DateUtils.daysWords(...(value as [string, string]));
  if (field.kind === 'region') return value.join(' ');
  if (field.kind !== 'record') return DateUtils.valueWords(value);
  return [value]
    .flat()
    .map(field.text ?? wordsOf)
    .filter(Boolean)
    .join('、');
}
