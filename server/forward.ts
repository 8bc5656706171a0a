import { proxy } from 'hono/proxy';
import { ownAddress, targetOf, withoutKeyFields } from './addresses';
import type { BackEnd } from './backEnds';
import { withOwnAddresses } from './fileAddresses';
import { refusalOf, repeatsKey, tellsKey } from './keys';
import { refusedKey } from './refusedKey';

/** The response headers that are passed on: they describe the body. Others could set cookies for this site, or contain a key. */
const PASSED_ON = /^(accept-ranges|cache-control|content-.+|date|etag|expires|last-modified|retry-after)$/;
/** Encodings that `fetch` decodes by itself. Any other body goes to the phone as it came. */
const DECODED = /^(x-)?(gzip|deflate|br)$/;
/** The magic number of zstd. */
const ZSTD = Buffer.from([0x28, 0xb5, 0x2f, 0xfd]);

/** A request that is aborted sooner (in ms) was abandoned with its page. Later it is logged as a timeout: the phone gave up. */
const LONG = 5000;

/** Whether a body is still compressed here. Only newer versions of Node decode zstd, so its first bytes tell. */
async function isPacked(encoding: string, answer: Response) {
  const body = encoding === 'zstd' && answer.clone().body?.getReader();
  if (!body) return !DECODED.test(encoding);
  const { value = ZSTD } = await body.read();
  void body.cancel();
  return ZSTD.equals(value.subarray(0, ZSTD.length));
}

/**
 * The target of a redirect, as the phone may see it. Within the back end it becomes an address of this server. One to
 * another host is passed on only for an anonymous request: otherwise the browser would send the person's token there.
 */
function redirected(
  location: string,
  request: Request,
  { prefix, backEnd }: Pick<Forwarding, 'prefix' | 'backEnd'>,
  way: ReturnType<typeof targetOf>,
) {
  if (!URL.canParse(location, way.target.href)) return undefined;
  const next = withoutKeyFields(new URL(location, way.target), way.keyNames);
  if (tellsKey(backEnd, next.href)) return undefined;
  const own = next.protocol === way.target.protocol && ownAddress(next, prefix, way);
  if (own) return own;
  const anonymous = request.method === 'GET' && !['token', 'authorization'].some((name) => request.headers.has(name));
  return anonymous && !backEnd.vouch && /^https?:$/.test(next.protocol) ? next.href : undefined;
}

/**
 * `fetch` keeps a copy of what it sends, in case of a redirect. A large file, or one of unknown length, goes without, and
 * is redirected nowhere.
 */
const withoutCopy = ({ body, headers }: Request): RequestInit =>
  body && !(Number(headers.get('content-length') ?? Number.NaN) < 2 ** 20) ? { window: null, redirect: 'error' } : {};

/** Cuts the requested range out of a complete answer: an iPhone plays no video from a server without ranges. */
function partOf(answer: Response, range: string | null): Response {
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(range ?? '') ?? [];
  const headers = new Headers(answer.headers);
  const size = Number(headers.get('content-length'));
  const [first, last] = [Number(from), Math.min(Number(to || size), size - 1)];
  if (!from || answer.status !== 200 || first > last) return answer;
  let place = 0;
  const cut = new TransformStream<Uint8Array, Uint8Array>({
    transform(part, controller) {
      controller.enqueue(part.subarray(Math.max(first - place, 0), Math.max(last + 1 - place, 0)));
      place += part.length;
      if (place > last) controller.terminate();
    },
  });
  headers.set('content-range', `bytes ${first}-${last}/${size}`);
  headers.set('content-length', String(last + 1 - first));
  return new Response(answer.body?.pipeThrough(cut), { status: 206, headers });
}

interface Forwarding {
  prefix: string;
  backEnd: BackEnd;
  network?: string;
  /** Notes that it failed, and why. */
  tell: (status: number, reason?: unknown) => void;
}

/** Passes a request on to a real back end and its answer back, both as they flow. */
export async function forward(request: Request, { prefix, backEnd, network, tell }: Forwarding): Promise<Response> {
  const { pathname, search } = new URL(request.url);
  const path = pathname.slice(prefix.length + 1);
  const way = targetOf(backEnd, path, search);
  const began = Date.now();
  const range = request.headers.get('range');
  let encoding: string | null = null;
  const failed = (reason: unknown) => {
    const words = `${way.target.origin} ${reason}`;
    const waited = Date.now() - began;
    if (!request.signal.aborted) tell(502, words);
    else if (waited > LONG)
      tell(504, `${way.target.origin} had no answer after ${Math.round(waited / 1000)} s, when the phone gave up`);
    return Response.json({ error: { message: '服务暂时无法访问' } }, { status: 502 });
  };
  try {
    const answer = await proxy(way.target, {
      raw: request,
      redirect: 'manual',
      customFetch: async (sent) => {
        // In a partial answer a key could be cut in two, and wouldn't be found.
        if (backEnd.keys) for (const name of ['range', 'if-range']) sent.headers.delete(name);
        // Its answers are read here, so they have to come in a form that can be unpacked. A range of a compressed one can't.
        sent.headers.set('accept-encoding', range ? 'identity' : 'gzip, br');
        if (network) sent.headers.set('x-forwarded-for', network);
        for (const [name, value] of Object.entries(backEnd.headers?.(path) ?? {})) sent.headers.set(name, value);
        const received = await (backEnd.send?.(sent) ?? fetch(sent, withoutCopy(sent)));
        encoding = received.headers.get('content-encoding');
        return received;
      },
    });
    const staysPacked = !!encoding && (await isPacked(encoding, answer));
    if (staysPacked) {
      if (backEnd.keys || backEnd.fetchesFrom) return failed(`answers packed by ${encoding}`);
      answer.headers.set('content-encoding', encoding ?? '');
    }
    const location = answer.headers.get('location');
    for (const name of [...answer.headers.keys()]) if (!PASSED_ON.test(name)) answer.headers.delete(name);
    if (location && answer.status >= 300 && answer.status < 400) {
      const next = redirected(location, request, { prefix, backEnd }, way);
      if (!next) return failed('redirects the phone to another place');
      answer.headers.set('location', next);
    }
    const refused = refusedKey(backEnd, path, answer.status);
    if (answer.status >= 500 || refused) tell(answer.status, refused);
    if (backEnd.keys && answer.status >= 400) return refusalOf(answer);
    if (backEnd.keys && (await repeatsKey(answer, backEnd))) return failed('repeats a key');
    return partOf(withOwnAddresses(answer, backEnd), range);
  } catch (error) {
    return failed((error as Error).cause ?? error);
  }
}
