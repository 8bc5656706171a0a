/*
 * Sends requests through the gateway as a phone would, with one fake server standing behind every
 * back end it uses, and checks which file addresses come out on either side. The fake server notes
 * what reaches it in `arrived` and replies with `answer`, unless a test puts its own listener into
 * `respond`. All three are set anew before each test.
 */
import type { RequestListener } from 'node:http';
import { text } from 'node:stream/consumers';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cookie, gateway, server } from './testing';

const KEY = 'k/ey 1';
const phone = gateway();
let arrived: { url?: string; body: string }[];
let answer: object;
/**
 * The lookup of roles is answered but not noted, so `arrived[0]` is the request that the test
 * itself caused.
 */
const keep: RequestListener = async (received, response) => {
  if (received.url?.includes('GetOperatorMobileRoles')) return response.end('{"success":true}');
  arrived.push({ url: received.url, body: await text(received) });
  response.setHeader('content-type', 'application/json').end(JSON.stringify(answer));
};
let respond = keep;
/**
 * Looks `respond` up at each request. Handed over directly, the first listener would stay for
 * good.
 */
const backEnd = server((received, response) => respond(received, response));

beforeEach(() => {
  arrived = [];
  respond = keep;
  answer = {};
  vi.stubEnv('VELKOR_BASE_URL', backEnd());
  vi.stubEnv('VELKOR_KANBAN_BASE_URL', backEnd('/boss'));
  vi.stubEnv('VELKOR_FILE_SERVICE_BASE_URL', backEnd('/store/'));
  vi.stubEnv('VELKOR_FILE_SERVICE_ACCESS_KEY', KEY);
});
// A `SERVER_URL` left over from one test would make the next one get addresses with a pass.
afterEach(() => {
  vi.unstubAllEnvs();
  vi.restoreAllMocks();
});

const ask = (path: string, body?: object) =>
  fetch(phone(path), {
    method: body ? 'POST' : 'GET',
    headers: { cookie: cookie(), token: 'mine', 'content-type': 'application/json' },
    body: body && JSON.stringify(body),
  });
/**
 * Written just as `URLSearchParams` writes it, with the slash as `%2F`, because the tests compare
 * whole strings.
 */
const own = '/files/dbfile/allowAnyBase/GetBlobByName?fileRecordId=a%2F1';
const kept = () => {
  const query = new URLSearchParams({ fileRecordId: 'a/1', accessKey: KEY });
  return `${backEnd('/store/dbfile/allowAnyBase/GetBlobByName')}?${query}`;
};

it('fetches a file with the key, whatever key the phone names', async () => {
  const got = await ask(`${own}&accessKey=mine`);
  // `getAll` would also show a second key beside the right one.
  expect(new URL(arrived[0]!.url!, 'http://x').searchParams.getAll('accessKey')).toEqual([KEY]);
  // A page that somebody uploaded must not act for whoever opens it.
  expect(got.headers.get('content-security-policy')).toContain('sandbox');
});

it('lets a back end fetch a file here for as long as it keeps the address, until the setting is changed, and no key out', async () => {
  // Without this setting the back end would get the store's own address without a key, and no
  // pass.
  vi.stubEnv('VELKOR_SERVER_URL', phone());
  // The holes of `Array(9)` turn into `null` in JSON, hence the `fill(null)` below.
  answer = { list: [{ signatureUrl: kept() }, ...Array(9)], other: 'https://a.example/?accessKey=2' };
  const told = await ask('/kanban/mobilemasterapi/test/signature', { signatureUrl: own, reason: `see ${own}` });
  const { signatureUrl, reason } = JSON.parse(arrived[0]!.body);
  expect(reason).toBe(`see ${own}`);
  // What was stored with a key by another client comes without it.
  expect(await told.json()).toEqual({ ...answer, list: [{ signatureUrl: own }, ...Array(9).fill(null)] });

  // Comes without cookie or token, as a back end does: the pass in the address has to be enough.
  const fetched = async (address: string) => (await fetch(address)).status;
  expect(await fetched(signatureUrl)).toBe(200);
  expect(arrived.at(-1)!.url).toBe(kept().replace(backEnd(), ''));
  // The pass is signed over the whole address, so it doesn't hold for record 2.
  expect(await fetched(signatureUrl.replace('a%2F1', '2'))).toBe(401);
  answer = { signatureUrl };
  expect(await (await ask('/kanban/mobilemasterapi/test/signature')).json()).toEqual({ signatureUrl: own });
  // The spy still calls the real clock while its argument is worked out, so this is three years
  // from now.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 3 * 365 * 86_400_000);
  expect(await fetched(signatureUrl)).toBe(200);
  vi.stubEnv('VELKOR_FILE_SECRET', 'another one');
  expect(await fetched(signatureUrl)).toBe(401);
});

