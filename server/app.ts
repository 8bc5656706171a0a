import type { HttpBindings } from '@hono/node-server';
import { type Context, Hono, type MiddlewareHandler } from 'hono';
import { bearerAuth } from 'hono/bearer-auth';
import { bodyLimit } from 'hono/body-limit';
import { compress } from 'hono/compress';
import { HTTPException } from 'hono/http-exception';
import { streamSSE } from 'hono/streaming';
import { timingSafeEqual } from 'hono/utils/buffer';
import { isServed } from './addresses';
import { backEnds, env, signIns, standing } from './backEnds';
import { forward } from './forward';
import { type Identity, markOf } from './identity';
import { noteFailure } from './log';
import { aliasOf, notify, streams } from './notifications';
import { leadsOut, plainPath } from './paths';
import { companyOf, play } from './sandbox';
import { captchaPages } from './sandbox/base/smsCodes';
import { sensitiveRequests } from './sandbox/login/accountSecurity';
import { webSignInPage } from './sandbox/login/webSignIn';
import { codesPage } from './sandbox/scan';
import { hostedPages } from './sandbox/web';
import { callerOf, forget, remember, withSignIn } from './signIn';
import { accountsIn, isGuessing, isTooMany } from './tries';

/** The phones' one way to all back ends. It keeps no state beside the open notification streams. */
export const app = new Hono();

/**
 * Whether the page that asks shows somebody else: another page of the same browser has signed in a second person, or the
 * same one to another tenant. What the older page sends must not be filed under the new name.
 */
const isOfAnother = (context: Context, caller?: Identity) => {
  const shown = context.req.header('x-velkor-person');
  return !!shown && !!caller && shown.toLowerCase() !== `${caller.tenantID}/${caller.userGuid}`.toLowerCase();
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
const tooOften = (context: Context) => refuse(context, 429, '操作太频繁，请稍后再试');

const unreachable = (context: Context) => context.json({ error: { message: '服务暂时无法访问' } }, 502);

/**
 * Why this server can't give its word for somebody: their identity belongs to the token with which it came, and is worth
 * something only as long as the main back end takes that.
 */
async function doubt(context: Context, caller: Identity): Promise<Response | undefined> {
  if (markOf(context.req.header('token') ?? '') !== caller.mark) return wantSignIn(context);
  const asked = ['cookie', 'token', 'x-velkor-person', 'x-sandbox-company'];
  const headers = [...context.req.raw.headers].filter(([name]) => asked.includes(name));
  const question = { headers, signal: context.req.raw.signal };
  const answer = await app.request('/main/api/Operator/GetOperatorMobileRoles', question, context.env);
  const said = (await answer.json().catch(() => null)) as { success?: boolean } | null;
  if (said?.success === true) return undefined;
  return answer.status === 401 ? wantSignIn(context) : unreachable(context);
}

app.onError((error, context) => {
  if (error instanceof HTTPException) return error.getResponse();
  noteFailure(context.req.raw, 500, callerOf(context), error);
  return context.json({ error: { message: '服务暂时无法访问' } }, 500);
});

/** Anybody can write the header, so it counts only where a load balancer is known to have added the last address. */
function networkOf(context: Context) {
  const connection = (context.env as Partial<HttpBindings> | undefined)?.incoming?.socket.remoteAddress;
  return (env('BEHIND_PROXY') && context.req.header('x-forwarded-for')?.split(',').at(-1)?.trim()) || connection;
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
  const { open = 0, openPaths, methods, passwordPaths = [], vouch, admit } = backEnd;
  const takesPassword = (path: string) => passwordPaths.some((each) => each.toLowerCase() === plainPath(path));
  app.use(`/${prefix}/*`, harmless, compress(), (context, next) => {
    const path = context.req.path.slice(prefix.length + 1);
    // These are held here whole, like what is played. The store of the signatures takes photos too.
    if (takesPassword(path) || (backEnd.sign && path.startsWith('/signature/'))) return readNote(context, next);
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
    if (!caller && (backEnd.wantsWord || (isReal && !isOpen))) return wantSignIn(context);
    if (isReal && !caller && isTooMany(`${prefix} ${networkOf(context)}`, open)) return tooOften(context);
    if (isReal && takesPassword(path)) {
      const tried = caller ? [`${prefix} ${caller.userGuid}`] : await accountsIn(context.req.raw);
      if (!tried) return refuse(context, 403, '不支持这种登录方式');
      if (isGuessing(tried)) return tooOften(context);
    }
    const vouched = caller && vouch?.(context.req.raw, path, caller);
    if (vouched) {
      const refusal = await doubt(context, caller);
      if (refusal) return refusal;
      context.req.raw = vouched;
    }
    const admitted = caller && admit ? await admit(context.req.raw, path) : context.req.raw;
    if (!admitted) return refuse(context, 403, '不支持这种登录方式');
    context.req.raw = admitted;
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
  return caller && !(await doubt(context, caller)) ? remember(context, done, caller) : done;
});

/** The phone has forgotten its user; this server's part of the sign-in goes too. */
app.post('/session/end', (context) => {
  forget(context);
  return context.body(null, 204);
});

/** The notifications for the person who signed in, as long as their page is open. */
app.get('/push/events', (context) => {
  const caller = callerOf(context);
  if (!caller) return wantSignIn(context);
  const { name: company } = companyOf(context.req.header('x-sandbox-company'));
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
