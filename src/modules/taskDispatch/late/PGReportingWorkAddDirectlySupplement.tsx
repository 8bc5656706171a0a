/*
 * Shows a form that hands out a job and reports its work in a single request. RecordForm keeps the
 * draft, starting from emptyTeamReport, and checks the head count with headCountFault.
 * teamReportOf then turns the draft into what is sent, and the day is added separately.
 */
import type { FieldGroup } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { PGEventNames } from '@/events/pg';
import { PGApiService } from '../api';
import { jobTypeField, nameField, taskField, temporaryFields } from '../parts/order';
import { headCountFault, reportersOf } from '../parts/team';
import { emptyTeamReport, type TeamReportDraft, teamReportOf, workersGroup } from '../parts/teamReport';
import { openReports } from '../reports/openReports';
import { natureField } from '../reports/reportFields';

interface Draft extends TeamReportDraft {
  /**
   * Optional because the form opens without a day; the field's `required` text asks for one.
   */
  workDate?: string;
}

const groups: FieldGroup<Draft>[] = [
  {
    fields: [
      { name: 'workDate', label: '报工日期', kind: 'date', precision: 'minute', required: '请选择报工日期' },
      jobTypeField([0, 1]),
      taskField,
      ...temporaryFields,
      nameField,
      natureField(),
    ],
  },
  workersGroup<Draft>(),
];

/** Work of an earlier day that was never handed out: the order and what was done on it in one. */
export default function PGReportingWorkAddDirectlySupplement() {
  return (
    <RecordForm<Draft>
      initial={emptyTeamReport}
      groups={groups}
      check={headCountFault}
      submitText="提交报工"
      send={(draft) => PGApiService.DispatchWorkData({ ...teamReportOf(draft), workDate: draft.workDate ?? '' })}
      done={{
        toast: '报工成功',
        emit: PGEventNames.WORK_ADDED,
        // A team can have several reporters, so the list is opened for all of them, on the day
        // that was entered.
        list: (draft) => openReports(reportersOf(draft), draft.workDate),
      }}
    />
  );
}
