import { randomUUID } from 'node:crypto';
import type { Context } from 'hono';
import { deleteCookie, generateCookie, getCookie } from 'hono/cookie';
import { bossPerson } from '../src/api/bossPerson';
import { decrypt, encrypt, type Identity, markOf, seal, unseal } from './identity';
import { withExactNumbers } from './json';

/**
 * This server stores no sessions: each browser brings its own in a signed cookie. That also holds the token, encrypted,
 * since requests for pictures and notifications can't carry one.
 */
const COOKIE = 'velkor072';
export function cookieOf(caller: Identity, token: string) {
  const [sealed, kept] = [seal({ caller }), encrypt(token)];
  // Browsers drop a cookie of more than 4,096 letters, and with it the whole sign-in.
  return sealed.length + kept.length < 3900 ? `${sealed}.${kept}` : sealed;
}

/** Who signed in through this server. Other sealed texts, such as the sandbox's tokens, name nobody under `caller`. */
export function callerOf(context: Context): Identity | undefined {
  const caller = unseal<{ caller?: Identity }>(getCookie(context, COOKIE))?.caller;
  return caller && !isEnded(caller) ? caller : undefined;
}

/** The token with which somebody's identity came: the one that the phone shows, or else the one in the cookie. */
export function tokenOf(context: Context, { mark }: Identity): string | undefined {
  const token = context.req.header('token') ?? decrypt(getCookie(context, COOKIE)?.split('.')[2] ?? '');
  return token && markOf(token) === mark ? token : undefined;
}

/** Remembers somebody for a month from now. */
export function remember(context: Context, answer: Response, caller: Identity, token: string) {
  // Not every proxy says how the page came, but the page itself does.
  const { origin, 'x-forwarded-proto': protocol } = context.req.header();
  const secure = [origin, protocol, context.req.url].some((each) => each?.startsWith('https'));
  const options = { httpOnly: true, secure, sameSite: 'Strict', path: '/', maxAge: 30 * 86_400 } as const;
  answer.headers.append('set-cookie', generateCookie(COOKIE, cookieOf(caller, token), options));
  return answer;
}

/** Sign-ins that were ended here: a copy of their cookie opens nothing either. Other servers go by the token alone. */
const ended = new Set<string>();
export const isEnded = ({ session }: Identity) => ended.has(session);

export function forget(context: Context) {
  const session = callerOf(context)?.session;
  if (session) ended.add(session);
  if (ended.size > 100_000) ended.delete(ended.values().next().value!);
  deleteCookie(context, COOKIE, { path: '/' });
}

/** Remembers who signed in, if the answer says that somebody did. */
export async function withSignIn(context: Context, answer: Response): Promise<Response> {
  const said = (await answer
    .clone()
    .text()
    .then((text) => JSON.parse(withExactNumbers(text)))
    .catch(() => null)) as { data?: Partial<Identity & { token: string }> | null } | null;
  const { token, userGuid, tenantGuID, tenantID } = said?.data ?? {};
  if (!answer.ok || !token || !userGuid) return answer;
  const own = { mark: markOf(token), session: randomUUID() };
  const caller = { userGuid, tenantGuID, tenantID, ...bossPerson(said?.data ?? {}), ...own };
  return remember(context, answer, caller as Identity, token);
}
