import type { BackEnd, SignIn } from './backEnds';
import { withRealAddresses } from './fileAddresses';
import { readJson, writeJson } from './json';
import type { Asked } from './operations';
import type { Draft } from './ownName';

const MEGABYTE = 2 ** 20;
/** More than anybody writes who only signs in. */
const NOTE = 16_384;

/**
 * The request headers that are passed on. Any other one is meant for this server, or could look as if a proxy that the back
 * end trusts had set it.
 */
const PASSED_ON =
  /^(__tenant|accept-language|authorization|content-(type|length)|if-.+|range|tenant-id|token|user-agent|x-auth-token)$/i;

/** What a back end hears of the phone's headers; the sandbox also those that are meant for itself. */
function headersOf({ headers }: Request, isPlayed: boolean): Headers {
  const told = [...headers].filter(([name]) => PASSED_ON.test(name) || (isPlayed && name.startsWith('x-sandbox-')));
  return new Headers([...told, ['accept', '*/*']]);
}

/** Somebody sends more than is read here. */
export class TooLarge extends Error {}

/** A body that ends with an error where it becomes too large, so that whoever reads it holds no more than that. */
function upTo(size: number, { body, headers }: Request): ReadableStream<Uint8Array> | null {
  if (Number(headers.get('content-length')) > size) throw new TooLarge();
  let read = 0;
  const count = new TransformStream<Uint8Array, Uint8Array>({
    transform(part, controller) {
      read += part.length;
      if (read > size) controller.error(new TooLarge());
      else controller.enqueue(part);
    },
  });
  return body?.pipeThrough(count) ?? null;
}

const jsonOf = async (size: number, request: Request) => readJson(await new Response(upTo(size, request)).text());

/** Normalises an account's name: spellings that a back end may take for the same account are counted together. */
function plain(text: string) {
  const whole = text.normalize('NFKD').toLowerCase();
  return whole.replace(/[^a-z\d\u4e00-\u9fa5]/g, '') || whole;
}

/** Reads who signs in, and writes the fields that belong to it; nothing where it can't be told whose password is tried. */
async function signInOf(request: Request, { account, fields, grant }: SignIn) {
  const type = request.headers.get('content-type') ?? '';
  const given = grant
    ? [...(await new Response(upTo(NOTE, request), { headers: { 'content-type': type } }).formData())]
    : Object.entries((await jsonOf(NOTE, request)) ?? {});
  const known = [account, ...fields.split(' ')].flatMap((name) => {
    const value = given.findLast(([each]) => each.toLowerCase() === name.toLowerCase())?.[1];
    return value === undefined || (value && typeof value === 'object') ? [] : [[name, value] as const];
  });
  const named = String(known.find(([name]) => name === account)?.[1] ?? '').trim();
  // A back end may ignore invisible letters, and those beyond its limit: one account would look like many here.
  if (/\p{C}|\s\s|.{101}/u.test(named)) return undefined;
  const who = named && plain(named);
  if (!grant) return { account: who, json: Object.fromEntries(known) };
  // The application's own name goes along with a person's name and password, and opens nothing without them.
  if (given.find(([name]) => name === 'grant_type')?.[1] !== 'password') return undefined;
  const body = type.includes('multipart') ? new FormData() : new URLSearchParams();
  for (const [name, value] of [['grant_type', 'password'], ...known] as const) body.append(name, String(value));
  return { account: who, body };
}

const isJson = ({ headers }: Request) => /^application\/json\b/i.test(headers.get('content-type') ?? '');

/** Parses a request as far as this server has to. Nothing where it isn't clear whose password is tried. */
export async function draftOf(
  request: Request,
  { path, query }: Asked,
  backEnd: BackEnd,
  { isKnown, isReal }: { isKnown: boolean; isReal: boolean },
): Promise<Draft | undefined> {
  const draft: Draft = { method: request.method, path, query, headers: headersOf(request, !isReal), body: null };
  const signIn = backEnd.passwords?.[path];
  if (signIn) {
    const given = await signInOf(request, signIn).catch(() => undefined);
    return given && { ...draft, query: [], ...given };
  }
  if (!request.body) return draft;
  if (isReal && !isKnown && backEnd.openPaths) return { ...draft, json: await jsonOf(NOTE, request) };
  if (backEnd.fetchesFrom && isJson(request))
    return { ...draft, json: withRealAddresses(await jsonOf(2 * MEGABYTE, request), backEnd, request) };
  // What can't be read here could name somebody.
  if (backEnd.vouch) return draft;
  // These are held here whole. The store of the signatures takes photos too.
  if (backEnd.send) return { ...draft, body: upTo((path.startsWith('/signature/') ? 1 : 20) * MEGABYTE, request) };
  return { ...draft, body: isReal ? request.body : upTo((isKnown ? 100 : 20) * MEGABYTE, request) };
}

/** The request of a draft, to the same server: the prefix leads it to the back end. */
export async function requestOf({ url, signal }: Request, prefix: string, draft: Draft): Promise<Request> {
  const { method, path, headers, json } = draft;
  const query = draft.query.map((field) => field.map(encodeURIComponent).join('=')).join('&');
  let body = json === undefined ? draft.body : writeJson(json);
  // A body written here gets its own type, and its length: some servers read none of unknown length.
  if (!(body instanceof ReadableStream)) {
    const whole = new Response(body);
    const type = json === undefined ? whole.headers.get('content-type') : 'application/json;charset=utf-8';
    if (type) headers.set('content-type', type);
    body = await whole.arrayBuffer();
    headers.set('content-length', String(body.byteLength));
  }
  const init = { method, headers, signal, body: ['GET', 'HEAD'].includes(method) ? undefined : body, duplex: 'half' };
  return new Request(new URL(`/${prefix}${path}${query && `?${query}`}`, url), init as RequestInit);
}
