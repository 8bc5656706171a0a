/** The records with another one: in the place of that with its id, or at the end. */
export const withRecord = <Row extends { id?: string }>(rows: Row[], row: Row): Row[] =>
  rows.some(({ id }) => id === row.id) ? rows.map((old) => (old.id === row.id ? row : old)) : [...rows, row];
