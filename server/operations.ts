import { unescape as decoded } from 'node:querystring';
import { type BackEnd, backEnds } from './backEnds';
import { remembered } from './remembered';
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

/**
 * What may stand between the slashes of a path: letters, digits, and the signs of ids and of files' names. To some server
 * any other sign means something, and so does a dot at the beginning, or "%" before what could be decoded a second time.
 */
const NAME = /^(?! *\.| +$)(?:[\p{L}\p{M}\p{N} _.,'@+()[\]（）【】《》“”‘’、，。：·—…-]|%(?![\da-f]{2}|u))*$/iu;

const written = (places: string[]) => `/${places.map(encodeURIComponent).join('/')}`;

/** The fields of a query, named by plain words: PHP frameworks take an operation from such as "s" and "_url". */
function fieldsOf(search: string) {
  const fields = search ? [...new URLSearchParams(search)].filter(([name]) => name !== PASS) : [];
  return fields.every(([name]) => /^[a-z]\w+$/i.test(name)) ? fields : undefined;
}

/** The operations that take a password or a code. */
const guarded = Object.values(backEnds).flatMap(({ passwords = {} }) => Object.keys(passwords));

/** Whether a path leads to a picture or another file that somebody has stored. */
function isFile({ files }: BackEnd, places: string[]) {
  const path = places.join('/').normalize('NFKC').toLowerCase();
  // PHP frameworks find an operation anywhere in a path, and read what follows as its fields.
  if (guarded.some((each) => `/${path}/`.includes(`${each.toLowerCase()}/`))) return false;
  return files === 'only' || (files && !/^api(\/|$)/.test(path) && /^files\/|\.\w+$/.test(path));
}

/** The operations are those that the sample company plays: that is all that the phones ask for. */
const placeAt = remembered((address): Omit<Asked, 'query'> | undefined => {
  const [, prefix = '', rest = ''] = /^\/([^/]+)\/(.*)/.exec(address) ?? [];
  // The router also knows a prefix with encoded letters, which no phone writes.
  const backEnd = backEnds[prefix];
  // Names like "100%.jpg" are sent unescaped.
  const places = rest.split('/').map((text) => decoded(text));
  if (!backEnd || !places.every((text) => NAME.test(text))) return undefined;
  const path = written(places);
  if (!path.includes('//')) {
    const methods = backEnd.isConsole?.(path) ? ['GET'] : methodsAt(prefix, path);
    if (methods.includes('GET')) methods.push('HEAD');
    if (methods.length) return { path, methods };
  }
  const named = places.filter((place) => !!place);
  return isFile(backEnd, named) ? { path: written(named), methods: ['GET', 'HEAD'], isFile: true } : undefined;
});

/** What is asked for at an address of this server, if it is an operation of a back end or one of its files. */
export function understood(path: string, search = ''): Asked | undefined {
  const place = placeAt(path);
  const query = place?.isFile ? [] : fieldsOf(search);
  return place && query && { ...place, query };
}
