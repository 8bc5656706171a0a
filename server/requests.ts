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

/** The request headers that are passed on. Any other one could look as if a proxy that the back end trusts had set it. */
const PASSED_ON =
  /^(__tenant|accept-language|authorization|content-(type|length)|if-.+|range|tenant-id|token|user-agent|x-(auth-token|sandbox-.+))$/;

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
  const plain = name.toLowerCase().replace(/[^a-z\d.\u4e00-\u9fff]/g, '');
  return String(Number.parseFloat(plain) || plain.replaceAll('.', '') || name);
}

/** Reads who signs in, and writes the fields that belong to it; nothing where it can't be told whose password is tried. */
async function signInOf(heard: Heard, { account, fields, grant }: SignIn) {
  const type = heard.headers['content-type'] ?? '';
  const body = await whole(NOTE, heard);
  const given: Iterable<[string, unknown]> = grant
    ? await new Response(new Uint8Array(body), { headers: { 'content-type': type } }).formData()
    : Object.entries(readJson(String(body)) ?? {});
  const said = new Map([...given].map(([name, value]) => [name.toLowerCase(), value]));
  const named = String(said.get(account.toLowerCase()) ?? '').trim();
  // The application's own name goes along with a person's name and password, and opens nothing without them.
  if (!ACCOUNT.test(named) || (grant && said.get('grant_type') !== 'password')) return undefined;
  const known = [account, ...fields.split(' ')]
    .map((name) => [name, said.get(name.toLowerCase())] as const)
    .filter(([, value]) => value === null || !['undefined', 'object'].includes(typeof value));
  if (!grant) return { account: countedAs(named), json: Object.fromEntries(known) };
  const form = type.includes('multipart') ? new FormData() : new URLSearchParams();
  for (const [name, value] of [['grant_type', 'password'], ...known] as const) form.append(name, String(value));
  return { account: countedAs(named), form };
}

/** Parses a request as far as this server has to. Nothing where it isn't clear whose password is tried. */
export async function draftOf(
  heard: Heard,
  { path, query }: Asked,
  backEnd: BackEnd,
  { isKnown, isReal }: { isKnown: boolean; isReal: boolean },
): Promise<Draft | undefined> {
  const headers: Draft['headers'] = { accept: '*/*' };
  for (const name in heard.headers) if (PASSED_ON.test(name)) headers[name] = heard.headers[name]!;
  const draft: Draft = { method: heard.method, path, query, headers };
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
  if (isReal && !backEnd.send) return { ...draft, body: heard.body };
  // The store of the signatures takes photos too.
  const most = path.startsWith('/signature/') ? 1 : isKnown && !isReal ? 100 : 20;
  return { ...draft, body: await whole(most * MEGABYTE, heard) };
}

/** The address of a draft behind the back end's own. */
export const searchOf = ({ query }: Draft) =>
  query.length ? `?${query.map((field) => field.map(encodeURIComponent).join('=')).join('&')}` : '';

/** The headers and the body of a draft. What was written here gets its own type; its length is known by itself. */
export async function contentOf({ headers, body, json, form }: Draft) {
  if (!body) delete headers['content-length'];
  if (!form && json === undefined) return { headers, body };
  const said = new Response(form);
  const text = form ? Buffer.from(await said.arrayBuffer()) : writeJson(json);
  headers['content-type'] = said.headers.get('content-type') ?? 'application/json;charset=utf-8';
  return { headers, body: text };
}
