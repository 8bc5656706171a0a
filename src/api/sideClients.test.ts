/*
 * Runs the side clients against a stubbed `fetch`, so that a case decides only what the network
 * answers. The PLM token and the recognition service are called directly, while the later tables
 * build clients on `sideSend(crmSystem)`. Those set a CRM token first, because `sendToSide` turns
 * to the sign-in before any attempt when there is none.
 */
import { expect, it, vi } from 'vitest';
import { ApiException } from './ApiException';
import { client } from './client';
import { crmSystem } from './erpSystems';
import { PlmTokenApiService } from './PlmTokenApiService';
import { sideSend } from './sideSend';
import { NoRecognition, ThirdApiService } from './ThirdApiService';

/**
 * Builds a new `Response` for each call, since a body can be read only once. The mock is returned
 * so that a case can look at what was sent.
 */
const answer = (status: number, body: unknown) => {
  const fetch = vi.fn(async (_: string, __: RequestInit) => new Response(JSON.stringify(body), { status }));
  vi.stubGlobal('fetch', fetch);
  return fetch;
};

it('hands on why PLM gave no token', async () => {
  answer(400, { error: 'invalid_grant' });
  await expect(PlmTokenApiService.login()).rejects.toBe('invalid_grant');
  const unknown = { code: ApiException.ERROR_UNKNOWN, message: '未知错误' };
  // Here `error` is an object and not a text, so it isn't handed on as the reason: the case ends
  // in the same unknown error as a `fetch` that rejects.
  answer(502, { error: { message: '服务暂时无法访问' } });
  await expect(PlmTokenApiService.login()).rejects.toMatchObject(unknown);
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('offline')));
  await expect(PlmTokenApiService.login()).rejects.toMatchObject(unknown);
});

it.each([
  [true, 'face'],
  [false, 'back'],
  [undefined, 'back'],
])('has the side of a card read: %s', async (isFace, side) => {
  const fetch = answer(200, { success: false });
  expect(await ThirdApiService.ocrIdcard('aGk=', isFace)).toEqual({ success: false });
  expect(JSON.parse(fetch.mock.calls[0]![1].body as string)).toEqual({ image: 'aGk=', configure: { side } });
});

it('tells where a company has no recognition', async () => {
  answer(501, { error: { code: 'GATEWAY_REFUSED', message: '贵公司尚未开通这项服务' } });
  await expect(ThirdApiService.ocrIdcard('aGk=')).rejects.toBeInstanceOf(NoRecognition);
});

it('takes nothing but a 200 for a reading', async () => {
  // A 202 also counts as `ok` for `fetch`, so this holds only while the status itself is compared.
  answer(202, {});
  await expect(ThirdApiService.businessLicense('aGk=')).rejects.toThrow('请求异常');
});

const send = sideSend(crmSystem);
const refused = (message: string) => ({ error: { code: 'GATEWAY_REFUSED', message } });
// The last column says whether the change may have been carried out all the same. After the 502
// that stays open, so its message has to warn that a repetition could save twice.
it.each<[status: number, body: unknown, words: string | RegExp, mayHaveArrived: boolean]>([
  [501, refused('贵公司尚未开通这项服务'), '贵公司尚未开通这项服务', false],
  [429, refused('操作太频繁，请稍后再试'), '操作太频繁，请稍后再试', false],
  [404, {}, /./, false],
  [502, { error: { message: '服务暂时无法访问' } }, /可能已经成功/, true],
])('says what a %i with %j means to a change', async (status, body, words, mayHaveArrived) => {
  crmSystem.identity.token.set('mine');
  answer(status, body);
  const save = client({ send }).post<object>('/Save');
  // A call that wrongly succeeds puts its result into `error`, which then fails the match below.
  const error = await save({}).catch((fault: ApiException) => fault);
  expect(error).toMatchObject({ mayHaveArrived, message: expect.stringMatching(words) });
});

/**
 * Carries a `code` of its own: "FY-0001" must not be read as the code of an envelope, or the bare
 * expense would pass for a refusal.
 */
const expense = { id: 'e1', code: 'FY-0001', totalAmount: 30 };
const salary = sideSend(crmSystem, { strict: true });
it.each<[what: string, send: typeof salary, body: object, result: unknown]>([
  ['an expense by itself', send, expense, expense],
  ['an expense in an envelope', send, { code: 'SUCCESS', data: expense, msg: '' }, expense],
  ['an empty envelope', send, { code: 'SUCCESS', data: null, msg: null }, null],
  ['a bare success', send, { success: true, data: 5 }, 5],
  ['a refusal', send, { code: 'E1', data: null, msg: '单据已锁定' }, '单据已锁定'],
  ['a success by number', salary, { code: 200, data: { id: 7 }, msg: '操作成功' }, { id: '7', '~': { id: 7 } }],
  ['a refusal by number', salary, { code: 500, msg: '合同已撤回', data: null }, '合同已撤回(500)'],
  ['a refusal with its code', salary, { code: 'E1', msg: '未发薪' }, '未发薪(E1)'],
])('takes out of an answer: %s', async (_, send, body, result) => {
  crmSystem.identity.token.set('mine');
  answer(200, body);
  const load = client({ send }).load<unknown>('/Get');
  // Turns a refusal into its message, so that one column can hold both results and refusals.
  expect(await load({ showError: false }).catch(({ message }: ApiException) => message)).toEqual(result);
});
