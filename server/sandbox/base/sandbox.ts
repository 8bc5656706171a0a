import type { Context } from 'hono';
import { seal, unseal } from '../../identity';
import { MARK, withExactNumbers, writeJson } from '../../json';
import { type Company, companyOf, type Person } from './company';
import { otherwise } from './otherwise';
import { picture } from './pictures';

/** What a handler knows of a request. */
export interface Call {
  company: Company;
  /** The signed-in person, from the token. */
  me: Person;
  /** The query, or the fields of the body. A form's fields come as texts. */
  // biome-ignore lint/suspicious/noExplicitAny: the fields are checked by name; the handler knows their types
  args: Record<string, any>;
  /** The files of a form, stored: their paths below the picture server. */
  files: { field: string; path: string; name: string }[];
  request: Request;
}

type Handler = (call: Call) => unknown;

const methods = ['GET', 'POST', 'PUT', 'DELETE'] as const;

interface Operation {
  open: boolean;
  required: string[];
  handler: Handler;
}

/** An answer of the server that isn't a success: its "no" with a message, or a failure status. */
class Refusal extends Error {
  constructor(
    message: string,
    readonly status?: number,
  ) {
    super(message);
  }
}
/** Ends a handler with the server's "no", in words for the user. */
export const refuse = (message: string, status?: number): never => {
  throw new Refusal(message, status);
};
/** Ends a handler unless the caller has the right. */
export const allow = (allowed: unknown, message = '没有权限执行此操作') => {
  if (!allowed) refuse(message, 403);
};

export const issueToken = (company: Company, person: Person, tenantID: number) =>
  seal({ company: company.name, userGuid: person.userGuid, tenantID, issued: company.nextId() });

function personOf(company: Company, token: string | null) {
  const sealed = unseal<{ company: string; userGuid: string; tenantID: number }>(token ?? undefined);
  const person = sealed?.company === company.name ? company.person(sealed.userGuid) : undefined;
  return person && !company.revokedTokens.has(token ?? '') ? person : undefined;
}

interface Dialect {
  /** The token in the request's headers. */
  token?: (headers: Headers) => string | null;
  /** The envelope of an answer. */
  wrap?: (data: unknown) => unknown;
  refusal?: (message: string) => unknown;
  /** The status of a refusal; where answers have no envelope, a 200 would pass for a success. */
  refusalStatus?: number;
  /** Whether somebody uses it at all, and asks as it wants to be asked. */
  admits?: (me: Person, headers: Headers) => boolean;
}

const played = new Map<string, { operations: Map<string, Operation>; dialect: Required<Dialect> }>();

/** How the main back end answers. */
const mainDialect: Required<Dialect> = {
  token: (headers) => headers.get('token'),
  wrap: (data) => ({ success: true, data: data ?? null, message: '' }),
  refusal: (message) => ({ success: false, data: null, message, error: { message } }),
  refusalStatus: 200,
  admits: () => true,
};

/**
 * Declares a back end that is played here. Each operation is one call: its path, the names of the fields that it
 * insists on, and what it answers.
 *
 *     main.get('/api/Message/GetMyMessages', 'operatorID page rows', ({ company, me, args }) => …);
 *     kanban.get('/approval/detail/:taskId', '', ({ args }) => detailOf(args.taskId));
 *
 * Several features may declare the same one: how it answers is said once, by any of them.
 */
export function backEnd(prefix: string, dialect: Dialect = {}) {
  const back = played.get(prefix) ?? { operations: new Map<string, Operation>(), dialect: { ...mainDialect } };
  Object.assign(back.dialect, dialect);
  played.set(prefix, back);
  const declare =
    (method: (typeof methods)[number], open: boolean) => (path: string, fields: string, handler: Handler) => {
      back.operations.set(`${method} ${path}`, { open, required: fields.split(' ').filter(Boolean), handler });
    };
  const makers = (open: boolean) => ({
    get: declare('GET', open),
    post: declare('POST', open),
    put: declare('PUT', open),
    delete: declare('DELETE', open),
  });
  /** Those of `open` need no signed-in user. */
  return { ...makers(false), open: makers(true) };
}

