import type { ReactNode } from 'react';
import type { RouteName } from '@/navigation/NavigationService';
import type { DatePrecision } from '../overlay/dialogs';
import type { Records } from './chooseRecords';
import type { Drop, Upload } from './files';
import type { Picked } from './pickedOn';
import type { RowsKind } from './rows';
import type { TypedKind } from './typing';

export type { Photo } from './files';

export interface Option<Value = string | number> {
  value: Value;
  label: string;
  /** A second line, such as how much is left. */
  note?: string;
  disabled?: boolean;
}

// biome-ignore lint/suspicious/noExplicitAny: a form's own description names the type of its record
export type AnyDraft = any;

/** A field of a form. All its texts may be translation keys. */
interface Common<Draft> {
  /** The key of the value in the form's record. */
  name: Extract<keyof Draft, string>;
  label: string;
  /**
   * Marks the row; an empty value that the form's own checks let pass is refused with "…不能为空", or with this text. What
   * isn't required can be emptied again, and is then sent as `null`.
   */
  required?: boolean | string;
  /** Can be replaced but not emptied: the server would keep it. */
  lasts?: boolean;
  placeholder?: string;
  /** Shown only while this holds. */
  when?: (draft: Draft) => unknown;
  readOnly?: boolean | ((draft: Draft) => boolean);
  /** Why it can't be chosen yet: pressing it then only says so. */
  blocked?: (draft: Draft) => string | undefined;
  /**
   * What else a new value changes at once, such as clearing what depends on it; of a choice it gets the option too. What
   * isn't `required` may be emptied: then it gets nothing, or an empty list.
   */
  also?: (value: AnyDraft, draft: Draft, option?: Option) => Partial<Draft>;
}

/** A text that the server proposes while one types, and what else it fills in. */
export interface Suggestion<Draft = AnyDraft> {
  text: string;
  note?: string;
  fill?: Partial<Draft>;
}

/** Where the options of a choice come from. */
type Options<Draft = AnyDraft> =
  | { options: Option[] | ((draft: Draft) => Option[]) }
  /** Loaded when the field shows, and again when `about` is another; a failed load offers another try. */
  | { load: (draft: Draft) => Promise<Option[]>; about?: (draft: Draft) => unknown };

type Kind<Draft> =
  /** The value is a text; an amount has two decimals at most, a count none. */
  | {
      kind: 'phone' | 'number' | 'amount' | 'count';
      max?: number;
      unit?: string;
      /** Said of a text that doesn't fit, in place of the kind's own words. */
      wrong?: string;
    }
  | {
      kind: 'text';
      max?: number;
      unit?: string;
      /** For numbers that may stand among other words. */
      keyboard?: 'tel';
      suggest?: (typed: string, draft: Draft) => Promise<Suggestion<Draft>[]>;
    }
  /** Several lines, counted against `max`. */
  | { kind: 'memo'; max?: number }
  | { kind: 'switch' }
  /** `boxes` stand open in the card, `sheet` opens from the row. With `many` the value is a list. */
  | ({
      kind: 'choice';
      look?: 'boxes' | 'sheet';
      many?: boolean;
      /** The name of what was chosen before, where it isn't offered any more. */
      called?: (draft: Draft) => string | null | undefined;
    } & Options<Draft>)
  /** The value is one of the records that `load` brings when the row is pressed, or with `many` a list of them. */
  | ({ kind: 'record'; many?: boolean; load: (draft: Draft) => Promise<AnyDraft[] | null | undefined> } & Pick<
      Records<AnyDraft>,
      'text' | 'note'
    >)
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
  | {
      kind: 'time';
      min?: (draft: Draft) => string | undefined;
      max?: (draft: Draft) => string | undefined;
      /** Where the wheels stand while nothing is chosen, if not at the present time. */
      likely?: (draft: Draft) => string | undefined;
    }
  /** The value is a pair of days. */
  | { kind: 'dateRange' }
  /** The value lists the names: province, city, district; with `cities` no district. */
  | { kind: 'region'; cities?: boolean }
  /** The value is a list of people, or one person. `ordered` people follow one another; `from` as in `usePeoplePicker`. */
  | { kind: 'people'; many?: boolean; ordered?: boolean; from?: RouteName }
  /** The value is a department with its `id` and `text`. */
  | { kind: 'department' }
  /** With `video` films too. */
  | { kind: 'photos'; max?: number; source?: 'camera' | 'album'; video?: boolean; upload?: Upload; drop?: Drop }
  /** With `photos` the camera and the album are offered too. */
  | { kind: 'files'; photos?: boolean; upload?: Upload; drop?: Drop }
  /** The value is what another screen answers. */
  | Picked<Draft>
  /** The value is a list of records, one line each. */
  | RowsKind<Draft>
  /** A row that opens something of its own and shows `text`. */
  | {
      kind: 'link';
      text: (draft: Draft) => string | undefined;
      open: (draft: Draft, set: Set) => void;
    }
  /** Draws itself, the label included. What is typed there is held to the rules of the kind that it is `typed` as. */
  | { kind: 'custom'; typed?: TypedKind; draw: (draft: Draft, set: Set, readOnly: boolean) => ReactNode };

/**
 * Takes the field's new value, or the work that brings it: the form isn't sent before that has ended. What comes
 * `byItself`, such as where the phone is, isn't asked about when somebody leaves.
 */
// biome-ignore lint/suspicious/noExplicitAny: the field's record says what its value is
export type Set = (value: any, byItself?: boolean) => void;

export type Field<Draft = AnyDraft> = Common<Draft> & Kind<Draft>;

/**
 * What a helper returns that gets the field's name from outside. The field keeps that name, so that a misspelt one is
 * refused where the form is described.
 */
export type NamedField<Name extends string, Of extends Field['kind']> = Extract<Field, { kind: Of }> & { name: Name };

/** The fields that belong together, drawn as one card. */
export interface FieldGroup<Draft = AnyDraft> {
  /** A large field with the same label, such as a memo, doesn't repeat it. */
  title?: string;
  /** Stands beside the title. */
  note?: string | ((draft: Draft) => string);
  when?: (draft: Draft) => unknown;
  /** Draws its days and times, or its figures, large and side by side, over the other fields. */
  boxes?: boolean | 'figures';
  fields: Field<Draft>[];
}
