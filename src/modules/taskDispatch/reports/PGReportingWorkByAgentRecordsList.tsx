/*
 * Gathers the reports of one day that the user made for other people. The filter form supplies the
 * day, an optional department and an approval state. `load` takes no page arguments: it hands its
 * question to `everyRow`, drops the user's own rows and returns the rest in one go. A tapped row
 * goes whole to the detail screen as its `item`.
 */
import { everyRow } from '@/api/findRow';
import { me } from '@/api/me';
import type { Field } from '@/components/form/fields';
import { ListScreen } from '@/components/list/ListScreen';
import { useToday } from '@/components/useToday';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import type { DepartmentNode } from '@/utils/people';
import { PGApiService } from '../api';
import type { ReportRow } from '../records';
import { progress, ReportRowCard } from './ReportRowCard';

/**
 * Sent when the filter holds no `State`; the form itself offers only 1 and 0.
 */
const ALL = 2;

interface Wanted {
  day: string;
  department: DepartmentNode;
  State: number;
}
const fields: Field<Wanted>[] = [
  { name: 'day', label: '日期', kind: 'date', required: true },
  { name: 'department', label: '部门', kind: 'department' },
  {
    name: 'State',
    label: '审批状态',
    kind: 'choice',
    options: [
      { value: 1, label: '已审批' },
      { value: 0, label: '待审批' },
    ],
  },
];

/** What the user has reported for others on a day. */
export default function PGReportingWorkByAgentRecordsList() {
  const { day } = useScreen<'PGReportingWorkByAgentRecordsList'>().params;
  const today = useToday();
  return (
    <ListScreen<ReportRow, Wanted>
      load={async ({ day, department, State = ALL }) => {
        // The filter at the end compares against this id, so it has to be there before the rows
        // are sorted out.
        const { userGuid } = await me();
        // Both ends are the same day, so the span covers that day alone. Without a department,
        // `DepartmentID` goes out as null instead of being left out.
        const asked = { StartDate: day, EndDate: day, State, IsAgent: true, DepartmentID: department?.id ?? null };
        // The server lists the user's own reports among them: whole pages may hold no others.
        const reports = await everyRow((...page) => PGApiService.GetMyWorkDataList(asked, ...page));
        return reports.filter(({ workPersonId }) => workPersonId !== userGuid);
      }}
      rowKey={({ workId }) => workId}
      filter={{ fields, start: { day: day ?? today } }}
      row={(report) => (
        <ReportRowCard
          report={report}
          amounts={progress(report)}
          onPress={() => void push('PGReportingWorkRecordDetail', { item: report })}
        />
      )}
    />
  );
}
