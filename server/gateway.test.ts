/*
 * Tests a gateway from outside: they send it HTTP requests as a phone would and check both what
 * comes back and what reaches the servers behind it. One local server plays the services behind
 * the gateway, telling them apart by path, and a second stands for hosts that should hear nothing.
 * Before each test the settings are stubbed in the environment and the default replies restored; a
 * test then reassigns `answer` or `word`, which the running server looks up for each request.
 * Requests that were kept land in `arrived`, which most expectations read through `sent`. The
 * gateway sees the stubbed variables and the replaced `Date.now`, so tests can move its clock
 * without waiting. What it counts or remembers is not cleared between tests, which is why many use
 * a token, a person or an hour of their own.
 */
import { once } from 'node:events';
import { type IncomingHttpHeaders, type IncomingMessage, request, type ServerResponse } from 'node:http';
import { text } from 'node:stream/consumers';
import { pipeline } from 'node:stream/promises';
import { setTimeout as pause } from 'node:timers/promises';
import { brotliCompressSync, deflateSync, gunzipSync, gzipSync } from 'node:zlib';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cookie, gateway, me, server } from './testing';

/** What the back end does with a request; each test may say it anew. */
type Answer = (request: IncomingMessage, response: ServerResponse) => unknown;
/**
 * Read by the server at the moment a request comes in, so a test may replace it halfway and the
 * next request already meets the new one.
 */
let answer: Answer;
/** What the main back end says when it is asked whether it still takes somebody's token. */
let word: Answer;
/**
 * Filled by `keep` alone. The default `word` does not call it, so the questions about a token show
 * up here only in tests that make `word` record them.
 */
let arrived: { method?: string; url?: string; headers: IncomingHttpHeaders; body: string }[];

const phone = gateway();
/**
 * The question is known by its operation name anywhere in the address, whatever base path stands
 * before it.
 */
const isQuestion = ({ url }: { url?: string }) => !!url?.includes('GetOperatorMobileRoles');
/**
 * The choice between `word` and `answer` is made inside the handler. Passing either one directly
 * would tie the server to the function it held when the module was loaded.
 */
const backEnd = server((received, response) => (isQuestion(received) ? word : answer)(received, response));
/** Another host, which should hear nothing. */
const strangers = vi.fn();
/**
 * It answers at once, so a request that goes astray shows up as a call of `strangers` and not as a
 * test that hangs.
 */
const stranger = server((received, response) => {
  strangers(received.url, received.headers);
  response.end();
});

/**
 * Reads the body to its end before it records anything. An answer that awaits this therefore
 * replies only after the whole request has arrived, and the entry is there by the time the phone
 * has its reply.
 */
const keep = async (received: IncomingMessage) => {
  const { method, url, headers } = received;
  arrived.push({ method, url, headers, body: await text(received) });
};

// Runs before the body of each test, so a test can override single settings with another `stubEnv`
// and leave the rest as they are.
beforeEach(() => {
  arrived = [];
  strangers.mockClear();
  // The default for everything but the question about the token: record the request, then report
  // success as JSON.
  answer = async (received, response) => {
    await keep(received);
    response.setHeader('content-type', 'application/json').end('{"success":true}');
  };
  // By default the main back end accepts any token and leaves no trace of having been asked.
  word = (_, response) => response.end('{"success":true}');
  // The base addresses carry different paths, so the address that arrives tells which setting was
  // used: `/main/api/x` comes in as `/office/api/x`. Several keys hold a slash or blanks, which
  // makes their encoded spelling differ from the plain one: `to/ken` becomes `to%2Fken` in a
  // query.
  const settings = {
    BASE_URL: backEnd('/office'),
    PIC_URL: backEnd(),
    HUAWEI_MAP_API_BASE_URL: backEnd('/sites'),
    HUAWEI_MAP_ROUTE_API_BASE_URL: backEnd('/routes/'),
    HUAWEI_MAP_API_TOKEN: 'to/ken',
    HUAWEI_MAP_JS_API_KEY: 'script',
    PLM_BASE_URL: backEnd(),
    PLM_CLIENT_SECRET: 'client secret',
    PLM_SERVICE_PASSWORD: 'service password',
    OCR_BASE_URL: backEnd(),
    OCR_APP_CODE: 'app code',
    FILE_SERVICE_BASE_URL: backEnd('/store'),
    FILE_SERVICE_ACCESS_KEY: 'k/ey 1 of files',
    KANBAN_BASE_URL: backEnd(),
    WXZC_BASE_URL: backEnd('/console'),
    ERP_LOGIN_URL: backEnd(),
    COST_IAM_BASE_URL: backEnd('/costs'),
    COST_IAM_AUTHORIZATION: `Basic ${btoa('velkor:the cost secret')}`,
    MINIO_ENDPOINT: backEnd(),
    MINIO_BUCKET: 'signatures',
    MINIO_ACCESS_KEY: 'velkor',
    MINIO_SECRET_KEY: 'mini',
  };
  // Stubbed through vitest and not assigned, so that `unstubAllEnvs` can put back whatever the
  // environment held before.
  for (const [name, value] of Object.entries(settings)) vi.stubEnv(`VELKOR_${name}`, value);
});
// Also gives back the real `Date.now` and console. Without it a clock stopped in one test would
// stand still for all that follow.
afterEach(() => {
  vi.unstubAllEnvs();
  vi.restoreAllMocks();
});

/**
 * Built anew at each call, because the cookie can depend on settings that are stubbed only when a
 * test begins.
 */
const signedIn = () => ({ cookie: cookie() });
/** For what is asked in somebody's name: their identity with the token with which it came. */
const withToken = () => ({ ...signedIn(), token: 'mine' });
/** What has arrived, without the question whether the main back end still takes the token. */
const sent = () => arrived.filter((each) => !isQuestion(each));
/**
 * Redirects are not followed, so a test sees the gateway's own status and `location`. The default
 * body is an empty JSON record, which `fetch` labels as plain text unless the headers say
 * otherwise.
 */
const post = (path: string, headers: Record<string, string> = {}, body: BodyInit = '{}') =>
  fetch(phone(path), { method: 'POST', headers, body, redirect: 'manual' });

/**
 * Not reset between tests: the first call goes back one hour, the second two, and so on, so no two
 * tests share a minute. The clock also stands still from then on, so a slow test cannot slip into
 * the next minute and begin a new count.
 */
let hours = 0;
/** Stops the clock in a past hour that no other test has: what is counted by the minute begins anew, there and after it. */
const stopClock = () => vi.spyOn(Date, 'now').mockReturnValue(Date.now() - 3_600_000 * ++hours);

/** A request that goes over the line exactly as it is written here. */
async function raw(method: string, path: string, headers: Record<string, string>, ...parts: string[]) {
  // Node's `request` sends the path as given, whereas `fetch` would first resolve dot segments and
  // turn backslashes into slashes. The caller is signed in unless the given headers name another
  // cookie.
  const sent = request(phone(), { method, path, headers: { ...signedIn(), ...headers } });
  // Listening starts before anything is written, because the gateway may answer before the body is
  // complete and the event would otherwise be missed.
  const answered = once(sent, 'response');
  // With `expect: 100-continue` the headers have to go out alone, and the body waits until the
  // other side has asked for it. If the gateway did not say so, the test would stop here.
  if (headers.expect) {
    sent.flushHeaders();
    await once(sent, 'continue');
  }
  // The pause makes the parts travel separately, so the gateway meets a body that arrives in
  // pieces.
  for (const part of parts) {
    sent.write(part);
    await pause(20);
  }
  sent.end();
  // The answer is awaited only after `end`, but its promise has existed since before the first
  // write.
  const [received] = (await answered) as [IncomingMessage];
  return { status: received.statusCode, headers: received.headers, body: await text(received) };
}

// Each of these characters takes three bytes in UTF-8, so two of them make the announced length of
// 6. The chunked request announces no length and may send three.
it.each([
  ['GET', {}, []],
  ['HEAD', {}, []],
  ['DELETE', {}, []],
  ['POST', { 'content-length': '6' }, ['一', '二']],
  ['POST', { 'transfer-encoding': 'chunked' }, ['一', '二', '三']],
  ['PUT', { 'content-length': '6', expect: '100-continue' }, ['一', '二']],
] as const)('hands on a %s with %o', async (method, headers, parts) => {
  const { status, body } = await raw(
    method,
    '/main/api/test/Note?day=1+2&note=%2B',
    { token: 'mine', ...headers },
    ...parts,
  );
  expect(status).toBe(200);
  // An answer to HEAD has no body, even though the back end wrote one.
  expect(body).toBe(method === 'HEAD' ? '' : '{"success":true}');
  // In the query a plus means a blank and is passed on as `%20`, while `%2B` is a real plus and
  // stays: `day=1+2` arrives as `1%202`. The list has to match in length too, so a request sent
  // twice would fail here.
  expect(arrived).toMatchObject([{ method, url: '/office/api/test/Note?day=1%202&note=%2B', body: parts.join('') }]);
  // The host must be that of the back end, not the one the phone addressed, and the gateway's
  // cookie stays behind, as the next check shows.
  expect(arrived[0]!.headers).toMatchObject({ token: 'mine', host: new URL(backEnd()).host });
  expect(arrived[0]!.headers).not.toHaveProperty('cookie');
});

const json = { 'content-type': 'application/json;charset=utf-8' };
// Parsing and writing these bodies again would change them: 8800252181687348725 lies beyond 2^53
// and would be rounded, and `1.0`, `-0.10` and `2e5` would come out in another form. The ids
// differ from the caller's in case only, and that spelling has to survive as well.
it.each([
  ['/kanban/mobilemasterapi/test/none', ''],
  ['/kanban/mobilemasterapi/test/null', 'null'],
  ['/kanban/mobilemasterapi/test/list', '[1,"2",{}]'],
  [
    '/kanban/mobilemasterapi/test/numbers',
    '{"b":8800252181687348725,"a":[1.0,-0.10,2e5],"text":"8800252181687348725"}',
  ],
  ['/kanban/mobilemasterapi/test/ids', '{"operatorId":"A-B-C","ownerId":"P-1"}'],
  ['/kanban/mobilemasterapi/test/marks', '{"a":"\\"\ue0001"}'],
  ['/main/api/Operator/Login', '{"credential":"20418","password":"\\"1.0","tid":8800252181687348725}'],
])('hands on to %s to the letter: %s', async (path, body) => {
  await post(path, { ...withToken(), ...json }, body);
  // The length is counted in bytes, not characters. In the row with marks the body has 12
  // characters but 14 bytes, because the one from the private area takes three. A length of 12
  // would cut the body short.
  expect(sent()).toMatchObject([{ body, headers: { ...json, 'content-length': String(Buffer.byteLength(body)) } }]);
});

