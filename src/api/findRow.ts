import type { Page } from './client';

/** Few requests for many rows. A back end may give fewer at once. */
const SIZE = 100;
/** Where a back end answers the same page again and again, the search ends. */
const PAGES = 50;

/**
 * A record among the pages of its list, for back ends that have no operation for the single one. Nothing where it is gone:
 *
 *     findRow((page, size) => ToolApi.loans({}, page, size), ({ id }) => id === item.id)
 */
export async function findRow<Row>(
  load: (page: number, size: number) => Promise<Page<Row>>,
  isIt: (row: Row) => boolean,
): Promise<Row | undefined> {
  let seen = 0;
  for (let page = 1; page <= PAGES; page++) {
    const { rows, total = rows.length < SIZE ? 0 : Number.POSITIVE_INFINITY } = await load(page, SIZE);
    const found = rows.find(isIt);
    seen += rows.length;
    if (found || !rows.length || seen >= total) return found;
  }
}

/** All rows of a list whose back end gives them in pages only. */
export async function everyRow<Row>(load: (page: number, size: number) => Promise<Page<Row>>): Promise<Row[]> {
  const rows: Row[] = [];
  await findRow(load, (row) => {
    rows.push(row);
    return false;
  });
  return rows;
}
