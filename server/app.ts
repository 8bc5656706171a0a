import { randomUUID } from 'node:crypto';
import { Readable } from 'node:stream';
import type { HttpBindings } from '@hono/node-server';
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';
import { type Context, Hono } from 'hono';
import { bearerAuth } from 'hono/bearer-auth';
import { bodyLimit } from 'hono/body-limit';
import { compress } from 'hono/compress';
import { HTTPException } from 'hono/http-exception';
import { timingSafeEqual } from 'hono/utils/buffer';
import { isFields, verdictIn } from '../src/api/envelope';
import { backEnds, env, signIns, standing } from './backEnds';
import { hasPass } from './fileAddresses';
import { deliver, forward, Interest } from './forward';
import type { Identity } from './identity';
import { noteFailure } from './log';
import { aliasOf, listen, notify } from './notifications';
import { understood } from './operations';
import type { Draft } from './ownName';
import { isGuessing, networkOf } from './rateLimit';
import { contentOf, draftOf, type Heard, searchOf, TooLarge } from './requests';
import { companyOf, play } from './sandbox';
import { captchaPages } from './sandbox/base/smsCodes';
import { sensitiveRequests } from './sandbox/login/accountSecurity';
import { webSignInPage } from './sandbox/login/webSignIn';
import { codesPage } from './sandbox/scan';
import { hostedPages } from './sandbox/web';
import { callerOf, forget, remember, tokenOf, withSignIn } from './signIn';
import { countHere, isEnded } from './together';

/** The phones' one way to all back ends. It keeps nothing that another server, or this one after a restart, would miss. */
export const app = new Hono<{ Bindings: HttpBindings }>();
type Call = Context<{ Bindings: HttpBindings }>;

/** A phone's request, also where no Node has received it. */
function heardOf({ env: { incoming } = {} as HttpBindings, req }: Call): Heard {
  if (!incoming) {
    const headers = [...req.raw.headers].map(([name, value]) => [name.toLowerCase(), value]);
    return { method: req.method, headers: Object.fromEntries(headers), body: req.raw.body };
  }
  const { method = '', headers } = incoming;
  const isEmpty = /^(GET|HEAD)$/.test(method) || !(headers['transfer-encoding'] || Number(headers['content-length']));
  return { method, headers: headers as Heard['headers'], body: isEmpty ? null : incoming };
}

/**
 * Whether the page that asks shows somebody else: another page of the same browser has signed in a second person, or the
 * same one to another tenant. What the older page sends must not be filed under the new name.
 */
const isOfAnother = ({ headers }: Heard, caller?: Identity) => {
  const shown = headers['x-velkor-person'];
  return !!shown && !!caller && shown.toLowerCase() !== `${caller.tenantID}/${caller.userGuid}`.toLowerCase();
};

/**
 * This server's own "no". By its code the phones tell it from a back end's of the same status: nothing was done, and the
 * words are for the user.
 */
const refuse = (
  context: Call,
  status: 400 | 401 | 403 | 404 | 405 | 409 | 413 | 429 | 501,
  message: string,
  code: 'GATEWAY_REFUSED' | 'GATEWAY_OTHER_PERSON' | 'GATEWAY_SIGN_IN' = 'GATEWAY_REFUSED',
) => context.json({ error: { code, message } }, status);
const wantSignIn = (context: Call) => refuse(context, 401, '请先登录', 'GATEWAY_SIGN_IN');
const tooOften = (context: Call) => refuse(context, 429, '操作太频繁，请稍后再试');

const unreachable = (context: Call) => context.json({ error: { message: '服务暂时无法访问' } }, 502);

/** Anybody can write the header, so it counts only where a load balancer is known to have added the last address. */
const addressOf = (context: Call, { headers }: Heard) =>
  (env('BEHIND_PROXY') && headers['x-forwarded-for']?.split(',').at(-1)?.trim()) ||
  context.env?.incoming?.socket.remoteAddress;

/** How a request is passed on to a real back end. */
const wayOf = (context: Call, prefix: string, heard: Heard, signal: Interest, caller = callerOf(heard)) => ({
  prefix,
  backEnd: backEnds[prefix]!,
  network: addressOf(context, heard),
  signal,
  asked: context.req.raw,
  caller,
});

