import { type Context, Hono } from 'hono';
import { generateCookie, getCookie } from 'hono/cookie';
import { streamSSE } from 'hono/streaming';
import { type BackEnd, backEnds, env } from './backEnds';
import { type Identity, seal, unseal } from './identity';
import { companyOf, play } from './sandbox';
import { sensitiveRequests } from './sandbox/accountSecurity';
import { codesPage } from './sandbox/codes';
import { captchaPages } from './sandbox/smsCodes';
import { webSignInPage } from './sandbox/webSignIn';

/** The phones' one way to all back ends. It keeps no state beside the open notification streams. */
export const app = new Hono();
const COOKIE = 'velkor072';

const callerOf = (context: Context) => unseal<Identity>(getCookie(context, COOKIE));

/** Remembers who signed in: an answer with a token and a person is a sign-in, whichever way it was asked for. */
async function withSignIn(context: Context, answer: Response): Promise<Response> {
  if (context.req.method !== 'POST' || !answer.headers.get('content-type')?.includes('json')) return answer;
  const { data } = (await answer
    .clone()
    .json()
    .catch(() => ({}))) as { data?: Partial<Identity & { token: string }> };
  if (!data?.token || !data.userGuid) return answer;
  const identity = { userGuid: data.userGuid, tenantGuID: data.tenantGuID, tenantID: data.tenantID };
  const options = { httpOnly: true, sameSite: 'Strict', path: '/', maxAge: 30 * 86_400 } as const;
  answer.headers.append('set-cookie', generateCookie(COOKIE, seal(identity), options));
  return answer;
}

const requests = new Map<string, { count: number; until: number }>();
/** At most 60 requests a minute from one address while nobody has signed in. */
function tooMany(context: Context) {
  const address = context.req.header('x-forwarded-for') ?? 'local';
  const now = Date.now();
  const seen = requests.get(address);
  const entry = seen && seen.until > now ? seen : { count: 0, until: now + 60_000 };
  requests.set(address, entry);
  return ++entry.count > 60;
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
    if (!env(backEnd.address)) {
      const answer = await play(context, prefix);
      return withSignIn(context, answer);
    }
    const caller = callerOf(context);
    if (!caller && (!backEnd.open || tooMany(context))) return context.json({ error: { message: '请先登录' } }, 401);
    const answer = await forward(context, backEnd, prefix);
    return prefix === 'main' ? withSignIn(context, answer) : answer;
  });

type Send = (notification: object) => void;
const streams = new Map<Send, { alias: string; tag: string; company: string }>();

/** The notifications for the person who signed in, as long as their page is open. */
app.get('/push/events', (context) => {
  const caller = callerOf(context);
  if (!caller) return context.json({ error: { message: '请先登录' } }, 401);
  const company = companyOf(context.req.header('x-sandbox-company')).name;
  return streamSSE(context, async (stream) => {
    const send: Send = (notification) => void stream.writeSSE({ data: JSON.stringify(notification) });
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

export const notify = (company: string, alias: string | undefined, notification: object) => {
  let reached = 0;
  for (const [send, stream] of streams)
    if (stream.company === company && (!alias || stream.alias === alias)) {
      send({ notificationEventType: 'notificationArrived', messageID: crypto.randomUUID(), ...notification });
      reached++;
    }
  return reached;
};

/** What else belongs to the played back ends: a captcha, and a computer that waits for a sign-in by phone. */
app.use('/sandbox/*', (context, next) => (env('BASE_URL') ? Promise.resolve(context.notFound()) : next()));
app.route('/sandbox/captcha', captchaPages);
app.route('/sandbox/codes', codesPage);
app.route('/sandbox/web-sign-in', webSignInPage);

/** For trying notifications: sends one to the open pages of a person, or of everybody. */
app.post('/sandbox/push', async (context) => {
  const { account, ...notification } = await context.req.json<{ account?: string; extras?: Record<string, string> }>();
  const company = companyOf(context.req.header('x-sandbox-company'));
  const person = company.people.find((each) => each.number === account);
  const { type, userId = '', code = '' } = notification.extras ?? {};
  if (type === 'sensitive' && person) sensitiveRequests(company).add({ approver: person.userGuid, userId, code });
  return context.json({ reached: notify(company.name, person?.userGuid.replaceAll('-', ''), notification) });
});
