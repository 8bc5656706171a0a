/*
 * Shows the late report form with a further group for proof. The shared lateGroups come first and
 * proofGroup after them, all writing to one draft. On sending, memoWith works the proof into the
 * memo before lateReport builds the request.
 */
import type { FieldGroup } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { PGEventNames } from '@/events/pg';
import { Signs } from '@/modules/attendance/public';
import { PGApiService } from '../api';
import { openReports } from '../reports/openReports';
import { emptyReport, type LateDraft, lateReport } from '../reports/workReport';
import { lateGroups } from './lateForm';
import { memoWith, type Proof } from './proof';

type Draft = LateDraft & Proof;

/**
 * Both fields hold lists, so the form's initial draft sets them to empty arrays on top of
 * emptyReport.
 */
const proofGroup: FieldGroup<Draft> = {
  fields: [
    { name: 'groupPropleList', label: '同行人员', kind: 'people', many: true },
    {
      name: 'associatedOrder',
      label: '关联签到',
      kind: 'custom',
      // Signs keeps no copy in the draft by itself: what it passes to `set` becomes the new
      // associatedOrder.
      draw: ({ associatedOrder }, set) => <Signs signs={associatedOrder} onChange={set} />,
    },
  ],
};

/** Reporting the work of an earlier day, with who was there and which field sign-ins prove it. */
export default function PGReportingWorkAddSupplementAuth() {
  return (
    <RecordForm<Draft>
      initial={{ ...emptyReport, groupPropleList: [], associatedOrder: [] }}
      groups={[...(lateGroups as FieldGroup<Draft>[]), proofGroup]}
      submitText="提交报工"
      send={(draft) => PGApiService.AddWorkData(lateReport({ ...draft, memo: memoWith(draft.memo, draft) }))}
      done={{
        toast: '报工成功',
        emit: PGEventNames.WORK_ADDED,
        list: ({ selectedPersonItem, workDate }) => openReports([selectedPersonItem?.id], workDate),
      }}
    />
  );
}
