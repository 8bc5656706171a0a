import { expect, it, vi } from 'vitest';
import { setting } from '@/platform/store';
import { accountIdentity } from './accountIdentity';

const token = setting('accountIdentityTest', 'session', '');
const tenants = [{ id: 7, name: '启衡精密' }];

/** Signs in where the identity service answers the password like this, and says to whom. */
async function signIn(answer: object, decidesTenant?: boolean) {
  const keep = vi.fn();
  const identity = accountIdentity({ serves: '', url: 'http://here', decidesTenant, token, person: () => '', keep });
  vi.stubGlobal('fetch', async (url: string) => Response.json(String(url).includes('/tenant') ? tenants : answer));
  await identity.signIn('林晓梅', 'secret');
  return keep.mock.calls[0]?.[0].tenant.tenantId;
}

it.each<[what: string, answer: object, why: string]>([
  ['in its own words', { error_description: '密码已过期' }, '密码已过期'],
  ['by its code', { code: 'SYSTEM_EXECUTION_ERROR', msg: '用户名或密码错误', data: null }, '用户名或密码错误'],
  ['without a word', {}, '登录失败，服务未返回 Token'],
  ['with what can be no token', { access_token: 'a b' }, '登录失败，服务返回的 Token 无效'],
])('refuses a sign-in %s, and keeps nothing', async (_, answer, why) => {
  token.set('');
  await expect(signIn(answer)).rejects.toThrow(why);
  expect(token.get()).toBe('');
});

it('takes a token whatever stands beside it; the tenant is the chosen one, but where the service decides', async () => {
  const answer = { access_token: 'Bearer t', code: '0', tenantId: 9 };
  expect(await signIn(answer)).toBe('7');
  expect(token.get()).toBe('t');
  expect(await signIn(answer, true)).toBe('9');
});

it('names a tenant by the id that the service has told, in its own letters', async () => {
  const id = '3F2504E0-4F89-11D3-9A0C-0305E82C3301';
  const identity = accountIdentity({ serves: '', url: '/told', token, person: () => '', keep: () => {} });
  const fetch = vi.fn(async (url: string, _?: RequestInit) =>
    Response.json(url.includes('/tenant') ? [{ id, name: '启衡精密' }] : { access_token: 't' }),
  );
  vi.stubGlobal('fetch', fetch);
  await identity.signIn('林晓梅', 'secret');
  expect(fetch.mock.lastCall?.[1]?.headers).toMatchObject({ 'tenant-id': id });
});
