import { createServer, request, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { text } from 'node:stream/consumers';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { company, requestHeaders } from '../src/test/sandbox';
import { app } from './app';
import { tenants } from './sandbox/company';
import { PASSWORD } from './sandbox/people';

/** A back end of our own, which writes down what reaches it. */
let backEnd: Server;
let arrived: { url?: string; headers: Record<string, unknown>; body: string }[];

/** The tests' `fetch` leads back to the gateway, so its way out is a plain request. */
const goOut = async (url: string, { method, headers, body }: RequestInit) => {
  const sent = request(url, { method, headers: Object.fromEntries(headers as Headers) });
  sent.end(Buffer.from((body as ArrayBuffer) ?? []));
  const answer = await new Promise<import('node:http').IncomingMessage>((resolve) => sent.on('response', resolve));
  return new Response(await text(answer), { status: answer.statusCode });
};

beforeEach(async () => {
  arrived = [];
  backEnd = createServer(async (received, answer) => {
    arrived.push({ url: received.url, headers: received.headers, body: await text(received) });
    answer.end('{"access_token":"of the service"}');
  });
  await new Promise<void>((ready) => backEnd.listen(0, '127.0.0.1', ready));
  const address = `http://127.0.0.1:${(backEnd.address() as AddressInfo).port}`;
  vi.stubGlobal('fetch', goOut);
  vi.stubEnv('VELKOR_PLM_BASE_URL', address);
  vi.stubEnv('VELKOR_PLM_CLIENT_SECRET', 'client secret');
  vi.stubEnv('VELKOR_PLM_SERVICE_PASSWORD', 'service password');
  vi.stubEnv('VELKOR_OCR_BASE_URL', address);
  vi.stubEnv('VELKOR_OCR_APP_CODE', 'app code');
});
afterEach(() => {
  backEnd.close();
  vi.unstubAllEnvs();
});

/** Some headers may not be given to a request in a browser; the phone's own browser adds them, as this does. */
function post(path: string, headers: Record<string, string> = {}, body = '{}') {
  const sent = new Request(new URL(path, 'http://localhost'), { method: 'POST', headers: requestHeaders(), body });
  for (const [name, value] of Object.entries(headers)) sent.headers.set(name, value);
  return app.request(sent);
}

async function cookieOf(person = company().people[0]!) {
  const proof = JSON.stringify({ credential: person.number, password: PASSWORD, tid: 1 });
  const answer = await post('/main/api/Operator/Login', { 'content-type': 'application/json' }, proof);
  return answer.headers.getSetCookie()[0]!.split(';')[0]!;
}

it('signs the caller in to PLM, and nobody whom the phone names', async () => {
  const [me, other] = company().people;
  const named = `username=velkor_${tenants[0]!.tenantGuID}_${other!.userGuid}`;
  const type = 'application/x-www-form-urlencoded';
  const headers = { cookie: await cookieOf(me), 'content-type': type, authorization: 'Basic b3RoZXI=' };
  const answer = await post(`/plm/oauth/token?${named}`, headers, named);
  expect(await answer.json()).toEqual({ access_token: 'of the service' });
  expect(arrived).toHaveLength(1);
  expect(arrived[0]).toMatchObject({ url: '/oauth/token' });
  expect(arrived[0]!.headers['content-type']).toContain(type);
  expect(arrived[0]!.headers).not.toHaveProperty('authorization');
  expect([...new URLSearchParams(arrived[0]!.body)]).toEqual([
    ['username', `velkor_${tenants[0]!.tenantGuID}_${me!.userGuid}`],
    ['password', 'service password'],
    ['scope', 'phone'],
    ['client_secret', 'client secret'],
    ['client_id', 'ww'],
    ['grant_type', 'password'],
  ]);
});

it.each(['no cookie', 'a changed cookie', "the sandbox's token as a cookie"])(
  'gives no PLM token for %s',
  async (way) => {
    const cookie = await cookieOf();
    const login = await post(
      '/main/api/Operator/Login',
      { 'content-type': 'application/json' },
      JSON.stringify({ credential: '20418', password: PASSWORD }),
    );
    const { token } = ((await login.json()) as { data: { token: string } }).data;
    const cookies = { 'no cookie': '', 'a changed cookie': cookie.replace(/=./, '=Z') };
    const sent = cookies[way as keyof typeof cookies] ?? `velkor072=${token}`;
    expect((await post('/plm/oauth/token', { cookie: sent })).status).toBe(401);
    expect(arrived).toEqual([]);
  },
);

it('adds its keys to no other path than those that the phones use', async () => {
  const cookie = await cookieOf();
  for (const path of ['/plm/oauth/check_token', '/plm/api/users', '/ocr/rest/160601/ocr/ocr_passport.json'])
    expect((await post(path, { cookie })).status).toBe(404);
  expect(arrived).toEqual([]);
});

it('has cards read before anybody has signed in, but not without end', async () => {
  const path = '/ocr/rest/160601/ocr/ocr_idcard.json';
  const read = (turn: number) => post(path, { authorization: 'APPCODE mine', 'x-forwarded-for': `10.0.0.${turn}` });
  expect((await read(0)).status).toBe(200);
  expect(arrived[0]!.headers.authorization).toBe('APPCODE app code');
  const answers = [];
  for (let turn = 1; turn < 80; turn++) answers.push((await read(turn)).status);
  expect(answers).toContain(429);
  expect((await post(path, { cookie: await cookieOf() })).status).toBe(200);
});
