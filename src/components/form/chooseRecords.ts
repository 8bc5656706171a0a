import { choose, chooseMany } from '../overlay/dialogs';

/** Records to choose from. They are known by their `id`, which stays the same when they are loaded again. */
export interface Records<Row> {
  load: () => Promise<readonly Row[] | null | undefined>;
  /** The record in words; its `text` or `name` by default. */
  text?: (row: Row) => string;
  /** Stands under a choice and is searched as well. */
  note?: (row: Row) => string | undefined;
  /** Which of them stay as they are, ticked or not. */
  fixed?: (row: Row) => boolean;
}

interface Named {
  id?: string | number;
  text?: string | null;
  name?: string | null;
}
export const wordsOf = (row: Named) => row.text ?? row.name ?? '';

/**
 * Lets the user choose one of some records, or with `many` several; what is chosen now is marked. Nothing is answered
 * when the user gives up.
 */
export async function chooseRecords<Row extends object>(
  title: string,
  { load, text = wordsOf, note, fixed }: Records<Row>,
  chosen: readonly Row[] = [],
  many = false,
): Promise<Row[] | undefined> {
  const idOf = (row: Row) => (row as Named).id ?? text(row);
  const known = new Map(chosen.map((row) => [idOf(row), row]));
  const choices = async () => {
    const rows = await load();
    const offered = new Set(rows?.map(idOf));
    // Of several, one that isn't offered any more can still be taken out.
    const gone = many && rows ? chosen.filter((row) => !offered.has(idOf(row))) : [];
    return (
      rows &&
      [...gone, ...rows].map((row) => {
        known.set(idOf(row), row);
        return { text: text(row), value: idOf(row), note: note?.(row), fixed: fixed?.(row) };
      })
    );
  };
  const before = chosen.map(idOf);
  const picked = many
    ? await chooseMany(choices, title, { value: before })
    : await choose(choices, title, { value: before[0] });
  return picked === undefined ? undefined : [picked].flat().flatMap((id) => known.get(id) ?? []);
}
