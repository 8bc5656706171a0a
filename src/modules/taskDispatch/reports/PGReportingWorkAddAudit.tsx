/*
 * Takes an order, its workers with their quantities and an approver on one form and sends them in
 * a single request. `teamReportOf` lays out what team reports share, and the send step adds the
 * times and the approver. Afterwards the reports of the people concerned are opened.
 */
import type { FieldGroup } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { PGEventNames } from '@/events/pg';
import { PGApiService } from '../api';
import { type Filled, noteTime, workDateOf } from '../parts/filled';
import { approverField, jobTypeField, nameField, taskField, temporaryFields } from '../parts/order';
import { headCountFault, reportersOf } from '../parts/team';
import { emptyTeamReport, idleWorker, type TeamReportDraft, teamReportOf, workersGroup } from '../parts/teamReport';
import { openReports } from './openReports';
import { natureField } from './reportFields';
import { spanFault, spanFields } from './spanFields';

interface Draft extends TeamReportDraft, Filled {
  beginWorkDate?: string;
  endWorkDate?: string;
}

const groups: FieldGroup<Draft>[] = [
  { title: '工作时间', boxes: true, fields: spanFields },
  { fields: [jobTypeField(), taskField, ...temporaryFields, nameField, natureField()] },
  workersGroup<Draft>({ defective: true }),
  { fields: [approverField] },
];

/** Handing out work, reporting it and approving it in one. */
export default function PGReportingWorkAddAudit() {
  // The three checks are merged by field, so where two of them object to the same field, the later
  // one's words are shown.
  return (
    <RecordForm<Draft>
      initial={emptyTeamReport}
      groups={groups}
      onChange={noteTime}
      check={(draft) => ({ ...spanFault(draft), ...headCountFault(draft), ...idleWorker(draft) })}
      submitText="提交并审核"
      send={(draft) =>
        PGApiService.DispatchWorkAuditData({
          ...teamReportOf(draft),
          workDate: workDateOf(draft),
          beginWorkDate: draft.beginWorkDate,
          endWorkDate: draft.endWorkDate,
          auditUserGuid: draft.selectedAuditPerson?.id ?? null,
        })
      }
      done={{
        toast: '报工成功',
        emit: PGEventNames.WORK_ADDED,
        // The list opens by the time noted while the form was filled in, which `workDateOf` also
        // works from, and not by the span that was entered.
        list: (draft) => openReports(reportersOf(draft), draft.filledAt),
      }}
    />
  );
}
