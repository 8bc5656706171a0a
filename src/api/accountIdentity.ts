import type { Setting } from '@/platform/store';
import { refusal } from './ApiException';
import { resultOf, wordsIn } from './answer';
import { type HttpAnswer, send } from './http';
import { writtenBy } from './ids';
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
  /** It may sign somebody in to another tenant than the chosen one, which its answer then names. */
  decidesTenant?: boolean;
  /** The address of the identity service. */
  url: string;
  /** Another service that lists the tenants of an account, by the same path; by default that at `url`. */
  tenantsUrl?: string;
  token: Setting<string>;
  /** "tenant/account". */
  person: () => string;
  /** Keeps what else came. The token is kept after that. */
  keep: (session: { name: string; tenant: SideTenant; answer: TokenAnswer & { access_token: string } }) => unknown;
}

/** What an answer holds, or a refusal in the service's own words. */
function read<Result>(answer: HttpAnswer, otherwise: string): Result | undefined {
  try {
    return resultOf(answer) as Result | undefined;
  } catch {
    throw refusal(wordsIn(answer.body) ?? otherwise);
  }
}

/**
 * A sign-in in two steps: the identity service lists the tenants of an account, then issues a token for one of them. Both
 * requests go out by `send`, without a token: those that carry one wait for this sign-in to end.
 */
export function accountIdentity(service: AccountService): SideIdentity {
  const { serves, url, tenantsUrl = url, decidesTenant, token, person, keep } = service;
  let asked: { name: string; tenants: SideTenant[] } | undefined;
  const tenantsOf = async (name: string) => {
    const answer = await send({ method: 'get', url: `${tenantsUrl}/api/iam/user/tenant`, params: { name } });
    const known = toRows<{ id?: number | string; name?: string }>(read(answer, '获取租户失败，请重试'));
    const tenants = known.flatMap(({ id, name }) =>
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
      const headers = { 'tenant-id': writtenBy(tenantsUrl, tenant.tenantId) };
      const told = await send({ method: 'post', url: `${url}/api/iam/oauth2/token`, data, headers });
      const answer = read<TokenAnswer>(told, '登录失败，请重试');
      if (isLeft?.()) return;
      const access_token = answer?.access_token?.replace(/^\s*Bearer\s+/i, '').trim();
      if (!access_token) throw refusal(wordsIn(told.body) ?? '登录失败，服务未返回 Token');
      if (/\s/.test(access_token)) throw refusal('登录失败，服务返回的 Token 无效');
      const decidedId = (decidesTenant && answer?.tenantId) || tenant.tenantId;
      const decided = tenants.find((one) => one.tenantId === decidedId) ?? { ...tenant, tenantId: decidedId };
      await keep({ name, tenant: decided, answer: { ...answer, access_token } });
      token.set(access_token);
    },
  };
}