// In a path, unlike in a query, a plus stands for itself and becomes `%2B`, and a percent sign
// that begins no valid escape becomes `%25`. The console's addresses gain the caller's
// `personName` in front of what the phone sent.
it.each([
  ['/wxzc/?token=t', '/console/?personName=a-b-c&token=t'],
  ['/wxzc/login/?token=t', '/console/login/?personName=a-b-c&token=t'],
  ['/pictures/100%.jpg', '/100%25.jpg'],
  ['/pictures/%E5%BC%A0+%201%25 (2)[3].jpg'.replace(' ', '%20'), '/%E5%BC%A0%2B%201%25%20(2)%5B3%5D.jpg'],
  [
    `/main/files/${encodeURIComponent("报告（终稿）、《合同》：“Li's” résumé.pdf")}`,
    `/office/files/${encodeURIComponent("报告（终稿）、《合同》：“Li's” résumé.pdf")}`,
  ],
  ['/project-pictures/up/7', '/blob?id=up/7'],
])('finds %s at %s', async (path, url) => {
  // This base ends inside a query, so the rest of the path becomes the value of `id`: `up/7` turns
  // into `/blob?id=up/7`.
  vi.stubEnv('VELKOR_PROJECT_MANAGEMENT_PIC_URL', backEnd('/blob?id='));
  await raw('GET', path, { token: 'mine' });
  expect(sent()).toMatchObject([{ url }]);
});

it.each(['/pictures/film.mp4', '/files/dbfile/allowAnyBase/GetBlobByName?fileRecordId=7'])(
  'hands out the film at %s in parts, without which an iPhone plays none',
  async (path) => {
    // The values repeat every 251 bytes, which divides no power of two, so a part cut at a place
    // that is wrong by a block size does not look right by chance.
    const film = Buffer.from(Array.from({ length: 200_000 }, (_, place) => place % 251));
    // If this back end is allowed to pack, the range counts bytes of the packed film and the part
    // is useless. The test therefore passes only if the gateway asks for the film unpacked when a
    // range is wanted.
    answer = ({ headers }, response) => {
      // It packs first, and then takes the part.
      const isPacked = headers['accept-encoding']?.includes('gzip');
      const whole = isPacked ? gzipSync(film) : film;
      // Without a range the pattern gives null and both ends stay undefined. For `199990-` the
      // second is an empty text, which the `||` below treats as the end of the film.
      const [, from, to] = /bytes=(\d+)-(\d*)/.exec(headers.range ?? '') ?? [];
      // The end of a range is inclusive, hence the added one: `0-1` gives `subarray(0, 2)`, two
      // bytes. For an open range the end lies one past the film, and `subarray` cuts it back to
      // the length.
      const part = whole.subarray(Number(from ?? 0), Number(to || whole.length) + 1);
      if (from) response.setHeader('content-range', `bytes ${from}-${to || whole.length - 1}/${whole.length}`);
      if (isPacked) response.setHeader('content-encoding', 'gzip');
      response.writeHead(from ? 206 : 200, { 'content-type': 'video/mp4', 'content-length': part.length }).end(part);
    };
    // A first probe of two bytes, a part from the middle, and an open end. The last one has to be
    // reported with its real end, 199999.
    for (const [range, first, last] of [
      ['0-1', 0, 1],
      ['70000-150000', 70_000, 150_000],
      ['199990-', 199_990, 199_999],
    ] as const) {
      const received = await fetch(phone(path), { headers: { ...signedIn(), range: `bytes=${range}` } });
      expect([received.status, received.headers.get('content-range')]).toEqual([206, `bytes ${first}-${last}/200000`]);
      expect(Buffer.from(await received.arrayBuffer()).equals(film.subarray(first, last + 1))).toBe(true);
    }
  },
);

it.each([
  ['gzip', gzipSync],
  ['deflate', deflateSync],
  ['br', brotliCompressSync],
  ['none', Buffer.from],
])('keeps an answer readable that came packed by %s', async (encoding, pack) => {
  // Five hundred rows with names outside ASCII: a text that was unpacked wrongly, or split in the
  // middle of a character, would no longer equal the original.
  const rows = JSON.stringify(Array.from({ length: 500 }, (_, id) => ({ id, name: '林晓梅' })));
  // `none` is not sent as an encoding; that row leaves the header out and sends the rows as they
  // are.
  answer = (_, response) => {
    response.setHeader('content-type', 'application/json');
    if (encoding !== 'none') response.setHeader('content-encoding', encoding);
    response.end(pack(rows as never));
  };
  const received = await fetch(phone('/main/api/test/People'), { headers: signedIn() });
  // The phone gets gzip whatever the back end used, even where it packed nothing. `fetch` unpacks
  // the body but leaves this header in place, so both can be checked.
  expect(received.headers.get('content-encoding')).toBe('gzip');
  expect(await received.text()).toBe(rows);
});

it('asks for no packing that it cannot undo, and leaves one alone that comes nevertheless', async () => {
  answer = async (received, response) => {
    await keep(received);
    response.writeHead(200, { 'content-type': 'application/json', 'content-encoding': 'own' }).end('packed');
  };
  // Sent with `raw`, which unpacks nothing, so the body is seen just as the gateway passed it on.
  const { headers, body } = await raw('GET', '/main/api/test/People', { 'accept-encoding': 'gzip, br, zstd' });
  // The phone offers zstd, but the gateway must not repeat that offer to the back end. An encoding
  // it cannot undo would keep it from reading the answer.
  expect(arrived[0]!.headers['accept-encoding']).not.toContain('zstd');
  expect([headers['content-encoding'], body]).toEqual(['own', 'packed']);
});

it('says of an answer packed by zstd what it is, whether this version of Node unpacks it or not', async () => {
  const packed = Buffer.from([0x28, 0xb5, 0x2f, 0xfd, 0x20, 5, 0x29, 0, 0, ...Buffer.from('hello')]);
  answer = (_, response) => {
    response.writeHead(200, { 'content-type': 'text/plain', 'content-encoding': 'zstd' }).end(packed);
  };
  const { headers, body } = await raw('GET', '/main/api/test/People', {});
  // The word stands uncompressed at the end of the packed bytes, so the body ends with it whether
  // it was unpacked or not.
  expect(body).toMatch(/hello$/);
  // Header and body have to agree: once unpacked, the answer may no longer claim to be zstd, and
  // otherwise it still must.
  expect(headers['content-encoding']).toBe(body === 'hello' ? undefined : 'zstd');
});

it('lets a large upload flow through', async () => {
  // A placeholder until the promise below hands out its `resolve`. The promise runs its function
  // at once, so `first` is the real one before any request is made.
  let first = () => {};
  const begun = new Promise<void>((resolve) => {
    first = resolve;
  });
  let size = 0;
  // Counts the bytes without holding them. `first` is called for every part, but a promise
  // resolves only once, so the repeats do nothing.
  answer = async (received, response) => {
    for await (const part of received) {
      size += part.length;
      first();
    }
    response.end();
  };
  // The rest is produced only after the back end has seen the beginning. A gateway that collected
  // the whole upload first would wait for the phone while the phone waits for it, and the test
  // would time out.
  const film = async function* () {
    yield Buffer.alloc(100_000);
    // The back end has the beginning before the phone has sent the rest.
    await begun;
    for (let part = 0; part < 30; part++) yield Buffer.alloc(2 ** 20);
  };
  const sent = request(phone('/main/api/test/Upload'), { method: 'POST', headers: signedIn() });
  const answered = once(sent, 'response');
  // `pipeline` holds the generator back while the request cannot take more, and it ends the
  // request when the generator is done.
  await pipeline(film, sent);
  await answered;
  // 100,000 bytes and 30 parts of 1,048,576 make 31,557,280; a part lost or sent twice changes the
  // sum.
  expect(size).toBe(100_000 + 30 * 2 ** 20);
});

it('ends a call that the phone has given up', async () => {
  // The back end never answers here; it only listens for the end of its connection. That end can
  // come only from the gateway, after the phone has given up at 300 ms.
  const closed = new Promise((resolve) => {
    answer = (_, response) => response.on('close', resolve);
  });
  const call = fetch(phone('/main/api/test/Slow'), { headers: signedIn(), signal: AbortSignal.timeout(300) });
  await expect(call).rejects.toThrow();
  await closed;
});

// A phone that leaves after one second is nothing worth noting, while 31 seconds of silence are
// laid at the back end's door with one line.
it.each([
  [1000, 0],
  [31_000, 1],
])('notes a back end that says nothing until the phone gives up after %i ms', async (wait, lines) => {
  const log = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const leaving = new AbortController();
  // The order inside matters: the clock is moved only once the request has reached the back end,
  // so the gateway has already noted its start, and the phone leaves after that. The gateway then
  // measures the full wait although hardly any time has passed.
  const closed = new Promise((resolve) => {
    answer = (_, response) => {
      response.on('close', resolve);
      vi.spyOn(Date, 'now').mockReturnValue(Date.now() + wait);
      leaving.abort();
    };
  });
  await expect(fetch(phone('/main/api/test/Hangs'), { headers: signedIn(), signal: leaving.signal })).rejects.toThrow();
  await closed;
  expect(log.mock.calls).toHaveLength(lines);
  // The phone is gone and cannot receive the 504; the status exists for the note, together with
  // the caller's id and the back end's address.
  if (lines)
    expect(log.mock.calls.join()).toMatch(/^GET \/main\/api\/test\/Hangs 504 a-b-c http:\S+ had no answer after 31 s/);
});

