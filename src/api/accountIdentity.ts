import type { Setting } from '@/platform/store';
import { refusal } from './ApiException';
import { resultOf, wordsIn } from './answer';
import { type HttpRequest, send } from './http';
import { toRows } from './pages';
import type { SideIdentity, SideTenant } from './sideSystem';

interface TokenAnswer {
  access_token?: string;
  /** How long the token serves, in seconds. */
  expires_in?: number | string;
  /** The tenant that the token is for, where the service has decided otherwise. */
  tenantId?: string;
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
async function ask<Result>(request: HttpRequest, otherwise: string): Promise<Result | undefined> {
  const answer = await send(request);
  try {
    return resultOf(answer) as Result | undefined;
  } catch {
    throw refusal(wordsIn(answer.body) ?? otherwise);
  }
}

/** Who somebody is at a service whose identity service names an account's tenants first and then signs in to one. */
export function accountIdentity({ serves, url, tenantsUrl = url, token, person, keep }: AccountService): SideIdentity {
  let asked: { name: string; tenants: SideTenant[] } | undefined;
  const tenantsOf = async (name: string) => {
    const request = { method: 'get', url: `${tenantsUrl}/api/iam/user/tenant`, params: { name } } as const;
    const answer = await ask<{ id?: number | string; name?: string }[]>(request, '获取租户失败，请重试');
    const tenants = toRows<{ id?: number | string; name?: string }>(answer).flatMap(({ id, name }) =>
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
      const access_token = answer?.access_token?.replace(/^\s*Bearer\s+/i, '').trim();
      if (!access_token) throw refusal('登录失败，服务未返回 Token');
      const decidedId = answer?.tenantId || tenant.tenantId;
      const decided = tenants.find((one) => one.tenantId === decidedId) ?? { ...tenant, tenantId: decidedId };
      await keep({ name, tenant: decided, answer: { ...answer, access_token } });
      token.set(access_token);
    },
  };
}
