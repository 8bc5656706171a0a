import { randomUUID } from 'node:crypto';
import type { HttpBindings } from '@hono/node-server';
import { type Context, Hono, type MiddlewareHandler } from 'hono';
import { bearerAuth } from 'hono/bearer-auth';
import { bodyLimit } from 'hono/body-limit';
import { compress } from 'hono/compress';
import { HTTPException } from 'hono/http-exception';
import { streamSSE } from 'hono/streaming';
import { timingSafeEqual } from 'hono/utils/buffer';
import { backEnds, env, signIns, standing } from './backEnds';
import { hasPass } from './fileAddresses';
import { forward } from './forward';
import type { Identity } from './identity';
import { noteFailure } from './log';
import { aliasOf, notify, streams } from './notifications';
import { understood } from './operations';
import { isGuessing, isTooMany, networkOf } from './rateLimit';
import { draftOf, requestOf, TooLarge } from './requests';
import { companyOf, play } from './sandbox';
import { captchaPages } from './sandbox/base/smsCodes';
import { sensitiveRequests } from './sandbox/login/accountSecurity';
import { webSignInPage } from './sandbox/login/webSignIn';
import { codesPage } from './sandbox/scan';
import { hostedPages } from './sandbox/web';
import { callerOf, forget, isEnded, remember, tokenOf, withSignIn } from './signIn';

/** The phones' one way to all back ends. It keeps nothing that another server, or this one after a restart, would miss. */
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
  status: 400 | 401 | 403 | 404 | 405 | 409 | 413 | 429 | 501,
  message: string,
  code: 'GATEWAY_REFUSED' | 'GATEWAY_OTHER_PERSON' | 'GATEWAY_SIGN_IN' = 'GATEWAY_REFUSED',
) => context.json({ error: { code, message } }, status);
const wantSignIn = (context: Context) => refuse(context, 401, '请先登录', 'GATEWAY_SIGN_IN');
const tooOften = (context: Context) => refuse(context, 429, '操作太频繁，请稍后再试');

const unreachable = (context: Context) => context.json({ error: { message: '服务暂时无法访问' } }, 502);

/** The main back end's answers about tokens, kept for a minute. */
const checked = { minute: 0, answers: new Map<string, Promise<number>>() };

/** Asks the main back end whether it takes somebody's token, and answers its status. */
async function askFor(context: Context, token: string) {
  const asked = ['cookie', 'x-velkor-person', 'x-sandbox-company'];
  const headers = [...[...context.req.raw.headers].filter(([name]) => asked.includes(name)), ['token', token]];
  const question = { headers: headers as [string, string][] };
  const answer = await app.request('/main/api/Operator/GetOperatorMobileRoles', question, context.env);
  const said = (await answer.json().catch(() => null)) as { success?: boolean } | null;
  return said?.success === true ? 200 : answer.status === 401 ? 401 : 502;
}

/**
 * Checks a session, before this server vouches for its person: it holds only as long as the main back end accepts the token
 * with which it began. Answers the refusal, or nothing where all is well.
 */
async function checkSession(context: Context, caller: Identity): Promise<Response | undefined> {
  const token = tokenOf(context, caller);
  // A cookie from before this version has no token, until the page has renewed it: nobody need sign in for that.
  if (!token && !context.req.header('token')) return refuse(context, 401, '请重新打开应用');
  if (!token) return wantSignIn(context);
  const minute = Math.floor(Date.now() / 60_000);
  if (minute !== checked.minute) Object.assign(checked, { minute, answers: new Map() });
  const answer = checked.answers.get(token) ?? askFor(context, token);
  checked.answers.set(token, answer);
  const status = await answer.catch(() => 502);
  if (status === 200) return undefined;
  checked.answers.delete(token);
  return status === 401 ? wantSignIn(context) : unreachable(context);
}

app.onError((error, context) => {
  if (error instanceof SyntaxError) return refuse(context, 400, '请求格式错误');
  if (error instanceof TooLarge) return refuse(context, 413, '文件太大，无法上传');
  if (error instanceof HTTPException) return error.getResponse();
  noteFailure(context.req.raw, 500, callerOf(context), error);
  return context.json({ error: { message: '服务暂时无法访问' } }, 500);
});

