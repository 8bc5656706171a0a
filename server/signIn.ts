import type { Context } from 'hono';
import { deleteCookie, generateCookie, getCookie } from 'hono/cookie';
import { bossPerson } from '../src/api/bossPerson';
import { type Identity, markOf, seal, unseal } from './identity';

/** The sign-ins that this server has seen: it keeps none, each browser brings its own as a sealed cookie. */
const COOKIE = 'velkor072';

/** Who signed in through this server. Other sealed texts, such as the sandbox's tokens, name nobody under `caller`. */
export const callerOf = (context: Context) => unseal<{ caller?: Identity }>(getCookie(context, COOKIE))?.caller;

/** Remembers somebody for a month from now. */
export function remember(context: Context, answer: Response, caller: Identity) {
  const secure = (context.req.header('x-forwarded-proto') ?? new URL(context.req.url).protocol).startsWith('https');
  const options = { httpOnly: true, secure, sameSite: 'Strict', path: '/', maxAge: 30 * 86_400 } as const;
  answer.headers.append('set-cookie', generateCookie(COOKIE, seal({ caller }), options));
  return answer;
}

export const forget = (context: Context) => deleteCookie(context, COOKIE, { path: '/' });

/** Remembers who signed in, if the answer says that somebody did. */
export async function withSignIn(context: Context, answer: Response): Promise<Response> {
  const said = (await answer
    .clone()
    .json()
    .catch(() => null)) as { data?: Partial<Identity & { token: string }> | null } | null;
  const { token, userGuid, tenantGuID, tenantID } = said?.data ?? {};
  if (!answer.ok || !token || !userGuid) return answer;
  const caller = { userGuid, tenantGuID, tenantID, ...bossPerson(said?.data ?? {}), mark: markOf(token) };
  return remember(context, answer, caller as Identity);
}
