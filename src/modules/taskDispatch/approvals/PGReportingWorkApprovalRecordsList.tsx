/*
 * Pages through the approved reports with the staff filter and operation that the waiting list
 * uses too, but with State set to APPROVED and no Permission. A press opens the record, where the
 * approval can be taken back or the report voided.
 */
import { ListScreen } from '@/components/list/ListScreen';
import { push } from '@/navigation/NavigationService';
import { PGApiService } from '../api';
import { type Staff, useStaffFilter } from '../parts/useStaffFilter';
import { APPROVED, type ReportRow } from '../records';
import { ReportRowCard } from '../reports/ReportRowCard';
import { askedStaff } from './AuditList';

/** The reports that were approved. */
export default function PGReportingWorkApprovalRecordsList() {
  return (
    <ListScreen<ReportRow, Staff>
      load={(wanted, page, size) =>
        PGApiService.GetNoAuditWorkDataList({ ...askedStaff(wanted), State: APPROVED }, page, size)
      }
      rowKey={({ workId }) => workId}
      filter={useStaffFilter()}
      row={(report) => (
        <ReportRowCard
          report={report}
          state={APPROVED}
          onPress={() => void push('PGReportingWorkApprovalRecordDetail', { item: report })}
        />
      )}
    />
  );
}
