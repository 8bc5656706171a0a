import type { Identity } from './identity';
import { writeJson } from './json';

/** A request on its way to a back end, written by this server. */
export interface Draft {
  method: string;
  path: string;
  query: [name: string, value: string][];
  headers: Headers;
  body?: BodyInit | null;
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
    headers: new Headers([...headers].filter(([name]) => name.startsWith('x-sandbox-'))),
    body: new URLSearchParams(form(caller)),
  });

/** Signs a web console in by a scanned code. It reads the person's id from the field `personName`. */
export const letConsoleIn: Vouch = ({ method, path, query, headers }, { userGuid }) => {
  // The console has a token of its own; the person's are for others.
  for (const name of ['token', 'authorization']) headers.delete(name);
  const others = query.filter(([name]) => !/person/i.test(name));
  return { method, path, query: [['personName', userGuid], ...others], headers };
};

/** The web console at the address of the management back end has all paths that aren't its own. */
export const besideManagement = (path: string) => !/^\/(mobile)?masterapi(\/|$)/i.test(path);

/** What the operations of the management back end call whoever asks. Some know them by the one id, some by the other. */
const ASKERS = ['person', 'operator', 'owner', 'applicant', 'uploader'];
function asCaller(name: string, value: unknown, { userGuid, personId, personName }: Identity) {
  const [, asker = '', what] = /^([a-z]+)(id|name)$/.exec(name.replace(/[\W_]/g, '').toLowerCase()) ?? [];
  if (!ASKERS.includes(asker)) return value;
  if (what === 'name') return personName;
  // A back end may write the same id as a number, or in capitals.
  const id = writeJson(value).replaceAll('"', '').toLowerCase();
  return [userGuid, personId].some((own) => own.toLowerCase() === id) ? value : personId;
}

/** The management back end gives out tokens to whomever the query names, and believes who decides. */
export const nameCaller: Vouch = (draft, caller) => {
  const { path, query, headers, json } = draft;
  if (besideManagement(path)) return letConsoleIn(draft, caller);
  if (path.endsWith('/direct-token')) {
    const { personId, personName } = caller;
    return { ...draft, query: Object.entries({ personId, ...(personName && { personName }) }), headers, body: null };
  }
  headers.delete('x-auth-token');
  const named = (content: unknown): unknown => {
    if (Array.isArray(content)) return content.map(named);
    if (typeof content !== 'object' || !content) return content;
    return Object.fromEntries(Object.entries(content).map(([name, value]) => [name, asCaller(name, value, caller)]));
  };
  return {
    ...draft,
    query: query.map(([name, value]) => [name, String(asCaller(name, value, caller))]),
    json: named(json),
  };
};
