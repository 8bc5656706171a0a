/*
 * Loads the report again by the `workId` of the row it was opened from and shows the answer, so
 * that row needs no other field.
 */
import { RecordDetail } from '@/components/detail/RecordDetail';
import { useScreen } from '@/navigation/useScreen';
import { PGApiService } from '../api';
import { ReportBody } from '../parts/ReportBody';

/** One report, to be read. */
export default function PGReportingWorkRecordDetail() {
  const { workId } = useScreen<'PGReportingWorkRecordDetail'>().params.item;
  return (
    <RecordDetail load={() => PGApiService.GetNoAuditWorkDataByGuid({ WorkId: workId })}>
      {(report) => <ReportBody report={report} />}
    </RecordDetail>
  );
}
