/*
 * Reports work on a scanned job and sends it, audit included, in a single call. A code that was
 * read puts the job and the code into the draft, and only then do the date, the kind of work and
 * the team appear. Where the team shares its work, number, defects and deduction are entered once
 * for all of it. The time of the work is a field here, open to change, and starts at the present.
 */
import { userUtil } from '@/api/session';
import type { Field, FieldGroup } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { companyNow } from '@/utils/companyTime';
import { quantityFields } from '../parts/quantity';
import { headCountFault, isShared, teamGroup } from '../parts/team';
import { natureField } from '../reports/reportFields';
import { PGApiService2 } from './api';
import { JobCard } from './JobCard';
import { hasJob, type JobDraft, reportOf, stepTypeOf, tablesOf } from './job';

interface Draft extends JobDraft {
  /**
   * Company time to the minute, 16 characters long; its first ten are the day.
   */
  workDate: string;
}

/** A figure of the whole team. */
const teamFigure = (name: 'workNumberOrTime' | 'badNumber', label: string, required: string) =>
  quantityFields<Draft>({ name, label, required, units: [], typeOf: stepTypeOf, when: isShared });

/**
 * Shares its condition with the team's number and defects, so the three come and go together.
 */
const deduction: Field<Draft> = {
  name: 'badPrice',
  label: '不良扣款',
  kind: 'amount',
  unit: '元',
  required: '请输入不良扣款',
  when: isShared,
};

/**
 * Both groups wait for the job; in the second, `when` follows the spread so that it overrides one
 * from `teamGroup`.
 */
const groups: FieldGroup<Draft>[] = [
  {
    when: hasJob,
    fields: [
      { name: 'workDate', label: '报工日期', kind: 'date', precision: 'minute', required: '请选择报工日期' },
      natureField(),
    ],
  },
  {
    ...teamGroup<Draft>({
      over: [
        ...teamFigure('workNumberOrTime', '团队报工数', '输入报工数'),
        ...teamFigure('badNumber', '不良数量', '请输入不良数'),
        deduction,
      ],
      tables: tablesOf<Draft>({ defective: true }),
      people: { onChosen: (people) => ({ aveNumber: people.length }) },
    }),
    when: hasJob,
  },
];

/**
 * The team starts with the user alone, all figures at 0, or with nobody if no user is known.
 */
const emptyReport = (): Draft => {
  const user = userUtil.getUser();
  return {
    workTimeType: 0,
    workDate: companyNow().slice(0, 16),
    isAve: false,
    groupPropleList: user
      ? [{ id: user.userGuid, realName: user.userName, workNumberOrTime: 0, badNumber: 0, badPrice: 0 }]
      : [],
  };
};

/** A supervisor reports what was made on a scanned job and audits it in one. */
export default function RWReportingWorkAddByAudit() {
  return (
    <RecordForm<Draft>
      initial={emptyReport()}
      top={({ taskInfo }, patch) => (
        <JobCard
          job={taskInfo}
          onJob={(found, barCode) =>
            patch(
              found.then((taskInfo) => ({ barCode, taskInfo })),
              'toRead',
            )
          }
        />
      )}
      groups={groups}
      check={(draft) => (hasJob(draft) ? headCountFault(draft) : '请条码扫描')}
      submitText="提交并审核"
      send={(draft) =>
        PGApiService2.AddAuditWorkData({ ...reportOf(draft, draft.workDate), barCode: draft.barCode ?? null })
      }
      done={{
        toast: '报工成功',
        // The list opens on the day the work was reported for, which may not be today if the date
        // was changed.
        list: ({ workDate }) => void push('RWReportingWorkApprovalRecordsList', { day: workDate.slice(0, 10) }),
      }}
    />
  );
}
