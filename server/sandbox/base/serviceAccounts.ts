/*
 * Sets up the cost and salary back ends, and under two further prefixes the identity endpoints
 * that list somebody's tenants, hand out a token for a password and describe who is signed in. The
 * identity back ends replace the shared envelope with a pass-through, because their token answer
 * goes out bare, and so their other answers are wrapped by hand. tenantsOf feeds both the tenant
 * list and the token check, so a token can only name a tenant from that list.
 */
import { seal } from '../../identity';
import { findAccount } from './account';
import { type Company, type Person, tenants } from './company';
import { backEnd, bearer } from './sandbox';

/** Cost control and the salary service speak alike, and their identity services hand out tokens that both take. */
const dialect = {
  token: bearer,
  // An answer of undefined becomes null, since JSON would drop the field altogether; 0, false and
  // an empty string pass unchanged.
  wrap: (data: unknown) => ({ code: 'SUCCESS', msg: '', data: data ?? null }),
  refusal: (msg: string) => ({ code: 'SYSTEM_EXECUTION_ERROR', msg, data: null }),
};
/** Somebody may belong to several companies: each question names the one that it is about. */
const namesTenant = ({ tenants }: Person, headers: Headers) => tenants.includes(Number(headers.get('__tenant')));
export const cost = backEnd('cost', { ...dialect, admits: namesTenant });
export const salary = backEnd('salary', dialect);

const tenantsOf = (company: Company, name: string) => {
  const person = findAccount(company, name);
  // Without a person the filter sees undefined for each tenant, so the list is empty.
  return tenants
    .filter(({ tenantID }) => person?.tenants.includes(tenantID))
    .map(({ tenantID, name: tenantName }) => ({ id: tenantID, name: tenantName }));
};
// The salary service answers this question itself.
salary.open.get('/api/iam/user/tenant', 'name', ({ company, args }) => tenantsOf(company, args.name));

for (const prefix of ['cost-accounts', 'salary-accounts']) {
  const accounts = backEnd(prefix, { ...dialect, wrap: (answer) => answer });
  accounts.open.get('/api/iam/user/tenant', 'name', ({ company, args }) => dialect.wrap(tenantsOf(company, args.name)));
  accounts.open.post('/api/iam/oauth2/token', 'username password grant_type', ({ company, args, request }) => {
    const person = findAccount(company, args.username);
    // The header is text and the id a number, hence String. A missing header is null and matches
    // no tenant.
    const tenant = tenantsOf(company, args.username).find(({ id }) => String(id) === request.headers.get('tenant-id'));
    if (args.grant_type !== 'password') return dialect.refusal('不支持的登录方式');
    if (person?.password !== args.password) return dialect.refusal('用户名或密码错误');
    if (!tenant) return dialect.refusal('您不属于该企业');
    // The tenant found above proves that there is a person, because tenantsOf gives an empty list
    // without one.
    const token = seal({ company: company.name, userGuid: person!.userGuid, tenantID: tenant.id });
    return { access_token: token, token_type: 'Bearer', expires_in: 30 * 86_400, tenantId: String(tenant.id) };
  });
  accounts.get('/api/iam/user/userDetail', '', ({ me }) =>
    dialect.wrap({ id: me.userGuid, name: me.realName, application: [{ code: 'SA', id: 'salary' }] }),
  );
}
