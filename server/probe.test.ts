import { once } from 'node:events';
import { type IncomingMessage, request, type ServerResponse } from 'node:http';
import { text } from 'node:stream/consumers';
import { afterEach, beforeEach, it, vi } from 'vitest';
import { cookie, gateway, me, server } from './testing';

type Answer = (request: IncomingMessage, response: ServerResponse) => unknown;
let answer: Answer;
let arrived: any[] = [];
const phone = gateway();
const backEnd = server((r, s) =>
  r.url?.includes('GetOperatorMobileRoles') ? s.end('{"success":true}') : answer(r, s),
);
beforeEach(() => {
  arrived = [];
  answer = async (r, s) => {
    arrived.push({ method: r.method, url: r.url, headers: r.headers, body: await text(r) });
    s.setHeader('content-type', 'application/json').end('{"success":true}');
  };
  for (const n of [
    'BASE_URL',
    'PIC_URL',
    'KANBAN_BASE_URL',
    'WXZC_BASE_URL',
    'CRM_BASE_URL',
    'ERP_BASE_URL',
    'CONTACT_BASE_URL',
    'PQ_BASE_URL',
    'ERP_LOGIN_URL',
    'FILE_SERVICE_BASE_URL',
    'COST_BASE_URL',
    'PLM_BASE_URL',
    'MINIO_ENDPOINT',
    'COST_IAM_BASE_URL',
  ])
    vi.stubEnv(`VELKOR_${n}`, backEnd());
  vi.stubEnv('VELKOR_MINIO_BUCKET', 'b');
  vi.stubEnv('VELKOR_FILE_SERVICE_ACCESS_KEY', 'thekey123');
  vi.stubEnv('VELKOR_SESSION_SECRET', 'same');
});
afterEach(() => {
  vi.unstubAllEnvs();
  vi.restoreAllMocks();
});
async function raw(method: string, path: string, headers: Record<string, string>, body?: string | Buffer) {
  const sent = request(phone(), { method, path, headers: { cookie: cookie(), token: 'mine', ...headers } });
  const answered = once(sent, 'response');
  sent.end(body);
  const [received] = (await answered) as [IncomingMessage];
  return { status: received.statusCode, headers: received.headers, body: await text(received) };
}
const json = { 'content-type': 'application/json;charset=utf-8' };
const show = (name: string, x: unknown) => console.log(name, JSON.stringify(x));
it('arrives', async () => {
  for (const [m, p, b] of [
    ['GET', '/main/api/test/x'],
    ['GET', '/crm/api/test/x'],
    ['DELETE', '/main/api/test/x'],
    ['DELETE', '/crm/api/test/x'],
    ['POST', '/main/api/test/x'],
    ['POST', '/main/api/test/x', '{}'],
    ['PUT', '/crm/api/test/x', '{}'],
    ['GET', '/wxzc/x'],
    ['POST', '/kanban/masterapi/auth/qrcode/direct-token'],
    ['POST', '/plm/oauth/token'],
  ] as const) {
    arrived = [];
    await raw(m, p, m === 'GET' ? {} : json, b);
    show(`${m} ${p} ${b}`, arrived.at(-1));
  }
});
it('deep', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  for (const [p, h, b] of [
    ['/main/api/Operator/ValidateCaptcha', { cookie: '' }, '['.repeat(8000) + ']'.repeat(8000)],
    ['/crm/api/test/x', {}, '['.repeat(500000) + ']'.repeat(500000)],
    ['/main/api/Operator/ValidateCaptcha', { cookie: '' }, Buffer.from([0x22, 0xff, 0x22])],
    ['/main/api/Operator/Login', { cookie: '' }, '{"credential":"' + 'a '.repeat(7000) + '"}'],
    ['/main/api/Operator/Login', { cookie: '' }, '{"credential":1e999}'],
  ] as const) {
    const t = performance.now();
    const r = await raw('POST', p, { ...json, ...h } as any, b as any);
    show(p, [r.status, Math.round(performance.now() - t), r.body.slice(0, 100)]);
  }
}, 30000);
it('sms flood', async () => {
  const st: any = {};
  for (let i = 0; i < 40; i++) {
    const r = await raw(
      'POST',
      '/main/api/Operator/SendLoginVerificationCode',
      { ...json, cookie: '' },
      '{"PhoneNumber":"13800000000"}',
    );
    st[r.status!] = (st[r.status!] ?? 0) + 1;
  }
  show('sms', st);
});
it('admin pages', async () => {
  for (const p of [
    '/main/druid/weburi.json',
    '/main/v2/swagger.json',
    '/main/API/Operator/Login.json',
    '/main/index.php/api/Operator/Login/credential/x/password/y.html',
    '/main/web.config',
    '/main/.env',
    '/main/.git/config',
    '/crm/appsettings.json',
    '/main/Api/Operator/GetList.json',
    '/pictures/api/Operator/Login/credential/Wang/password/1',
  ]) {
    arrived = [];
    const r = await raw('GET', p, {});
    show(p, [r.status, arrived.at(-1)?.url]);
  }
});
