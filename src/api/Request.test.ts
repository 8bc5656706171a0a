import { afterEach, describe, expect, it, vi } from 'vitest';
import { AppEventNames } from '@/events/app';
import { on } from '@/events/bus';
import { AS_IT_CAME } from '@/utils/normalized';
import { useToasts } from '@/utils/toast';
import { ApiException } from './ApiException';
import { send } from './http';
import { Request } from './Request';
import { cacheClear, type LoginRes, loginRes, onSessionEnd, renewSignIn, userUtil } from './session';

const json = (status: number, body?: unknown) =>
  new Response(body === undefined ? '' : JSON.stringify(body), { status });
const answerWith = (answer: () => Response | Promise<Response>) => {
  const fetch = vi.fn(async (_url: string, _init?: RequestInit) => answer());
  vi.stubGlobal('fetch', fetch);
  return fetch;
};
const signedInWith = (token: string) =>
  loginRes.save({ userinfo: { token, userGuid: 'u' }, credential: '1', mobileID: null } as LoginRes);
const toasts = () => useToasts.getState().map(({ content }) => content);
afterEach(() => loginRes.remove());

describe('an answer of the main back end', () => {
  it.each([
    ['data', 200, { success: true, data: null }, null],
    ['an empty body', 204, undefined, undefined],
    ['another success status', 201, { success: true, data: 5 }, 5],
  ])('resolves with %s', async (_, status, body, expected) => {
    answerWith(() => (status === 204 ? new Response(null, { status }) : json(status, body)));
    const answer = await Request.req('get', '/api/X/Y');
    expect(answer || undefined).toBe(expected || undefined);
  });

  it.each([
    [
      'a refusal in words',
      () => json(200, { success: false, message: '余额不足' }),
      ApiException.ERROR_FALSE,
      '余额不足',
    ],
    ['success as a text', () => json(200, { success: 'true' }), ApiException.ERROR_FALSE, undefined],
    ['no JSON', () => new Response('<html>'), ApiException.ERROR_PARSE, '网络'],
    ['a missing right', () => json(403, { error: { message: '无权查看' } }), ApiException.ERROR_FORBIDDEN, '无权查看'],
    ['a proxy’s page', () => new Response('<h1>413</h1>', { status: 413 }), ApiException.ERROR_FORBIDDEN, '文件太大'],
    ['a broken server', () => json(502), ApiException.ERROR_CONNECT, undefined],
    ['a bad request', () => json(400, { error: { message: '缺少日期' } }), ApiException.ERROR_UNKNOWN, '缺少日期'],
    ['no connection', () => Promise.reject(new TypeError('failed')), ApiException.ERROR_CONNECT, undefined],
  ])('rejects %s and says so', async (_, answer, code, text) => {
    answerWith(answer);
    const error = await Request.req('get', '/api/X/Y', undefined, undefined, { harmless: true }).catch(
      (fault: ApiException) => fault,
    );
    expect(error).toMatchObject({ code });
    expect(toasts()).toEqual([(error as ApiException).message]);
    expect(toasts()[0]).toContain(text ?? '');
    expect(toasts()[0]).not.toBe('');
  });

  it('has no fields without a value, but where their null says something', async () => {
    const rows = [{ id: 1, name: null, scores: [3, null, 5], symptom: null, team: { head: null } }, null];
    answerWith(() => json(200, { success: true, data: { rows, total: null } }));
    const answer = await Request.req('get', '/api/X/Y', undefined, undefined, { nulls: ['symptom'] });
    expect(answer).toStrictEqual({
      rows: [{ id: '1', scores: [3, null, 5], symptom: null, team: {}, [AS_IT_CAME]: { id: 1, name: null } }],
      [AS_IT_CAME]: { total: null },
    });
  });

  it.each([
    // Whoever typed these words finds them again.
    [{ memo: '2027/3/9', name: 'true', code: '0012', status: '1', details: { id: '1' } }, {}],
    [{ unitPrice: '12.50', bankAccount: '62', count: 1 }, { unitPrice: 12.5 }],
    [
      { beginTime: '2027/3/9 7:30:00', day: '2027/12/9' },
      { beginTime: '2027-03-09 07:30:00', day: '2027-12-09' },
    ],
    [{ startTime: '2027-03-08T23:30:00.1Z', endTime: '2027-03-09T18:00:00' }, { startTime: '2027-03-09 07:30:00' }],
    [{ sourceVersion: '2027-03-08T23:30:00Z', timestamp: '2027-03-08T23:30:00Z' }, {}],
  ])('of %j it puts right %j', async (said, read) => {
    answerWith(() => json(200, { success: true, data: said }));
    expect(await Request.req('get', '/api/X/Y')).toMatchObject({ ...said, ...read });
  });

  it('says that the time is over, and leaves silent calls silent', async () => {
    vi.stubGlobal(
      'fetch',
      (_: string, { signal }: RequestInit) =>
        new Promise((_done, fail) => signal?.addEventListener('abort', () => fail(signal.reason))),
    );
    const error = await Request.req('get', '/api/X/Y', undefined, undefined, {
      asks: true,
      timeout: 5,
      showError: false,
    }).catch(String);
    expect(error).toContain('超时');
    expect(toasts()).toEqual([]);
  });
});

