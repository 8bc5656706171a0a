import { seal } from '../identity';
import { tenants } from './base/company';
import { backEnd, refuse } from './base/sandbox';

/** The identity service of the PLM pages: each person has a service account there, named by tenant and person. */
const plm = backEnd('plm', { wrap: (token) => token, refusal: (error) => ({ error }) });

plm.open.post(
  '/oauth/token',
  'username password scope client_secret client_id grant_type',
  ({ company, args: { username, grant_type } }) => {
    if (grant_type !== 'password') return refuse('unsupported_grant_type', 400);
    const [, tenantGuID, userGuid] = /^velkor_([^_]+)_([^_]+)$/.exec(username) ?? [];
    const tenant = tenants.find((each) => each.tenantGuID === tenantGuID);
    const person = company.person(userGuid ?? '');
    if (!tenant || !person?.tenants.includes(tenant.tenantID)) return refuse('invalid_grant', 400);
    return { access_token: seal({ plm: username }), token_type: 'bearer', expires_in: 43_200, scope: 'phone' };
  },
);
