import { ApprovalLog } from '@/components/claims/ApprovalLog';
import { CrmApi } from '../api';

/** Who has decided about a document of the CRM, and who is next. */
export const AuditLogComponent = ({ id }: { id?: string }) => (
  <ApprovalLog id={id} load={async (document) => [(await CrmApi.auditDetail({ id: document }))?.nodes]} />
);