it.each(['/files/dbfile/allowAnyBase/GetBlobByName?fileRecordId=7', '/main/photos/film.mp4'])(
  'outlives phones that leave the film at %s, and back ends that leave them',
  async (path) => {
    // Collects rejections that nobody handled. They belong to no request, so no expectation on a
    // response could reveal them.
    const escaped = vi.fn();
    process.on('unhandledRejection', escaped);
    // Goes up with each film begun and down when its connection closes, so it has to come back to
    // zero if the gateway leaves no line open.
    let open = 0;
    answer = async (_, response) => {
      open++;
      response.on('close', () => open--).on('error', () => {});
      // 16 MiB are announced but at most 16 parts of 64 KiB are written, 1 MiB in all, and `end`
      // is never called. Each film therefore stays open until one of the two sides breaks it off.
      response.writeHead(200, { 'content-type': 'video/mp4', 'content-length': 2 ** 24 });
      for (let part = 0; part < 16 && !response.destroyed; part++) {
        // When `write` reports a full buffer the loop rests for a moment, which leaves room for
        // the other films and for the phones that go away.
        if (!response.write(Buffer.alloc(2 ** 16, 'film'))) await pause(10);
        // After the ninth part the back end drops the connection itself if the number of open
        // films is odd, so both kinds of departure are mixed and can overlap.
        if (part === 8 && open % 2) response.destroy();
      }
    };
    const watch = async (turn: number) => {
      const leaving = new AbortController();
      const film = await fetch(phone(path), { headers: signedIn(), signal: leaving.signal });
      // Every third phone leaves as soon as the headers are there; the others read one part first
      // and leave in the middle of the body.
      if (turn % 3) await film.body!.getReader().read();
      leaving.abort();
    };
    // Some of these calls may reject, depending on who left first. That is expected here, so the
    // outcomes are not looked at.
    await Promise.allSettled(Array.from({ length: 60 }, (_, turn) => watch(turn)));
    await vi.waitFor(() => expect(open).toBe(0));
    // A rejection can surface a little after the last connection has closed, so the listener stays
    // on for another moment before it is removed and checked.
    await pause(50);
    process.off('unhandledRejection', escaped);
    expect(escaped).not.toHaveBeenCalled();
  },
);

it('notes nothing of a phone that leaves in the middle of a note', async () => {
  const log = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const sent = request(phone('/kanban/mobilemasterapi/test/x'), {
    method: 'POST',
    headers: { ...withToken(), ...json, 'content-length': 200 },
  });
  // One byte of the 200 announced. The empty error listener is needed because Node would otherwise
  // throw the error that comes when the request is destroyed.
  sent.on('error', () => {}).write('{');
  // The first pause lets the beginning reach the gateway, the second gives it time to write the
  // line that should not be there.
  await pause(100);
  sent.destroy();
  await pause(100);
  expect(log).not.toHaveBeenCalled();
});

it('asks no back end for a phone that has left while its session was checked', async () => {
  const leaving = new AbortController();
  // The phone leaves while the question is still open, and the answer follows 100 ms later. The
  // gateway has thus heard of the departure before it learns that the token is good, and has to
  // stop there.
  const left = new Promise((resolve) => {
    word = async (_, response) => {
      leaving.abort();
      await pause(100);
      response.on('close', resolve).end('{"success":true}');
    };
  });
  // A token of its own, so that no earlier reply about another test's token can stand in for the
  // question.
  const headers = { cookie: cookie(me, 'leaves'), token: 'leaves' };
  // `FILE` is declared further down. That works because the callback runs only after the whole
  // module has been loaded.
  await expect(fetch(phone(FILE), { headers, signal: leaving.signal })).rejects.toThrow();
  await left;
  // Gives a request that should not be made the time to arrive; checking at once would prove
  // little.
  await pause(100);
  expect(arrived).toEqual([]);
});

it.each([
  ['that never answers', false],
  ['that is still sending', true],
])('leaves no line open to an object store %s when the phone has left', async (_, isSending) => {
  const leaving = new AbortController();
  const closed = new Promise((resolve) => {
    // Neither variant calls `end`. The first sends nothing, the second begins an answer of 4 MiB,
    // and in both the connection closes only if the gateway closes it.
    answer = (_, response) => {
      response.on('close', resolve);
      if (isSending) response.writeHead(200).write(Buffer.alloc(2 ** 22));
      setTimeout(() => leaving.abort(), 100);
    };
  });
  const picture = fetch(phone('/objects/signature/1.jpg'), { headers: signedIn(), signal: leaving.signal });
  // Covers both variants: without an answer `fetch` itself rejects, and with one already begun the
  // reading of the body does.
  await expect(picture.then((received) => received.arrayBuffer())).rejects.toThrow();
  await closed;
});

it.each([{}, { 'content-length': '5000' }, { 'content-encoding': 'gzip' }])(
  'never passes half an answer off as a whole one: %o',
  async (headers) => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    // The plain text is 13 bytes long and 12 are sent, so only the last bracket is missing. That
    // is the hardest cut to notice, and without an announced length only the broken connection
    // tells of it.
    const whole = 'content-encoding' in headers ? gzipSync('["林晓梅"]'.repeat(400)) : Buffer.from('["林晓梅"]');
    answer = async (_, response) => {
      response.writeHead(200, { 'content-type': 'application/json', ...headers }).write(whole.subarray(0, 12));
      // The pause lets the beginning leave before the connection breaks, so the phone already has
      // its headers and the gateway can no longer change the status.
      await pause(50);
      response.destroy();
    };
    const read = fetch(phone('/main/api/test/Cut'), { headers: signedIn(), signal: AbortSignal.timeout(3000) });
    // The wording matters: `terminated` is what `fetch` says when a body breaks off. Had the
    // gateway left the phone waiting, the limit of 3 seconds would reject with another message and
    // the test would fail.
    await expect(read.then((received) => received.text())).rejects.toThrow('terminated');
  },
);

it('says so when a back end cannot be reached', async () => {
  vi.stubEnv('VELKOR_BASE_URL', 'http://127.0.0.1:1');
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const received = await fetch(phone('/main/api/test/People'), { headers: signedIn() });
  // The phone gets a proper answer with a message it can show, not a broken connection.
  expect(received.status).toBe(502);
  expect(await received.json()).toEqual({ error: { message: '服务暂时无法访问' } });
});

it('sends nothing to another host, whatever the address looks like', async () => {
  const { host } = new URL(stranger());
  // `%70` and `%6d` are the letters p and m, so the first ones name a known service only after
  // decoding. What follows would lead to the other host if it were simply joined to the base
  // address, as with an `@`, a leading dot or a double slash.
  for (const path of [
    `/ma%70/@${host}/x`,
    `/ma%70/.${host}/x`,
    `/%6dap//${host}/x`,
    `/map//${host}/x`,
    `/map/\\${host}/x`,
  ])
    await raw('GET', path, {});
  expect(strangers).not.toHaveBeenCalled();
  // Nothing goes to the usual back end either: such a path is dropped, not repaired.
  expect(arrived).toEqual([]);
});

// A redirect within the back end is translated back to the gateway's own path. One to another host
// is passed on only if the request carried no token, and a missing expectation in the last column
// means that it is refused with 502.
it.each([
  ['its own path', () => '/office/new?id=1', {}, '/main/new?id=1'],
  ['its own address', () => backEnd('/office/new'), { token: 'mine' }, '/main/new'],
  ['a name in bytes', () => Buffer.from('/office/张.jpg').toString('latin1'), {}, '/main/%E5%BC%A0.jpg'],
  ['another host, for a phone without a token', () => stranger('/new'), {}, 'as it is'],
  ['another host, for a phone with its token', () => stranger('/new'), { token: 'mine' }, undefined],
  ['a script', () => 'javascript:alert(1)', {}, undefined],
])('hands on a redirect to %s', async (_, location, headers, expected) => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // The location is worked out only now, inside the test. In the row with a name in bytes the
  // latin1 text puts the UTF-8 bytes themselves on the line, and the phone has to receive them
  // percent-encoded.
  answer = (_, response) => response.writeHead(302, { location: location() }).end();
  const received = await fetch(phone('/main/api/test/old'), {
    headers: { ...signedIn(), ...headers } as HeadersInit,
    redirect: 'manual',
  });
  expect(received.status).toBe(expected ? 302 : 502);
  // A missing header is null in `fetch`, and `?? undefined` makes it comparable with the table.
  expect(received.headers.get('location') ?? undefined).toBe(expected === 'as it is' ? location() : expected);
  expect(strangers).not.toHaveBeenCalled();
});

// The back end may send its record bare or wrapped with `code` and `data`. Both forms have to work
// twice: for the identity at sign-in, and for the roles when the token is checked later. An empty
// list of roles still counts as a yes.
it.each([
  [{ token: 't', ...me }, [{ name: 'Customer' }]],
  [
    { code: 200, msg: '', data: { token: 't', ...me } },
    { code: 200, msg: '', data: [] },
  ],
])('knows who signed in where the main back end answers %j', async (said, roles) => {
  answer = (_, response) => response.end(JSON.stringify(said));
  const [set = ''] = (await post('/main/api/Operator/Login')).headers.getSetCookie();
  word = (_, response) => response.end(JSON.stringify(roles));
  // Only the part before the first semicolon goes back, as a browser would send it; the rest are
  // attributes. The status shows that the gateway accepts the cookie it has just issued.
  expect((await fetch(phone(FILE), { headers: { cookie: set.split(';')[0]! } })).status).toBe(200);
});

it('takes an identity from the sign-in operations only', async () => {
  const said = { data: { token: 't', ...me } };
  // The back end sets a cookie under the gateway's own name. It must not get through: a sign-in
  // yields exactly one cookie, the gateway's, and any other operation none, even if its answer
  // looks like a sign-in.
  answer = (_, response) => response.setHeader('set-cookie', 'velkor072=theirs').end(JSON.stringify(said));
  expect((await post('/main/api/Operator/Login')).headers.getSetCookie()).toMatchObject([/^velkor072=ey/]);
  expect((await post('/main/api/Operator/SMSLogin')).headers.getSetCookie()).toHaveLength(1);
  expect((await post('/main/api/test/Read')).headers.getSetCookie()).toEqual([]);
});

