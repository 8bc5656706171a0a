import { translate } from '@/translations';
import { isSameContent } from '@/utils/content';
import { told } from '@/utils/told';
import { outside } from '../overlay/bounds';
import { type Field, type FieldGroup, isEmpty } from './fields';
import type { Column } from './rows';
import { misfit } from './typing';

/** What is wrong in a line: which one, in which column, and what. */
export type LineFault = Pick<Fault, 'text' | 'line' | 'cell'>;

/**
 * A form's own rules. They answer the text of what is wrong, by the field that it stands in: `{ endTime: '结束早于开始' }`.
 * Of several fields the first on the page is shown. A text alone speaks of the whole form.
 */
export type Check<Draft> = (draft: Draft) => string | { [Name in keyof Draft]?: string | LineFault } | undefined;

/** What keeps a form from being sent, and where it stands. */
export interface Fault {
  text: string;
  field?: string;
  /** Of a field with lines: which one, and what in it. */
  line?: number;
  cell?: string;
}

export const visibleFields = <Draft>(fields: Field<Draft>[], draft: Draft) =>
  fields.filter((field) => !field.when || field.when(draft));

/** The fields that show now, card by card. */
export const shownFields = <Draft>(groups: FieldGroup<Draft>[], draft: Draft) =>
  groups.filter((group) => !group.when || group.when(draft)).flatMap((group) => visibleFields(group.fields, draft));

/** Whether the form only shows this field. */
export const isFixed = <Draft>({ readOnly }: Field<Draft>, draft: Draft) =>
  typeof readOnly === 'function' ? readOnly(draft) : !!readOnly;

/** Hours may end before they begin, past midnight, but they last. */
export const endFault = (begin?: string | null, end?: string | null) =>
  begin && begin === end ? '结束时间不能与开始时间相同' : undefined;

const emptyText = ({ required, label }: Pick<Field, 'required' | 'label'>) =>
  typeof required === 'string' ? translate(required) : `${translate(label)}不能为空`;

const worded = (fault: string | LineFault): LineFault =>
  typeof fault === 'string' ? { text: translate(fault) } : { ...fault, text: translate(fault.text) };

/** Records as the server has them. What is the same there was never typed, and is held to no rule for typing. */
export type Stored = readonly object[];
const isStored = (stored: Stored, name: string, value: unknown) =>
  stored.some((record) => isSameContent((record as Record<string, unknown>)[name], value));
/** The lines that stand there in a field. */
export const storedLines = (stored: Stored, name: string): Stored =>
  stored.flatMap((record) => (record as Record<string, object[] | undefined>)[name] ?? []);

/** What is wrong with an entry, whatever the form's own rules say. */
export function oddity<Draft>(field: Field<Draft>, draft: Draft, stored: Stored = []): string | undefined {
  const value = (draft as Record<string, unknown>)[field.name];
  if (isFixed(field, draft) || isStored(stored, field.name, value)) return undefined;
  if (field.kind !== 'date' && field.kind !== 'time') return misfit(field.kind, value);
  return value ? outside(String(value), { min: field.min?.(draft), max: field.max?.(draft) }) : undefined;
}

/** The first text in a line's columns that doesn't fit its kind. */
export function misfitIn(columns: Column[] = [], row: object, stored: Stored = []) {
  for (const { name, kind = 'number' } of columns) {
    const value = (row as Record<string, unknown>)[name];
    const text = misfit(typeof kind === 'function' ? kind(row) : kind, value);
    if (text && !isStored(stored, name, value)) return { cell: name, text };
  }
}

/** The first thing that is wrong in the lines of a field, or missing where they have to be complete. */
function lineFault(
  field: Extract<Field, { kind: 'rows' }>,
  rows: object[],
  complete: boolean,
  stored: Stored,
): Fault | undefined {
  for (const [line, row] of rows.entries()) {
    const { title } = field.line(row, line);
    const values = row as Record<string, unknown>;
    const odd = misfitIn(field.columns, row, stored);
    if (odd) return { field: field.name, line, ...odd };
    const column =
      complete &&
      field.columns?.find(
        ({ name, required }) => isEmpty(values[name]) && (typeof required === 'function' ? required(row) : required),
      );
    if (column)
      return { field: field.name, line, cell: column.name, text: told`${title}的${translate(column.label)}不能为空` };
    const inner = field.fields && firstFault([{ fields: field.fields }], row, undefined, complete, stored);
    if (inner) return { text: inner.text, field: field.name, line, cell: inner.field };
  }
}

/** The first thing on the page that is wrong, or missing where the description requires it. */
export function firstFault<Draft extends object>(
  groups: FieldGroup<Draft>[],
  draft: Draft,
  check?: Check<Draft>,
  complete = true,
  stored: Stored = [],
): Fault | undefined {
  const said = check?.(draft);
  if (typeof said === 'string') return { text: translate(said) };
  const wrong = (said ?? {}) as Record<string, string | LineFault | undefined>;
  const values = draft as Record<string, unknown>;
  for (const field of shownFields(groups, draft)) {
    const { name, required } = field;
    const fixed = isFixed(field, draft);
    const odd = oddity(field, draft, stored);
    if (odd) return { field: name, text: odd };
    const own = wrong[name];
    if (own) return { field: name, ...worded(own) };
    if (complete && required && isEmpty(values[name])) return { field: name, text: emptyText(field) };
    const rows = field.kind === 'rows' && !fixed && (values[name] as object[] | undefined);
    const fault =
      rows && lineFault(field as Extract<Field, { kind: 'rows' }>, rows, complete, storedLines(stored, name));
    if (fault) return fault;
  }
  // What is wrong doesn't show as a field.
  const other = Object.values(wrong).find(Boolean);
  return other ? worded(other) : undefined;
}
