import type { HttpRequest } from './http';
import { Request, type RequestOptions } from './Request';

/** One page of a list, whatever the back end calls its fields. */
export interface Page<Row> {
  rows: Row[];
  /** The number of all rows; absent where the back end doesn't tell. */
  total?: number;
}

/** An operation of a back end: what it takes, then the request options. */
export type Operation<Args, Result> = (args: Args, options?: RequestOptions) => Promise<Result>;
/** An operation that returns one page of a list: the filter, the page number from 1, the page's size. */
export type PageOperation<Query, Row> = (
  query: Query,
  page: number,
  size: number,
  options?: RequestOptions,
) => Promise<Page<Row>>;

export type Send = <Result>(
  method: HttpRequest['method'],
  url: string,
  params?: object,
  data?: unknown,
  options?: RequestOptions,
) => Promise<Result>;

interface Dialect {
  /** Put before each path; "" for the main back end. */
  baseUrl?: string;
  /** How the back end calls the page number and the page's size. */
  pageFields?: readonly [page: string, size: string];
  /** Sends and opens the envelope; the main back end's by default. */
  send?: Send;
}

const rowNames = ['rows', 'items', 'records', 'list', 'result', 'data'] as const;

/** The rows and the total of a list answer, in whichever of the usual forms it comes. */
export function toPage<Row>(answer: unknown): Page<Row> {
  if (Array.isArray(answer)) return { rows: answer as Row[] };
  const record = (answer ?? {}) as Record<string, unknown>;
  for (const name of rowNames) {
    const value = record[name];
    if (Array.isArray(value)) {
      const total = Number(record.total ?? record.totalCount);
      return { rows: value as Row[], total: Number.isFinite(total) ? total : undefined };
    }
    if (name === 'result' && value) return toPage(value);
  }
  return { rows: [], total: 0 };
}

/**
 * The makers of a back end's operations. A service class is then one typed line for each operation:
 *
 *     const { get, post, list } = client({ baseUrl: AppConfig.CONTACT_BASE_URL });
 *     export const LLApiService = {
 *       GetSheet: get<{ id: string }, Sheet>('/api/Liaison/GetSheet'),
 *     };
 */
export function client({ baseUrl = '', pageFields = ['page', 'rows'], send = Request.req }: Dialect = {}) {
  const [pageField, sizeField] = pageFields;
  return {
    /** Sends what it takes as the query. */
    get:
      <Args extends object | undefined, Result>(path: string): Operation<Args, Result> =>
      (args, options) =>
        send('get', baseUrl + path, args, undefined, options),
    /** Sends what it takes as the body: JSON, or a form where it is one. */
    post:
      <Args, Result = unknown>(path: string): Operation<Args, Result> =>
      (args, options) =>
        send('post', baseUrl + path, undefined, args, options),
    /** Takes nothing but the options. */
    load:
      <Result>(path: string) =>
      (options?: RequestOptions) =>
        send<Result>('get', baseUrl + path, undefined, undefined, options),
    /** A page of a list, asked by query. */
    list:
      <Query extends object | undefined, Row>(path: string): PageOperation<Query, Row> =>
      async (query, page, size, options) =>
        toPage<Row>(
          await send('get', baseUrl + path, { ...query, [pageField]: page, [sizeField]: size }, undefined, options),
        ),
    /** A page of a list, asked by body. */
    postList:
      <Query extends object | undefined, Row>(path: string): PageOperation<Query, Row> =>
      async (query, page, size, options) =>
        toPage<Row>(
          await send('post', baseUrl + path, undefined, { ...query, [pageField]: page, [sizeField]: size }, options),
        ),
  };
}