// None of these holds a person, and some would break code that reaches into `data` unchecked. The
// sign-in then passes them on unchanged.
it.each(['null', '{"data":null}', '[]', '""', 'no JSON'])('hands on %s as it came', async (body) => {
  answer = (_, response) => response.setHeader('content-type', 'application/json').end(body);
  const received = await post('/main/api/Operator/Login');
  expect([received.status, await received.text()]).toEqual([200, body]);
});

// Where the browser itself says `same-origin`, that decides even though the origin names another
// host, as happens behind a balancer. Requests with neither header are let through too.
it.each([
  [{ origin: 'https://evil.example' }, 403],
  [{ origin: 'null' }, 403],
  [{ 'sec-fetch-site': 'cross-site' }, 403],
  [{ 'sec-fetch-site': 'same-site', origin: 'https://other.velkor072.example' }, 403],
  [{ 'sec-fetch-site': 'same-origin', origin: 'https://behind-a-balancer.example' }, 200],
  [{}, 200],
])('answers a page that shows %o with %i', async (headers, status) => {
  // A page may send plain text to another host without the browser asking first, which it may not
  // do with JSON. The refusal therefore cannot depend on the type.
  for (const type of ['text/plain', 'application/json']) {
    const sent = { 'content-type': type, ...headers } as Record<string, string>;
    expect((await post('/main/api/Operator/Login', sent)).status).toBe(status);
  }
  // Two when allowed, one for each type. When refused nothing arrives, so the request was turned
  // away before it was handed on and not merely denied its answer.
  expect(arrived).toHaveLength(status === 200 ? 2 : 0);
  expect((await post('/session/end', headers as Record<string, string>)).status).toBe(status === 200 ? 204 : 403);
});

it('says that a service is not set up, in place of playing it beside real ones', async () => {
  // The settings above name no address for this service, while the others have one.
  const received = await fetch(phone('/crm/api/test/Customers'), { headers: signedIn() });
  expect(received.status).toBe(501);
  expect(await received.json()).toMatchObject({ error: { message: '贵公司尚未开通这项服务' } });
});

// The first goes to the base for sites with its key in the header only. The second also gets it in
// the query, encoded as `to%2Fken`. The third carries the key for scripts, which replaces the one
// the phone sent along.
it.each([
  ['POST', '/mapApi/v1/siteService/geocode', '/sites/mapApi/v1/siteService/geocode'],
  ['POST', '/mapApi/v1/routeService/driving', '/routes/mapApi/v1/routeService/driving?key=to%2Fken'],
  ['GET', '/mapjs/v1/api/js?callback=initMap&key=mine', '/routes/mapjs/v1/api/js?callback=initMap&key=script'],
])('sends a %s of %s on with the key that belongs to it', async (method, path, target) => {
  await fetch(phone(`/map${path}`), { method, headers: signedIn() });
  expect(arrived).toMatchObject([{ url: target, headers: { authorization: 'Bearer to/ken' } }]);
});

/**
 * Used wherever a test needs a service whose key travels in the address, since there a redirect or
 * an echo can give it away.
 */
const FILE = '/files/dbfile/allowAnyBase/GetBlobByName?fileRecordId=7';
// The function receives the address as it arrived at the back end, key included. If the key can be
// cut out as a field of its own, the redirect goes on without it. If it sits inside another value,
// or under another name, the redirect is refused.
it.each([
  ['its own address', FILE, (url: string) => url, FILE],
  ['its own sign-in', FILE, (url: string) => `/store/login?next=${encodeURIComponent(url)}`, undefined],
  ['another host', FILE, (url: string) => stranger(url), /\/store\/.*\?fileRecordId=7$/],
  ['another host, by another name', FILE, () => stranger('/x?k=k%2Fey+1+of%20files'), undefined],
  ['the host of the map', '/map/mapjs/v1/api/js?callback=x', (url: string) => stranger(url), /\?callback=x$/],
])('gives no key away with a redirect to %s', async (_, path, location, expected) => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  answer = (received, response) => response.writeHead(302, { location: location(received.url!) }).end();
  const received = await fetch(phone(path), { headers: signedIn(), redirect: 'manual' });
  expect(received.headers.get('location') ?? undefined).toEqual(
    expected instanceof RegExp ? expect.stringMatching(expected) : expected,
  );
});

// The same key in several spellings: percent signs, pluses, HTML entities, JSON escapes, percent
// signs encoded twice, and UTF-16. In the last row the text breaks off inside the key, so
// comparing with the whole key would miss it.
it.each([
  [200, 'text/html', '<a href="/store?accessKey=k%2Fey+1+of+files">k&#x2f;ey 1 of files</a>'],
  [200, 'application/json', String.raw`{"error":"accessKey=k\/ey 1\u0020of%20files"}`],
  [200, 'image/png', 'no picture for k%252Fey 1 of files'],
  [200, 'text/plain', Buffer.from('no picture for k/ey 1 of files', 'utf16le')],
  // Where it is cut off, nobody could know it again.
  [404, 'application/json', '{"message":"no picture for accessKey=k/ey 1 o"}'],
])('hands on no answer of %i as %s that repeats a key, nor its headers', async (status, type, body) => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  answer = async (received, response) => {
    await keep(received);
    response.writeHead(status, { 'content-type': type, 'x-asked': 'accessKey=k%2fey%201', 'clear-site-data': '"*"' });
    // The key comes in two parts.
    response.write(body.slice(0, body.indexOf('ey')));
    // Without the pause both writes could arrive as one, and a check that looks at each part on
    // its own would pass.
    await pause(30);
    response.end(body.slice(body.indexOf('ey')));
  };
  // Either wish could bring the key back in a form that is hard to recognise, in another encoding
  // or starting in its middle. The gateway must not pass them on, which the next two checks
  // confirm.
  const wishes = { accept: 'text/plain;charset=utf-16', range: 'bytes=3-9' };
  const received = await fetch(phone(FILE), { headers: { ...signedIn(), ...wishes } });
  expect(sent()[0]!.headers).toMatchObject({ accept: '*/*' });
  expect(sent()[0]!.headers).not.toHaveProperty('range');
  // An answer of 200 with a key in it becomes 502, while the status of an error stays as it was
  // and only its content is withheld.
  expect(received.status).toBe(status === 200 ? 502 : status);
  // Taking out the zero characters turns UTF-16 back into readable letters. The gap of one to
  // three characters fits a blank, a plus and `%20` alike.
  expect((await received.text()).replaceAll('\0', '')).not.toMatch(/ey.{1,3}1/);
  // The second header holds no key and still does not get through: for this service unknown
  // headers are dropped, not searched.
  expect(received.headers.has('x-asked') || received.headers.has('clear-site-data')).toBe(false);
});

it.each([
  ['content-disposition', 'attachment; filename="accessKey=k%2Fey 1 of files.pdf"'],
  ['content-location', '/store?accessKey=k/ey+1+of+files'],
  ['etag', '"k%2Fey%201%20of%20files"'],
])('hands on no answer that repeats a key in its %s', async (name, value) => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // HEAD and 304 bring no body, so a gateway that examined only bodies would let these headers
  // pass.
  for (const [method, status] of [
    ['GET', 200],
    ['HEAD', 200],
    ['GET', 304],
  ] as const) {
    answer = (_, response) => response.writeHead(status, { [name]: value }).end();
    const received = await fetch(phone(FILE), { method, headers: signedIn() });
    expect([received.status, received.headers.get(name)]).toEqual([502, null]);
  }
});

// The length describes the picture the phone would have got otherwise. A gateway that waited for
// those 2000 bytes, or promised them to the phone, would leave it hanging.
it.each([204, 304])('hands on a %i that names the length of what it does not send', async (status) => {
  answer = (_, response) => response.writeHead(status, { 'content-length': 2000 }).end();
  expect((await raw('GET', '/main/photos/7.jpg', { 'if-none-match': '"7"' })).status).toBe(status);
});

// For personal answers `public` becomes `private` and `s-maxage`, which speaks to shared caches,
// is dropped, while `max-age` and `no-store` stay. An answer that says nothing is marked private
// as well. The pictures keep what they were given.
it.each([
  ['/main/api/test/Mine', 'public, max-age=60', 'private, max-age=60'],
  ['/main/api/test/Mine', 's-maxage=60, Public', 'private'],
  ['/main/photos/7.jpg', undefined, 'private'],
  ['/main/api/test/Mine', 'no-store', 'private, no-store'],
  ['/pictures/7.jpg', 'public, max-age=60', 'public, max-age=60'],
])('lets no cache on the way give one person’s answer at %s to another: %s', async (path, said, expected) => {
  answer = (_, response) => {
    if (said) response.setHeader('cache-control', said);
    response.setHeader('vary', 'token').setHeader('date', 'Sat, 02 Jan 2027 15:59:30 GMT').end('{}');
  };
  const { headers } = await fetch(phone(path), { headers: signedIn() });
  expect(headers.get('cache-control')).toBe(expected);
  expect(headers.get('vary')).toContain('token');
  // Phones go by one clock: this server's.
  expect(Math.abs(Date.parse(headers.get('date')!) - Date.now())).toBeLessThan(10_000);
});

it('hands on the script of the map, which goes on with its key in the browser', async () => {
  // This text contains the key for scripts just as the settings hold it. In the answers of other
  // services that would be a reason to refuse; the script of the map is the exception.
  const script = "load('https://map.example/tiles?key=script')";
  answer = (_, response) => response.setHeader('content-type', 'text/javascript').end(script);
  const received = await fetch(phone('/map/mapjs/v1/api/js?callback=initMap'), { headers: signedIn() });
  expect(await received.text()).toBe(script);
});

it('hands on what a service that holds a key says to the user', async () => {
  // Two of the fields hold something that resembles a credential. Those are left out, while the
  // plain error and its message reach the user with the original status.
  const said = {
    error: 'invalid_grant',
    msg: '用户名或密码错误',
    trace: 'Basic dmVsa29y',
    message: 'for secret=the-cost',
  };
  answer = (_, response) => response.writeHead(400).end(JSON.stringify(said));
  const received = await fetch(phone('/cost-accounts/api/iam/user/tenant'), { headers: signedIn() });
  expect([received.status, await received.json()]).toEqual([400, { error: said.error, msg: said.msg }]);
});

