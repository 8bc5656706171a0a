export { erp } from '../base/erp';

/**
 * Puts an action under the expenses' path: `auditProxyList` becomes
 * `/api/ERP/expense/auditProxyList`.
 */
export const at = (action: string) => `/api/ERP/expense/${action}`;
