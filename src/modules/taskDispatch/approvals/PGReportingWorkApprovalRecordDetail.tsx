/*
 * Loads one report by its id and offers to void it or to take its approval back. Each action asks
 * first, sends through decided, and then shares the same event and closing step with the other.
 */
import { type DetailAction, RecordDetail } from '@/components/detail/RecordDetail';
import { PGEventNames } from '@/events/pg';
import { useScreen } from '@/navigation/useScreen';
import { PGApiService } from '../api';
import { decided } from '../events';
import { ReportBody } from '../parts/ReportBody';
import { APPROVED, readOf, VOID, type WorkReport } from '../records';

const told = { emit: PGEventNames.RETRACT_AUDIT_WORK_DATA_FINISH_REFRESH, close: 1 };

const actions = (WorkId: string): DetailAction<WorkReport>[] => [
  {
    text: '作废',
    look: 'danger',
    // Looser than the condition for taking back: a report whose approval was withdrawn meanwhile
    // can still be voided here, but not withdrawn again.
    when: ({ state }) => state !== VOID,
    question: '作废这份报工',
    fact: '报的数量会还给任务，这份报工不再计酬。',
    send: () => decided(PGApiService.CancelWorkData({ WorkId })),
    toast: '作废成功',
    ...told,
  },
  {
    text: '撤回重审',
    look: 'plain',
    when: ({ state }) => state === APPROVED,
    question: '撤回这份审批',
    fact: '报工会回到待审批列表。',
    send: () => decided(PGApiService.retractAuditWorkData({ WorkId })),
    toast: '撤回重审成功',
    ...told,
  },
];

/** An approved report: its approval can be taken back, or the report voided. */
export default function PGReportingWorkApprovalRecordDetail() {
  // Only the id is read, because the audit screen opens this one with nothing but a workId, while
  // the list hands over a whole row.
  const { workId } = useScreen<'PGReportingWorkApprovalRecordDetail'>().params.item;
  return (
    <RecordDetail
      load={() => PGApiService.GetNoAuditWorkDataByGuid({ WorkId: workId })}
      reads={readOf}
      actions={actions(workId)}
    >
      {(report) => <ReportBody report={report} />}
    </RecordDetail>
  );
}
