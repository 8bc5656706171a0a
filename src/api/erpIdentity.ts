import { AppConfig } from '@/config/AppConfig';
import { setting } from '@/platform/store';
import { ApiException } from './ApiException';
import { send } from './http';
import { type SideTenant, sideToken } from './sideSystem';

interface Refused {
  message?: string;
  data?: { Tenants?: SideTenant[] };
}

/** The identity service of the CRM, project management, the after-sales service and the expenses. */
const TokenApiService = {
  /** Fails with the service's own `error`, which may list the tenants to choose from. */
  async login(username: string, password: string, __tenant = ''): Promise<{ access_token: string }> {
    const client = { client_id: AppConfig.ERP_CLIENT_ID, scope: 'TovanAPIs', grant_type: 'password' };
    const { status, body } = await send({
      method: 'post',
      url: `${AppConfig.ERP_LOGIN_URL}/connect/token`,
      data: new URLSearchParams({ username, password, __tenant, ...client }),
    });
    const answer = body as { access_token?: string; error?: Refused } | undefined;
    if (status === 200 && answer?.access_token) return { access_token: answer.access_token };
    throw answer?.error ?? new ApiException(ApiException.ERROR_UNKNOWN, '未知错误');
  },
};

/** What the token says of its owner. */
function claims(token: string): { sub?: string; tenantid?: string } {
  try {
    const bytes = atob(token.split('.')[1]!.replaceAll('-', '+').replaceAll('_', '/'));
    return JSON.parse(new TextDecoder().decode(Uint8Array.from(bytes, (byte) => byte.charCodeAt(0))));
  } catch {
    return {};
  }
}

const token = sideToken('ERP_TOKEN');
const tenantId = setting('ERP_TENANTID', 'session', '');
/** The person's id there. */
const userId = setting('ERP_USER_ID', 'session', '');

/** The ERP identity that several back ends share; their sign-ins write it. */
export const erpIdentity = {
  serves: '客户、项目、售后和我的报销',
  token,
  tenantId,
  userId,
  person: userId.get,
  async signIn(
    name: string,
    password: string,
    tenant?: string,
    isLeft?: () => boolean,
  ): Promise<SideTenant[] | undefined> {
    try {
      const { access_token } = await TokenApiService.login(name, password, tenant);
      if (isLeft?.()) return;
      const { sub = '', tenantid = '' } = claims(access_token);
      tenantId.set(tenant ?? tenantid);
      userId.set(sub);
      token.set(access_token);
    } catch (error) {
      const tenants = (error as Refused).data?.Tenants;
      if (tenants?.length) return tenants;
      throw error;
    }
  },
};