it('hides the keys of a form and of a header, and notes a failure with its caller, but without what was asked', async () => {
  answer = async (received, response) =>
    response.end(`${await text(received)} ${received.headers.authorization} ${received.url}`);
  // The back end above repeats all it was sent, body, header and address, so any key the gateway
  // added would show up in these answers.
  const log = vi.spyOn(console, 'warn').mockImplementation(() => {});
  expect(await (await post('/plm/oauth/token', signedIn())).text()).not.toMatch(/client[ +]secret|service[ +]password/);
  expect(await (await post('/ocr/rest/160601/ocr/ocr_idcard.json', signedIn())).text()).not.toContain('app code');
  // Clears the notes of the first two calls; the pattern below is anchored at both ends and has to
  // match the last call's line alone.
  log.mockClear();
  answer = (received, response) => response.writeHead(302, { location: `app:${received.url}` }).end();
  expect((await fetch(phone(FILE), { headers: signedIn() })).status).toBe(502);
  // The path in the note may contain no question mark, so the query is cut off, and the key with
  // it. The caller is named by id.
  expect(log.mock.calls.join()).toMatch(
    /^GET \/files\/[^? ]+ 502 a-b-c http:\S+ redirects the phone to another place$/,
  );
});

it('lends the keys to nobody who has not signed in', async () => {
  // Changes the first character of the value, so the cookie still has its form but is no longer
  // the one that was issued.
  const changed = signedIn().cookie.replace(/=./, '=Z');
  for (const headers of [undefined, { cookie: changed }])
    for (const path of ['/map/mapApi/v1/siteService/geocode', '/plm/oauth/token'])
      expect((await post(path, headers)).status).toBe(401);
  expect(arrived).toEqual([]);
});

it('signs the caller in to PLM, and nobody whom the phone names', async () => {
  // The phone names somebody else in the query, in the body and in the header. None of it may
  // reach the service.
  const named = 'username=velkor_t-1_other';
  const type = 'application/x-www-form-urlencoded';
  await post(
    `/plm/oauth/token?${named}`,
    { ...withToken(), 'content-type': type, authorization: 'Basic b3RoZXI=' },
    named,
  );
  expect(sent()).toMatchObject([{ url: '/oauth/token', headers: { 'content-type': expect.stringContaining(type) } }]);
  expect(sent()[0]!.headers).not.toHaveProperty('authorization');
  // The whole form is compared, in its order, so a field the phone slipped in would be noticed.
  // The user name ends in the caller's own id, a-b-c.
  expect([...new URLSearchParams(sent()[0]!.body)]).toEqual([
    ['username', 'velkor_t-1_a-b-c'],
    ['password', 'service password'],
    ['scope', 'phone'],
    ['client_secret', 'client secret'],
    ['client_id', 'ww'],
    ['grant_type', 'password'],
  ]);
});

it('adds its keys to no other path than those that the phones use', async () => {
  // Neighbouring paths of services that do hold keys. They are refused with 404 even for somebody
  // who has signed in.
  for (const path of ['/plm/oauth/check_token', '/plm/api/users', '/ocr/rest/160601/ocr/ocr_passport.json'])
    expect((await post(path, signedIn())).status).toBe(404);
  expect(arrived).toEqual([]);
});

it('has cards read before anybody has signed in, but not without end', async () => {
  stopClock();
  const path = '/ocr/rest/160601/ocr/ocr_idcard.json';
  // Each call claims another address. This test does not say that the gateway stands behind a
  // proxy, so the claim counts for nothing and all calls fall into one count.
  const read = (turn: number) => post(path, { authorization: 'APPCODE mine', 'x-forwarded-for': `10.0.0.${turn}` });
  expect((await read(0)).status).toBe(200);
  // The code that the phone sent is replaced by the one from the settings.
  expect(arrived[0]!.headers.authorization).toBe('APPCODE app code');
  const answers = [];
  for (let turn = 1; turn < 80; turn++) answers.push((await read(turn)).status);
  expect(answers).toContain(429);
  // Still within the same stopped minute: somebody who has signed in is not held up by the limit
  // for strangers.
  expect((await post(path, signedIn())).status).toBe(200);
});

it.each(['/masterapi/auth/qrcode/direct-token', '/masterapi/auth/qrcode/direct%2Dtoken'])(
  'asks at %s for a token of the person who signed in, and nobody else',
  async (path) => {
    const type = { token: 'mine', 'content-type': 'application/x-www-form-urlencoded' };
    // The caller names another person three times in the query, once with an encoded first letter,
    // and again in the body. What arrives has an empty body and exactly the two fields of the
    // person who signed in.
    await raw('POST', `/kanban${path}?personId=x&personName=x&%70ersonId=x`, type, 'personId=x');
    expect(sent()).toMatchObject([{ headers: { token: 'mine' }, body: '' }]);
    expect(new URL(sent()[0]!.url!, 'http://here').search).toBe(
      `?${new URLSearchParams({ personId: 'p-1', personName: '林晓梅' })}`,
    );
  },
);

it.each(['/kanban/confirm', '/wxzc/qr/confirm'])(
  'lets a console in at %s as the person who signed in, however another one is named',
  async (path) => {
    const headers = { token: 'mine', 'x-auth-token': 't' };
    // Spellings that some server might read as the same field; `%4e` is a capital N. All of them
    // have to be dropped, not only the exact name.
    for (const name of ['personName', 'PersonName', 'person%4eame', 'person_name']) {
      // Emptied on each round, because the checks expect exactly one request.
      arrived = [];
      await raw('GET', `${path}?token=t&${name}=x-y-z`, headers);
      expect(sent()).toMatchObject([{ headers: { 'x-auth-token': 't' } }]);
      // The console gets its own `x-auth-token`, but not the token of the main back end.
      expect(sent()[0]!.headers).not.toHaveProperty('token');
      expect(sent()[0]!.url).toMatch(/confirm\?personName=a-b-c&token=t$/);
    }
    arrived = [];
    // Some servers also split a query at semicolons. Here the whole text is the value of `token`,
    // and it arrives with `%3B` and `%3D`, so no server finds a second field in it.
    await raw('GET', `${path}?token=t;personName=x-y-z`, headers);
    expect(sent()[0]!.url).toMatch(/confirm\?personName=a-b-c&token=t%3BpersonName%3Dx-y-z$/);
    arrived = [];
    // As lists, as parts of a record, cut off, by a letter that counts as another, behind more fields than are read.
    const others = ['personName[]', 'input.personName', 'personName%00x', 'per%C5%BFonName'].map((name) => `${name}=x`);
    // These are refused altogether, not tidied up. The last query has 1100 fields before the
    // token, more than the gateway is willing to read.
    for (const query of [...others, `${'a=&'.repeat(1100)}token=t`]) await raw('GET', `${path}?${query}`, headers);
    for (const type of ['application/x-www-form-urlencoded', 'application/json, multipart/form-data'])
      await raw('POST', `${path}?token=t`, { token: 'mine', 'content-type': type }, 'personName=x-y-z');
    expect(arrived).toEqual([]);
  },
);

it('leaves the management back end’s own operations as they are, but for who asks', async () => {
  const json = { token: 'mine', 'content-type': 'application/json;charset=utf-8' };
  const own = '/mobilemasterapi/approval/detail/a%201/decision';
  // Names at the top level are replaced by the caller's id, in the query and in the body alike,
  // and other fields keep their text, such as the `%20`.
  await raw('POST', `/kanban${own}?sourceSystem=AI%20APPROVAL&personId=x`, json, '{"opinion":"好","OperatorId":"x"}');
  // Some of its operations know people by another id.
  await raw('POST', `/kanban${own}?operatorId=a-b-c`, json, '{"memberInfos":[{"personId":"x"}]}');
  expect(sent()).toMatchObject([
    { url: `${own}?sourceSystem=AI%20APPROVAL&personId=p-1`, body: '{"opinion":"好","OperatorId":"p-1"}' },
    { url: `${own}?operatorId=a-b-c`, body: '{"memberInfos":[{"personId":"x"}]}' },
  ]);
});

it.each([
  ['POST', '/kanban/masterapi/auth/qrcode/direct-token'],
  ['GET', '/kanban/confirm?personName=a-b-c'],
  ['GET', '/wxzc/confirm?token=t'],
  ['POST', '/plm/oauth/token'],
  ['POST', '/session/renew'],
])('gives its word by %s %s only for whom the main back end still knows', async (method, path) => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // Each row has its own token, so a reply about one cannot serve for another.
  const token = `for ${method} ${path}`;
  // Gives the number of cookies if there are any and the status otherwise. For a renewal 204
  // therefore means that it was answered but brought no new cookie.
  const ask = async (headers: object) => {
    const answered = await fetch(phone(path), { method, headers: { cookie: cookie(me, token), ...headers } });
    return answered.headers.getSetCookie().length || answered.status;
  };
  const isRenewal = path === '/session/renew';
  // Somebody else's token, or none.
  expect([await ask({ token: 'of another' }), await ask({})]).toEqual(isRenewal ? [204, 204] : [401, 401]);
  expect(arrived).toEqual([]);
  // A refusal by the main back end is the caller's affair and gives 401. If the back end itself is
  // in trouble the answer is 502, so the phone need not take it for the end of its sign-in.
  for (const [status, told] of [
    [401, 401],
    [503, 502],
  ] as const) {
    // This time `word` records the questions, so that the check at the end can count them.
    word = async (received, response) => {
      await keep(received);
      response.writeHead(status).end();
    };
    expect(await ask({ token })).toBe(isRenewal ? 204 : told);
  }
  // Two questions for two requests: the first refusal was not simply repeated for the second. No
  // request beyond the questions got through.
  expect([arrived.length, sent()]).toEqual([2, []]);
});

