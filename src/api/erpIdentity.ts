import { setting } from '@/platform/store';

/** The ERP identity that several back ends share; their sign-ins write it. */
export const erpIdentity = {
  token: setting('ERP_TOKEN', 'session', ''),
  tenantId: setting('ERP_TENANTID', 'session', ''),
  /** The person's id there. */
  userId: setting('ERP_USER_ID', 'session', ''),
};
