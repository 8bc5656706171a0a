import { expect, it, vi } from 'vitest';
import { ApiException } from './ApiException';
import { resultOf } from './answer';
import { client } from './client';
import { send } from './http';

const { ERROR_CONNECT, ERROR_FALSE, ERROR_FORBIDDEN, ERROR_PARSE, ERROR_UNAUTHORIZED, ERROR_UNKNOWN } = ApiException;
const words = '余额不足';

it.each<[status: number, body: unknown, result: unknown]>([
  [200, { success: true, data: [1], message: '' }, [1]],
  [200, { code: 200, msg: '查询成功', data: 'a', traceId: '7c' }, 'a'],
  [200, { code: '0', success: true, data: { a: 1 } }, { a: 1 }],
  [200, { data: { a: 1 } }, { a: 1 }],
  [200, { success: true, message: '已保存' }, undefined],
  [200, { code: 'FY-1', amount: 3 }, { code: 'FY-1', amount: 3 }],
  [200, { success: true, data: [1, 2], total: 5 }, { success: true, data: [1, 2], total: 5 }],
  [201, { amount: 3 }, { amount: 3 }],
  [204, '', undefined],
  [200, '', undefined],
  [200, '操作成功', '操作成功'],
  [200, 0, 0],
  [200, false, false],
])('a success is one: %i %j', (status, body, result) => {
  expect(resultOf({ status, body })).toEqual(result);
});

it.each<[status: number, body: unknown, code: number, said?: string]>([
  [200, { success: false, data: null, message: words }, ERROR_FALSE, words],
  [200, { code: 500, msg: words, data: null }, ERROR_FALSE, words],
  [200, { code: 'E1', success: false, message: words }, ERROR_FALSE, words],
  [500, { success: false, message: words }, ERROR_FALSE, words],
  [400, { message: words }, ERROR_UNKNOWN, words],
  [409, { error: { message: words } }, ERROR_UNKNOWN, words],
  [400, { error: 'invalid_grant', error_description: words }, ERROR_UNKNOWN, words],
  [422, { detail: words }, ERROR_UNKNOWN, words],
  [400, { title: words, errors: {} }, ERROR_UNKNOWN, words],
  [400, { title: 'Validation errors occurred.', errors: { AnnualOutput: [words, '…'] } }, ERROR_UNKNOWN, words],
  [422, { detail: [{ loc: ['body', 'amount'], msg: words }] }, ERROR_UNKNOWN, words],
  [400, '', ERROR_UNKNOWN],
  [403, { msg: words }, ERROR_FORBIDDEN, words],
  // Nobody had signed in.
  [401, { message: words }, ERROR_UNKNOWN, words],
  // No answer: it may have been done.
  [500, { success: false }, ERROR_CONNECT],
  [500, { message: 'NullPointerException' }, ERROR_CONNECT],
  [502, '<html>', ERROR_CONNECT],
  [200, '<html>', ERROR_PARSE],
  [200, '{"success":tr', ERROR_PARSE],
])('a "no" is one, and a lost answer none: %i %j', (status, body, code, said) => {
  const ask = () => resultOf({ status, body });
  expect(ask).toThrow(expect.objectContaining({ code, ...(said && { message: said }) }));
});

it('ends only the session whose token was refused, in whichever way', () => {
  for (const [status, body] of [
    [401, { message: words }],
    [200, { code: 401, msg: words, data: null }],
  ] as const)
    expect(() => resultOf({ status, body }, { token: 'mine' })).toThrow(
      expect.objectContaining({ code: ERROR_UNAUTHORIZED, refusedToken: 'mine' }),
    );
});

const answers = (...bodies: string[]) => {
  const fetch = vi.fn(async (_url: string, _init?: RequestInit) => new Response(bodies.shift() ?? '1'));
  vi.stubGlobal('fetch', fetch);
  return fetch;
};
const sendTo = (service: string) =>
  client({
    baseUrl: `/${service}`,
    send: async (method, url, params, data) => resultOf(await send({ method, url, params, data })) as never,
  });

