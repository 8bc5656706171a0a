import { seal } from '../../identity';
import { findAccount } from './account';
import { tenants } from './company';
import { backEnd, bearer, refuse } from './sandbox';

/**
 * The identity service that the CRM, project management, the after-sales service and the expenses share. It knows the
 * same accounts and passwords as the main back end, but hands out tokens of its own.
 */
const identity = backEnd('identity', {
  wrap: (token) => token,
  refusal: (message) => ({ error: { message } }),
});

const part = (record: object) => Buffer.from(JSON.stringify(record)).toString('base64url');

identity.open.post('/connect/token', 'username password client_id scope grant_type', ({ company, args }) => {
  const person = findAccount(company, args.username);
  if (args.grant_type !== 'password' || !args.client_id) return refuse('不支持的登录方式', 400);
  if (!person || person.password !== args.password) return refuse('用户名或密码错误', 400);
  const open = tenants.filter(({ tenantID }) => person.tenants.includes(tenantID));
  const tenant = args.__tenant ? open.find(({ tenantID }) => String(tenantID) === args.__tenant) : open[0];
  if (!tenant) return refuse('您不属于该企业', 400);
  if (!args.__tenant && open.length > 1) {
    const data = { Tenants: open.map(({ tenantID, name }) => ({ tenantId: String(tenantID), tenantName: name })) };
    const headers = { 'content-type': 'application/json' };
    return new Response(JSON.stringify({ error: { message: '请选择企业', data } }), { status: 400, headers });
  }
  const { userGuid } = person;
  const sealed = seal({ company: company.name, userGuid, sub: userGuid, tenantid: String(tenant.tenantID) });
  return {
    access_token: `${part({ alg: 'HS256', typ: 'JWT' })}.${sealed}`,
    token_type: 'Bearer',
    expires_in: 30 * 86_400,
  };
});

/** Reads such a token; its first part only says how it is signed. */
export const erpToken = (headers: Headers) => bearer(headers)?.split('.').slice(-2).join('.') ?? null;
