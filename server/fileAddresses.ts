import { ownAddress, targetOf, withoutKeyFields } from './addresses';
import { type BackEnd, backEnds, env } from './backEnds';
import { seal, unseal } from './identity';
import { PASS, understood } from './operations';

/**
 * Some back ends fetch files by themselves: the invoice to be read, the signature under a contract. Phones know a file
 * by its address on this server, which no back end can open. So both are translated into each other on the way.
 */
type Translate = (text: string) => string;

/** The stores that a back end fetches from, as far as they are real. */
const storesOf = ({ fetchesFrom = [] }: BackEnd) =>
  fetchesFrom.map((prefix) => [prefix, backEnds[prefix]!] as const).filter(([, { address }]) => env(address));

/** How long (in ms) a back end may fetch a file through this server, where the file's store wants a key. */
const LIFETIME = 10 * 60_000;

function withPass(own: string) {
  const address = new URL(own, env('SERVER_URL'));
  address.searchParams.set(PASS, seal({ file: own }, LIFETIME));
  return address.href;
}

/** Whether somebody fetches a file by such an address. */
export function hasPass({ method, url }: Request): boolean {
  const address = new URL(url);
  const file = unseal<{ file?: string }>(address.searchParams.get(PASS) ?? '')?.file;
  address.searchParams.delete(PASS);
  return method === 'GET' && !!file && file === address.pathname + address.search;
}

/** A phone's address of a stored file as the back end can open it. Any other text stays as it is. */
function forBackEnd(backEnd: BackEnd, { headers }: Request): Translate {
  const here = [headers.get('host'), headers.get('origin')?.split('://')[1], headers.get('x-forwarded-host')];
  return (text) => {
    const isOwn = text.startsWith('/') || (URL.canParse(text) && here.includes(new URL(text).host));
    const address = isOwn && URL.canParse(text, 'http://here') && new URL(text, 'http://here');
    if (!address) return text;
    for (const [prefix, store] of storesOf(backEnd)) {
      const asked = understood(prefix, store, address);
      if (!asked?.methods.includes('GET')) continue;
      const search = String(new URLSearchParams(asked.query));
      if (store.keys && env('SERVER_URL')) return withPass(`/${prefix}${asked.path}${search && `?${search}`}`);
      const { target, keyNames } = targetOf(store, asked.path, search);
      return withoutKeyFields(target, keyNames).href;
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

/** JSON whose file addresses the back end can open. */
export const withRealAddresses = (json: unknown, backEnd: BackEnd, request: Request) =>
  storesOf(backEnd).length ? inFields(json, forBackEnd(backEnd, request)) : json;

/** The way back. */
function forPhones(backEnd: BackEnd): Translate {
  const places = storesOf(backEnd).map(([prefix, store]) => ({ prefix, store, place: targetOf(store, '/') }));
  const here = env('SERVER_URL') && new URL(env('SERVER_URL')).origin;
  return (text) => {
    if (!URL.canParse(text)) return text;
    const address = new URL(text);
    if (address.origin === here && address.searchParams.has(PASS)) {
      address.searchParams.delete(PASS);
      return address.pathname + address.search;
    }
    for (const { prefix, store, place } of places) {
      const kept = withoutKeyFields(address, place.keyNames);
      const own = ownAddress(kept, prefix, place);
      // Where this server doesn't hand the file out, the store's own address stays.
      if (own) return understood(prefix, store, new URL(own, 'http://here'))?.methods.includes('GET') ? own : kept.href;
    }
    return text;
  };
}

/** A web address that is a whole text of JSON, and one whose end may still come. */
const ADDRESS = /(?<!\\)"https?:(?:[^"\\]|\\.)*"/g;
const LONGEST = 4000;

/** An answer that names the files as the phones can open them, changed as it flows. */
export function withOwnAddresses(answer: Response, backEnd: BackEnd): Response {
  if (!storesOf(backEnd).length || !answer.body || !answer.headers.get('content-type')?.includes('json')) return answer;
  const translate = forPhones(backEnd);
  let kept = '';
  const change = new TransformStream<string, string>({
    transform(part, controller) {
      const text = kept + part;
      let done = 0;
      const told = text.replace(ADDRESS, (found, place: number) => {
        done = place + found.length;
        try {
          return JSON.stringify(translate(JSON.parse(found)));
        } catch {
          return found;
        }
      });
      const last = text.lastIndexOf('"');
      const isOpen = last >= done && text.length - last < LONGEST && 'http'.startsWith(text.slice(last + 1, last + 5));
      kept = isOpen ? text.slice(last) : '';
      controller.enqueue(told.slice(0, told.length - kept.length));
    },
    flush: (controller) => controller.enqueue(kept),
  });
  const headers = new Headers(answer.headers);
  headers.delete('content-length');
  const body = answer.body
    .pipeThrough(new TextDecoderStream())
    .pipeThrough(change)
    .pipeThrough(new TextEncoderStream());
  return new Response(body, { status: answer.status, headers });
}
