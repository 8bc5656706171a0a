import type { ReactNode } from 'react';
import { translate } from '@/translations';
import type { DatePrecision } from '../overlay/dialogs';

/** A person as the pickers hand them over. */
export interface PickedPerson {
  id: string;
  realName: string;
  /** Path of the photo, relative to the picture server. */
  image?: string | null;
  position?: string;
}

/** A photo of a form: just taken, or already on the server. */
export type Photo = File | { url: string };

export interface Option<Value = string | number> {
  value: Value;
  label: string;
  /** A second line, such as how much is left. */
  note?: string;
  disabled?: boolean;
}

// biome-ignore lint/suspicious/noExplicitAny: a form's own description names the type of its record
type AnyDraft = any;

interface Common<Draft> {
  /** The key of the value in the form's record. */
  name: string;
  label: string;
  /** Marks the row; without a check of the form's own, an empty value is refused with "…不能为空", or with this text. */
  required?: boolean | string;
  placeholder?: string;
  /** Shown only while this holds. */
  when?: (draft: Draft) => unknown;
  readOnly?: boolean | ((draft: Draft) => boolean);
  /** Changes other fields together with this one, such as clearing what depends on it. */
  also?: (value: AnyDraft, draft: Draft) => Partial<Draft>;
}

type Kind<Draft> =
  | { kind: 'text' | 'phone' | 'number' | 'amount'; max?: number; unit?: string }
  /** Several lines, counted against `max`. */
  | { kind: 'memo'; max?: number }
  | { kind: 'switch' }
  /** `boxes` stand open in the card, `sheet` opens from the row. Several answers make a list. */
  | { kind: 'choice'; options: Option[] | ((draft: Draft) => Option[]); look?: 'boxes' | 'sheet'; many?: boolean }
  /** The value is a text, "2027-03-09" or "2027-03-09 18:00". */
  | {
      kind: 'date';
      precision?: DatePrecision;
      min?: (draft: Draft) => string | undefined;
      max?: (draft: Draft) => string | undefined;
    }
  /** The value is "18:00". */
  | { kind: 'time' }
  /** The value is a pair of days. */
  | { kind: 'dateRange' }
  /** The value is a list of people, or one person. */
  | { kind: 'people'; many?: boolean }
  /** The value is a department with its `id` and `text`. */
  | { kind: 'department' }
  | { kind: 'photos'; max?: number; source?: 'camera' | 'album' }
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
  | {
      kind: 'custom';
      draw: (value: AnyDraft, set: (value: unknown) => void, draft: Draft, readOnly: boolean) => ReactNode;
    };

export type Field<Draft = AnyDraft> = Common<Draft> & Kind<Draft>;

/** The fields that belong together, drawn as one card. */
export interface FieldGroup<Draft = AnyDraft> {
  title?: string;
  note?: string;
  when?: (draft: Draft) => unknown;
  fields: Field<Draft>[];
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
