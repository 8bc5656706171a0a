import { isServed, ownAddress, targetOf, withoutKeyFields } from './addresses';
import { type BackEnd, backEnds, env } from './backEnds';

/**
 * Some back ends fetch files by themselves: the invoice to be read, the signature under a contract. Phones know a file
 * by its address on this server, which no back end can open, and the real one may carry a key that no phone may hold.
 * So both are translated into each other on the way.
 */
type Translate = (text: string) => string;

/** The stores that a back end fetches from, as far as they are real. */
const storesOf = ({ fetchesFrom = [] }: BackEnd) =>
  fetchesFrom.map((prefix) => [prefix, backEnds[prefix]!] as const).filter(([, { address }]) => env(address));

/** A phone's address of a stored file as the back end can open it. Any other text stays as it is. */
function forBackEnd(backEnd: BackEnd, { headers }: Request): Translate {
  const here = [headers.get('host'), headers.get('origin')?.split('://')[1], headers.get('x-forwarded-host')];
  return (text) => {
    const isOwn = text.startsWith('/') || (URL.canParse(text) && here.includes(new URL(text).host));
    const address = isOwn && URL.canParse(text, 'http://here') && new URL(text, 'http://here');
    if (!address) return text;
    for (const [prefix, store] of storesOf(backEnd)) {
      const path = address.pathname.slice(prefix.length + 1);
      if (address.pathname.startsWith(`/${prefix}/`) && isServed(store, path))
        return targetOf(store, path, address.search).target.href;
    }
    return text;
  };
}

/** The way back. */
function forPhones(backEnd: BackEnd): Translate {
  const stores = storesOf(backEnd).map(([prefix, store]) => [prefix, targetOf(store, '/')] as const);
  return (text) => {
    if (!/^https?:/.test(text) || !URL.canParse(text)) return text;
    for (const [prefix, place] of stores) {
      const own = ownAddress(withoutKeyFields(new URL(text), place.keyNames), prefix, place);
      if (own) return own;
    }
    return text;
  };
}

/** What people type may look like an address too: only fields that hold one are translated. */
const HOLDS_ADDRESS = /urls?$|^signatureImage$/i;

function inFields(value: unknown, translate: Translate, holdsAddress = false): unknown {
  if (typeof value === 'string') return holdsAddress ? translate(value) : value;
  if (Array.isArray(value)) return value.map((each) => inFields(each, translate, holdsAddress));
  if (typeof value !== 'object' || !value) return value;
  const fields = Object.entries(value).map(([name, each]) => [
    name,
    inFields(each, translate, HOLDS_ADDRESS.test(name)),
  ]);
  return Object.fromEntries(fields);
}

/** What is no JSON after all goes on as it came. */
function changed(body: string, change: (body: string) => unknown) {
  try {
    return JSON.stringify(change(body));
  } catch {
    return body;
  }
}

const isJson = ({ headers }: Request | Response) => !!headers.get('content-type')?.includes('json');
/** Texts that name a file are short; anything longer is passed on as it flows. */
const LONGEST = 1_000_000;

/** A request whose file addresses the back end can open. */
export async function withRealAddresses(request: Request, backEnd: BackEnd): Promise<Request> {
  const length = Number(request.headers.get('content-length'));
  if (!storesOf(backEnd).length || !isJson(request) || !length || length > LONGEST) return request;
  const { url, method, signal } = request;
  const headers = new Headers(request.headers);
  headers.delete('content-length');
  const translate = forBackEnd(backEnd, request);
  const body = changed(await request.text(), (text) => inFields(JSON.parse(text), translate));
  return new Request(url, { method, headers, signal, body });
}

/** An answer that names the files as the phones can open them. */
export async function withOwnAddresses(answer: Response, backEnd: BackEnd): Promise<Response> {
  if (!storesOf(backEnd).length || !isJson(answer) || !answer.body) return answer;
  const headers = new Headers(answer.headers);
  for (const name of ['content-length', 'content-encoding', 'transfer-encoding']) headers.delete(name);
  const text = await answer.text();
  const translate = forPhones(backEnd);
  // Most answers name no file.
  const names = storesOf(backEnd).some(([, { address }]) => text.includes(new URL(env(address)).host));
  // An address may be the whole answer, or stand in a field of any name.
  const inAll = (json: string) =>
    JSON.parse(json, (_, value) => (typeof value === 'string' ? translate(value) : value));
  return new Response(names ? changed(text, inAll) : text, { status: answer.status, headers });
}
