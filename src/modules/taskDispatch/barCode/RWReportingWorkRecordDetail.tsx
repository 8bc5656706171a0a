/*
 * Shows one report by bar code, loaded from the item it was given, and may offer to take its audit
 * back. That request goes by the item's `workId`, and an event is set to follow it for lists that
 * need refreshing.
 */
import { RecordDetail } from '@/components/detail/RecordDetail';
import { PGEventNames } from '@/events/pg';
import { useScreen } from '@/navigation/useScreen';
import { useMay } from '@/session/AuthContext';
import { decided } from '../events';
import { readOf } from '../records';
import { PGApiService2 } from './api';
import { CodeReportBody } from './CodeReportBody';
import { loadReport } from './loadReport';
import { AUDITED, type CodeReport } from './records';

/** A report by bar code. Whoever may audit can take the audit of somebody else's work back. */
export default function RWReportingWorkRecordDetail() {
  const { item, own } = useScreen<'RWReportingWorkApprovalRecordDetail'>().params;
  // The right asked for is that of the audit list, where a report taken back waits again.
  const audits = useMay()('RWReportingWorkAuditList');
  return (
    <RecordDetail<CodeReport>
      load={() => loadReport(item)}
      reads={readOf}
      actions={[
        {
          text: '撤回重审',
          look: 'plain',
          // The state is that of the loaded report, not of the item. A missing `own` counts as
          // somebody else's work, as when coming from the audited list.
          when: ({ state }) => audits && !own && state === AUDITED,
          question: '撤回这份审批',
          fact: '报工会回到待审批列表。',
          send: () => decided(PGApiService2.retractAuditWorkData({ WorkId: item.workId })),
          toast: '撤回重审成功',
          emit: PGEventNames.RETRACT_AUDIT_WORK_DATA_FINISH_REFRESH,
          close: 1,
        },
      ]}
    >
      {(report) => <CodeReportBody report={report} />}
    </RecordDetail>
  );
}
