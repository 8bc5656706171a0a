import { Readable } from 'node:stream';
import type { BackEnd, SignIn } from './backEnds';
import { withRealAddresses } from './fileAddresses';
import { readJson, writeJson } from './json';
import type { Asked } from './operations';
import type { Draft } from './ownName';

/** A phone's request, as Node has it: making more of each one costs the morning's rush. */
export interface Heard {
  method: string;
  headers: Record<string, string | undefined>;
  body: AsyncIterable<Uint8Array> | null;
}

const MEGABYTE = 2 ** 20;
/** More than anybody writes who only signs in. */
const NOTE = 16_384;
/** More values than any form has. */
const MOST_VALUES = 20_000;

/**
 * The request headers that are passed on. Any other one is meant for this server, or could look as if a proxy that the back
 * end trusts had set it.
 */
const PASSED_ON =
  /^(__tenant|accept-language|authorization|content-(type|length)|if-.+|range|tenant-id|token|user-agent|x-auth-token)$/;

/** What a back end hears of the phone's headers; the sandbox also those that are meant for itself. */
function headersOf({ headers }: Heard, isPlayed: boolean) {
  const told: Draft['headers'] = { accept: '*/*' };
  for (const [name, value] of Object.entries(headers))
    if (value !== undefined && (PASSED_ON.test(name) || (isPlayed && name.startsWith('x-sandbox-'))))
      told[name] = value;
  return told;
}

/** Somebody sends more than is read here. */
export class TooLarge extends Error {}

/** Reads a body that isn't larger than this. */
async function whole(size: number, { headers, body }: Heard): Promise<Buffer> {
  if (Number(headers['content-length']) > size) throw new TooLarge();
  const parts: Uint8Array[] = [];
  let read = 0;
  // Whoever sends too much can still read why it is refused.
  for await (const part of body instanceof Readable ? body.iterator({ destroyOnReturn: false }) : (body ?? [])) {
    read += part.length;
    if (read > size) throw new TooLarge();
    parts.push(part);
  }
  return Buffer.concat(parts);
}

async function jsonOf(size: number, heard: Heard) {
  const json = String(await whole(size, heard));
  if (json.split(/[,[{]/, MOST_VALUES).length === MOST_VALUES) throw new TooLarge();
  return readJson(json);
}

/** An account's name is plain: a database may overlook other signs, or take them for these. */
const ACCOUNT = /^[\w .@+·\u4e00-\u9fff-]{0,100}$/;
/** By what its tries are counted: a column of numbers knows it by the number with which it begins, others without signs. */
function countedAs(name: string) {
  const figure = Number.parseFloat(name);
  return Number.isNaN(figure) ? name.toLowerCase().replace(/[^a-z\d\u4e00-\u9fff]/g, '') || name : String(figure);
}

/** Reads who signs in, and writes the fields that belong to it; nothing where it can't be told whose password is tried. */
async function signInOf(heard: Heard, { account, fields, grant }: SignIn) {
  const type = heard.headers['content-type'] ?? '';
  const read = async () =>
    new Response(new Uint8Array(await whole(NOTE, heard)), { headers: { 'content-type': type } });
  const given: [string, unknown][] = grant
    ? [...(await (await read()).formData())]
    : Object.entries((await jsonOf(NOTE, heard)) ?? {});
  const known = [account, ...fields.split(' ')].flatMap((name) => {
    const value = given.findLast(([each]) => each.toLowerCase() === name.toLowerCase())?.[1];
    return value === undefined || (value && typeof value === 'object') ? [] : [[name, value] as const];
  });
  const named = String(known.find(([name]) => name === account)?.[1] ?? '').trim();
  if (!ACCOUNT.test(named)) return undefined;
  const who = named && countedAs(named);
  if (!grant) return { account: who, json: Object.fromEntries(known) };
  // The application's own name goes along with a person's name and password, and opens nothing without them.
  if (given.find(([name]) => name === 'grant_type')?.[1] !== 'password') return undefined;
  const form = type.includes('multipart') ? new FormData() : new URLSearchParams();
  for (const [name, value] of [['grant_type', 'password'], ...known] as const) form.append(name, String(value));
  return { account: who, form };
}

/** Parses a request as far as this server has to. Nothing where it isn't clear whose password is tried. */
export async function draftOf(
  heard: Heard,
  { path, query }: Asked,
  backEnd: BackEnd,
  { isKnown, isReal }: { isKnown: boolean; isReal: boolean },
): Promise<Draft | undefined> {
  const draft: Draft = { method: heard.method, path, query, headers: headersOf(heard, !isReal) };
  const signIn = backEnd.passwords?.[path];
  if (signIn) {
    const given = await signInOf(heard, signIn).catch(() => undefined);
    return given && { ...draft, query: [], ...given };
  }
  if (!heard.body) return draft;
  if (isReal && !isKnown && backEnd.openPaths) return { ...draft, json: await jsonOf(NOTE, heard) };
  if (backEnd.fetchesFrom && /^application\/json\b/i.test(heard.headers['content-type'] ?? ''))
    return { ...draft, json: withRealAddresses(await jsonOf(2 * MEGABYTE, heard), backEnd, heard) };
  // What can't be read here could name somebody.
  if (backEnd.vouch) return draft;
  // The store of the signatures takes photos too.
  if (backEnd.send) return { ...draft, body: await whole((path.startsWith('/signature/') ? 1 : 20) * MEGABYTE, heard) };
  return { ...draft, body: isReal ? heard.body : await whole((isKnown ? 100 : 20) * MEGABYTE, heard) };
}

/** The address of a draft behind the back end's own. */
export const searchOf = ({ query }: Draft) =>
  query.length ? `?${query.map((field) => field.map(encodeURIComponent).join('=')).join('&')}` : '';

/**
 * The headers and the body of a draft. What was written here gets its own type, and its length: some servers read none of
 * unknown length.
 */
export async function contentOf({ method, headers, body, json, form }: Draft) {
  const isWritten = !!form || json !== undefined;
  if (method === 'GET' || method === 'HEAD' || !(body || isWritten)) {
    if (headers['content-length']) delete headers['content-length'];
    return { headers };
  }
  if (!isWritten) return { headers, body };
  const said = new Response(form);
  const text = form ? Buffer.from(await said.arrayBuffer()) : Buffer.from(writeJson(json));
  const type = form ? said.headers.get('content-type')! : 'application/json;charset=utf-8';
  return { headers: { ...headers, 'content-type': type, 'content-length': String(text.length) }, body: text };
}
