import type { Identity } from './identity';
import { writeJson } from './json';

/** A request on its way to a back end, written by this server. */
export interface Draft {
  method: string;
  path: string;
  query: [name: string, value: string][];
  headers: Record<string, string>;
  /** As the phone sends it; nothing where it was read here. */
  body?: AsyncIterable<Uint8Array> | Buffer;
  /** A form that was written here. */
  form?: FormData | URLSearchParams;
  /** The body where it is JSON that has been read here. */
  json?: unknown;
  /** Whose password or code it tries. */
  account?: string;
}

/**
 * Writes the signed-in person into a request, in place of whatever the phone says of who asks. The back end believes it, so
 * the session is checked before.
 */
export type Vouch = (draft: Draft, caller: Identity) => Draft;

/** Signs the caller in with a form; nothing of the phone's own request goes along. */
export const signInBy =
  (form: (caller: Identity) => Record<string, string>): Vouch =>
  ({ path, headers }, caller) => ({
    method: 'POST',
    path,
    query: [],
    headers: Object.fromEntries(Object.entries(headers).filter(([name]) => name.startsWith('x-sandbox-'))),
    form: new URLSearchParams(form(caller)),
  });

/** Signs a web console in by a scanned code. It reads the person's id from the field `personName`. */
export const letConsoleIn: Vouch = ({ method, path, query, headers: all }, { userGuid }) => {
  // The console has a token of its own; the person's are for others.
  const { token, authorization, ...headers } = all;
  const others = query.filter(([name]) => !/person/i.test(name));
  return { method, path, query: [['personName', userGuid], ...others], headers };
};

/** The web consoles have plain paths, which lead to no operation of the management back end and name nobody. */
export const isConsole = (path: string) => /^[\w./-]+$/.test(path) && !/masterapi|person/i.test(path);

/** What the operations of the management back end call whoever asks. Some know them by the one id, some by the other. */
const ASKER = /^(?:person|operator|owner|applicant|uploader)(id|guid|name)$/;
function asCaller(name: string, value: unknown, { userGuid, personId, personName }: Identity) {
  const [, what] = ASKER.exec(name.replaceAll('_', '').toLowerCase()) ?? [];
  if (!what) return value;
  if (what === 'name') return personName;
  // A back end may write the same id as a number, or in capitals.
  const id = writeJson(value).replaceAll('"', '').toLowerCase();
  if ([userGuid, personId].some((own) => own.toLowerCase() === id)) return value;
  return what === 'guid' ? userGuid : personId;
}

/** The management back end gives out tokens to whomever the query names, and believes who decides. */
export const nameCaller: Vouch = (draft, caller) => {
  if (isConsole(draft.path)) return letConsoleIn(draft, caller);
  const { 'x-auth-token': console, ...headers } = draft.headers;
  const { personId, personName } = caller;
  const own = Object.entries({ personId, ...(personName && { personName }) });
  if (draft.path.endsWith('/direct-token')) return { ...draft, query: own, headers, json: undefined };
  const named = (content: unknown): unknown => {
    if (Array.isArray(content)) return content.map(named);
    if (typeof content !== 'object' || !content) return content;
    const fields = Object.entries(content);
    // Other signs are interpreted here and there, and other letters taken for these.
    if (!fields.every(([name]) => /^\w+$/.test(name))) throw new SyntaxError('a field has no plain name');
    return Object.fromEntries(fields.map(([name, value]) => [name, asCaller(name, value, caller)]));
  };
  const query = draft.query.map(([name, value]): [string, string] => [name, String(asCaller(name, value, caller))]);
  return { ...draft, query, headers, json: named(draft.json) };
};
