/** A record as the back end sends it: its fields have gone by several names. */
export type Raw = Record<string, unknown>;

export const holds = (value: unknown) => value !== undefined && value !== null && value !== '';

/** The first of a record's fields that holds a value. */
export function pickValue<Value = unknown>(record: Raw | null | undefined, names: string, fallback?: Value): Value {
  const name = names.split(' ').find((each) => holds(record?.[each]));
  return (name ? record![name] : fallback) as Value;
}
/** The same as a text. */
export const pickText = (record: Raw | null | undefined, names: string, fallback = '') =>
  String(pickValue(record, names, fallback));

/** The entries of a list that say something; anything else has none. */
export function listOf<Entry>(value: Entry[] | null | undefined): Entry[];
export function listOf<Entry = Raw>(value: unknown): Entry[];
export function listOf(value: unknown) {
  return Array.isArray(value) ? value.filter((entry) => entry !== null && entry !== undefined) : [];
}
/** Any value as a text, and a dash for none. */
export const displayValue = (value: unknown) => (holds(value) ? String(value) : '-');
/** "07:31", whether a time came with its day or without. */
export const clockOf = (time?: string) => /\d?\d:\d\d/.exec(time ?? '')?.[0];
export const numberOf = (value: unknown) => Number(value) || 0;