/** Anybody can write the header, so it counts only where a load balancer is known to have added the last address. */
function addressOf(context: Context) {
  const connection = (context.env as Partial<HttpBindings> | undefined)?.incoming?.socket.remoteAddress;
  return (env('BEHIND_PROXY') && context.req.header('x-forwarded-for')?.split(',').at(-1)?.trim()) || connection;
}

const readNote = bodyLimit({ maxSize: 2 ** 20 });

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
  const { open = 0, openPaths, passwords = {}, vouch } = backEnd;
  /** It believes who asks, or holds a key of ours. */
  const trustsUs = !!vouch || !!backEnd.keys;
  app.use(`/${prefix}/*`, harmless, compress());
  app.all(`/${prefix}/*`, async (context) => {
    const { raw } = context.req;
    const isReal = standing(backEnd) === 'real';
    const caller = callerOf(context);
    const asked = understood(prefix, backEnd, new URL(raw.url));
    if (!asked) return refuse(context, 404, '服务器找不到指定的资源');
    if (!asked.methods.includes(raw.method)) return refuse(context, 405, '不支持这项操作');
    if (isOfAnother(context, caller))
      return refuse(context, 409, '这个浏览器已经登录了另一个账号', 'GATEWAY_OTHER_PERSON');
    if (standing(backEnd) === 'missing') return refuse(context, 501, '贵公司尚未开通这项服务');

    const isOpen = open && (!openPaths || openPaths.includes(asked.path));
    const isLetIn = caller || hasPass(raw);
    if (!isLetIn && (backEnd.wantsWord || (isReal && !isOpen))) return wantSignIn(context);
    const address = addressOf(context);
    if (isReal && !isLetIn && isTooMany(`${prefix} ${networkOf(address ?? '')}`, open)) return tooOften(context);
    if (caller && vouch && !context.req.header('token')) return wantSignIn(context);
    const isBelieved = trustsUs || (isReal && asked.isFile);
    const refusal = caller && isBelieved && !isOpen && (await checkSession(context, caller));
    if (refusal) return refusal;

    const draft = await draftOf(raw, asked, backEnd, { isKnown: !!caller, isReal });
    if (!draft) return refuse(context, 403, '不支持这种登录方式');
    const who = caller ? `${prefix} ${caller.userGuid}` : draft.account;
    if (isReal && asked.path in passwords && who && isGuessing(who)) return tooOften(context);
    const request = await requestOf(raw, prefix, vouch && caller ? vouch(draft, caller) : draft);
    const answer = await (isReal
      ? forward(request, {
          prefix,
          backEnd,
          network: address,
          tell: (status, reason) => noteFailure(raw, status, caller, reason),
        })
      : play(context, prefix, request));
    return prefix === 'main' && signIns.includes(asked.path) ? withSignIn(context, answer) : answer;
  });
}

/** Whoever uses the application stays signed in, as long as the main back end takes their token. */
app.post('/session/renew', async (context) => {
  const caller = callerOf(context);
  const token = context.req.header('token');
  const done = context.body(null, 204);
  if (!caller || !token || (await checkSession(context, caller))) return done;
  return remember(context, done, { ...caller, session: caller.session ?? randomUUID() }, token);
});

/** The phone has forgotten its user; this server's part of the sign-in goes too. */
app.post('/session/end', (context) => {
  forget(context);
  return context.body(null, 204);
});

/** The notifications for the person who signed in, as long as their page is open. */
app.get('/push/events', async (context) => {
  const caller = callerOf(context);
  const refusal = caller ? await checkSession(context, caller) : wantSignIn(context);
  if (!caller || refusal) return refusal ?? wantSignIn(context);
  const { name: company } = companyOf(context.req.header('x-sandbox-company'));
  return streamSSE(context, async (stream) => {
    const send = (notification: object) => void stream.writeSSE({ data: JSON.stringify(notification) });
    const ping = () => stream.writeSSE({ event: 'ping', data: '' });
    let pings: NodeJS.Timeout | undefined;
    void ping();
    let turn = 0;
    await new Promise<void>((end) => {
      pings = setInterval(async () => {
        // Every ten minutes the main back end is asked again.
        const isOver = isEnded(caller) || (++turn % 30 === 0 && (await checkSession(context, caller))?.status === 401);
        if (isOver) end();
        else void ping();
      }, 20_000);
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