/** The paths of a played back end that need no signed-in user. */
export const openPathsOf = (prefix: string) =>
  [...(played.get(prefix)?.operations ?? [])].filter(([, { open }]) => open).map(([name]) => name.split(' ')[1]!);

/** Where most of the other back ends look for the token. The first part of a JSON web token only says how it is signed. */
export const bearer = (headers: Headers) => headers.get('authorization')?.match(/[^ .]+\.[^.]+$/)?.[0] ?? null;

/** The main back end. */
export const main = backEnd('main');

/** For trying how screens stand an answer: named by the request header "x-sandbox-mood". */
type Mood = 'empty' | 'refuse' | 'error' | 'garbled' | 'slow' | `nulls${0 | 1 | 2}`;

const emptied = (data: unknown): unknown => {
  if (Array.isArray(data)) return [];
  if (typeof data !== 'object' || data === null) return null;
  const list = ['rows', 'records'].find((name) => name in data);
  return list ? { [list]: [], total: 0 } : {};
};

/** What a record is known by, and what an answer can't do without. */
const neverNull =
  /^(|\d+|rows|items|records|list|result|data|total|totalCount|success)$|(ids?|idList|guid|code|key|token)$/i;

const isPlain = (value: unknown) => typeof value === 'object' && !Array.isArray(value);

/** A third of the fields without their values, in each of the three rounds another one. */
const withNulls = (data: unknown, path: string, round: number): unknown =>
  JSON.parse(JSON.stringify(data ?? null), (name, value) => {
    // A record in a record is mostly what the answer is about.
    if (neverNull.test(name) || isPlain(value)) return value;
    const hash = [...(path + name)].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 997, 7);
    return hash % 3 === round ? null : value;
  });

/** A record without a prototype: whatever a name from outside is, it means a field of this record and nothing else. */
const record = (): Call['args'] => Object.create(null);
const isRecord = (value: unknown): value is Call['args'] =>
  typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === null;

/** Puts a form's field where its name says: `friends[0][id]` into the first of `friends`, `days[]` behind its `days`. */
function put(args: Call['args'], name: string, value: unknown) {
  const keys = name.split(/[[\]]+/).filter(Boolean);
  const last = keys.pop() ?? '';
  if ([last, ...keys].includes('__proto__')) return;
  let place = args;
  for (const key of keys) {
    if (!isRecord(place[key])) place[key] = record();
    place = place[key];
  }
  const known = last in place ? [place[last]].flat() : [];
  place[last] = known.length || name.endsWith('[]') ? [...known, value] : value;
}

/** Below the fields themselves, records whose names are all numbers are lists. */
function withLists(args: Call['args']) {
  for (const [name, value] of Object.entries(args)) {
    if (!isRecord(value)) continue;
    withLists(value);
    if (Object.keys(value).every((key) => /^\d+$/.test(key))) args[name] = Object.values(value);
  }
  return args;
}

type Other = ReturnType<typeof otherwise>;
function parse(text: string, other?: Other): object {
  try {
    return JSON.parse(withExactNumbers(text, other && MARK) || '{}', function (this: unknown, name, value) {
      if (name === '__proto__') return undefined;
      return other ? other.take(value, name, Array.isArray(this)) : value;
    });
  } catch {
    return refuse('请求格式错误', 400);
  }
}

async function readFields(company: Company, request: Request, other?: Other) {
  const files: Call['files'] = [];
  const args = record();
  for (const [name, value] of new URL(request.url).searchParams)
    if (name !== '__proto__') args[name] = name in args ? [args[name], value].flat() : value;
  if (request.method === 'GET') return { args, files };
  const type = request.headers.get('content-type') ?? '';
  if (/^(image|application\/(pdf|octet-stream))/.test(type)) {
    const name = new URL(request.url).pathname.split('/').at(-1) ?? '';
    const file = new File([await request.arrayBuffer()], name, { type });
    return { args, files: [{ field: '', name, path: await company.keepFile(file) }] };
  }
  if (!type.includes('form')) return { args: Object.assign(args, parse(await request.text(), other)), files };
  for (const [name, value] of await request.formData())
    if (typeof value === 'string') put(args, name, value);
    else files.push({ field: name, name: value.name, path: await company.keepFile(value) });
  return { args: withLists(args), files };
}

