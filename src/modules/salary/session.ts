/*
 * Describes the salary service as a side system with its own sign-in, and holds the settings which
 * that sign-in fills. `keep` stores the user's name and tenant, then uses the access token from
 * the same answer to learn the application's id. The token and the tenant's settings live here so
 * that requests and identity read the same values.
 */
import { accountIdentity } from '@/api/accountIdentity';
import { resultOf } from '@/api/answer';
import { send } from '@/api/http';
import { sideSystem, sideToken } from '@/api/sideSystem';
import { AppConfig } from '@/config/AppConfig';
import { AppEventNames } from '@/events/app';
import { setting } from '@/platform/store';

const token = sideToken('PQ_TOKEN');
export const tenantId = setting('PQ_TENANTID', 'session', '');
const tenantName = setting('KEY_TENANT_NAME', 'session', '');
const userName = setting('PQ_USER_NAME', 'session', '');
/** What the service calls the salary application of this person. */
const applicationId = setting('PQ_APP_ID', 'session', '');

interface UserDetail {
  application?: { code: string; id: string }[];
}

/** Without an answer the last known application stays: signing in doesn't depend on it. */
async function learnApplication(accessToken: string) {
  const url = `${AppConfig.PQ_LOGIN_URL}/api/iam/user/userDetail`;
  const headers = { Authorization: `Bearer ${accessToken}` };
  const asked = send({ method: 'get', url, headers, timeout: 5000 }).then(resultOf);
  const detail = (await asked.catch(() => undefined)) as UserDetail | undefined;
  // Only the application with the code SA counts; where the answer lists none, the id stored
  // before stays.
  const own = detail?.application?.find(({ code }) => code === 'SA');
  if (own) applicationId.set(own.id);
}

/** Pay slips and labour contracts, with accounts of their own. */
export const salarySystem = sideSystem({
  name: '薪资服务',
  route: 'PaySlipLogin',
  overdue: AppEventNames.SALARY_TOKEN_OVER_DUE,
  identity: accountIdentity({
    serves: '工资和合同',
    url: AppConfig.PQ_LOGIN_URL,
    tenantsUrl: AppConfig.PQ_BASE_URL,
    token,
    // The tenant is part of the person, so one user name under tenants A and B makes two: A/20418
    // and B/20418.
    person: () => (userName.get() ? `${tenantId.get()}/${userName.get()}` : ''),
    async keep({ name, tenant, answer }) {
      userName.set(name);
      tenantName.set(tenant.tenantName);
      tenantId.set(tenant.tenantId);
      await learnApplication(answer.access_token);
    },
  }),
});