/** Asks a back end, real or played, for an answer that is read here. */
async function ask(context: Call, prefix: string, draft: Draft): Promise<Response> {
  if (standing(backEnds[prefix]!) !== 'real') {
    const address = new URL(`/${prefix}${draft.path}${searchOf(draft)}`, context.req.url);
    const request = { method: draft.method, ...(await contentOf(draft)) } as RequestInit;
    return play(context, prefix, new Request(address, request));
  }
  const way = wayOf(context, prefix, heardOf(context), new Interest());
  const { status, headers, body } = await forward(draft, way);
  return new Response(typeof body === 'string' ? body : (Readable.toWeb(body) as ReadableStream), { status, headers });
}

/** The main back end's answers about tokens, kept for a minute. */
const checked = { minute: 0, answers: new Map<string, Promise<number>>() };

/** Asks the main back end whether it takes somebody's token, and answers its status. */
async function askFor(context: Call, token: string) {
  const company = standing(backEnds.main!) === 'played' && context.req.header('x-sandbox-company');
  const headers = { token, ...(company && { 'x-sandbox-company': company }) };
  const path = '/api/Operator/GetOperatorMobileRoles';
  const answer = await ask(context, 'main', { method: 'GET', path, query: [], headers });
  const said: unknown = await answer.json().catch(() => null);
  const isTaken = answer.ok && (Array.isArray(said) || (isFields(said) && verdictIn(said) === true));
  return isTaken ? 200 : answer.status === 401 ? 401 : 502;
}

/**
 * Checks a session, before this server vouches for its person: it holds only as long as the main back end accepts the token
 * with which it began. Answers the refusal, or nothing where all is well.
 */
async function checkSession(context: Call, heard: Heard, caller: Identity): Promise<Response | undefined> {
  const token = tokenOf(heard, caller);
  // A cookie from before this version has no token, until the page has renewed it: nobody need sign in for that.
  if (!token && !heard.headers.token) return refuse(context, 401, '请重新打开应用');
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
  // A list that is nested too deep exceeds what this server can follow.
  if (error instanceof SyntaxError || error instanceof RangeError) return refuse(context, 400, '请求格式错误');
  if (error instanceof TooLarge) return refuse(context, 413, '文件太大，无法上传');
  if (error instanceof HTTPException) return error.getResponse();
  if (!context.env?.outgoing?.destroyed) noteFailure(context.req.raw, 500, callerOf(heardOf(context)), error);
  return context.json({ error: { message: '服务暂时无法访问' } }, 500);
});

const readNote = bodyLimit({ maxSize: 2 ** 20 });

/** A page of another site can have its visitors' browsers send something here: that changes nothing. */
app.use((context, next) => {
  if (['GET', 'HEAD'].includes(context.req.method)) return next();
  const { origin, host, 'sec-fetch-site': site } = heardOf(context).headers;
  const isOwn = site ? site === 'same-origin' || site === 'none' : !origin || origin.split('://')[1] === host;
  return isOwn ? next() : Promise.resolve(refuse(context, 403, '请在应用内操作'));
});

/** Answers are data, or files that somebody has uploaded: opened by itself, none of them runs or acts for this site. */
const harmless = {
  'Content-Security-Policy': "sandbox; frame-ancestors 'self'",
  'X-Content-Type-Options': 'nosniff',
  'Cross-Origin-Resource-Policy': 'same-origin',
};
const packed = compress();