/** The operation at a path. Where its own path says `:taskId`, any text may stand, which is then the field `taskId`. */
function operationAt(operations = new Map<string, Operation>(), method: string, path: string) {
  const exact = operations.get(`${method} ${path}`);
  if (exact) return { operation: exact };
  for (const [declared, operation] of operations) {
    if (!declared.includes(':')) continue;
    const pattern = declared.replace(/:(\w+)/g, '(?<$1>[^/]+)');
    const { groups } = new RegExp(`^${pattern}$`).exec(`${method} ${path}`) ?? {};
    if (!groups) continue;
    const places = Object.entries(groups).map(([name, text]) => [name, decodeURIComponent(text)]);
    return { operation, places: Object.fromEntries(places) as Record<string, string> };
  }
  return {};
}

/** The methods by which a path is asked, of which there are mostly none or one. */
export const methodsAt = (prefix: string, path: string): string[] =>
  methods.filter((each) => operationAt(played.get(prefix)?.operations, each, path).operation);

/** Answers a request to a played back end as a real one would: strictly. */
export async function play(context: Context, prefix: string, request: Request): Promise<Response> {
  const mood = request.headers.get('x-sandbox-mood') as Mood | null;
  const back = played.get(prefix);
  const path = new URL(request.url).pathname.slice(prefix.length + 1);
  // The other back ends hand out the files that they keep below "/files/".
  const file = prefix.endsWith('pictures') ? path.slice(1) : /^\/files\/(.+)/.exec(path)?.[1];
  if (file) return picture(companyOf(request.headers.get('x-sandbox-company')), file);
  const { operation, places } = operationAt(back?.operations, request.method, path);
  if (!back || !operation) {
    const [method] = methodsAt(prefix, path);
    const message = method ? `${path} is a ${method}` : `no operation ${path}`;
    return context.json({ error: { message } }, method ? 405 : 404);
  }
  const { dialect } = back;
  const answer = (message: string, status: number) => context.json(dialect.refusal(message) as object, status as 400);

  const company = companyOf(request.headers.get('x-sandbox-company'));
  const me = personOf(company, dialect.token(request.headers));
  if (!me && !operation.open) return answer('请先登录', 401);
  if (me && !dialect.admits(me, request.headers)) return answer('您没有使用这个系统的权限', 403);
  const other = otherwise({ company, prefix, method: request.method, path, isOpen: operation.open });
  if (mood === 'slow') await new Promise((done) => setTimeout(done, 3000));
  if (mood === 'refuse') return answer('您没有这项权限，请联系管理员', 403);
  if (mood === 'error') return answer('', 500);
  if (mood === 'garbled') return context.html('<html><body>Bad gateway</body></html>');
  try {
    const { args, files } = await readFields(company, request, other);
    Object.assign(args, places);
    const fault = other?.hear(args, !request.headers.get('content-type')?.includes('json'));
    if (fault) refuse(fault, 400);
    const missing = operation.required.filter((name) => args[name] === undefined);
    if (missing.length) return answer(`缺少参数 ${missing.join('、')}`, 400);
    const data = await operation.handler({ company, me: me as Person, args, files, request });
    if (data instanceof Response) return data;
    const told =
      mood === 'empty' ? emptied(data) : mood?.startsWith('nulls') ? withNulls(data, path, Number(mood.at(-1))) : data;
    if (!other) return context.json(dialect.wrap(told) as object);
    const [status, said] = other.say(told);
    return context.body(writeJson(dialect.wrap(said)), status as 200, { 'content-type': 'application/json' });
  } catch (error) {
    if (error instanceof Refusal) {
      const [status, body] = (!error.status && other?.refuse(error.message)) || [];
      return body ? context.json(body, status as 200) : answer(error.message, error.status ?? dialect.refusalStatus);
    }
    console.error(path, error);
    return answer('', 500);
  }
}
