import { EventEmitter } from 'node:events';
import type { ServerResponse } from 'node:http';
import { pipeline, Readable } from 'node:stream';
import { text } from 'node:stream/consumers';
import { createBrotliDecompress, createGunzip, createGzip, createInflate } from 'node:zlib';
import { COMPRESSIBLE_CONTENT_TYPE_REGEX } from 'hono/compress';
import { Agent } from 'undici';
import { ownAddress, targetOf, withoutKeyFields } from './addresses';
import type { BackEnd } from './backEnds';
import { namesFiles, withOwnAddresses } from './fileAddresses';
import type { Identity } from './identity';
import { refusalOf, tellsKey, withoutKey } from './keys';
import { noteFailure } from './log';
import type { Draft } from './ownName';
import { refusedKey } from './refusedKey';
import { contentOf, searchOf } from './requests';

/** The response headers that are passed on: they describe the body. Others could set cookies for this site, or contain a key. */
const PASSED_ON = /^(accept-ranges|cache-control|content-(?!security).+|etag|expires|last-modified|retry-after|vary)$/;

/** What can be unpacked here. */
const UNPACK: Record<string, () => NodeJS.ReadWriteStream> = {
  gzip: createGunzip,
  'x-gzip': createGunzip,
  deflate: createInflate,
  br: createBrotliDecompress,
};
/** A shorter text isn't worth packing. */
const SHORT = 1024;

/** A request that is aborted sooner (in ms) was abandoned with its page. Later it is logged as a timeout: the phone gave up. */
const LONG = 5000;

/** An answer on its way to a phone. */
export interface Answer {
  status: number;
  headers: Record<string, string>;
  body: Readable | string;
}

const inJson = (status: number, said: object): Answer => ({
  status,
  headers: { 'content-type': 'application/json' },
  body: JSON.stringify(said),
});

/** What a cache may do with an answer for one person: the phone's own goes by the rest. */
const forOne = (caching: string) =>
  ['private', ...caching.split(',').filter((part) => !/^ *(public|private|s-maxage|$)/i.test(part))]
    .map((part) => part.trim())
    .join(', ');

/** A body on its way through another stream. Where one of them breaks off, so does the other. */
const through = (body: Readable | string, change: NodeJS.ReadWriteStream) =>
  pipeline(typeof body === 'string' ? Readable.from([body]) : body, change, () => {}) as unknown as Readable;

/**
 * The target of a redirect, as the phone may see it. Within the back end it becomes an address of this server. One to
 * another host is passed on only for an anonymous request: otherwise the browser would send the person's token there.
 */
function redirected(
  location: string,
  isAnonymous: boolean,
  { prefix, backEnd }: Forwarding,
  way: ReturnType<typeof targetOf>,
) {
  if (!URL.canParse(location, way.target.href)) return undefined;
  const next = withoutKeyFields(new URL(location, way.target), way.keyNames);
  if (tellsKey(backEnd, next.href)) return undefined;
  const own = next.protocol === way.target.protocol && ownAddress(next, prefix, way);
  if (own) return own;
  return isAnonymous && !backEnd.vouch && /^https?:$/.test(next.protocol) ? next.href : undefined;
}

/** Cuts the requested range out of a complete answer: an iPhone plays no video from a server without ranges. */
function partOf(answer: Answer, range = ''): Answer {
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(range) ?? [];
  const { status, headers, body } = answer;
  const size = Number(headers['content-length']);
  const [first, last] = [Number(from), Math.min(Number(to || size), size - 1)];
  if (!from || status !== 200 || !(first <= last)) return answer;
  const cut = async function* () {
    let place = 0;
    for await (const part of body as Readable) {
      const piece = part.subarray(Math.max(first - place, 0), Math.max(last + 1 - place, 0));
      if (piece.length) yield piece;
      place += part.length;
      if (place > last) return;
    }
  };
  const described = { 'content-range': `bytes ${first}-${last}/${size}`, 'content-length': String(last + 1 - first) };
  return { status: 206, headers: { ...headers, ...described }, body: Readable.from(cut(), { objectMode: false }) };
}

/** Says by "abort" that nobody waits for an answer any more. For each request an `AbortController` would cost too much. */
export class Interest extends EventEmitter {
  aborted = false;
  end() {
    this.aborted = true;
    this.emit('abort');
  }
}

interface Forwarding {
  prefix: string;
  backEnd: BackEnd;
  network?: string;
  /** The phone reads packed answers. */
  isPacked?: boolean;
  /** It is the same for everybody, so that caches on the way may keep it. */
  isShared?: boolean;
  /** Ends with the phone's interest in the answer. */
  signal: Interest;
  /** What the phone has asked for, and who it was: the log says it of each failure. */
  asked: Pick<Request, 'method' | 'url'>;
  caller?: Identity;
}

/** The answer of a back end that has none. */
function failed({ asked, caller, signal }: Forwarding, began: number, { origin }: URL, reason: unknown): Answer {
  const waited = Date.now() - began;
  if (!signal.aborted) noteFailure(asked, 502, caller, `${origin} ${reason}`);
  else if (waited > LONG) {
    const seconds = Math.round(waited / 1000);
    noteFailure(asked, 504, caller, `${origin} had no answer after ${seconds} s, when the phone gave up`);
  }
  return inJson(502, { error: { message: '服务暂时无法访问' } });
}