for (const [prefix, backEnd] of Object.entries(backEnds)) {
  const { open = 0, openPaths, passwords = {}, vouch } = backEnd;
  /** It believes who asks, or holds a key of ours. */
  const trustsUs = !!vouch || !!backEnd.keys;
  const answer = async (context: Call) => {
    const heard = heardOf(context);
    const { method, headers } = heard;
    const stands = standing(backEnd);
    const isReal = stands === 'real';
    const caller = callerOf(heard);
    const [, path = '', search = ''] = /^[^/]+\/\/[^/]+([^?]*)(.*)/.exec(context.req.url) ?? [];
    const asked = understood(path, search);
    if (!asked) return refuse(context, 404, '服务器找不到指定的资源');
    if (!asked.methods.includes(method)) return refuse(context, 405, '不支持这项操作');
    if (isOfAnother(heard, caller))
      return refuse(context, 409, '这个浏览器已经登录了另一个账号', 'GATEWAY_OTHER_PERSON');
    if (stands === 'missing') return refuse(context, 501, '贵公司尚未开通这项服务');

    const isOpen = !!open && (!openPaths || openPaths.includes(asked.path));
    const isLetIn = caller || (method === 'GET' && hasPass(prefix, asked, search));
    if (!isLetIn && (backEnd.wantsWord || (isReal && !isOpen))) return wantSignIn(context);
    const network = isLetIn ? '' : networkOf(addressOf(context, heard));
    if (isReal && !isLetIn && countHere(`${prefix} ${network}`) > open) return tooOften(context);
    if (caller && vouch && !headers.token) return wantSignIn(context);
    const isBelieved = trustsUs || (isReal && asked.isFile);
    const refusal = caller && isBelieved && !isOpen && (await checkSession(context, heard, caller));
    if (refusal) return refusal;

    const written = await draftOf(heard, asked, backEnd, { isKnown: !!caller, isReal });
    if (!written) return refuse(context, 403, '不支持这种登录方式');
    const signIn = isReal && passwords[asked.path];
    const who = caller ? { person: `${prefix} ${caller.userGuid}` } : { account: written.account, network };
    if (signIn && (await isGuessing(signIn, who))) return tooOften(context);
    const draft = vouch && caller ? vouch(written, caller) : written;
    if (prefix === 'main' && signIns.includes(asked.path))
      return withSignIn(context, await ask(context, prefix, draft));
    if (!isReal) {
      context.res = await ask(context, prefix, draft);
      await packed(context, async () => {});
      return context.res;
    }
    const { outgoing } = context.env;
    const interest = new Interest();
    outgoing.once('close', () => outgoing.writableEnded || interest.end());
    // It may have left while its session was checked.
    if (outgoing.destroyed) interest.end();
    const way = wayOf(context, prefix, heard, interest, caller);
    const isPacked = !!headers['accept-encoding']?.includes('gzip');
    deliver(outgoing, await forward(draft, { ...way, isPacked, isShared: isOpen }), harmless);
    return RESPONSE_ALREADY_SENT;
  };
  app.all(`/${prefix}/*`, async (context) => {
    const answered = await answer(context);
    if (answered !== RESPONSE_ALREADY_SENT)
      for (const [name, value] of Object.entries(harmless)) answered.headers.set(name, value);
    return answered;
  });
}

/** Whoever uses the application stays signed in, as long as the main back end takes their token. */
app.post('/session/renew', async (context) => {
  const heard = heardOf(context);
  const caller = callerOf(heard);
  const { token } = heard.headers;
  const done = context.body(null, 204);
  if (!caller || !token || (await checkSession(context, heard, caller))) return done;
  return remember(context, done, { ...caller, session: caller.session ?? randomUUID() }, token);
});

/** The phone has forgotten its user; this server's part of the sign-in goes too. */
app.post('/session/end', async (context) => {
  await forget(context, callerOf(heardOf(context)));
  return context.body(null, 204);
});

/** The notifications for the person who signed in, as long as their page is open. */
app.get('/push/events', async (context) => {
  const heard = heardOf(context);
  const caller = callerOf(heard);
  const refusal = caller ? await checkSession(context, heard, caller) : wantSignIn(context);
  if (!caller || refusal) return refusal ?? wantSignIn(context);
  const { name: company } = companyOf(heard.headers['x-sandbox-company']);
  listen(context.env.outgoing, { alias: aliasOf(caller), tag: String(caller.tenantID), company }, async (turn) => {
    // Every ten minutes the main back end is asked again.
    return isEnded(caller) || (turn % 30 === 0 && (await checkSession(context, heard, caller))?.status === 401);
  });
  return RESPONSE_ALREADY_SENT;
});

/**
 * The company's message service reaches the open pages of a person (`alias`: their guid without "-") or of a tenant
 * (`tag`: its number), at whichever server they hang.
 */
const messageService = bearerAuth({
  verifyToken: (key) => !!env('PUSH_KEY') && timingSafeEqual(key, env('PUSH_KEY')),
});
app.post('/push/messages', messageService, readNote, async (context) => {
  const { alias, tag, ...message } = (await context.req.json().catch(() => null)) ?? {};
  if (!alias && !tag) return context.json({ error: { message: 'alias or tag is missing' } }, 400);
  const to = { alias: alias && aliasOf({ userGuid: String(alias) }), tag: tag && String(tag) };
  return context.json({ reached: await notify(to, message) });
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
  const to = { company: company.name, alias: person && aliasOf(person) };
  return context.json({ reached: await notify(to, notification) });
});
