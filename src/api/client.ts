import { refusal } from './ApiException';
import type { HttpRequest } from './http';
import { type Page, toPage, toRows } from './pages';
import { Request, type RequestOptions } from './Request';

export { type Page, toPage, toRows };

/** An operation of a back end: what it takes, then the request options. */
export type Operation<Args, Result> = (args: Args, options?: RequestOptions) => Promise<Result>;
/** An operation that returns one page of a list: the filter, the page number from 1, the page's size. */
export type PageOperation<Query, Row, More = unknown> = (
  query: Query,
  page: number,
  size: number,
  options?: RequestOptions,
) => Promise<Page<Row, More>>;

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

const gone = () => {
  throw refusal('记录不存在或已被删除');
};

/**
 * Puts the fields that a path names, such as `:id`, into their places; the others stay to be sent.
 * Without an id there is no record.
 */
function placed(path: string, args: unknown): [path: string, rest: unknown] {
  if (!path.includes('/:')) return [path, args];
  const rest = { ...(args as Record<string, unknown>) };
  const named = path.replace(/:(\w+)/g, (_, name: string) => encodeURIComponent(String(rest[name] || gone())));
  for (const [, name = ''] of path.matchAll(/:(\w+)/g)) delete rest[name];
  return [named, rest];
}

/**
 * The makers of a back end's operations. A service class is then one typed line for each operation:
 *
 *     const { get, put, list } = client({ baseUrl: AppConfig.CONTACT_BASE_URL });
 *     export const LLApiService = {
 *       GetSheet: get<{ id: string }, Sheet>('/api/Liaison/GetSheet'),
 *       ChangeReply: put<{ id: string; text: string }>('/api/Liaison/Reply/:id'),
 *     };
 *
 * Behind the path may stand options that hold for every call of the operation.
 */
export function client({ baseUrl = '', pageFields = ['page', 'rows'], send = Request.req }: Dialect = {}) {
  const [pageField, sizeField] = pageFields;
  const ask: Send = (method, url, params, data, options) =>
    send(method, baseUrl + url, params, data, { asks: true, ...options });
  const change: Send = (method, url, params, data, options) => send(method, baseUrl + url, params, data, options);
  const byQuery =
    (call: Send, method: HttpRequest['method']) =>
    <Args extends object | undefined, Result = unknown>(
      path: string,
      fixed?: RequestOptions,
    ): Operation<Args, Result> =>
    async (args, options) => {
      const [url, query] = placed(path, args);
      return call(method, url, query as object, undefined, { ...fixed, ...options });
    };
  const byBody =
    (call: Send, method: HttpRequest['method']) =>
    <Args, Result = unknown>(path: string, fixed?: RequestOptions): Operation<Args, Result> =>
    async (args, options) => {
      const [url, body] = placed(path, args);
      return call(method, url, undefined, body, { ...fixed, ...options });
    };
  return {
    /** Sends what it takes as the query. */
    get: byQuery(ask, 'get'),
    /** Changes something: sends what it takes as the body, as JSON, or as a form where it is one. */
    post: byBody(change, 'post'),
    put: byBody(change, 'put'),
    /** Change something as well, but send what they take as the query of a request without a body. */
    postQuery: byQuery(change, 'post'),
    putQuery: byQuery(change, 'put'),
    /** A DELETE, by query. */
    remove: byQuery(change, 'delete'),
    /** Only asks, but by body. */
    postGet: byBody(ask, 'post'),
    /** Takes nothing but the options. */
    load:
      <Result>(path: string, fixed?: RequestOptions) =>
      (options?: RequestOptions) =>
        ask<Result>('get', path, undefined, undefined, { ...fixed, ...options }),
    /** All rows of a list at once, asked by query, */
    all:
      <Args extends object | undefined, Row>(path: string, fixed?: RequestOptions): Operation<Args, Row[]> =>
      async (args, options) =>
        toRows(await byQuery(ask, 'get')<Args>(path, fixed)(args, options)),
    /** by body, */
    postAll:
      <Args, Row>(path: string, fixed?: RequestOptions): Operation<Args, Row[]> =>
      async (args, options) =>
        toRows(await byBody(ask, 'post')<Args>(path, fixed)(args, options)),
    /** or by nothing but the options. */
    loadAll:
      <Row>(path: string, fixed?: RequestOptions) =>
      async (options?: RequestOptions): Promise<Row[]> =>
        toRows(await ask('get', path, undefined, undefined, { ...fixed, ...options })),
    /** A page of a list, asked by query. */
    list:
      <Query extends object | undefined, Row, More = unknown>(
        path: string,
        fixed?: RequestOptions,
      ): PageOperation<Query, Row, More> =>
      async (query, page, size, options) =>
        toPage<Row, More>(
          await ask('get', path, { ...query, [pageField]: page, [sizeField]: size }, undefined, {
            ...fixed,
            ...options,
          }),
          page,
        ),
    /** A page of a list, asked by body. */
    postList:
      <Query extends object | undefined, Row, More = unknown>(
        path: string,
        fixed?: RequestOptions,
      ): PageOperation<Query, Row, More> =>
      async (query, page, size, options) =>
        toPage<Row, More>(
          await ask(
            'post',
            path,
            undefined,
            { ...query, [pageField]: page, [sizeField]: size },
            { ...fixed, ...options },
          ),
          page,
        ),
  };
}
