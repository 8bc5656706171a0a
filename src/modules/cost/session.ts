/*
 * Holds the sign-in to the expense service: token, tenant, user name and expiry, all kept for the
 * session. An expired token reads as empty, as if nobody had signed in. When another person signs
 * in, the screens above the module's overview are closed.
 */
import { accountIdentity } from '@/api/accountIdentity';
import { sideSystem, sideToken } from '@/api/sideSystem';
import { AppConfig } from '@/config/AppConfig';
import { event, on } from '@/events/bus';
import { NavigationService } from '@/navigation/NavigationService';
import { setting } from '@/platform/store';

const token = sideToken('cost_access_token');
export const tenantId = setting('cost_tenant_id', 'session', '');
export const tenantName = setting('cost_tenant_name', 'session', '');
const expiresAt = setting('cost_token_expires_at', 'session', 0);
const userName = setting('cost_username', 'session', '');

const person = () => (userName.get() ? `${tenantId.get()}/${userName.get()}` : '');
/** Whose records the open screens show. */
let shown = '';

export const COST_SIGNED_IN = event('CostSignedIn');

/** Cost control, with accounts of its own. */
export const costSystem = sideSystem({
  name: '报销服务',
  route: 'CostConnection',
  overdue: event('COST_SESSION_EXPIRED'),
  signedIn: COST_SIGNED_IN,
  identity: accountIdentity({
    serves: '费控报销',
    url: AppConfig.COST_IAM_BASE_URL,
    decidesTenant: true,
    token: { ...token, get: () => (expiresAt.get() && expiresAt.get() <= Date.now() ? '' : token.get()) },
    person,
    // The previous person is noted first, because person() reads the very settings overwritten
    // below. An expires_in of 3600 sets the expiry 3,600,000 ms ahead; a missing or unreadable one
    // gives 0, which the token's get treats as no expiry.
    keep({ name, tenant, answer }) {
      shown = person();
      const seconds = Number(answer.expires_in);
      userName.set(name);
      tenantId.set(tenant.tenantId);
      tenantName.set(tenant.tenantName);
      expiresAt.set(seconds > 0 ? Date.now() + seconds * 1000 : 0);
    },
  }),
});

// What somebody has begun is still there when they sign in again. Anybody else finds none of it.
on(COST_SIGNED_IN, () => {
  if (shown && shown !== person()) NavigationService.closeAbove('ErpReimbursementOverview');
});
