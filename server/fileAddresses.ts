import { ownAddress, targetOf, withoutKeyFields } from './addresses';
import { type BackEnd, backEnds, env } from './backEnds';
import { isSame, sign } from './identity';
import { type Asked, PASS, understood } from './operations';
import type { Heard } from './requests';

/**
 * Some back ends fetch files by themselves: the invoice to be read, the signature under a contract. Phones know a file
 * by its address on this server, which no back end can open. So both are translated into each other on the way.
 */
type Translate = (text: string) => string;

/** The stores that a back end fetches from, as far as they are real. */
const storesOf = ({ fetchesFrom = [] }: BackEnd) =>
  fetchesFrom.map((prefix) => [prefix, backEnds[prefix]!] as const).filter(([, { address }]) => env(address));

/**
 * What lets a back end fetch one file through this server, where the file's store wants a key. It holds for as long as the
 * back end keeps the address, and until the setting is another one.
 */
const passTo = (own: string) => sign(`file ${own}`, env('FILE_SECRET') || undefined);

const ownAddressOf = (prefix: string, { path, query }: Asked) =>
  `/${prefix}${path}${query.length ? `?${new URLSearchParams(query)}` : ''}`;

function withPass(own: string) {
  const address = new URL(own, env('SERVER_URL'));
  address.searchParams.set(PASS, passTo(own));
  return address.href;
}

/** Whether somebody fetches a file by such an address. */
export function hasPass(prefix: string, asked: Asked, search: string): boolean {
  const pass = search.includes(PASS) && new URLSearchParams(search).get(PASS);
  return !!pass && isSame(pass, passTo(ownAddressOf(prefix, asked)));
}

/** A phone's address of a stored file as the back end can open it. Any other text stays as it is. */
function forBackEnd(backEnd: BackEnd, { headers }: Heard): Translate {
  const here = [headers.host, headers.origin?.split('://')[1], headers['x-forwarded-host']];
  return (text) => {
    const isOwn = text.startsWith('/') || (URL.canParse(text) && here.includes(new URL(text).host));
    const address = isOwn && URL.canParse(text, 'http://here') && new URL(text, 'http://here');
    if (!address) return text;
    for (const [prefix, store] of storesOf(backEnd)) {
      const asked = address.pathname.startsWith(`/${prefix}/`)
        ? understood(address.pathname, address.search)
        : undefined;
      if (!asked?.methods.includes('GET')) continue;
      if (store.keys && env('SERVER_URL')) return withPass(ownAddressOf(prefix, asked));
      const { target, keyNames } = targetOf(store, asked.path, String(new URLSearchParams(asked.query)));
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
export const withRealAddresses = (json: unknown, backEnd: BackEnd, heard: Heard) =>
  namesFiles(backEnd) ? inFields(json, forBackEnd(backEnd, heard)) : json;

/** The way back. */
function forPhones(backEnd: BackEnd): Translate {
  const places = storesOf(backEnd).map(([prefix, store]) => ({ prefix, place: targetOf(store, '/') }));
  const here = env('SERVER_URL') && new URL(env('SERVER_URL')).origin;
  return (text) => {
    if (!URL.canParse(text)) return text;
    const address = new URL(text);
    if (address.origin === here && address.searchParams.has(PASS)) {
      address.searchParams.delete(PASS);
      return address.pathname + address.search;
    }
    for (const { prefix, place } of places) {
      const kept = withoutKeyFields(address, place.keyNames);
      const own = ownAddress(kept, prefix, place);
      // Where this server doesn't hand the file out, the store's own address stays.
      if (!own) continue;
      const { pathname, search } = new URL(own, 'http://here');
      return understood(pathname, search)?.methods.includes('GET') ? own : kept.href;
    }
    return text;
  };
}

/** A web address that is a whole text of JSON. */
const ADDRESS = /(?<!\\)"https?:(?:[^"\\]|\\.)*"/g;

/** Whether a back end's answers may name files by addresses that no phone can open. */
export const namesFiles = (backEnd: BackEnd) => storesOf(backEnd).length > 0;

/** An answer that names the files as the phones can open them. */
export function withOwnAddresses(json: string, backEnd: BackEnd): string {
  const translate = forPhones(backEnd);
  return json.replace(ADDRESS, (found) => {
    try {
      return JSON.stringify(translate(JSON.parse(found)));
    } catch {
      return found;
    }
  });
}
