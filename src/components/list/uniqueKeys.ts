import { isSameContent } from '@/utils/content';

type RowKey<Row> = (row: Row) => string;

/** The keys of rows whose `rowKey` an earlier row has already, such as the second of two equal payments. */
const ownKeys = new WeakMap<object, string>();

/** A list's `rowKey`, made unique among the rows that `addRows` has taken. */
export const uniqueKey =
  <Row>(rowKey: RowKey<Row>): RowKey<Row> =>
  (row) =>
    ownKeys.get(row as object) ?? rowKey(row);

const hasId = (row: unknown) => typeof row !== 'object' || (row !== null && 'id' in row);

/**
 * Adds a page to the rows of a list. No page holds a record twice: rows of one key are different ones there. On a later page
 * it may be the same row, pushed there by a new record.
 */
export function addRows<Row>(rows: Map<string, Row>, page: readonly Row[], rowKey: RowKey<Row>) {
  const own = new Set<string>();
  for (const row of page) {
    const name = rowKey(row);
    const isTaken = (key: string) =>
      own.has(key) || (rows.has(key) && !hasId(row) && !isSameContent(rows.get(key), row));
    let key = name;
    for (let count = 2; isTaken(key); count++) key = `${name} ${count}`;
    if (key !== name && typeof row === 'object' && row) ownKeys.set(row, key);
    own.add(key);
    rows.set(key, row);
  }
}
