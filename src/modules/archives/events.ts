import { event } from '@/events/bus';

/** Somebody has applied for a document, decided about it or given it back. */
export const CREATE_OR_UPDATE_REQ_AUDIT_REFRESH = event('CreateOrUpdateReqAuditRefresh');
