import { shownFields } from './faults';
import type { Field, FieldGroup } from './fields';
import { uploaded } from './files';
import { asSent } from './typing';

type Values = Record<string, unknown>;

/** What is entered in a line: its columns, and the fields under it. */
const enteredIn = ({ columns = [], fields = [] }: Extract<Field, { kind: 'rows' }>, row: Values) => [
  ...columns.map(
    ({ name, label, kind = 'number' }): Field => ({ name, label, kind: typeof kind === 'function' ? kind(row) : kind }),
  ),
  ...fields,
];

/** What a form sends: its record with tidy figures, and the server's answers in the place of files that it has already. */
export async function outgoing<Draft extends object>(groups: FieldGroup<Draft>[], draft: Draft): Promise<Draft> {
  const changes: Values = {};
  for (const field of shownFields(groups, draft) as Field[]) {
    if (!(field.name in draft)) continue;
    const value = (draft as Values)[field.name];
    const upload = (field.kind === 'photos' || field.kind === 'files') && field.upload;
    if (field.kind === 'rows' && Array.isArray(value))
      changes[field.name] = await Promise.all(
        value.map((row: Values) => outgoing([{ fields: enteredIn(field, row) }], row)),
      );
    else if (upload && Array.isArray(value))
      changes[field.name] = await Promise.all(
        value.map((file) => (file instanceof File ? uploaded(file, upload) : file)),
      );
    else changes[field.name] = asSent(field.kind, value);
  }
  return { ...draft, ...changes };
}
