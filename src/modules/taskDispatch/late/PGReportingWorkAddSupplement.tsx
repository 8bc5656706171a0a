/*
 * Shows a form for one person's work on an earlier day. RecordForm fills a LateDraft through
 * lateGroups, lateReport turns it into the request, and WORK_ADDED is emitted once it has
 * succeeded.
 */
import { RecordForm } from '@/components/form/RecordForm';
import { PGEventNames } from '@/events/pg';
import { PGApiService } from '../api';
import { openReports } from '../reports/openReports';
import { emptyReport, type LateDraft, lateReport } from '../reports/workReport';
import { lateGroups } from './lateForm';

/** Reporting for somebody what they did on an earlier day. */
export default function PGReportingWorkAddSupplement() {
  return (
    <RecordForm<LateDraft>
      initial={emptyReport}
      groups={lateGroups}
      submitText="提交报工"
      send={(draft) => PGApiService.AddWorkData(lateReport(draft))}
      done={{
        toast: '报工成功',
        emit: PGEventNames.WORK_ADDED,
        // Opens the reports of the person chosen, who needn't be the user.
        list: ({ selectedPersonItem, workDate }) => openReports([selectedPersonItem?.id], workDate),
      }}
    />
  );
}
