import { isSameContent } from '@/utils/content';

type RowKey<Row> = (row: Row) => string;

/** The keys of rows whose `rowKey` an earlier row has already, such as the second of two equal payments. */
const ownKeys = new WeakMap<object, string>();

/** A list's `rowKey`, made unique among the rows that `addRows` has taken. */
export const uniqueKey =
  <Row>(rowKey: RowKey<Row>): RowKey<Row> =>
  (row) =>
    ownKeys.get(row as object) ?? String(rowKey(row));

/** Whether a key holds an id that stands in a record. */
const holdsId = (key: string, record: object): boolean =>
  Object.entries(record).some(([name, value]) =>
    typeof value === 'object'
      ? !!value && holdsId(key, value)
      : /(id|guid)$/i.test(name) && key.split(' ').includes(String(value)),
  );
/** Whether no other row has its key. */
const isNamed = (key: string, row: unknown) => typeof row !== 'object' || !row || 'id' in row || holdsId(key, row);

/**
 * Adds a page to the rows of a list. No page holds a record twice: rows of one key are different ones there. On a later page
 * it may be the same row, pushed there by a new record.
 */
export function addRows<Row>(rows: Map<string, Row>, page: readonly Row[], rowKey: RowKey<Row>) {
  const own = new Set<string>();
  for (const row of page) {
    const name = rowKey(row);
    const isTaken = (key: string) =>
      own.has(key) || (rows.has(key) && !isNamed(name, row) && !isSameContent(rows.get(key), row));
    let key = name;
    for (let count = 2; isTaken(key); count++) key = `${name} ${count}`;
    if (key !== name && typeof row === 'object' && row) ownKeys.set(row, key);
    own.add(key);
    rows.set(key, row);
  }
}