it.each(['12', '8800252181687348725'])(
  'knows person %s by the first name that their sign-in gives them',
  async (id) => {
    // Written as text and not with `JSON.stringify`, because the longer id would be rounded as a
    // JavaScript number. `personId` stands before `tenantID` and beside `userGuid`, and it is the
    // one the later requests have to carry.
    const said = `{"token":"mine","userGuid":70,"personId":${id},"userName":"","realName":"林晓梅","tenantID":${id}}`;
    answer = (_, response) => response.end(`{"success":true,"data":${said}}`);
    const [set = ''] = (await post('/main/api/Operator/Login')).headers.getSetCookie();
    answer = async (received, response) => {
      await keep(received);
      response.end('{"success":true}');
    };
    const own = { ...json, cookie: set.split(';')[0]!, token: 'mine', 'x-velkor-person': `${id}/70` };
    await post('/kanban/masterapi/auth/qrcode/direct-token?personId=a-b-c', own);
    // The id stands here as a bare number, as the sign-in gave it, and has to arrive digit for
    // digit.
    await post('/kanban/mobilemasterapi/test/x', own, `{"operatorId":${id}}`);
    const query = new URLSearchParams({ personId: id, personName: '林晓梅' });
    expect(sent()).toMatchObject([
      { url: `/masterapi/auth/qrcode/direct-token?${query}` },
      { body: `{"operatorId":${id}}` },
    ]);
  },
);

const TOKEN = '/cost-accounts/api/iam/oauth2/token';
/**
 * `fetch` adds the multipart type and its boundary by itself for a `FormData`, so callers must not
 * set a content type.
 */
const fields = (named: Record<string, string>) => {
  const form = new FormData();
  for (const [name, value] of Object.entries(named)) form.append(name, value);
  return form;
};

it('lends the name of the application to a sign-in by password, and to no other grant', async () => {
  const person = { username: '20418', password: '密码' };
  // Signs in as a person of its own, so these attempts do not count toward the limit that another
  // test reaches.
  const ask = (body: BodyInit, query = '') =>
    post(TOKEN + query, { cookie: cookie({ ...me, userGuid: 'grants' }), 'tenant-id': '1' }, body);
  expect((await ask(fields({ grant_type: 'client_credentials' }))).status).toBe(403);
  expect((await ask(new URLSearchParams({ grant_type: 'refresh_token', refresh_token: 'x' }))).status).toBe(403);
  // JSON is refused even with the right grant; only the two kinds of form are read here.
  expect((await ask('{"grant_type":"password"}')).status).toBe(403);
  expect(arrived).toEqual([]);
  const all = { grant_type: 'password', ...person, scope: 'all' };
  // The query names another grant and the form one field too many. The sign-in goes through, but
  // without either of them.
  expect((await ask(fields(all), '?grant_type=client_credentials')).status).toBe(200);
  expect(arrived).toMatchObject([{ url: '/costs/api/iam/oauth2/token', headers: { 'tenant-id': '1' } }]);
  expect(arrived[0]!.headers.authorization).toMatch(/^Basic /);
  const { headers, body } = arrived[0]!;
  // The gateway writes the form anew, so its boundary has to be taken from the header that arrived
  // with it. A `Response` then reads it like any multipart body.
  const sent = await new Response(body, { headers: { 'content-type': headers['content-type']! } }).formData();
  expect([...sent]).toEqual(Object.entries({ grant_type: 'password', ...person }));
});

it.each([TOKEN, '/identity/connect/token', '/main/api/Operator/Login'])(
  'takes ten passwords a minute at %s from each person',
  async (path) => {
    stopClock();
    const tryAs = async (userGuid: string) => {
      // Holds the field names of all the services in the table at once, so one record serves for
      // each of the three paths.
      const guess = { grant_type: 'password', username: '20107', credential: '20107', password: 'a guess' };
      const body = path.startsWith('/main') ? JSON.stringify(guess) : fields(guess);
      return (await post(path, { cookie: cookie({ ...me, userGuid }) }, body)).status;
    };
    const answers = [];
    for (let turn = 0; turn < 11; turn++) answers.push(await tryAs('guesses'));
    // The first ten pass and the eleventh is refused. The stopped clock keeps them all within one
    // minute.
    expect(answers).toEqual([...Array(10).fill(200), 429]);
    // The same account is tried by another person, which shows that the count belongs to who is
    // asking.
    expect(await tryAs('somebody else')).toBe(200);
  },
);

it('takes ten passwords a minute for each account from whoever has not signed in', async () => {
  const login = '/main/api/Operator/Login';
  const tryFor = async (body: object, path = login) => (await post(path, {}, JSON.stringify(body))).status;
  stopClock();
  const answers = [];
  // Five tries under each spelling of the field make ten together; if the spellings were counted
  // apart, the next check would find the account still open.
  for (const name of ['credential', 'Credential'])
    for (let turn = 0; turn < 5; turn++) answers.push(await tryFor({ [name]: 'Li.Na', password: turn }));
  expect(answers).toEqual(Array(10).fill(200));
  // Blanks and capitals do not make another account.
  expect(await tryFor({ credential: ' li.na' })).toBe(429);
  // Resetting a password draws on the same count, although the account stands in another field
  // there.
  expect(await tryFor({ phoneNumber: 'li.na', verificationCode: '1' }, '/main/api/Operator/resetPwd')).toBe(429);
  expect(await tryFor({ credential: 'li.nan' })).toBe(200);
  // What can't be read here can't be counted.
  expect((await post('/main/api/Operator/ValidateCaptcha', {}, Buffer.from([0xff]))).status).toBe(400);
  // A declared UTF-16 is refused with 403, before the question of how many tries are left. A byte
  // that is not valid UTF-8 gives 400.
  const unreadable = { 'content-type': 'application/json;charset=utf-16' };
  expect((await post(login, unreadable, Buffer.from('{"credential":"Li.Na"}', 'utf16le'))).status).toBe(403);
});

it('lets no stranger lock out the owner of an account, nor guess on from one network to the next', async () => {
  // Only with this setting does `x-forwarded-for` tell the callers apart.
  vi.stubEnv('VELKOR_BEHIND_PROXY', '1');
  stopClock();
  const from = async (network: string, path = 'Login') => {
    const body = JSON.stringify({ credential: 'Zhou', phoneNumber: 'Zhou', password: 'x', verificationCode: '1' });
    return (await post(`/main/api/Operator/${path}`, { 'x-forwarded-for': network }, body)).status;
  };
  const answers = [];
  for (let turn = 0; turn < 11; turn++) answers.push(await from('10.9.0.1'));
  expect(answers).toEqual([...Array(10).fill(200), 429]);
  // The same account from a second network still gets in, so ten wrong guesses elsewhere do not
  // shut out its owner.
  expect(await from('10.9.0.2')).toBe(200);
  // A code is so short that its tries are counted by the account alone.
  const codes = [];
  // Each try comes from another network and the eleventh is refused all the same.
  for (let turn = 0; turn < 11; turn++) codes.push(await from(`10.9.1.${turn}`, 'resetPwd'));
  expect(codes).toEqual([...Array(10).fill(200), 429]);
  // Two hundred networks with one try each stay far below the limit of ten. That some are refused
  // shows a second, higher limit for the account as a whole.
  const everywhere = await Promise.all(Array.from({ length: 200 }, (_, turn) => from(`10.9.2.${turn}`)));
  expect([everywhere.includes(200), everywhere.includes(429)]).toEqual([true, true]);
});

// The store is first asked with HEAD whether the picture exists. Only a clear 404 leads to the
// PUT; a picture that is already there, a refusal or a failure all end in 502 with nothing
// written.
it.each([
  [404, 200, 'PUT'],
  [200, 502, 'HEAD'],
  [403, 502, 'HEAD'],
  [503, 502, 'HEAD'],
])('stores a signature if the store answers the question for it with %i', async (found, status, last) => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  answer = async (received, response) => {
    await keep(received);
    response.writeHead(received.method === 'HEAD' ? found : 200).end();
  };
  const sent = await fetch(phone('/objects/signature/1.jpg'), { method: 'PUT', headers: signedIn(), body: 'a name' });
  expect([sent.status, arrived.at(-1)!.method]).toEqual([status, last]);
  // This header makes the store refuse if the object has come into being since the question was
  // asked, so two uploads at once cannot overwrite each other.
  if (last === 'PUT') expect(arrived.at(-1)!.headers['if-none-match']).toBe('*');
});

it('takes no signature that is larger than any', async () => {
  // One byte above 1 MiB, announced but never sent. The gateway has to decide by the header, since
  // it would wait in vain for the body.
  const named = { 'content-length': String(2 ** 20 + 1), connection: 'close' };
  expect((await raw('PUT', '/objects/signature/1.jpg', named)).status).toBe(413);
  expect(arrived).toEqual([]);
});

it('neither deletes in the object store nor posts to it', async () => {
  for (const method of ['DELETE', 'POST', 'PATCH'])
    expect((await fetch(phone('/objects/signature/1.jpg'), { method, headers: signedIn() })).status).toBe(405);
  expect(arrived).toEqual([]);
});

it('hands on no header that a back end could take for its own proxy’s', async () => {
  const invented = ['x-http-method-override', 'x-original-url', 'x-real-ip', 'x-forwarded-user', 'forwarded'];
  const meant = { 'tenant-id': '1', __tenant: '2', 'accept-language': 'zh' };
  await raw('POST', '/main/api/test/News', { ...meant, ...Object.fromEntries(invented.map((name) => [name, 'x'])) });
  // Headers that the services really use still get through, so the gateway does not reach its goal
  // by dropping everything.
  expect(arrived).toMatchObject([{ headers: meant }]);
  expect(Object.keys(arrived[0]!.headers).filter((name) => invented.includes(name))).toEqual([]);
});

// Each path leads elsewhere only for a server that reads it in its own way: by decoding twice, as
// with `%252f`, by cutting at a semicolon, or by taking `%26` for a separator. The gateway refuses
// them all, since it cannot know how the back end reads.
it.each([
  '/main/..%2fadmin',
  '/main/api/..;/admin',
  '/main/api/%2e%2e%5cadmin',
  '/main/api/..%252f..%252fadmin',
  '/main/files/..;/actuator/heapdump.jpg',
  '/pictures/..;/actuator/heapdump',
  '/pictures/.git/config',
  '/main/%C0%AE%C0%AE/admin.jpg',
  // What PHP's usual rewriting, "index.php?s=…", takes for fields of its own.
  '/pictures/x%26s=api/Operator/Login%26credential=Wang%26password=1%26y=.jpg',
  '/kanban/x%26s=masterapi/auth/qrcode/direct-token%26personId=boss',
  // An operation that isn't one before it is decoded.
  '/kanban/mobilemasterapi%2Fapproval/nodes/pending?operatorId=boss',
  '/pictures/api%3Fx.jpg',
  // PHP finds an operation behind its program, and reads what follows one as its fields.
  '/kanban/index.php/mobilemasterapi/approval/nodes/pending?operatorId=boss',
  '/wxzc/confirm/personName/boss',
  // Letters that some servers take for others.
  `/kanban/${encodeURIComponent('ｍobilemaſterapi')}/approval/nodes/pending?operatorId=boss`,
])('leads nobody to another place by %s', async (path) => {
  // 404 for somebody who holds every token, so the refusal is due to the path and not to a missing
  // sign-in.
  expect((await raw('GET', path, { token: 'mine', 'x-auth-token': 't' })).status).toBe(404);
  expect(sent()).toEqual([]);
});

