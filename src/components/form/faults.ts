import { translate } from '@/translations';
import { isSameContent } from '@/utils/content';
import { isEmpty } from '@/utils/isEmpty';
import { told } from '@/utils/told';
import { outside } from '../overlay/bounds';
import type { Field, FieldGroup } from './fields';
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

/** What nobody has typed: records as the server has them, and as the form has filled them in by itself. */
export interface Untyped {
  stored?: readonly object[];
  filled?: readonly object[];
}
const having = (records: readonly object[] = [], name: string, value: unknown) =>
  records.filter((record) => isSameContent((record as Record<string, unknown>)[name], value));
/** The same of the lines in a field. */
export function untypedLines({ stored = [], filled = [] }: Untyped, name: string): Untyped {
  const linesIn = (records: readonly object[]) =>
    records.flatMap((record) => (record as Record<string, object[] | null | undefined>)[name] ?? []);
  return { stored: linesIn(stored), filled: linesIn(filled) };
}
/** The rules for typing hold for what somebody has typed. */
const misfitOf = (kind: Field['kind'], name: string, value: unknown, { stored, filled }: Untyped) =>
  having(stored, name, value).length || having(filled, name, value).length ? undefined : misfit(kind, value);

/** What is wrong with an entry, whatever the form's own rules say. */
export function oddity<Draft>(field: Field<Draft>, draft: Draft, untyped: Untyped = {}): string | undefined {
  const value = (draft as Record<string, unknown>)[field.name];
  if (isFixed(field, draft)) return undefined;
  if (field.kind !== 'date' && field.kind !== 'time') {
    const kind = (field.kind === 'custom' && field.typed) || field.kind;
    const text = misfitOf(kind, field.name, value, untyped);
    return text && (('wrong' in field && field.wrong) || text);
  }
  const wrongIn = (record: Draft) =>
    value ? outside(String(value), { min: field.min?.(record), max: field.max?.(record) }) : undefined;
  // A stored one may lie outside; no other change may put it there.
  return having(untyped.stored, field.name, value).some((record) => wrongIn(record as Draft))
    ? undefined
    : wrongIn(draft);
}

/** The first text in a line's columns that doesn't fit its kind. */
export function misfitIn(columns: Column[] = [], row: object, untyped: Untyped = {}) {
  for (const { name, kind = 'number' } of columns) {
    const value = (row as Record<string, unknown>)[name];
    const text = misfitOf(typeof kind === 'function' ? kind(row) : kind, name, value, untyped);
    if (text) return { cell: name, text };
  }
}

/** The first thing that is wrong in the lines of a field, or missing where they have to be complete. */
function lineFault(
  field: Extract<Field, { kind: 'rows' }>,
  rows: object[],
  complete: boolean,
  untyped: Untyped,
): Fault | undefined {
  for (const [line, row] of rows.entries()) {
    const { title } = field.line(row, line);
    const values = row as Record<string, unknown>;
    const odd = misfitIn(field.columns, row, untyped);
    if (odd) return { field: field.name, line, ...odd };
    const column =
      complete &&
      field.columns?.find(
        ({ name, required }) => isEmpty(values[name]) && (typeof required === 'function' ? required(row) : required),
      );
    if (column)
      return { field: field.name, line, cell: column.name, text: told`${title}的${translate(column.label)}不能为空` };
    const inner = field.fields && firstFault([{ fields: field.fields }], row, undefined, complete, untyped);
    if (inner) return { text: inner.text, field: field.name, line, cell: inner.field };
  }
}

/** The first thing on the page that is wrong, or missing where the description requires it. */
export function firstFault<Draft extends object>(
  groups: FieldGroup<Draft>[],
  draft: Draft,
  check?: Check<Draft>,
  complete = true,
  untyped: Untyped = {},
): Fault | undefined {
  const said = check?.(draft);
  if (typeof said === 'string') return { text: translate(said) };
  const wrong = (said ?? {}) as Record<string, string | LineFault | undefined>;
  const values = draft as Record<string, unknown>;
  for (const field of shownFields(groups, draft)) {
    const { name, required } = field;
    const fixed = isFixed(field, draft);
    const odd = oddity(field, draft, untyped);
    if (odd) return { field: name, text: odd };
    const own = wrong[name];
    if (own) return { field: name, ...worded(own) };
    if (complete && required && isEmpty(values[name])) return { field: name, text: emptyText(field) };
    const rows = field.kind === 'rows' && !fixed && (values[name] as object[] | undefined);
    const fault =
      rows && lineFault(field as Extract<Field, { kind: 'rows' }>, rows, complete, untypedLines(untyped, name));
    if (fault) return fault;
  }
  // What is wrong doesn't show as a field.
  const other = Object.values(wrong).find(Boolean);
  return other ? worded(other) : undefined;
}
