import { crm } from '@/api/CrmApiService';
import type { AuditRecord } from './documents';

/** The documents about which somebody decides. */
export const CrmAuditApi = {
  /** `state` 2 what waits, 3 what is decided. */
  getMyAuditList: crm.list<{ filter?: string; code?: string; result: []; state: [2 | 3] }, AuditRecord>(
    '/api/CRM/audit/getMyAuditList',
  ),
  flowSettingList: crm.loadAll<{ id: string; code: string; displayName: string }>('/api/CRM/audit/flowSettingList'),
};
