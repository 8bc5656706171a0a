import { text } from 'node:stream/consumers';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cookie, gateway, server } from './testing';

const KEY = 'k/ey 1';
const phone = gateway();
let arrived: { url?: string; body: string }[];
let answer: object;
const backEnd = server(async (received, response) => {
  arrived.push({ url: received.url, body: await text(received) });
  response.setHeader('content-type', 'application/json').end(JSON.stringify(answer));
});

beforeEach(() => {
  arrived = [];
  answer = {};
  vi.stubEnv('VELKOR_BASE_URL', backEnd());
  vi.stubEnv('VELKOR_KANBAN_BASE_URL', backEnd('/boss'));
  vi.stubEnv('VELKOR_FILE_SERVICE_BASE_URL', backEnd('/store/'));
  vi.stubEnv('VELKOR_FILE_SERVICE_ACCESS_KEY', KEY);
});
afterEach(() => vi.unstubAllEnvs());

const ask = (path: string, body?: object) =>
  fetch(phone(path), {
    method: body ? 'POST' : 'GET',
    headers: { cookie: cookie(), 'content-type': 'application/json' },
    body: body && JSON.stringify(body),
  });
const own = '/files/dbfile/allowAnyBase/GetBlobByName?fileRecordId=a%2F1';
const kept = () => {
  const query = new URLSearchParams({ fileRecordId: 'a/1', accessKey: KEY });
  return `${backEnd('/store/dbfile/allowAnyBase/GetBlobByName')}?${query}`;
};

it('fetches a file with the key, whatever key the phone names', async () => {
  const got = await ask(`${own}&accessKey=mine`);
  expect(new URL(arrived[0]!.url!, 'http://x').searchParams.getAll('accessKey')).toEqual([KEY]);
  // A page that somebody uploaded must not act for whoever opens it.
  expect(got.headers.get('content-security-policy')).toBe('sandbox');
});

it('lets the back ends know a file by its full address, and the phones without the key', async () => {
  answer = {
    saved: true,
    signatureUrl: kept(),
    list: [{ note: `key ${KEY}!` }],
    other: 'https://a.example/?accessKey=2',
  };
  const told = await ask('/kanban/signature', { signatureUrl: own, reason: `see ${own}` });
  expect(JSON.parse(arrived[0]!.body)).toEqual({ signatureUrl: kept(), reason: `see ${own}` });
  expect(await told.json()).toEqual({
    saved: true,
    signatureUrl: own,
    list: [{ note: 'key !' }],
    other: 'https://a.example/?accessKey=2',
  });
});

it('serves nothing else of the file service', async () => {
  expect((await ask('/files/dbfile/allowAnyBase/DeleteBlob?fileRecordId=1')).status).toBe(404);
  expect(arrived).toEqual([]);
});
