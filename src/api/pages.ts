import { translate } from '@/translations';
import { AS_IT_CAME } from '@/utils/normalized';
import { ApiException } from './ApiException';

/** One page of a list, whatever the back end calls its fields. What else the answer holds (sums, counts) is `More`. */
export type Page<Row, More = unknown> = {
  rows: Row[];
  /** The number of all rows; absent where the back end doesn't tell. */
  total?: number;
  /** Whether it is the last page; absent where the back end doesn't tell. */
  ended?: boolean;
} & More;

type Fields = Record<string, unknown>;
const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const rowNames = ['rows', 'records', 'items', 'list', 'result', 'data'];
/** What may stand beside the rows of a page, or say that there are none, and is no record's own. */
const beside =
  /^(total|page|current|size|count|skip|start|limit|offset|orders?(By)?$|sort|navigat|trace|has(Next|Prev|More)|is(First|Last|Asc|Desc)|success$|code$|msg$|message$)/i;

/** Which field holds the rows. An empty list may have come as `null`, and one row by itself. */
const rowsIn = (answer: Fields) =>
  rowNames.find((name) => Array.isArray(answer[name])) ??
  rowNames.find((name) => isRecord(answer[name])) ??
  rowNames.find((name) => (answer[AS_IT_CAME] as Fields | undefined)?.[name] === null);

const told = (answer: Fields, name: RegExp) => answer[Object.keys(answer).find((each) => name.test(each)) ?? ''];

/** The number of all rows. Some say 0 or -1 where they haven't counted them. */
export function totalOf(answer: Fields, rows: unknown[]): number | undefined {
  const total = Number(told(answer, /^(total(Count|Elements)?|count)$/) ?? -1);
  return total >= rows.length ? total : undefined;
}

/** Whether a page says that it is the last one. */
function isLast(answer: Fields, page: number): boolean | undefined {
  const hasNext = told(answer, /^has(Next|More)/);
  if (typeof hasNext === 'boolean') return !hasNext;
  const last = told(answer, /^(isL|l)ast(Page)?$/);
  if (typeof last === 'boolean') return last;
  const pages = Number(told(answer, /^(totalP|p)ages$|^pageCount$/));
  return pages > 0 ? page >= pages : undefined;
}

/**
 * Whether a list ends with a page: it says so, it brings no rows or those of the page before, or as many have come as there
 * are. Some tell how many rows a page holds in place of that number, so that a full first page proves nothing.
 */
export function isEnd(
  page: Page<unknown>,
  { came, size, isRepeated }: { came: number; size: number; isRepeated: boolean },
) {
  const { rows, total = Number.POSITIVE_INFINITY, ended } = page;
  if (!rows.length || isRepeated) return true;
  return ended ?? (came >= total && !(came === rows.length && rows.length >= size));
}

/** Whether an answer is a page of a list: a record with rows in it, or with the place for them. */
export const isPage = (answer: unknown) => isRecord(answer) && !!rowsIn(answer);

/**
 * The rows of a list answer, in whichever of the usual forms it comes, and how many there are; the other fields stay beside
 * them. A plain list is the whole of it.
 */
export function toPage<Row, More = unknown>(answer: unknown, number = 1): Page<Row, More> {
  const page = (rows: Row[], total?: number, ended?: boolean, more = {}) =>
    ({ ...more, rows, total, ...(ended !== undefined && { ended }) }) as Page<Row, More>;
  if (Array.isArray(answer)) return page(answer, undefined, true);
  const record = isRecord(answer) ? answer : {};
  const name = rowsIn(record);
  if (!name) {
    // Rows that are there and don't come must not pass for an empty list.
    if (number === 1 && (totalOf(record, []) ?? 0) > 0)
      throw new ApiException(ApiException.ERROR_PARSE, translate('platform.network_error_or_request_exception'));
    return page([], 0, undefined, record);
  }
  const { [name]: value, ...more } = record;
  if (isRecord(value) && ['result', 'data'].includes(name)) return toPage(value, number);
  const rows = toRows<Row>(value);
  return page(rows, totalOf(record, rows), isLast(record, number), more);
}

/** Some lines of a record are called as the rows of a page are. */
const isOne = (answer: Fields) => Object.keys(answer).some((name) => /^(id|guid|code|name)$/i.test(name));

/** A whole list, which some back ends answer as a page; a single record may come as it is. */
export function toRows<Row>(answer: unknown): Row[] {
  if (!isRecord(answer)) return Array.isArray(answer) ? answer : [];
  const isPage = Object.keys(answer).every(
    (name) => rowNames.includes(name) || beside.test(name) || name === AS_IT_CAME,
  );
  return isPage || (rowsIn(answer) && !isOne(answer)) ? toPage<Row>(answer).rows : [answer as Row];
}