it('serves before the sign-in only what leads to it, so many times a minute, and everybody else always', async () => {
  const ask = async (path: string, headers: Record<string, string>) => (await post(path, headers)).status;
  // A token that nobody has checked opens nothing but the operations that lead to the sign-in.
  expect(await ask('/main/api/Attendance/AddAttendanceDayRecord', { token: 'invented' })).toBe(401);
  const path = '/main/api/Operator/SendLoginVerificationCode';
  stopClock();
  // All at once and in one stopped minute. The order of the replies is left open, so only the two
  // kinds of status are compared.
  const answers = await Promise.all(Array.from({ length: 620 }, () => ask(path, { token: 'invented' })));
  expect(new Set(answers)).toEqual(new Set([200, 429]));
  // Asked while the limit for strangers is used up; people who have signed in do not share it.
  expect(await ask('/main/api/Attendance/AddAttendanceDayRecord', signedIn())).toBe(200);
});

it('renews an identity as long as the main back end takes the token', async () => {
  const renew = async (headers: Record<string, string>) =>
    (await post('/session/renew', headers)).headers.getSetCookie();
  const own = { cookie: cookie(me, 'to be renewed'), token: 'to be renewed' };
  // Hands the question to whatever `answer` is at the moment, so the default one records it and
  // the later 401 applies to it as well.
  word = (received, response) => answer(received, response);
  // 2,592,000 seconds are 30 days.
  expect(await renew(own)).toMatchObject([/^velkor072=ey.*Max-Age=2592000/]);
  expect(arrived).toMatchObject([{ headers: { token: 'to be renewed' } }]);
  // No cookie, then a cookie without its token, then a token the back end refuses: none of them
  // yields a new identity.
  expect(await renew({ token: 'mine' })).toEqual([]);
  expect(await renew({ ...signedIn(), 'x-velkor-person': '7/x-y-z' })).toEqual([]);
  answer = (_, response) => response.writeHead(401).end();
  expect(await renew({ ...signedIn(), token: 'too old' })).toEqual([]);
});

/** What other servers make of a request: where it leads, and which fields it has. */
type Reading = (url: string, body?: string) => [path: string, fields: [string, string][]];
/**
 * Splits at the first question mark only and puts later ones back, so in `/a?b=1?2` the field `b`
 * is `1?2`.
 */
const split = (url: string): [string, URLSearchParams] => {
  const [path = '', ...query] = url.split('?');
  return [path, new URLSearchParams(query.join('?'))];
};
/**
 * Undoes a single layer and never looks at its own result again: `%252f` becomes `%2f`, not a
 * slash. Each escape gives one character, without joining bytes to UTF-8.
 */
const decoded = (text: string) => text.replace(/%([0-9a-f]{2})/gi, (_, hex) => String.fromCharCode(Number(`0x${hex}`)));
/**
 * Each reading imitates one habit by which a server could find a field or a path that the gateway
 * did not see. The tests below apply it to what arrived and not to what was sent.
 */
const readings: Record<string, Reading> = {
  'a servlet container': (url) => {
    // The form `%u0065` is undone before the address is split, then the ordinary escapes, and last
    // each segment loses what follows a semicolon.
    const [path, fields] = split(url.replace(/%u([0-9a-f]{4})/gi, (_, hex) => String.fromCharCode(Number(`0x${hex}`))));
    return [decoded(path).replace(/;[^/]*/g, ''), [...fields]];
  },
  'a server behind nginx': (url) => {
    // Decodes before it splits, so an encoded question mark in the path begins a query:
    // `x%3Fa=1%26b=2` gives the path `x` and two fields.
    const [path, fields] = split(decoded(url));
    return [path, [...fields]];
  },
  'a PHP framework': (url) => {
    const [path, fields] = split(url);
    // Reads no more than a thousand fields and ends a name at a zero character, so
    // `personName%00x` counts as `personName`.
    const read = [...fields].slice(0, 1000).map(([name, value]) => [name.split('\0')[0]!, value] as [string, string]);
    // The map keeps the last of several fields with the same name. A field `s`, or failing that
    // `_url`, then takes the place of the path.
    const by = new Map(read);
    return [by.get('s') ?? by.get('_url') ?? path, read];
  },
  'ASP.NET MVC': (url) => {
    const [path, fields] = split(url);
    // Only the last part of a dotted name counts, so `input.personName` is read as `personName`.
    return [path.toLowerCase(), [...fields].map(([name, value]) => [name.split('.').at(-1)!, value])];
  },
  'a reader of JSON in Go': (url, body = '') => {
    const fields = Object.entries<string>(JSON.parse(body || '{}'));
    // The long s and the Kelvin sign fold to s and k when case is ignored, so such a name matches
    // an ordinary one.
    return [url, fields.map(([name, value]) => [name.replace('\u017f', 's').replace('\u212a', 'k'), value])];
  },
  'a lenient reader of JSON': (url, body = '') => {
    // `flat` makes a bare record and a list of records alike; the first record is the one that is
    // read.
    const [record] = [JSON.parse(body)].flat();
    return [url, Object.entries<string>(record).map(([name, value]) => [name.replace(/[-_]/g, ''), value])];
  },
};

const direct = '/masterapi/auth/qrcode/direct-token';
it.each([
  [
    'by letters in its own spelling',
    'a servlet container',
    `POST /kanban${direct.replace('rec', 'r%u0065c')}?personId=boss`,
  ],
  ['behind a semicolon', 'a servlet container', `POST /kanban${direct};x?personId=boss`],
  [
    'beside a decision',
    'a servlet container',
    'POST /kanban/mobilemasterapi/approval/detail/AI-1/decision?personId=boss',
  ],
  ['in the path', 'a server behind nginx', `POST /kanban${direct}%3FpersonId=boss%26x=`],
  ['in the path of a console', 'a server behind nginx', 'GET /wxzc/confirm%3FpersonName=boss%26x='],
  [
    'by another route',
    'a PHP framework',
    `POST /kanban/mobilemasterapi/approval/signature/save?s=${direct}&personId=boss`,
  ],
  ['before a thousand fields', 'a PHP framework', `GET /wxzc/confirm?personName%00x=boss&${'a=&'.repeat(1100)}`],
  ['as part of a record', 'ASP.NET MVC', 'GET /wxzc/confirm?token=t&input.personName=boss'],
  ['with a hyphen', 'a lenient reader of JSON', 'POST /kanban/mobilemasterapi/test/x {"person-id":"boss"}'],
  [
    'by a letter that folds to another',
    'a reader of JSON in Go',
    'POST /kanban/mobilemasterapi/test/x {"per\u017fonId":"boss"}',
  ],
  ['as the one whose tasks are asked for', 'a PHP framework', 'GET /kanban/mobilemasterapi/test/x?operatorGuid=boss'],
  ['in a list', 'a lenient reader of JSON', 'POST /kanban/mobilemasterapi/test/x [{"personId":"boss"}]'],
])('names nobody else %s to %s', async (_, server, asked) => {
  // The request is cut at its blanks into method, path and body, so a body in the table must not
  // contain any.
  const [method = '', path = '', ...body] = asked.split(' ');
  const named: (string | undefined)[] = [];
  answer = async (received, response) => {
    const [, fields] = readings[server]!(received.url!, await text(received));
    // Takes the first field that names a person or an operator, in any case of letters, and
    // undefined if there is none.
    named.push(fields.find(([name]) => /^(person|operator)(id|guid|name)$/i.test(name))?.[1]);
    response.end('{}');
  };
  await raw(method, path, { token: 'mine', 'content-type': 'application/json', 'x-auth-token': 't' }, ...body);
  // Both outcomes are fine: a refused request leaves the list empty, and one handed on must carry
  // another value than the one that was asked for.
  expect(named).not.toContain('boss');
});

it('leads nobody from an open operation to a closed one', async () => {
  const paths: string[] = [];
  // Keeps the path that such a framework would follow, which a field in the query can replace.
  answer = (received, response) => {
    paths.push(readings['a PHP framework']!(received.url!)[0]);
    response.end('{}');
  };
  for (const path of ['/main/api/System/getUpdateFileInfo', '/main/api/Operator/CheckIsMainDevice'])
    for (const field of ['s', '_url']) await fetch(phone(`${path}?${field}=/api/Operator/GetOperatorListByPage`));
  await fetch(phone('/pictures/index.php/api/operator/login/credential/Wang/password/a%20guess.jpg'));
  await post('/main/api/Operator/Login?s=/api/Operator/GetOperatorListByPage');
  // The pattern minds the case: the ordinary `/Operator/Login` does not match, while the
  // lower-case path hidden behind the picture and the list operation do.
  expect(paths.filter((path) => /List|login/.test(path))).toEqual([]);
});

const guess = (account: string) => JSON.stringify({ credential: account, password: 'a guess' });
const form = { 'content-type': 'application/x-www-form-urlencoded' };
const login = '/main/api/Operator/Login';
/** The account 10001 with some of its digits in Arabic. */
const digits = (turn: number) =>
  [...'10001']
    .map((digit, place) => ((turn + 1) & (1 << place) ? String.fromCharCode(0x660 + Number(digit)) : digit))
    .join('');
