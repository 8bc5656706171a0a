/*
 * Pages through the user's own reports over a range of days, narrowed by approval state and task
 * type. The values of the filter go out with each page that is asked for. A tapped row goes to
 * `open`, which chooses the detail screen.
 */
import type { Field } from '@/components/form/fields';
import { ListScreen } from '@/components/list/ListScreen';
import { useLastDays } from '@/components/useLastDays';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { PGApiService } from '../api';
import { proTypes } from '../parts/codes';
import { type ReportRow, SPECIAL } from '../records';
import { ReportRowCard } from './ReportRowCard';

/**
 * Sent when no state is picked. The field offers 0, 1 and 3, so a choice never yields this value.
 */
const ALL = 2;

interface Wanted {
  days: [from: string, to: string];
  State: number;
  ProType: number;
}
const fields: Field<Wanted>[] = [
  { name: 'days', label: '日期', kind: 'dateRange', required: true },
  {
    name: 'State',
    label: '审批状态',
    kind: 'choice',
    options: [
      { value: 0, label: '未审批' },
      { value: 1, label: '已审核' },
      { value: 3, label: '作废' },
    ],
  },
  { name: 'ProType', label: '任务类型', kind: 'choice', options: proTypes },
];

/**
 * A special task has its own screen, whose params need `jobId` and `workPersonId`; the other one
 * goes by `workId`. The row has all three, so it is passed whole.
 */
const open = (item: ReportRow) =>
  void push(item.proType === SPECIAL ? 'PGMyDispatchingTaskApplyDetail' : 'PGReportingWorkRecordDetail', { item });

/** What the user has reported themselves. */
export default function PGReportingWorkMyRecordsList() {
  const { day } = useScreen<'PGReportingWorkMyRecordsList'>().params;
  // Called even if a day was handed over, because hooks have to run in the same order on each
  // render. A given day becomes both ends of the range.
  const lastDays = useLastDays(0);
  return (
    <ListScreen<ReportRow, Wanted>
      load={({ days, State = ALL, ProType = null }, page, size) =>
        PGApiService.GetMyWorkDataList({ StartDate: days?.[0], EndDate: days?.[1], State, ProType }, page, size)
      }
      rowKey={({ workId }) => workId}
      filter={{ fields, start: { days: day ? [day, day] : lastDays } }}
      row={(report) => <ReportRowCard report={report} onPress={() => open(report)} />}
    />
  );
}
