import type { ReactNode } from 'react';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import type { DatePrecision } from '../overlay/dialogs';

/** A photo or video of a form: just taken, or already on the server, where `type` is its content type. */
export type Photo = File | { url: string; type?: string };

export interface Option<Value = string | number> {
  value: Value;
  label: string;
  /** A second line, such as how much is left. */
  note?: string;
  disabled?: boolean;
}

// biome-ignore lint/suspicious/noExplicitAny: a form's own description names the type of its record
type AnyDraft = any;

/** A field of a form. All its texts may be translation keys. */
interface Common<Draft> {
  /** The key of the value in the form's record. */
  name: Extract<keyof Draft, string>;
  label: string;
  /** Marks the row; an empty value that the form's own checks let pass is refused with "…不能为空", or with this text. */
  required?: boolean | string;
  placeholder?: string;
  /** Shown only while this holds. */
  when?: (draft: Draft) => unknown;
  readOnly?: boolean | ((draft: Draft) => boolean);
  /** Why it can't be chosen yet: pressing it then only says so. */
  blocked?: (draft: Draft) => string | undefined;
  /** What else a new value changes, such as clearing what depends on it. */
  also?: (value: AnyDraft, draft: Draft) => Partial<Draft>;
}

type Kind<Draft> =
  /** The value is a text; an amount has two decimals at most. */
  | { kind: 'text' | 'phone' | 'number' | 'amount'; max?: number; unit?: string }
  /** Several lines, counted against `max`. */
  | { kind: 'memo'; max?: number }
  | { kind: 'switch' }
  /** `boxes` stand open in the card, `sheet` opens from the row. With `many` the value is a list. */
  | { kind: 'choice'; options: Option[] | ((draft: Draft) => Option[]); look?: 'boxes'; many?: boolean }
  | { kind: 'choice'; options: Option[] | ((draft: Draft) => Option[]); look: 'sheet' }
  /** The value is a text, "2027-03-09" or "2027-03-09 18:00". */
  | {
      kind: 'date';
      precision?: DatePrecision;
      min?: (draft: Draft) => string | undefined;
      max?: (draft: Draft) => string | undefined;
      /** In a group of `boxes`: the times that stand for morning and afternoon; a precision of "minute" allows others. */
      halves?: readonly [morning: string, afternoon: string];
    }
  /** The value is "18:00". */
  | { kind: 'time' }
  /** The value is a pair of days. */
  | { kind: 'dateRange' }
  /** The value is a list of people, or one person. `ordered` people follow one another. */
  | { kind: 'people'; many?: boolean; ordered?: boolean }
  /** The value is a department with its `id` and `text`. */
  | { kind: 'department' }
  /** With `video` films too. */
  | { kind: 'photos'; max?: number; source?: 'camera' | 'album'; video?: boolean }
  | { kind: 'files'; max?: number }
  /** The value is a picture file. */
  | { kind: 'signature' }
  /** A row that opens something of its own and shows `text`. */
  | {
      kind: 'link';
      text: (draft: Draft) => string | undefined;
      open: (draft: Draft, set: (value: unknown) => void) => void;
    }
  /** Draws itself, the label included. */
  | { kind: 'custom'; draw: (draft: Draft, set: (value: unknown) => void, readOnly: boolean) => ReactNode };

export type Field<Draft = AnyDraft> = Common<Draft> & Kind<Draft>;

/** The fields that belong together, drawn as one card. */
export interface FieldGroup<Draft = AnyDraft> {
  /** A large field with the same label, such as a memo, doesn't repeat it. */
  title?: string;
  /** Stands beside the title. */
  note?: string | ((draft: Draft) => string);
  when?: (draft: Draft) => unknown;
  /** Draws its days and times large and side by side, over the other fields. */
  boxes?: boolean;
  fields: Field<Draft>[];
}

/** As many as are allowed; the user hears that the others stay away. */
export function atMost<Item>(items: Item[], max = Number.POSITIVE_INFINITY) {
  if (items.length > max) ToastUtils.show(`最多 ${max} 个`);
  return items.slice(0, max);
}

export const isEmpty = (value: unknown) =>
  value === undefined || value === null || value === '' || (Array.isArray(value) && !value.length);

export const visibleFields = <Draft>(fields: Field<Draft>[], draft: Draft) =>
  fields.filter((field) => !field.when || field.when(draft));

/** The text of the first required field that is still empty. */
export function missingField<Draft extends object>(groups: FieldGroup<Draft>[], draft: Draft): string | undefined {
  const fields = groups
    .filter((group) => !group.when || group.when(draft))
    .flatMap((group) => visibleFields(group.fields, draft));
  const field = fields.find(({ name, required }) => required && isEmpty((draft as Record<string, unknown>)[name]));
  return (
    field && (typeof field.required === 'string' ? translate(field.required) : `${translate(field.label)}不能为空`)
  );
}
