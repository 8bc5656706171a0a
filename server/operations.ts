import { type BackEnd, backEnds } from './backEnds';
import { methodsAt } from './sandbox';

/** A request as this server has parsed it. It is written anew from this: nothing is passed on as it came. */
export interface Asked {
  /** Behind the prefix, each place encoded once. */
  path: string;
  query: [name: string, value: string][];
  /** By which it can be asked. */
  methods: string[];
  /** It is a stored file, not an operation. */
  isFile?: true;
}

/** The field by which a back end shows that it may fetch a file here. */
export const PASS = 'velkorPass';

/** The decoded segments of a path; nothing where one could be decoded a second time, or lead out of its folder. */
function placesOf(path: string) {
  try {
    // Names like "100%.jpg" are sent unescaped.
    const places = path
      .slice(1)
      .replace(/%(?![\da-f]{2}|u)/gi, '%25')
      .split('/')
      .map(decodeURIComponent);
    const isClear = (text: string) =>
      !/[\\\p{Cc}]|%(u|[0-9a-f]{2})/iu.test(text) && !text.split('/').some((step) => /^[. ]*$/.test(step));
    return places.every((text) => !text || isClear(text)) ? places : undefined;
  } catch {
    return undefined;
  }
}

const written = (places: string[]) => `/${places.map(encodeURIComponent).join('/')}`;

/** The fields of a query; nothing where a name has signs that some servers interpret, or two differ in capitals only. */
function fieldsOf(search: string) {
  const fields = [...new URLSearchParams(search)].filter(([name]) => name !== PASS);
  const names = new Set(fields.map(([name]) => name));
  const isPlain = [...names].every((name) => /^[a-z]\w+$/i.test(name));
  const isClear = new Set([...names].map((name) => name.toLowerCase())).size === names.size;
  return isPlain && isClear && fields.length <= 500 ? fields : undefined;
}

/** The operations that take a password or a code. */
const guarded = Object.values(backEnds).flatMap(({ passwords = {} }) => Object.keys(passwords));

/** Whether a path leads to a picture or another file that somebody has stored. */
function isFile({ files }: BackEnd, places: string[]) {
  const path = places.join('/').toLowerCase();
  // PHP frameworks find an operation anywhere in a path, and read what follows as its fields.
  if (guarded.some((each) => `/${path}/`.includes(`${each.toLowerCase()}/`))) return false;
  return files === 'only' || (files && !/^api(\/|$)/.test(path) && /^files\/|\.\w+$/.test(path));
}

/**
 * What is asked for, if it is an operation of that back end or one of its files. The operations are those that the sample
 * company plays: that is all that the phones ask for.
 */
export function understood(prefix: string, backEnd: BackEnd, address: URL): Asked | undefined {
  // The router also knows a prefix with encoded letters, which no phone writes.
  const isOwn = address.pathname.startsWith(`/${prefix}/`);
  const places = isOwn && placesOf(address.pathname.slice(prefix.length + 1));
  if (!places) return undefined;
  const path = written(places);
  if (!path.includes('//') && !places.some((place) => /[?#%;]/.test(place))) {
    const methods = backEnd.isConsole?.(path) ? ['GET'] : methodsAt(prefix, path);
    const query = fieldsOf(address.search);
    if (methods.includes('GET')) methods.push('HEAD');
    if (methods.length) return query && { path, query, methods };
  }
  const named = places.filter((place) => !!place);
  return isFile(backEnd, named)
    ? { path: written(named), query: [], methods: ['GET', 'HEAD'], isFile: true }
    : undefined;
}
