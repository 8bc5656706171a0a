import type { HttpBindings } from '@hono/node-server';
import { type Context, Hono, type MiddlewareHandler } from 'hono';
import { bearerAuth } from 'hono/bearer-auth';
import { bodyLimit } from 'hono/body-limit';
import { compress } from 'hono/compress';
import { deleteCookie, generateCookie, getCookie } from 'hono/cookie';
import { HTTPException } from 'hono/http-exception';
import { streamSSE } from 'hono/streaming';
import { timingSafeEqual } from 'hono/utils/buffer';
import { isServed } from './addresses';
import { type BackEnd, backEnds, env, signIns, standing } from './backEnds';
import { forward } from './forward';
import { type Identity, seal, unseal } from './identity';
import { noteFailure } from './log';
import { aliasOf, notify, streams } from './notifications';
import { leadsOut, plainPath } from './paths';
import { companyOf, play } from './sandbox';
import { captchaPages } from './sandbox/base/smsCodes';
import { sensitiveRequests } from './sandbox/login/accountSecurity';
import { webSignInPage } from './sandbox/login/webSignIn';
import { codesPage } from './sandbox/scan';
import { hostedPages } from './sandbox/web';

/** The phones' one way to all back ends. It keeps no state beside the open notification streams. */
export const app = new Hono();
const COOKIE = 'velkor072';

/** Who signed in through this server. Other sealed texts, such as the sandbox's tokens, name nobody under `caller`. */
const callerOf = (context: Context) => unseal<{ caller?: Identity }>(getCookie(context, COOKIE))?.caller;

/**
 * Whether the page that asks shows somebody else: another page of the same browser has signed in a second person, or the
 * same one to another tenant. What the older page sends must not be filed under the new name.
 */
const isOfAnother = (context: Context, caller?: Identity) => {
  const shown = context.req.header('x-velkor-person');
  return !!shown && !!caller && shown !== `${caller.tenantID}/${caller.userGuid}`;
};

/**
 * This server's own "no". By its code the phones tell it from a back end's of the same status: nothing was done, and the
 * words are for the user.
 */
const refuse = (
  context: Context,
  status: 401 | 403 | 404 | 405 | 409 | 413 | 429 | 501,
  message: string,
  code: 'GATEWAY_REFUSED' | 'GATEWAY_OTHER_PERSON' | 'GATEWAY_SIGN_IN' = 'GATEWAY_REFUSED',
) => context.json({ error: { code, message } }, status);
const wantSignIn = (context: Context) => refuse(context, 401, '请先登录', 'GATEWAY_SIGN_IN');

/** Remembers somebody for a month from now. */
function remember(context: Context, answer: Response, caller: Identity) {
  const secure = (context.req.header('x-forwarded-proto') ?? new URL(context.req.url).protocol).startsWith('https');
  const options = { httpOnly: true, secure, sameSite: 'Strict', path: '/', maxAge: 30 * 86_400 } as const;
  answer.headers.append('set-cookie', generateCookie(COOKIE, seal({ caller }), options));
  return answer;
}

/** Remembers who signed in, if the answer says that somebody did. */
async function withSignIn(context: Context, answer: Response): Promise<Response> {
  const said = (await answer
    .clone()
    .json()
    .catch(() => null)) as { data?: Partial<Identity & { token: string }> | null } | null;
  const { token, userGuid, tenantGuID, tenantID, userName } = said?.data ?? {};
  if (!answer.ok || !token || !userGuid) return answer;
  return remember(context, answer, { userGuid, tenantGuID, tenantID, userName } as Identity);
}

app.onError((error, context) => {
  if (error instanceof HTTPException) return error.getResponse();
  noteFailure(context.req.raw, 500, callerOf(context), error);
  return context.json({ error: { message: '服务暂时无法访问' } }, 500);
});

/** What is counted by the minute: the requests of a network without a sign-in, the passwords that a person tries. */
const counts = { minute: 0, requests: new Map<string, number>() };
function isTooMany(key: string, limit: number) {
  const minute = Math.floor(Date.now() / 60_000);
  if (minute !== counts.minute) Object.assign(counts, { minute, requests: new Map() });
  const count = (counts.requests.get(key) ?? 0) + 1;
  counts.requests.set(key, count);
  return count > limit;
}
/** Enough for whoever mistypes their own, and too few to find out somebody else's. */
const TRIES = 10;

