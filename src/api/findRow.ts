import { isEnd, type Page } from './pages';

/** As the lists ask: a back end may refuse larger pages. */
const SIZE = 20;
/** Where the first page wasn't enough, so many are asked for side by side: a slow line would take long for one by one. */
const AT_ONCE = 4;
/** Should the pages never end. */
const PAGES = 1000;

type LoadPage<Row> = (page: number, size: number) => Promise<Page<Row> | Row[] | null | undefined>;

/** The pages of a list, one after the other. */
async function* pagesOf<Row>(load: LoadPage<Row>, size: number) {
  for (let page = 1; page <= PAGES; page += page === 1 ? 1 : AT_ONCE) {
    const some = Array.from({ length: page === 1 ? 1 : AT_ONCE }, (_, index) => load(page + index, size));
    // Nobody may want the later ones any more.
    for (const each of some) each.catch(() => {});
    for (const each of some) yield await each;
  }
}

/** The rows of a list up to its end, or until there are enough. */
async function read<Row>(load: LoadPage<Row>, size = SIZE, isEnough?: (rows: Row[], more: Row[]) => boolean) {
  const rows: Row[] = [];
  let last = '';
  for await (const answer of pagesOf(load, size)) {
    if (Array.isArray(answer)) return answer;
    const { rows: more = [] } = answer ?? {};
    const now = JSON.stringify(more.map((row) => (row as { id?: unknown } | null)?.id ?? row));
    const isRepeated = now === last;
    if (!isRepeated) rows.push(...more);
    last = now;
    if (isEnough?.(rows, more) || isEnd({ rows: [], ...answer }, { came: rows.length, size, isRepeated })) break;
  }
  return rows;
}

/** All rows of a list whose back end gives them in pages only. */
export const everyRow = <Row>(load: LoadPage<Row>): Promise<Row[]> => read(load);

/** The first rows of a list, as many as a screen shows. A back end may give fewer at once, whatever is asked for. */
export const firstRows = async <Row>(load: LoadPage<Row>, count: number, size = SIZE): Promise<Row[]> =>
  count ? (await read(load, size, (rows) => rows.length >= count)).slice(0, count) : [];

/**
 * A record among the pages of its list, for back ends that have no operation for the single one. Nothing where it is gone:
 *
 *     findRow((page, size) => ToolApi.loans({}, page, size), ({ id }) => id === item.id)
 */
export const findRow = async <Row>(load: LoadPage<Row>, isIt: (row: Row) => boolean): Promise<Row | undefined> =>
  (await read(load, SIZE, (_, more) => more.some(isIt))).find(isIt);
