/*
 * Shows only what still waits for the approver, in two tabs that share their row and key and
 * differ in the kinds they hand to `loadAudits`.
 */
import type { ApplicationKind } from '@/api/KQConstants';
import type { AuditItem } from '@/api/kqRecords';
import { ListScreen, type ListTab } from '@/components/list/ListScreen';
import { AuditRow } from './AuditRow';
import { loadAudits, waitingStates } from './auditList';

/**
 * The label is also the tab's key, so no two tabs may have the same label.
 */
const tab = (label: string, kinds: ApplicationKind[]): ListTab<AuditItem> => ({
  key: label,
  label,
  load: () => loadAudits(waitingStates, kinds),
  empty: '都处理完了',
});

/** What waits for one's decision: leave, and the rest of what people plan. */
export default function ApprovalList2() {
  return (
    <ListScreen<AuditItem>
      tabs={[tab('请假单', ['Proposal']), tab('其他单据', ['OverWork', 'Out', 'Trip'])]}
      rowKey={({ type, id }) => type + id}
      row={(item) => <AuditRow item={item} />}
    />
  );
}