/** Anybody can write the header, so it counts only where a load balancer is known to have added the last address. */
function networkOf(context: Context) {
  const connection = (context.env as Partial<HttpBindings> | undefined)?.incoming?.socket.remoteAddress;
  return (env('BEHIND_PROXY') && context.req.header('x-forwarded-for')?.split(',').at(-1)?.trim()) || connection;
}

/** The same call, made anew for the caller: neither the phone's query nor its headers can name somebody else. */
function onBehalfOf(caller: Identity, { url, headers, signal }: Request, form: NonNullable<BackEnd['form']>) {
  const kept = [...headers].filter(([name]) => name.startsWith('x-sandbox-'));
  const body = new URLSearchParams(form(caller));
  return new Request(url.split('?')[0]!, { method: 'POST', headers: kept, body, signal });
}

/** For bodies that are read here and not passed on: so many megabytes at most. */
const upTo = (size: number) =>
  bodyLimit({
    maxSize: size * 2 ** 20,
    onError: (context) => refuse(context, 413, '文件太大，无法上传'),
  });
const [readNote, readPhoto, readFilm] = [upTo(1), upTo(20), upTo(100)];

/** A page of another site can have its visitors' browsers send something here: that changes nothing. */
app.use(async (context, next) => {
  const { origin, host, 'sec-fetch-site': site } = context.req.header();
  const isOwn = site ? site === 'same-origin' || site === 'none' : !origin || origin.split('://')[1] === host;
  if (isOwn || ['GET', 'HEAD'].includes(context.req.method)) return next();
  return refuse(context, 403, '请在应用内操作');
});

/** Answers are data, or files that somebody has uploaded: opened by itself, none of them runs or acts for this site. */
const harmless: MiddlewareHandler = async (context, next) => {
  await next();
  context.header('Content-Security-Policy', "sandbox; frame-ancestors 'self'");
};

for (const [prefix, backEnd] of Object.entries(backEnds)) {
  const { open, openPaths, methods, passwordPaths = [], form, inOwnName } = backEnd;
  app.use(`/${prefix}/*`, harmless, compress(), (context, next) => {
    if (passwordPaths.some((path) => context.req.path === `/${prefix}${path}`)) return readNote(context, next);
    // What is signed is held here whole, like what is played.
    if (backEnd.sign) return readPhoto(context, next);
    if (standing(backEnd) !== 'played') return next();
    return callerOf(context) ? readFilm(context, next) : readPhoto(context, next);
  });
  app.all(`/${prefix}/*`, async (context) => {
    const isReal = standing(backEnd) === 'real';
    const caller = callerOf(context);
    const { pathname } = new URL(context.req.url);
    const path = pathname.slice(prefix.length + 1);
    // The router also knows a prefix with encoded letters, which no phone writes.
    if (!pathname.startsWith(`/${prefix}/`) || leadsOut(path) || !isServed(backEnd, path))
      return refuse(context, 404, '服务器找不到指定的资源');
    if (methods && !methods.includes(context.req.method)) return refuse(context, 405, '不支持这项操作');
    if (isOfAnother(context, caller))
      return refuse(context, 409, '这个浏览器已经登录了另一个账号', 'GATEWAY_OTHER_PERSON');
    if (standing(backEnd) === 'missing') return refuse(context, 501, '贵公司尚未开通这项服务');
    const isOpen = open && (!openPaths || openPaths.includes(path));
    if (!caller && (form || (isReal && !isOpen))) return wantSignIn(context);
    const takesPassword = passwordPaths.some((each) => each.toLowerCase() === plainPath(path));
    const [who, limit] = caller ? [caller.userGuid, TRIES] : [networkOf(context), open ?? 0];
    if (isReal && (!caller || takesPassword) && isTooMany(`${prefix} ${who}`, limit))
      return refuse(context, 429, '操作太频繁，请稍后再试');
    if (caller && form) context.req.raw = onBehalfOf(caller, context.req.raw, form);
    if (caller && inOwnName) {
      const own = await inOwnName(context.req.raw, path, caller);
      if (!own) return refuse(context, 403, '不支持这种登录方式');
      context.req.raw = own;
    }
    const answer = await (isReal
      ? forward(context.req.raw, {
          prefix,
          backEnd,
          network: networkOf(context),
          tell: (status, reason) => noteFailure(context.req.raw, status, caller, reason),
        })
      : play(context, prefix));
    return prefix === 'main' && signIns.includes(path) ? withSignIn(context, answer) : answer;
  });
}

