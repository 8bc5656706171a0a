import { AppConfig } from '@/config/AppConfig';
import { setting } from '@/platform/store';
import { normalized } from '@/utils/normalized';
import { taken } from './ApiException';
import { resultOf } from './answer';
import { send } from './http';
import { idsOf, writtenBy } from './ids';
import { type SideTenant, sideToken } from './sideSystem';

interface Refused {
  error?: { data?: { Tenants?: SideTenant[] } };
}

/** A token of the identity service, or the tenants to choose from. */
async function ask(username: string, password: string, __tenant = '') {
  const client = { client_id: AppConfig.ERP_CLIENT_ID, scope: 'TovanAPIs', grant_type: 'password' };
  const url = `${AppConfig.ERP_LOGIN_URL}/connect/token`;
  const tenant = writtenBy(url, __tenant);
  const data = new URLSearchParams({ username: username.trim(), password, __tenant: tenant, ...client });
  const answer = await send({ method: 'post', url, data });
  const tenants = (normalized(answer.body, [], idsOf(url)) as Refused | null)?.error?.data?.Tenants;
  if (tenants?.length) return { tenants };
  const { access_token = '' } = (resultOf(answer) ?? {}) as { access_token?: string };
  return { access_token: taken(access_token) };
}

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
  /** Whether an id in a record is the person's own: the token may write it in capitals. */
  isMine: (id?: string) => id?.toLowerCase() === userId.get().toLowerCase(),
  async signIn(
    name: string,
    password: string,
    tenant?: string,
    isLeft?: () => boolean,
  ): Promise<SideTenant[] | undefined> {
    const { access_token, tenants } = await ask(name, password, tenant);
    if (!access_token) return tenants;
    if (isLeft?.()) return;
    const { sub = '', tenantid = '' } = claims(access_token);
    tenantId.set(tenant ?? tenantid);
    userId.set(sub);
    token.set(access_token);
  },
};
