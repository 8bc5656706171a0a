import type { Page } from './pages';

/** Few requests for many rows. A back end may give fewer at once. */
const SIZE = 100;
/** Should the pages never end. */
const PAGES = 200;

type LoadPage<Row> = (page: number, size: number) => Promise<Page<Row>>;

/** The rows of a list up to its end, or to the first one that `isIt`. A page that brings nothing new is the end. */
async function read<Row>(load: LoadPage<Row>, isIt?: (row: Row) => boolean) {
  const rows: Row[] = [];
  let last = '';
  for (let page = 1; page <= PAGES; page++) {
    const { rows: more, total = Number.POSITIVE_INFINITY, ended } = await load(page, SIZE);
    const now = JSON.stringify(more);
    if (!more.length || now === last) break;
    last = now;
    rows.push(...more);
    const found = isIt && more.find(isIt);
    if (found) return { rows, found };
    if (ended ?? rows.length >= total) break;
  }
  return { rows };
}

/** All rows of a list whose back end gives them in pages only. */
export const everyRow = async <Row>(load: LoadPage<Row>): Promise<Row[]> => (await read(load)).rows;

/**
 * A record among the pages of its list, for back ends that have no operation for the single one. Nothing where it is gone:
 *
 *     findRow((page, size) => ToolApi.loans({}, page, size), ({ id }) => id === item.id)
 */
export const findRow = async <Row>(load: LoadPage<Row>, isIt: (row: Row) => boolean): Promise<Row | undefined> =>
  (await read(load, isIt)).found;
