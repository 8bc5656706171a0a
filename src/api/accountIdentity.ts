import type { Setting } from '@/platform/store';
import { ApiException, refusal } from './ApiException';
import { send } from './http';
import type { SideIdentity, SideTenant } from './sideSystem';

interface Answer<Data> {
  code?: unknown;
  msg?: string;
  error_description?: string;
  data?: Data;
}

interface TokenAnswer extends Answer<unknown> {
  access_token?: string;
  /** How long the token serves, in seconds. */
  expires_in?: number | string;
  /** The tenant that the token is for, where the service has decided otherwise. */
  tenantId?: number | string;
}

interface AccountService extends Pick<SideIdentity, 'serves'> {
  /** The address of the identity service. */
  url: string;
  /** Who else names the tenants of an account, by the same path. */
  tenantsUrl?: string;
  token: Setting<string>;
  /** "tenant/account". */
  person: () => string;
  /** Keeps what else came. The token is kept after that. */
  keep: (session: { name: string; tenant: SideTenant; answer: TokenAnswer & { access_token: string } }) => unknown;
}

/** Asks without a token: with one, the question would wait for the very sign-in that it serves. */
async function ask<Result extends Answer<unknown>>(
  request: Parameters<typeof send>[0],
  otherwise: string,
): Promise<Result> {
  const { status, body } = await send(request);
  const answer = (typeof body === 'object' && body ? body : {}) as Result;
  // A number is no verdict.
  const isRefused = typeof answer.code === 'string' && answer.code && answer.code !== 'SUCCESS';
  if (status < 200 || status > 299 || isRefused) throw refusal(answer.error_description || answer.msg || otherwise);
  return answer;
}

/** Who somebody is at a service whose identity service names an account's tenants first and then signs in to one. */
export function accountIdentity({ serves, url, tenantsUrl = url, token, person, keep }: AccountService): SideIdentity {
  let asked: { name: string; tenants: SideTenant[] } | undefined;
  const tenantsOf = async (name: string) => {
    const request = { method: 'get', url: `${tenantsUrl}/api/iam/user/tenant`, params: { name } } as const;
    const { data } = await ask<Answer<{ id?: number | string; name?: string }[]>>(request, '获取租户失败，请重试');
    const tenants = (Array.isArray(data) ? data : []).flatMap(({ id, name }) =>
      (id || id === 0) && name ? { tenantId: String(id), tenantName: name } : [],
    );
    if (!tenants.length) throw refusal('该用户名没有可用租户，请核对用户名');
    asked = { name, tenants };
    return tenants;
  };
  return {
    serves,
    token,
    person,
    tenantsOf,
    async signIn(typed, password, tenantId, isLeft) {
      const name = typed.trim();
      const tenants = asked?.name === name ? asked.tenants : await tenantsOf(name);
      const tenant = tenantId ? tenants.find((one) => one.tenantId === tenantId) : tenants[0];
      if (!tenant || (!tenantId && tenants.length > 1)) return tenants;
      if (isLeft?.()) return;
      const data = new FormData();
      data.append('grant_type', 'password');
      data.append('username', name);
      data.append('password', password);
      const answer = await ask<TokenAnswer>(
        { method: 'post', url: `${url}/api/iam/oauth2/token`, data, headers: { 'tenant-id': tenant.tenantId } },
        '登录失败，请重试',
      );
      if (isLeft?.()) return;
      const access_token = answer.access_token?.replace(/^\s*Bearer\s+/i, '').trim();
      if (!access_token) throw new ApiException(ApiException.ERROR_FALSE, answer.msg || '登录失败，服务未返回 Token');
      const decidedId = String(answer.tenantId ?? tenant.tenantId);
      const decided = tenants.find((one) => one.tenantId === decidedId) ?? { ...tenant, tenantId: decidedId };
      await keep({ name, tenant: decided, answer: { ...answer, access_token } });
      token.set(access_token);
    },
  };
}
