import { ApprovalLog, type AuditFlow } from '@/components/claims/ApprovalLog';
import { CrmApi } from '../api';

export const loadFlow = async (id: string): Promise<AuditFlow> => [(await CrmApi.auditDetail({ id }))?.nodes];

/** Who has decided about a document of the CRM, and who is next. */
export const AuditLogComponent = ({ id, flow }: { id?: string; flow?: AuditFlow }) => (
  <ApprovalLog id={id} flow={flow} load={loadFlow} />
);
