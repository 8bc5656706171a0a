import type { ReactNode } from 'react';
import type { PickedPerson } from '@/utils/people';
import type { AnyDraft, Field } from './fields';
import type { Picked } from './pickedOn';

export type ColumnKind = 'number' | 'amount' | 'count' | 'text';

/** A figure or a word that is typed beside the line's name. Its value is a text. */
export interface Column<Row = AnyDraft> {
  name: Extract<keyof Row, string>;
  label: string;
  unit?: string;
  /** A number by default; an amount has two decimals at most, a count none. */
  kind?: ColumnKind | ((row: Row) => ColumnKind);
  /** Refused while it is empty, where this holds. */
  required?: boolean | ((row: Row) => unknown);
}

/** How a line reads. */
export interface Line {
  title: string;
  /** Beside the title, such as a `Status`. */
  tags?: ReactNode;
  note?: string;
  /** At the right end, such as an amount. */
  value?: string;
  /** Stands for a person: with the path of their photo, or without one. */
  face?: string | true | null;
  /** Any other picture before the name. */
  sign?: ReactNode;
}

/** The one way in which lines are added to a list. */
export type Adding<Row = AnyDraft> =
  /** An empty line, which is filled in where it stands. */
  | { by: 'blank'; line: () => Row }
  /** People, chosen from the directory; a line's `id` is the person's. */
  | {
      by: 'people';
      line: (person: PickedPerson) => Row;
      /** What choosing people fills in besides, such as how many they are; taking one out of the list doesn't. */
      also?: (people: Row[], draft: AnyDraft) => object;
    }
  /** A dialog, which gets the lines that there are and answers those that there are then. */
  | { by: 'dialog'; choose: (rows: Row[]) => Promise<Row[] | undefined> }
  /** Another screen makes one line at a time. A press on a line changes it there. */
  | { by: 'lineScreen'; on: Picked<Row | undefined> }
  /**
   * Another screen gets all lines and answers those that there are then, as a list or a map. A line without columns opens
   * it too, as the one at `place`, and is changed or removed there.
   */
  | { by: 'listScreen'; on: Picked<{ rows: Row[]; place?: number }> };

/** Lines in a form: figures that are typed in place, entries that open under their line, or both. */
export interface Rows<Row = AnyDraft> {
  line: (row: Row, place: number) => Line;
  columns?: Column<Row>[];
  /** Further fields of a line; a press on the line opens them in place. */
  fields?: Field<Row>[];
  /** Without this no lines are added. */
  add?: Adding<Row>;
  /** The lines there are must stay, and no others come; a screen that makes lines still changes them. */
  fixed?: boolean;
  /** A press on a line's name; it answers all lines where that changes them. */
  press?: (row: Row, rows: Row[]) => Promise<Row[] | undefined>;
  /** What pulling a line to the left offers, in place of the cross that removes it. `run` answers all lines as they are then. */
  actions?: (row: Row) => { text: string; danger?: boolean; run: (rows: Row[]) => Row[] | undefined }[];
}

/** Of each list in the record, its lines. */
export type RowsKind<Draft> = 0 extends 1 & Draft
  ? { kind: 'rows' } & Rows
  : {
      [Name in keyof Draft]-?: NonNullable<Draft[Name]> extends readonly (infer Row)[]
        ? { kind: 'rows'; name: Name } & Rows<Row>
        : never;
    }[keyof Draft];

/** The sum of a column; what isn't a number counts as nothing. Fractions are added as whole numbers. */
export function total<Row extends object>(rows: readonly Row[] | undefined, name: keyof Row): number {
  const parts = 10_000;
  return (rows ?? []).reduce((sum, row) => sum + Math.round((Number(row[name]) || 0) * parts), 0) / parts;
}
