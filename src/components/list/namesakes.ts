import { isSameContent } from '@/utils/content';

type RowKey<Row> = (row: Row) => string;

/** The rows that are called like an earlier one, such as the second of two equal payments, with their own keys. */
const namesakes = new WeakMap<object, string>();

/** A list's `rowKey`, by which no two of its rows are the same. */
export const keyIn =
  <Row>(rowKey: RowKey<Row>): RowKey<Row> =>
  (row) =>
    namesakes.get(row as object) ?? rowKey(row);

const hasId = (row: unknown) => typeof row !== 'object' || (row !== null && 'id' in row);

/**
 * Adds a page to the rows of a list. No page holds a record twice: what is called alike there is another one. On a later page
 * it may be the same, pushed there by a new record.
 */
export function addRows<Row>(rows: Map<string, Row>, page: readonly Row[], rowKey: RowKey<Row>) {
  const own = new Set<string>();
  for (const row of page) {
    const name = rowKey(row);
    const isTaken = (key: string) =>
      own.has(key) || (rows.has(key) && !hasId(row) && !isSameContent(rows.get(key), row));
    let key = name;
    for (let count = 2; isTaken(key); count++) key = `${name} ${count}`;
    if (key !== name && typeof row === 'object' && row) namesakes.set(row, key);
    own.add(key);
    rows.set(key, row);
  }
}
