import type { Identity } from './identity';
import { plainPath } from './paths';

/** What a phone says of who asks goes no further than this server: it says that itself, by the sign-in that it has seen. */

/** Everything that the phone's headers say, but what they say of its body. */
const withoutBody = ({ headers }: Request) =>
  new Headers([...headers].filter(([name]) => !/^(content-|transfer-encoding$)/.test(name)));

/** The management back end and the web consoles believe what the query says of the person. */
export function nameCaller(request: Request, path: string, { userGuid, userName }: Identity): Request {
  const url = new URL(request.url);
  const { method, signal, body } = request;
  // Whoever has such a token is that person there. A form's fields would count as well.
  if (plainPath(path).includes('direct-token')) {
    url.search = String(new URLSearchParams({ personId: userGuid, ...(userName && { personName: userName }) }));
    return new Request(url, { method, signal, headers: withoutBody(request) });
  }
  // A scanned code lets a console in: as the person of that id.
  if (!url.searchParams.has('personName')) return request;
  url.searchParams.set('personName', userGuid);
  return new Request(url, { method, signal, headers: request.headers, body, duplex: 'half' } as RequestInit);
}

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