describe('a refused token', () => {
  it('ends the session that it belongs to, also for a silent call', async () => {
    await signedInWith('old');
    const fetch = answerWith(() => json(401));
    const expired = vi.fn();
    const stop = on(AppEventNames.ERROR_TOKEN_EXPIRED, expired);
    await Request.req('get', '/api/X/Y', undefined, undefined, { showError: false }).catch(() => {});
    stop();
    expect(fetch.mock.calls[0]?.[1]?.headers).toMatchObject({ token: 'old' });
    expect(expired).toHaveBeenCalledOnce();
    expect(await loginRes.load()).toBeUndefined();
  });

  it('ends the session too when the own server has forgotten the person, whichever back end was asked', async () => {
    const expired = vi.fn();
    const stop = on(AppEventNames.ERROR_TOKEN_EXPIRED, expired);
    const user = { userGuid: 'u', tenantID: '1' } as LoginRes['userinfo'];
    const ask = () => send({ method: 'get', url: '/crm/api/Customers' }).catch(({ message }: Error) => message);
    const forgotten = () => json(401, { error: { code: 'GATEWAY_SIGN_IN', message: '请先登录' } });
    await signedInWith('t');
    userUtil.setUser(user);
    // An answer to whoever was here before ends nothing.
    answerWith(() => {
      userUtil.setUser(user);
      return forgotten();
    });
    expect(await ask()).toBe('请先登录');
    expect(await loginRes.load()).toBeTruthy();
    answerWith(forgotten);
    await ask();
    await vi.waitFor(() => expect(expired).toHaveBeenCalled());
    expect(await loginRes.load()).toBeUndefined();
    stop();
  });

  it('leaves a newer sign-in alone', async () => {
    await signedInWith('old');
    answerWith(async () => {
      await signedInWith('new');
      return json(401);
    });
    await Request.req('get', '/api/X/Y').catch(() => {});
    expect((await loginRes.load())?.userinfo.token).toBe('new');
  });
});

it('is renewed, but not when the answer comes after somebody has signed out', async () => {
  const fetch = answerWith(() => new Response(null, { status: 204 }));
  const asked = () => fetch.mock.calls.map(([url]) => url);
  userUtil.setUser({ userGuid: 'u', token: 't' } as LoginRes['userinfo']);
  await renewSignIn();
  expect(asked()).toEqual(['/session/renew']);
  const late = renewSignIn();
  // On another page.
  localStorage.removeItem('signedIn');
  await late;
  expect(asked()).toEqual(['/session/renew', '/session/renew', '/session/end']);
});

it('clears what belongs to the session although one of its parts fails to end', async () => {
  await signedInWith('t');
  userUtil.setUser({ userGuid: 'u' } as LoginRes['userinfo']);
  const ended = vi.fn();
  const removers = [onSessionEnd(() => Promise.reject(new Error('watch is gone'))), onSessionEnd(ended)];
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  await cacheClear();
  for (const remove of removers) remove();
  expect(ended).toHaveBeenCalledOnce();
  expect(await loginRes.load()).toBeUndefined();
  expect(localStorage.getItem('signedIn')).toBeNull();
});
