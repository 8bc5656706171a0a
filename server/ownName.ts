import type { Identity } from './identity';
import { plainPath } from './paths';

/**
 * What a phone says of who asks goes no further than this server: it says that itself, by the sign-in that it has seen.
 * Whoever is named by one of these requests is that person there, so none goes out before the main back end was asked.
 */
export type Vouch = (request: Request, path: string, caller: Identity) => Request | undefined;

/** Everything that the phone's headers say, but what they say of its body. */
const withoutBody = ({ headers }: Request) =>
  new Headers([...headers].filter(([name]) => !/^(content-|transfer-encoding$)/.test(name)));

/** Signs the caller in with a form; nothing of the phone's own request goes along. */
export const signInBy =
  (form: (caller: Identity) => Record<string, string>): Vouch =>
  ({ url, headers, signal }, _, caller) => {
    const kept = [...headers].filter(([name]) => name.startsWith('x-sandbox-'));
    const body = new URLSearchParams(form(caller));
    return new Request(url.split('?')[0]!, { method: 'POST', headers: kept, body, signal });
  };

/** Whether some console would take a field for the person's name: one that ignores case, or reads lists. */
const namesPerson = (field: string) =>
  field
    .normalize('NFKC')
    .toLowerCase()
    .replace(/[^a-z]/g, '') === 'personname';

/** A scanned code lets a web console in: as the person of the id that the query calls a name. */
export const letConsoleIn: Vouch = (request, _, { userGuid }) => {
  const url = new URL(request.url);
  const others = [...url.searchParams].filter(([field]) => !namesPerson(field));
  url.search = String(new URLSearchParams([...others, ['personName', userGuid]]));
  const headers = withoutBody(request);
  // The console has a token of its own; the person's is for this server.
  headers.delete('token');
  return new Request(url, { method: request.method, signal: request.signal, headers });
};

/** The management back end's own operations take JSON. A console may stand at the same address, and read forms. */
const isJson = ({ headers }: Request) =>
  /^application\/json(; ?charset=utf-8)?$/i.test(headers.get('content-type') ?? '');

/** The management back end gives out tokens, and lets its console in, to whomever the query names. */
export const nameCaller: Vouch = (request, path, caller) => {
  const { url, method, signal, headers } = request;
  if (plainPath(path).includes('direct-token')) {
    const { personId, personName } = caller;
    const query = new URLSearchParams({ personId, ...(personName && { personName }) });
    return new Request(`${url.split('?')[0]}?${query}`, { method, signal, headers: withoutBody(request) });
  }
  // Some read ";" as "&".
  const fields = new URLSearchParams(new URL(url).search.replaceAll(';', '&')).keys();
  const isSignIn = headers.has('x-auth-token') || [...fields].some(namesPerson);
  const isPlain = ['GET', 'HEAD'].includes(method) || isJson(request);
  return isSignIn || !isPlain ? letConsoleIn(request, path, caller) : undefined;
};

/** The application's own name goes along with a person's name and password, and opens nothing without them. */
export async function onlyByPassword(request: Request): Promise<Request | undefined> {
  const { url, method, signal } = request;
  if (method !== 'POST') return undefined;
  const given = await request.formData().catch(() => undefined);
  if (given?.get('grant_type') !== 'password') return undefined;
  const form = new FormData();
  for (const name of ['grant_type', 'username', 'password']) form.append(name, given.get(name) ?? '');
  return new Request(url.split('?')[0]!, { method, signal, headers: withoutBody(request), body: form });
}
