import type { HttpBindings } from '@hono/node-server';
import { type Context, Hono, type MiddlewareHandler } from 'hono';
import { bearerAuth } from 'hono/bearer-auth';
import { bodyLimit } from 'hono/body-limit';
import { compress } from 'hono/compress';
import { deleteCookie, generateCookie, getCookie } from 'hono/cookie';
import { streamSSE } from 'hono/streaming';
import { timingSafeEqual } from 'hono/utils/buffer';
import { isServed } from './addresses';
import { type BackEnd, backEnds, env, standing } from './backEnds';
import { forward } from './forward';
import { type Identity, seal, unseal } from './identity';
import { aliasOf, notify, streams } from './notifications';
import { companyOf, play } from './sandbox';
import { sensitiveRequests } from './sandbox/accountSecurity';
import { codesPage } from './sandbox/codes';
import { hostedPages } from './sandbox/hostedPages';
import { captchaPages } from './sandbox/smsCodes';
import { webSignInPage } from './sandbox/webSignIn';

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

/** The operations that sign somebody in. */
const signIns = ['/main/api/Operator/Login', '/main/api/Operator/SMSLogin'];

/** Remembers who signed in, if the answer says that somebody did. */
async function withSignIn(context: Context, answer: Response): Promise<Response> {
  const said = (await answer
    .clone()
    .json()
    .catch(() => null)) as { data?: Partial<Identity & { token: string }> | null } | null;
  const { token, userGuid, tenantGuID, tenantID } = said?.data ?? {};
  if (!answer.ok || !token || !userGuid) return answer;
  const caller = { userGuid, tenantGuID, tenantID };
  const secure = (context.req.header('x-forwarded-proto') ?? new URL(context.req.url).protocol).startsWith('https');
  const options = { httpOnly: true, secure, sameSite: 'Strict', path: '/', maxAge: 30 * 86_400 } as const;
  answer.headers.append('set-cookie', generateCookie(COOKIE, seal({ caller }), options));
  return answer;
}

/** The requests of people who haven't signed in, counted by network and minute. */
const counts = { minute: 0, requests: new Map<string, number>() };
function isTooMany(context: Context, prefix: string, limit: number) {
  const minute = Math.floor(Date.now() / 60_000);
  if (minute !== counts.minute) Object.assign(counts, { minute, requests: new Map() });
  const key = `${prefix} ${networkOf(context)}`;
  const count = (counts.requests.get(key) ?? 0) + 1;
  counts.requests.set(key, count);
  return count > limit;
}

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
    onError: (context) => context.json({ error: { message: '文件太大，无法上传' } }, 413),
  });
const [readNote, readPhoto, readFilm] = [upTo(1), upTo(20), upTo(100)];

/** A page of another site can have its visitors' browsers send something here: that changes nothing. */
app.use(async (context, next) => {
  const { origin, host, 'sec-fetch-site': site } = context.req.header();
  const isOwn = site ? site === 'same-origin' || site === 'none' : !origin || origin.split('://')[1] === host;
  if (isOwn || ['GET', 'HEAD'].includes(context.req.method)) return next();
  return context.json({ error: { message: '请在应用内操作' } }, 403);
});

/** Answers are data, or files that somebody has uploaded: opened by itself, none of them runs or acts for this site. */
const harmless: MiddlewareHandler = async (context, next) => {
  await next();
  context.header('Content-Security-Policy', "sandbox; frame-ancestors 'self'");
};

for (const [prefix, backEnd] of Object.entries(backEnds)) {
  app.use(`/${prefix}/*`, harmless, compress(), (context, next) => {
    // What is signed is held here whole, like what is played.
    if (backEnd.sign) return readPhoto(context, next);
    if (standing(backEnd) !== 'played') return next();
    return callerOf(context) ? readFilm(context, next) : readPhoto(context, next);
  });
  app.all(`/${prefix}/*`, async (context) => {
    const { open, form } = backEnd;
    const state = standing(backEnd);
    const caller = callerOf(context);
    // The router also knows a prefix with encoded letters, which no phone writes.
    const { pathname } = new URL(context.req.url);
    if (!pathname.startsWith(`/${prefix}/`) || !isServed(backEnd, pathname.slice(prefix.length + 1)))
      return context.notFound();
    if (isOfAnother(context, caller))
      return context.json({ error: { code: 'OTHER_PERSON', message: '这个浏览器已经登录了另一个账号' } }, 409);
    if (state === 'missing') return context.json({ error: { message: '贵公司尚未开通这项服务' } }, 501);
    if (!caller && (form || (state === 'real' && !open))) return context.json({ error: { message: '请先登录' } }, 401);
    if (!caller && state === 'real' && isTooMany(context, prefix, open ?? 0))
      return context.json({ error: { message: '操作太频繁，请稍后再试' } }, 429);
    if (caller && form) context.req.raw = onBehalfOf(caller, context.req.raw, form);
    const answer = await (state === 'real'
      ? forward(context.req.raw, prefix, backEnd, networkOf(context))
      : play(context, prefix));
    return signIns.includes(pathname) ? withSignIn(context, answer) : answer;
  });
}

/** The phone has forgotten its user; this server's part of the sign-in goes too. */
app.post('/session/end', (context) => {
  deleteCookie(context, COOKIE, { path: '/' });
  return context.body(null, 204);
});

/** The notifications for the person who signed in, as long as their page is open. */
app.get('/push/events', (context) => {
  const caller = callerOf(context);
  if (!caller) return context.json({ error: { message: '请先登录' } }, 401);
  const company = context.req.header('x-sandbox-company') || 'demo';
  return streamSSE(context, async (stream) => {
    const send = (notification: object) => void stream.writeSSE({ data: JSON.stringify(notification) });
    streams.set(send, { alias: aliasOf(caller), tag: String(caller.tenantID), company });
    stream.onAbort(() => {
      streams.delete(send);
    });
    while (!stream.aborted) {
      await stream.writeSSE({ event: 'ping', data: '' });
      await stream.sleep(20_000);
    }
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
