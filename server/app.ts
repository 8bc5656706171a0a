import type { HttpBindings } from '@hono/node-server';
import { type Context, Hono } from 'hono';
import { deleteCookie, generateCookie, getCookie } from 'hono/cookie';
import { streamSSE } from 'hono/streaming';
import { type BackEnd, backEnds, env } from './backEnds';
import { type Identity, seal, unseal } from './identity';
import { notify, streams } from './notifications';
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

/** Remembers who signed in: an answer with a token and a person is a sign-in, whichever way it was asked for. */
async function withSignIn(context: Context, answer: Response): Promise<Response> {
  if (context.req.method !== 'POST' || !answer.headers.get('content-type')?.includes('json')) return answer;
  const { data } = (await answer
    .clone()
    .json()
    .catch(() => ({}))) as { data?: Partial<Identity & { token: string }> };
  if (!data?.token || !data.userGuid) return answer;
  const caller = { userGuid: data.userGuid, tenantGuID: data.tenantGuID, tenantID: data.tenantID };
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
function onBehalfOf(caller: Identity, { url, headers }: Request, form: NonNullable<BackEnd['form']>) {
  const kept = [...headers].filter(([name]) => name.startsWith('x-sandbox-'));
  const body = new URLSearchParams(form(caller));
  return new Request(url.split('?')[0]!, { method: 'POST', headers: kept, body });
}

async function forward(context: Context, { address, headers, parts = {} }: BackEnd, prefix: string) {
  const url = new URL(context.req.url);
  const path = url.pathname.slice(prefix.length + 1);
  const [, part] = Object.entries(parts).find(([start]) => path.startsWith(start)) ?? [];
  if (part) url.searchParams.set('key', env(part.key));
  const target = ((part && env(part.address)) || env(address)).replace(/\/$/, '') + path + url.search;
  const sent = new Headers(context.req.raw.headers);
  for (const name of ['host', 'cookie', 'content-length', 'connection']) sent.delete(name);
  for (const [name, value] of Object.entries(headers?.() ?? {})) sent.set(name, value);
  const body = context.req.method === 'GET' ? undefined : await context.req.arrayBuffer();
  const answer = await fetch(target, { method: context.req.method, headers: sent, body }).catch(() => undefined);
  if (!answer) return context.json({ error: { message: '服务暂时无法访问' } }, 502);
  const received = new Headers(answer.headers);
  for (const name of ['content-encoding', 'content-length', 'transfer-encoding', 'set-cookie']) received.delete(name);
  return new Response(answer.body, { status: answer.status, headers: received });
}

for (const [prefix, backEnd] of Object.entries(backEnds))
  app.all(`/${prefix}/*`, async (context) => {
    const { address, open, paths, form } = backEnd;
    const isReal = !!env(address);
    const caller = callerOf(context);
    if (paths && !paths.includes(context.req.path.slice(prefix.length + 1))) return context.notFound();
    if (!caller && (form || (isReal && !open))) return context.json({ error: { message: '请先登录' } }, 401);
    if (!caller && isReal && isTooMany(context, prefix, open ?? 0))
      return context.json({ error: { message: '操作太频繁，请稍后再试' } }, 429);
    if (caller && form) context.req.raw = onBehalfOf(caller, context.req.raw, form);
    const answer = isReal ? await forward(context, backEnd, prefix) : await play(context, prefix);
    return prefix === 'main' ? withSignIn(context, answer) : answer;
  });

/** The phone has forgotten its user; this server's part of the sign-in goes too. */
app.post('/session/end', (context) => {
  deleteCookie(context, COOKIE, { path: '/' });
  return context.body(null, 204);
});

/** The notifications for the person who signed in, as long as their page is open. */
app.get('/push/events', (context) => {
  const caller = callerOf(context);
  if (!caller) return context.json({ error: { message: '请先登录' } }, 401);
  const company = companyOf(context.req.header('x-sandbox-company')).name;
  return streamSSE(context, async (stream) => {
    const send = (notification: object) => void stream.writeSSE({ data: JSON.stringify(notification) });
    streams.set(send, { alias: caller.userGuid.replaceAll('-', ''), tag: String(caller.tenantID), company });
    stream.onAbort(() => {
      streams.delete(send);
    });
    while (!stream.aborted) {
      await stream.writeSSE({ event: 'ping', data: '' });
      await stream.sleep(20_000);
    }
  });
});

/** What else belongs to the played back ends: a captcha, a computer that waits for a sign-in by phone, web pages. */
app.use('/sandbox/*', (context, next) => (env('BASE_URL') ? Promise.resolve(context.notFound()) : next()));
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
  return context.json({ reached: notify(company.name, person?.userGuid.replaceAll('-', ''), notification) });
});
