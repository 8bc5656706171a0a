import { event } from '@/events/bus';

/** After these the open lists and documents load again. */
export const ErpEvents = {
  /** A document was saved, submitted, deleted or decided. */
  EXPENSE_CHANGED: event('erpExpenseChanged'),
  /** An approval was handed to somebody, or taken back. */
  AUDIT_PROXY_CHANGED: event('erpAuditProxyChanged'),
};