/** The lines to the back ends. Some of these close a silent one after 2 s, right when the next request is on its way. */
const lines = new Agent({ keepAliveTimeout: 1000 });

/** Sends a request to where it belongs. */
async function reach(draft: Draft, target: URL, { backEnd, network, signal }: Forwarding) {
  const { headers, body } = await contentOf(draft);
  // A range of a packed answer can't be unpacked.
  headers['accept-encoding'] = headers.range ? 'identity' : 'gzip';
  if (network) headers['x-forwarded-for'] = network;
  if (backEnd.headers) Object.assign(headers, backEnd.headers(draft.path));
  // In a partial answer a key could be cut in two, and wouldn't be found.
  if (backEnd.keys) for (const name of ['range', 'if-range']) delete headers[name];
  if (backEnd.send) {
    const leaving = new AbortController();
    signal.once('abort', () => leaving.abort());
    const about = { method: draft.method, headers, signal: leaving.signal };
    const sent = new Request(target, { ...about, body: body as Buffer<ArrayBuffer> });
    const { status, headers: told, body: answer } = await backEnd.send(sent);
    const { 'content-encoding': packed, 'content-length': size, ...others } = Object.fromEntries(told);
    // What came packed is unpacked by now.
    const described: Answer['headers'] = packed || !size ? others : { ...others, 'content-length': size };
    return { statusCode: status, headers: described, body: Readable.from(answer ?? []) };
  }
  const { origin, pathname, search } = target;
  const sent = { method: draft.method as 'GET', headers, body: body as Readable, signal };
  return lines.request({ origin, path: pathname + search, ...sent });
}

/** Passes a request on to a real back end, and answers what the phone may see of the answer, as it flows. */
export async function forward(draft: Draft, forwarding: Forwarding): Promise<Answer> {
  const { backEnd, isPacked, isShared, asked, caller } = forwarding;
  const { range, token, authorization } = draft.headers;
  const isAnonymous = draft.method === 'GET' && !token && !authorization;
  const way = targetOf(backEnd, draft.path, searchOf(draft));
  const began = Date.now();
  let received: Awaited<ReturnType<typeof reach>> | undefined;
  try {
    received = await reach(draft, way.target, forwarding);
    const { statusCode: status } = received;
    // It may break off when nobody reads it any more.
    let body: Readable | string = received.body.on('error', () => {});
    const headers: Answer['headers'] = {};
    for (const name in received.headers) if (PASSED_ON.test(name)) headers[name] = String(received.headers[name]);
    if (!isShared) {
      const caching = headers['cache-control'];
      headers['cache-control'] = caching ? forOne(caching) : 'private';
    }
    const { location } = received.headers;
    if (location && status >= 300 && status < 400) {
      const next = redirected(Buffer.from(String(location), 'latin1').toString(), isAnonymous, forwarding, way);
      if (!next) throw 'redirects the phone to another place';
      headers.location = next;
    }
    const refused = refusedKey(backEnd, draft.path, status);
    if (status >= 500 || refused) noteFailure(asked, status, caller, refused);
    if (backEnd.keys && tellsKey(backEnd, Object.values(headers).join())) throw 'repeats a key';
    if (draft.method === 'HEAD' || status === 204 || status === 304) {
      received.body.resume();
      return { status, headers, body: '' };
    }

    const isRead = !!backEnd.keys || namesFiles(backEnd);
    const encoding = headers['content-encoding'];
    const unpack = encoding && UNPACK[encoding];
    if (unpack && (isRead || !isPacked || encoding !== 'gzip')) {
      body = through(body, unpack());
      for (const name of ['content-encoding', 'content-length']) delete headers[name];
    } else if (encoding && isRead) throw `answers packed by ${encoding}`;

    if (backEnd.keys) {
      if (status >= 400) return inJson(status, refusalOf(await text(body)));
      body = await withoutKey(body, backEnd);
    }
    const type = headers['content-type'] ?? '';
    if (namesFiles(backEnd) && type.includes('json')) {
      body = withOwnAddresses(await text(body), backEnd);
      headers['content-length'] = String(Buffer.byteLength(body));
    }
    const length = Number(headers['content-length'] ?? SHORT);
    const isWorthIt = isPacked && !headers['content-encoding'] && status !== 206 && length >= SHORT;
    if (isWorthIt && COMPRESSIBLE_CONTENT_TYPE_REGEX.test(type)) {
      body = through(body, createGzip());
      delete headers['content-length'];
      headers['content-encoding'] = 'gzip';
      headers.vary = [headers.vary, 'accept-encoding'].filter(Boolean).join();
      if (headers.etag?.startsWith('"')) headers.etag = `W/${headers.etag}`;
    }
    return partOf({ status, headers, body }, range);
  } catch (error) {
    received?.body.destroy();
    return failed(forwarding, began, way.target, (error as Error).cause ?? error);
  }
}

/**
 * Sends an answer to a phone. Where it breaks off, the phone's line does too: half of it never passes for a whole one. What
 * still comes when the phone has left ends by the signal of the request.
 */
export function deliver(outgoing: ServerResponse, { status, headers, body }: Answer, others: Answer['headers']) {
  // It may have left before anybody listened for that.
  if (outgoing.destroyed) return typeof body === 'string' || body.destroy();
  outgoing.writeHead(status, { ...headers, ...others });
  if (typeof body === 'string') return outgoing.end(body);
  return body.on('error', () => outgoing.destroy()).pipe(outgoing);
}