it('reads ids in one way, and writes each as its back end does', async () => {
  const guid = '0F3A6C1E-7B52-4D1A-9C55-3E2B8A7D6F10';
  const small = guid.toLowerCase();
  const row = `{"id":9007199254740993123,"taskId":12,"no":12,"card":"6222021234567890123","userGuid":"${guid}","memo":"a \\"b, 9007199254740993123, c"}`;
  const fetch = answers(`{"success":true,"data":[${row}]}`);
  const { all, get, post } = sendTo('capitals');
  const [record] = await all<undefined, { id: string; taskId: string; userGuid: string }>('/List')(undefined);
  expect(record).toMatchObject({ id: '9007199254740993123', taskId: '12', no: 12, userGuid: small });

  const sent = () => [fetch.mock.lastCall?.[0], fetch.mock.lastCall?.[1]?.body];
  await post<object>('/Save')(record!);
  expect(sent()).toEqual(['/capitals/Save', row]);
  await post<object>('/Do/:userGuid')({ userGuid: small, taskIds: ['12'], args: ['12'], id: record!.id, code: '12' });
  expect(sent()).toEqual([`/capitals/Do/${guid}`, '{"taskIds":[12],"args":[12],"id":9007199254740993123,"code":"12"}']);
  // A list of ids has several names.
  await post<object>('/Do')({ taskIds: ['13'], taskIdList: ['13'] });
  expect(sent()[1]).toBe('{"taskIds":[13],"taskIdList":[13]}');
  // What was typed or scanned keeps its zeros, and is no number.
  await post<object>('/Do')({ taskId: '0012' });
  expect(sent()[1]).toBe('{"taskId":"0012"}');
  // Several ids may stand in one text, which stays one where there is only one.
  await post<object>('/Do')({ contactIds: '12' });
  expect(sent()[1]).toBe('{"contactIds":"12"}');
  await post<object>('/Do')({ contactIds: `${small},${small}` });
  expect(sent()[1]).toBe(`{"contactIds":"${guid},${guid}"}`);
  await get<object>('/Get')({ id: record!.id, userGuid: small });
  expect(sent()[0]).toBe(`/capitals/Get?id=9007199254740993123&userGuid=${guid}`);
  // What was scanned, or proves that a message was read, is compared letter by letter.
  await get<object>('/Get')({ hashid: small, code: small });
  expect(sent()[0]).toBe(`/capitals/Get?hashid=${small}&code=${small}`);
  await post<object>('/Do')({ verificationKey: small, couponCode: small });
  expect(sent()[1]).toBe(`{"verificationKey":"${small}","couponCode":"${small}"}`);
  const form = new FormData();
  for (const [name, value] of Object.entries({ taskId: '12', token: small, userGuid: small })) form.append(name, value);
  await post<FormData>('/Save')(form);
  expect([...(sent()[1] as unknown as FormData)].join()).toBe(`taskId,12,token,${small},userGuid,${guid}`);
  // One record in capitals changes nothing for those that came in small letters.
  fetch.mockResolvedValueOnce(new Response(`{"success":true,"data":[{"userGuid":"${small.replace('0f', '1f')}"}]}`));
  await all<undefined, object>('/Others')(undefined);
  await get<object>('/Get')({ userGuid: small.replace('0f', '1f') });
  expect(sent()[0]).toBe(`/capitals/Get?userGuid=${small.replace('0f', '1f')}`);
  await sendTo('others').post<object>('/Save')({ userGuid: small, taskId: '12' });
  expect(sent()[1]).toBe(`{"userGuid":"${small}","taskId":"12"}`);
});

it('an id that is the whole answer goes out as it came', async () => {
  const guid = '0F3A6C1E-7B52-4D1A-9C55-3E2B8A7D6F10';
  const fetch = answers('[{"id":12}]', `"${guid}"`, '1', '9007199254740993123', '1');
  const { all, load, post } = sendTo('groups');
  await all('/List')(undefined);
  for (const id of [`"${guid}"`, '9007199254740993123']) {
    await post<object>('/Save')({ fkId: await load<string>('/New')() });
    expect(fetch.mock.lastCall?.[1]?.body).toBe(`{"fkId":${id}}`);
  }
});

it('ids without a field go out as they came, also where GUIDs have capitals', async () => {
  const fetch = answers('[{"id":"1001","taskId":12,"userGuid":"0F3A6C1E-7B52-4D1A-9C55-3E2B8A7D6F10"}]');
  const { all, post } = sendTo('bare');
  await all('/List')(undefined);
  await post<string[]>('/Do')(['1001', '12']);
  expect(fetch.mock.lastCall?.[1]?.body).toBe('["1001",12]');
});
