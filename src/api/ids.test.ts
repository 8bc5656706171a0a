import { expect, it, vi } from 'vitest';
import { asItCame, toTheLetter } from '@/utils/normalized';
import { resultOf } from './answer';
import { client } from './client';
import { send } from './http';
import { type LoginRes, userUtil } from './session';

const small = '0f3a6c1e-7b52-4d1a-9c55-3e2b8a7d6f10';
const capital = small.toUpperCase();
const long = '9007199254740993123';

const { load, post } = client({
  baseUrl: '/main',
  send: async (method, url, params, data, options) =>
    resultOf(await send({ method, url, params, data, ids: options?.ids })) as never,
});
/** A back end that answers these texts, one after the other. */
const backEnd = (...answers: string[]) => {
  const fetch = vi.fn(async (_url: string, _init?: RequestInit) => new Response(answers.shift() ?? '1'));
  vi.stubGlobal('fetch', fetch);
  return () => fetch.mock.lastCall?.[1]?.body;
};

it.each<[habit: string, written: string[], sent: object, body: string]>([
  ['ids as numbers', ['[{"id":7}]'], { taskId: '7' }, '{"taskId":7}'],
  ['ids as texts', ['[{"id":"7"}]'], { taskId: '7', userId: '8' }, '{"taskId":"7","userId":"8"}'],
  [
    'people by texts, records by numbers',
    ['[{"id":7,"userId":"8"}]'],
    { id: '7', userId: '8' },
    '{"id":7,"userId":"8"}',
  ],
  [
    'a text as the answer to an adding',
    ['[{"id":7}]', `"${long}"`],
    { overWorkGuid: long },
    `{"overWorkGuid":${long}}`,
  ],
  [
    'who changed a record, as a text',
    [`[{"id":${long},"updateBy":"${long}"}]`],
    { auditGuid: long },
    `{"auditGuid":${long}}`,
  ],
  ['the same id in both ways', ['[{"id":7,"creatorId":"7"}]'], { auditGuid: '7' }, '{"auditGuid":7}'],
  [
    'a code that equals an id',
    [`[{"id":${long}}]`],
    { code: long, text: long, id: long },
    `{"code":"${long}","text":"${long}","id":${long}}`,
  ],
  [
    'numbers that have become texts',
    ['[{"id":7},{"id":8}]', '[{"id":"7"},{"id":"8"}]'],
    { taskId: '7' },
    '{"taskId":"7"}',
  ],
  ['GUIDs in capitals', [`[{"id":"${capital}"}]`], { userGuid: small }, `{"userGuid":"${capital}"}`],
  ['a key in small letters', [`[{"id":"${capital}"}]`], { verificationKey: small }, `{"verificationKey":"${small}"}`],
])('%s', async (_, written, sent, body) => {
  const last = backEnd(...written);
  for (const __ of written) await load('/Asked')();
  await post<object>('/Do')(sent);
  expect(last()).toBe(body);
});

it('a phone keeps its own name, however the back end writes its ids', async () => {
  const last = backEnd(`{"id":"${capital}","mac":"${capital}","deviceId":"${capital}"}`);
  expect(await load('/GetMac')()).toMatchObject({ id: small, mac: capital, deviceId: capital });
  const phone = { mac: small, deviceId: small, mobileID: small };
  await post<object>('/SignIn')(phone);
  expect(last()).toBe(JSON.stringify(phone));
});

it.each([capital, small, long])('a text that is the whole answer stays to the letter: %s', async (text) => {
  const last = backEnd(`[{"id":"${capital}"}]`, `"${text}"`);
  await load('/List')();
  const key = await load<string>('/SendCode')();
  expect(key).toBe(text);
  await post<object>('/SignIn')({ verificationKey: key });
  expect(last()).toBe(`{"verificationKey":"${text}"}`);
});

it('what a captcha has answered goes back to the letter', async () => {
  const last = backEnd(`[{"id":7},{"id":"${capital}"}]`);
  await load('/List')();
  await post<object>('/SendCode')({ ...toTheLetter({ captchaId: '7', output: small }), phonenumber: '138' });
  expect(last()).toBe(`{"captchaId":"7","output":"${small}","phonenumber":"138"}`);
});

it('what an operation says of its ids wins', async () => {
  const last = backEnd('[{"id":7},{"userId":"8"}]');
  await load('/List')();
  await post<object>('/Do', { ids: { operatorId: 'text', itemId: 'number' } })({
    operatorId: '7',
    items: [{ itemId: '8' }],
  });
  expect(last()).toBe('{"operatorId":"7","items":[{"itemId":8}]}');
  await post<string[]>('/Remind', { ids: 'number' })(['7', '8', small]);
  expect(last()).toBe(`[7,8,"${small}"]`);
});

it('a stored record goes back to the letter, whatever came later', async () => {
  const row = `{"id":"7","userGuid":"${small}","name":"a"}`;
  const last = backEnd(row, `[{"id":7,"userGuid":"${capital}"},{"id":8}]`);
  const record = await load<object>('/Get')();
  await load('/List')();
  await post<object>('/Save')({ record });
  expect(last()).toBe(`{"record":${row}}`);
});

it('the first request of a day writes the signed-in person as the sign-in did', async () => {
  const last = backEnd('{"userGuid":7,"tenantID":1}');
  const user = await load<LoginRes['userinfo']>('/Login')();
  expect([user.userGuid, asItCame(user).userGuid]).toEqual(['7', 7]);
  const { forgetIds } = await import('./ids');
  forgetIds();
  userUtil.setUser(JSON.parse(JSON.stringify(user)));
  await post<object>('/ClockIn')({ operatorGuid: user.userGuid });
  expect(last()).toBe('{"operatorGuid":7}');
});

it('a page that was loaded anew writes ids as before, although no back end has said any yet', async () => {
  const last = backEnd(`[{"id":7},{"id":"${capital}"}]`, '1', '[{"id":"7"}]');
  const { forgetIds } = await import('./ids');
  await load('/List')();
  forgetIds();
  await post<object>('/Do')({ taskId: '8', mealId: small });
  expect(last()).toBe(`{"taskId":8,"mealId":"${capital}"}`);
  // Whoever has changed their ids meanwhile is believed at once.
  await load('/List')();
  await post<object>('/Do')({ taskId: '8' });
  expect(last()).toBe('{"taskId":"8"}');
});

it('a path names a record as its back end does, and a scanned address keeps its token', async () => {
  backEnd(`[{"id":"${capital}"}]`);
  await load('/List')();
  await load(`/confirm/${small}?token=${small}`)();
  expect(vi.mocked(fetch).mock.lastCall?.[0]).toBe(`/main/confirm/${capital}?token=${small}`);
});