/** Whoever uses the application stays signed in, as long as the main back end takes their token. */
app.post('/session/renew', async (context) => {
  const caller = callerOf(context);
  const done = context.body(null, 204);
  if (!caller) return done;
  const asked = ['cookie', 'token', 'x-velkor-person', 'x-sandbox-company'];
  const headers = [...context.req.raw.headers].filter(([name]) => asked.includes(name));
  const answer = await app.request('/main/api/Operator/GetOperatorMobileRoles', { headers }, context.env);
  const said = (await answer.json().catch(() => null)) as { success?: boolean } | null;
  return said?.success === true ? remember(context, done, caller) : done;
});

/** The phone has forgotten its user; this server's part of the sign-in goes too. */
app.post('/session/end', (context) => {
  deleteCookie(context, COOKIE, { path: '/' });
  return context.body(null, 204);
});

/** The notifications for the person who signed in, as long as their page is open. */
app.get('/push/events', (context) => {
  const caller = callerOf(context);
  if (!caller) return wantSignIn(context);
  const company = context.req.header('x-sandbox-company') || 'demo';
  return streamSSE(context, async (stream) => {
    const send = (notification: object) => void stream.writeSSE({ data: JSON.stringify(notification) });
    const ping = () => stream.writeSSE({ event: 'ping', data: '' });
    void ping();
    const pings = setInterval(ping, 20_000);
    await new Promise<void>((end) => {
      streams.set(send, { alias: aliasOf(caller), tag: String(caller.tenantID), company, end });
      stream.onAbort(end);
    });
    clearInterval(pings);
    streams.delete(send);
  });
});

/**
 * The company's message service reaches the open pages of a person (`alias`: their guid without "-") or of a tenant
 * (`tag`: its number). The pages hang on the server that they opened: behind a load balancer each one has to be told.
 */
const messageService = bearerAuth({
  verifyToken: (key) => !!env('PUSH_KEY') && timingSafeEqual(key, env('PUSH_KEY')),
});
app.post('/push/messages', messageService, readNote, async (context) => {
  const { alias, tag, ...message } = (await context.req.json().catch(() => null)) ?? {};
  if (!alias && !tag) return context.json({ error: { message: 'alias or tag is missing' } }, 400);
  return context.json({ reached: notify({ alias: alias && String(alias), tag: tag && String(tag) }, message) });
});

/** What else belongs to the played back ends: a captcha, a computer that waits for a sign-in by phone, web pages. */
app.use('/sandbox/*', (context, next) => (env('BASE_URL') ? Promise.resolve(context.notFound()) : next()), readNote);
app.route('/sandbox/captcha', captchaPages);
app.route('/sandbox/codes', codesPage);
app.route('/sandbox/web-sign-in', webSignInPage);
app.route('/sandbox/pages', hostedPages);

/** For trying notifications: sends one to the open pages of a person, or of everybody. */
app.post('/sandbox/push', async (context) => {
  const { account, ...notification } = await context.req.json<{ account?: string; extras?: Record<string, string> }>();
  const company = companyOf(context.req.header('x-sandbox-company'));
  const person = company.people.find((each) => each.number === account);
  if (account && !person) return context.json({ reached: 0 });
  const { type, userId = '', code = '' } = notification.extras ?? {};
  if (type === 'sensitive' && person) sensitiveRequests(company).add({ approver: person.userGuid, userId, code });
  return context.json({ reached: notify({ company: company.name, alias: person && aliasOf(person) }, notification) });
});