/** Whether a database takes a text for the account 10001 or for Wang. */
const isTheirs = (said: string) => {
  // Undoes what the rows below do to a name: invisible letters and blanks go, and Arabic digits
  // become ordinary ones. `digits(0)` changes the first digit only, `digits(1)` the second, and
  // the fifteen turns give fifteen different spellings.
  const named = said
    .replace(/[\u00ad\ua4d0 ]/g, '')
    .replace(/[\u0660-\u0669]/g, (digit) => String(digit.charCodeAt(0) - 0x660));
  // `parseFloat` stops at the first letter and ignores leading zeros, so `10001abc` and
  // `0010001.0` both give 10001. Where no account is found it gets an empty text and returns NaN,
  // which equals nothing.
  return /"wang"/i.test(named) || Number.parseFloat(/"credential":"(.*?)"/.exec(named)?.[1] ?? '') === 10001;
};
/** Somebody who has signed in to a sample company, on a server with the same secret. */
const sample = (turn: number) => {
  // The order counts: the cookie is made while the setting is changed, and the setting is put back
  // before the request goes out. Each turn is another person, so a limit per person alone would
  // never be reached.
  vi.stubEnv('VELKOR_BASE_URL', '');
  const headers = { cookie: cookie({ ...me, userGuid: `sample ${turn}` }) };
  vi.stubEnv('VELKOR_BASE_URL', backEnd('/office'));
  return headers;
};
// Fifteen tries in each row name one account in ways that a count by exact text would keep apart,
// or that the gateway cannot read at all. Where the headers depend on the turn, they are given as
// a function.
it.each([
  ['as a form', login, form, () => guess('Wang')],
  ['packed', login, { ...form, 'content-encoding': 'gzip' }, () => gzipSync('credential="Wang"')],
  ['with letters that nobody sees', login, {}, (turn: number) => guess(`Wa${'\u00ad'.repeat(turn)}ng`)],
  ['with letters that a database overlooks', login, {}, (turn: number) => guess(`Wa${'\ua4d0'.repeat(turn)}ng`)],
  ['in digits of other scripts', login, {}, (turn: number) => guess(digits(turn))],
  ['with letters behind a number', login, {}, (turn: number) => guess(`10001${'abcdefghijklmno'[turn]}`)],
  ['as a number in other forms', login, {}, (turn: number) => guess(`${'0'.repeat(turn)}10001${turn % 2 ? '.0' : ''}`)],
  [
    'with blanks in a number',
    login,
    {},
    (turn: number) => guess(`${'10001'.slice(0, (turn % 4) + 1)} ${'10001'.slice((turn % 4) + 1)}`),
  ],
  ['by people of a sample company', login, sample, () => guess('Wang')],
  ['for texts to one phone', '/main/api/Operator/SendLoginVerificationCode', {}, () => '{"PhoneNumber":"Wang"}'],
  [
    'as the code of a text message',
    '/main/api/Cafeteria/BindClient',
    signedIn(),
    () => '{"phoneNumber":"Wang","verificationCode":"1"}',
  ],
  ['by another ending', `${login}.json`, signedIn(), () => guess('Wang')],
  ['to the pictures', '/pictures/api/Operator/Login', signedIn(), () => guess('Wang')],
])('lets nobody try more than ten passwords a minute, sent %s', async (_, path, headers, body) => {
  stopClock();
  // Counts at the back end and not by status, so it does not matter whether the gateway refuses a
  // try or cannot read it.
  let tried = 0;
  answer = async (received, response) => {
    const parts: Buffer[] = [];
    // Collected as bytes, because a packed body has to be unpacked whole before it can be read as
    // text.
    for await (const part of received) parts.push(part);
    const whole = Buffer.concat(parts);
    const said = String(received.headers['content-encoding'] ? gunzipSync(whole) : whole);
    if (isTheirs(said)) tried++;
    response.end('{}');
  };
  for (let turn = 0; turn < 15; turn++)
    await post(path, typeof headers === 'function' ? headers(turn) : (headers as Record<string, string>), body(turn));
  // Of the fifteen, at most ten may arrive as tries for the same account.
  expect(tried).toBeLessThanOrEqual(10);
});

it('lets nobody shut others out by naming them all in one request', async () => {
  stopClock();
  const all = ['Wang', 'Zhao', 'Chen'].map((account) => `credential=${account}`).join('&');
  // Eleven requests with three names each would use up all three accounts if every name were
  // counted.
  for (let turn = 0; turn < 11; turn++) await post(login, form, all);
  expect((await post(login, {}, guess('Zhao'))).status).toBe(200);
});

// Bodies of a million characters and more are refused by size with 413. The two smaller ones, of
// 30,000 and 100,001 characters, are read and then refused as 400, which has to happen without
// deep recursion or endless searching back.
it.each([
  ['a path that was encoded thousands of times', 404, 'GET', `/main/api/%${'25'.repeat(5000)}`, ''],
  ['a list of a million numbers', 413, 'POST', '/kanban/mobilemasterapi/test/x', `[${'1.0,'.repeat(500_000)}1]`],
  ['a list of lists without end', 413, 'POST', '/kanban/mobilemasterapi/test/x', '['.repeat(1_000_000)],
  [
    'lists as deep as they may be',
    400,
    'POST',
    '/kanban/mobilemasterapi/test/x',
    '['.repeat(15_000) + ']'.repeat(15_000),
  ],
  ['a text that never ends', 400, 'POST', '/kanban/mobilemasterapi/test/x', `"${'\\"'.repeat(50_000)}`],
])('has no work with %s', async (_, status, method, path, body) => {
  // Counts processor time, not the time on the clock, so waiting does not matter. The values are
  // microseconds, and the limit is therefore half a second of work, this test's own share
  // included.
  const began = process.cpuUsage();
  expect((await raw(method, path, { ...json, token: 'mine' }, body)).status).toBe(status);
  expect(process.cpuUsage(began).user / 1000).toBeLessThan(500);
});

it.each([
  ['PUT', '/objects/signature/1.jpg'],
  ['POST', '/main/api/test/Upload'],
])('refuses a stranger’s %s to %s before its end', async (method, path) => {
  // The request is begun and never ended, so an answer can come only if the gateway refuses by the
  // headers alone.
  const sent = request(phone(), { method, path, headers: { 'transfer-encoding': 'chunked' } });
  sent.on('error', () => {}).write('a beginning');
  // The limit of 5 seconds turns a gateway that waits for the end of the body into a clear
  // failure.
  const [received] = (await once(sent, 'response', { signal: AbortSignal.timeout(5000) })) as [IncomingMessage];
  expect(received.statusCode).toBe(401);
  sent.destroy();
});

it.each([
  ['GET', FILE],
  ['POST', '/llm/chat/completions'],
  ['GET', '/map/mapjs/v1/api/js?callback=x'],
  ['GET', '/main/photos/7.jpg'],
  ['GET', '/push/events'],
])('answers a copied cookie at %s %s no longer than the sign-in lasts', async (method, path) => {
  vi.stubEnv('VELKOR_LLM_BASE_URL', backEnd());
  const ask = async (copy: string) => {
    const leaving = new AbortController();
    // `fetch` returns as soon as the headers are there. The call is then broken off, so that an
    // answer which stays open does not outlast the test.
    const { status } = await fetch(phone(path), { method, headers: { cookie: copy }, signal: leaving.signal });
    leaving.abort();
    return status;
  };
  // A session for each row, since ending one makes its cookie useless for good.
  const own = { ...me, session: `${method} ${path}` };
  const copy = cookie(own, own.session);
  expect(await ask(copy)).toBe(200);
  await post('/session/end', { cookie: copy });
  // The same cookie text as before: what has changed is kept by the gateway, not in the cookie.
  expect(await ask(copy)).toBe(401);
  // Another server, or a token of the sample company.
  word = (_, response) => response.writeHead(401).end();
  // A cookie the gateway has not met before is checked with the main back end, and its refusal
  // counts.
  expect(await ask(cookie(me, `elsewhere ${path}`))).toBe(401);
});

it('keeps somebody signed in whose cookie holds no token, for its age or length', async () => {
  // 200 ids of 36 characters make a token of 7200, more than browsers accept in one cookie, which
  // is why the cookie stays below 4096 without it.
  const long = Array.from({ length: 200 }, () => crypto.randomUUID()).join('');
  const ask = async (headers: Record<string, string>) => {
    const received = await fetch(phone(FILE), { headers: { cookie: cookie(me, long), ...headers } });
    return [received.status, await received.json()];
  };
  expect(cookie(me, long).length).toBeLessThan(4096);
  // Without the token beside the cookie nothing can be checked, and the request is merely refused.
  // Only a token that does not belong to the cookie gets the code for signing in again, so the
  // phone can tell the two apart.
  expect(await ask({})).toMatchObject([401, { error: { code: 'GATEWAY_REFUSED' } }]);
  expect(await ask({ token: 'of another' })).toMatchObject([401, { error: { code: 'GATEWAY_SIGN_IN' } }]);
});

// IPv6 addresses count as one network if their first four groups agree, IPv4 addresses only if
// they are equal. Brackets and ports are ignored.
it.each([
  ['2001:db8:1:2::1', '2001:db8:1:2:ffff::9', 429],
  ['[2001:db8:1:3::1]:4000', '2001:db8:1:3::2', 429],
  ['10.1.1.1:4000', '10.1.1.1:4001', 429],
  ['2001:db8:1:4::1', '2001:db8:1:5::1', 200],
  ['10.1.1.2', '10.1.1.3', 200],
])('counts recognitions of %s and %s for one network: %i', async (one, other, status) => {
  stopClock();
  vi.stubEnv('VELKOR_BEHIND_PROXY', '1');
  const read = async (network: string) =>
    (await post('/ocr/rest/160601/ocr/ocr_idcard.json', { 'x-forwarded-for': network })).status;
  // Thirty recognitions use up the minute of one network; the next request shows whether the other
  // address shares it.
  for (let turn = 0; turn < 30; turn++) expect(await read(one)).toBe(200);
  expect(await read(other)).toBe(status);
});

it('leads nobody from a console to another host', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  answer = (_, response) => response.writeHead(302, { location: stranger('/') }).end();
  // The phone brings its token and that of the console, and the redirect is refused as a whole, so
  // not even the address of the other host gets through.
  const headers = { ...withToken(), 'x-auth-token': 't' };
  const received = await fetch(phone('/wxzc/confirm?token=t'), { headers, redirect: 'manual' });
  expect([received.status, received.headers.get('location')]).toEqual([502, null]);
});
