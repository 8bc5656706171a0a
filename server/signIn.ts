import { randomUUID } from 'node:crypto';
import type { Context } from 'hono';
import { deleteCookie, generateCookie } from 'hono/cookie';
import { bossPerson } from '../src/api/bossPerson';
import { isFields } from '../src/api/envelope';
import { decrypt, encrypt, type Identity, markOf, seal, unseal } from './identity';
import { withExactNumbers } from './json';
import type { Heard } from './requests';
import { endSession, isEnded } from './together';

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

/** The two parts of the cookie: the identity, sealed, and the token. */
const cookiesOf = ({ headers }: Heard) =>
  /(?:^|; ?)velkor072=([^.;]*\.[^.;]*)\.?([^;]*)/.exec(headers.cookie ?? '') ?? [];

/** Who signed in through this server. Other sealed texts, such as the sandbox's tokens, name nobody under `caller`. */
export function callerOf(heard: Heard): Identity | undefined {
  const [, sealed] = cookiesOf(heard);
  const caller = sealed && unseal<{ caller?: Identity }>(sealed)?.caller;
  return caller && !isEnded(caller) ? caller : undefined;
}

/** The token with which somebody's identity came: the one that the phone shows, or else the one in the cookie. */
export function tokenOf(heard: Heard, { mark }: Identity): string | undefined {
  const token = heard.headers.token ?? decrypt(cookiesOf(heard)[2] ?? '');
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

/** Ends a sign-in: a copy of its cookie opens nothing either. */
export async function forget(context: Context, caller?: Identity) {
  deleteCookie(context, COOKIE, { path: '/' });
  if (caller?.session) await endSession(caller.session);
}

/** Remembers who signed in, if the answer says that somebody did. */
export async function withSignIn(context: Context, answer: Response): Promise<Response> {
  const said: unknown = await answer
    .clone()
    .text()
    .then((text) => JSON.parse(withExactNumbers(text)))
    .catch(() => null);
  // Some back ends answer the person without an envelope.
  const person = isFields(said) ? ((said.data ?? said) as Partial<Identity & { token: string }>) : {};
  const { token, userGuid, tenantGuID, tenantID } = person;
  if (!answer.ok || !token || !userGuid) return answer;
  const own = { mark: markOf(token), session: randomUUID() };
  // Some write people's ids as numbers.
  const caller = { userGuid: String(userGuid), tenantGuID, tenantID, ...bossPerson(person), ...own };
  return remember(context, answer, caller as Identity, token);
}
