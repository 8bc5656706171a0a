import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { AuditList } from './AuditList';

/** A press on a report opens it, to be corrected and approved. */
export default function PGReportingWorkAuditList() {
  const { Permission } = useScreen<'PGReportingWorkAuditList'>().params;
  const approveSeveral = () => void push('PGReportingWorkAuditListBatchApprove', { Permission });
  return (
    <AuditList
      head={{ buttons: [{ label: '批量审批', onPress: approveSeveral }] }}
      onPress={(item) => void push('PGReportingWorkAuditDetail', { item })}
    />
  );
}