// `here` stands for the full address on the gateway, which the test fills in. In the last row the
// bucket `signatures` comes between the store's address and the path.
it.each([
  ['crm', 'ImageUrl', '/crm/files/a%201.jpg', '/customers/files/a%201.jpg'],
  ['crm', 'url', 'here', '/customers/files/a%201.jpg'],
  ['salary', 'signatureImage', '/objects/signature/17.jpg', '/signatures/signature/17.jpg'],
])(
  'has the %s service open the picture in %s, and leaves what people typed alone',
  async (prefix, field, own, real) => {
    vi.stubEnv('VELKOR_CRM_BASE_URL', backEnd('/customers/'));
    vi.stubEnv('VELKOR_PQ_BASE_URL', backEnd());
    vi.stubEnv('VELKOR_MINIO_ENDPOINT', backEnd());
    vi.stubEnv('VELKOR_MINIO_BUCKET', 'signatures');
    const address = own === 'here' ? phone('/crm/files/a%201.jpg') : own;
    // In JSON these quotes are escaped, and an address after an escaped quote isn't taken for a
    // whole text.
    const reason = `见 "${backEnd(real)}" 附件`;
    // No phone could open it here.
    const page = backEnd('/customers/api/show?id=7');
    answer = { [field]: backEnd(real), reason, page };
    const told = await ask(`/${prefix}/api/test/x`, { lines: [{ [field]: address }], reason: address, note: own });
    // The field's name decides, even deep inside a list: the same address stays as it was in
    // `reason` and `note`.
    expect(JSON.parse(arrived[0]!.body)).toEqual({ lines: [{ [field]: backEnd(real) }], reason: address, note: own });
    expect(await told.json()).toEqual({ [field]: new URL(address, phone()).pathname, reason, page });
  },
);

it('stores a signature under the key of the store, and none over another one', async () => {
  vi.stubEnv('VELKOR_MINIO_ENDPOINT', backEnd());
  vi.stubEnv('VELKOR_MINIO_BUCKET', 'signatures');
  vi.stubEnv('VELKOR_MINIO_SECRET_KEY', 'secret');
  const stored = new Set<string>();
  // This store would take a second PUT too, so the 502 below is the gateway's doing. It notes a
  // name before reading the body, so even a PUT that broke off halfway would show in `stored`.
  respond = async (received, response) => {
    const isSigned = received.headers.authorization?.startsWith('AWS4-HMAC-SHA256 ');
    if (received.method !== 'PUT') response.statusCode = stored.has(received.url!) ? 200 : 404;
    else if (isSigned) stored.add(received.url!);
    response.end(await text(received));
  };
  const put = (path: string, body: string | Uint8Array<ArrayBuffer> = 'jpeg') =>
    fetch(phone(`/objects${path}`), {
      method: 'PUT',
      headers: { cookie: cookie(), 'content-type': 'image/jpeg', 'x-amz-copy-source': '/other' },
      body,
    });
  expect((await put('/signature/17.jpg?acl')).status).toBe(200);
  // Whoever goes on sending is cut off.
  await put('/signature/18.jpg', new Uint8Array(21 * 2 ** 20)).catch(() => {});
  // Names are noted with their query, so this also shows that `?acl` was dropped.
  expect([...stored]).toEqual(['/signatures/signature/17.jpg']);
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  expect((await put('/signature/17.jpg')).status).toBe(502);
  expect((await put('/')).status).toBe(404);
});

it('serves nothing else of the file service', async () => {
  expect((await ask('/files/dbfile/allowAnyBase/DeleteBlob?fileRecordId=1')).status).toBe(404);
  // The refusal comes from the gateway, before the store hears of the request.
  expect(arrived).toEqual([]);
});
