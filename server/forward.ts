import { proxy } from 'hono/proxy';
import { type BackEnd, env } from './backEnds';
import { withFileKeys, withoutFileKeys } from './fileAddresses';

/** Of the phone's headers, those that mean this server, not the one behind it. */
const ownHeaders = [
  'host',
  'cookie',
  'expect',
  'origin',
  'referer',
  'x-forwarded-for',
  'x-forwarded-host',
  'x-velkor-person',
];
/** What the way out unpacks by itself. Anything else goes to the phone as it came. */
const unpacked = /^(x-)?(gzip|deflate|br)$/;

/** The back end's address with the path and query of a request: no path can lead to another host. */
function targetOf(request: Request, prefix: string, { address, parts = {}, query }: BackEnd) {
  const { pathname, search, searchParams } = new URL(request.url);
  const path = pathname.slice(prefix.length + 1);
  const [, part] = Object.entries(parts).find(([start]) => path.startsWith(start)) ?? [];
  const keys = part ? { key: env(part.key) } : query?.();
  for (const [name, value] of Object.entries(keys ?? {})) searchParams.set(name, value);
  const target = new URL((part && env(part.address)) || env(address));
  const base = target.pathname.replace(/\/$/, '');
  target.pathname = base + path;
  target.search = keys ? searchParams.toString() : search;
  return { target, base };
}

/**
 * Where a redirect leads as the phone sees it: on the back end's own address it stays behind the prefix. Another
 * host's is handed on only if the phone has shown no token, which the browser would carry there.
 */
function redirected(location: string, request: Request, prefix: string, { target, base }: ReturnType<typeof targetOf>) {
  const next = URL.canParse(location, target.href) && new URL(location, target);
  if (!next) return undefined;
  if (next.origin === target.origin && next.pathname.startsWith(`${base}/`))
    return `/${prefix}${next.pathname.slice(base.length)}${next.search}${next.hash}`;
  const anonymous = request.method === 'GET' && !['token', 'authorization'].some((name) => request.headers.has(name));
  return anonymous && /^https?:$/.test(next.protocol) ? next.href : undefined;
}

/** Passes a request on to a real back end and its answer back, both as they flow. */
export async function forward(request: Request, prefix: string, backEnd: BackEnd, network = ''): Promise<Response> {
  const way = targetOf(request, prefix, backEnd);
  let encoding: string | null = null;
  const failed = (reason: unknown) => {
    if (!request.signal.aborted) console.warn(`${prefix}: ${way.target.origin} ${reason}`);
    return Response.json({ error: { message: '服务暂时无法访问' } }, { status: 502 });
  };
  try {
    const answer = await proxy(way.target, {
      raw: backEnd.namesFiles ? await withFileKeys(request) : request,
      redirect: 'manual',
      customFetch: async (sent) => {
        for (const name of ownHeaders) sent.headers.delete(name);
        // Its answers are read here, so they have to come in a form that can be unpacked.
        if (backEnd.namesFiles) sent.headers.set('accept-encoding', 'gzip, br');
        if (network) sent.headers.set('x-forwarded-for', network);
        for (const [name, value] of Object.entries(backEnd.headers?.() ?? {})) sent.headers.set(name, value);
        const received = await fetch(sent);
        encoding = received.headers.get('content-encoding');
        return received;
      },
    });
    if (encoding && !unpacked.test(encoding)) answer.headers.set('content-encoding', encoding);
    answer.headers.delete('set-cookie');
    const location = answer.headers.get('location');
    if (location && answer.status >= 300 && answer.status < 400) {
      const next = redirected(location, request, prefix, way);
      if (!next) return failed(`redirects to ${location}`);
      answer.headers.set('location', next);
    }
    if (backEnd.uploads) answer.headers.set('content-security-policy', 'sandbox');
    return backEnd.namesFiles ? await withoutFileKeys(answer) : answer;
  } catch (error) {
    return failed((error as Error).cause ?? error);
  }
}
