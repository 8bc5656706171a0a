import { failureWords } from '@/api/failures';
import { emit } from '@/events/bus';
import { PGEventNames } from '@/events/pg';
import { useScreen } from '@/navigation/useScreen';
import { ToastUtils } from '@/utils/toast';
import { PGApiService } from '../api';
import { decided } from '../events';
import type { ReportRow } from '../records';
import { AuditList } from './AuditList';

/** Approving several reports at once, as they are: all of them, or none. */
export default function PGReportingWorkAuditListBatchApprove() {
  const { back } = useScreen();
  const approve = async (rows: ReportRow[]) => {
    try {
      const workIdList = rows.map(({ workId }) => workId);
      await decided(PGApiService.MergeAuditWorkData({ workIdList }, { showError: false }));
    } catch (error) {
      // It names the report that somebody else has settled: that takes longer to read.
      ToastUtils.show(failureWords(error), 4);
      return rows;
    }
    ToastUtils.success('批量审批成功');
    emit(PGEventNames.AUDIT_WORK_DATA_FINISH_REFRESH);
    back();
  };
  return (
    <AuditList
      batch={{ always: true, actions: [{ text: (count) => `确认审核 ${count || ''}`.trim(), send: approve }] }}
    />
  );
}
