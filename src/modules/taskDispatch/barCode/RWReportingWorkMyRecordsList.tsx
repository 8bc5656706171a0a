/*
 * Lists what the user has reported by bar code, filtered by days and audit state. A day given to
 * the screen becomes both ends of the starting span; otherwise it comes from useLastDays(7). A
 * press opens the record and tells it whether the work is the user's own, because the record then
 * doesn't offer to take the audit back.
 */
import { userUtil } from '@/api/session';
import type { Field } from '@/components/form/fields';
import { ListScreen } from '@/components/list/ListScreen';
import { useLastDays } from '@/components/useLastDays';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { states } from '../parts/codes';
import { PGApiService2 } from './api';
import { CodeReportCard, statusOf } from './CodeReportCard';
import { AUDITED, type CodeReportRow, WAITING } from './records';

/**
 * The filter offers just audited and waiting; with neither chosen, which reads 全部, this value is
 * sent.
 */
const ALL = 2;

interface Wanted {
  days: [from: string, to: string];
  State: number;
}
/**
 * The labels are the words in `states`, the same ones `statusOf` compares with the server's.
 */
const fields: Field<Wanted>[] = [
  { name: 'days', label: '日期', kind: 'dateRange', required: true },
  {
    name: 'State',
    label: '审批状态',
    placeholder: '全部',
    kind: 'choice',
    options: [AUDITED, WAITING].map((value) => ({ value, label: states[value]![1] })),
  },
];

/** What the user has reported by bar code. */
export default function RWReportingWorkMyRecordsList() {
  const { day } = useScreen<'RWReportingWorkMyRecordsList'>().params;
  // Asked for even when a day is given, since a hook has to run on each render.
  const lastDays = useLastDays(7);
  return (
    <ListScreen<CodeReportRow, Wanted>
      load={({ days, State = ALL }) =>
        PGApiService2.GetMyWorkDataList({ WorkBeginDate: days?.[0], WorkEndDate: days?.[1], State })
      }
      rowKey={({ workId }) => workId}
      filter={{ fields, start: { days: day ? [day, day] : lastDays } }}
      row={(report) => {
        // What the user has reported for others stands here too.
        const own = report.workPersonName === userUtil.getUser()?.userName;
        // The card leaves the name out where the work is the user's own and shows it otherwise.
        return (
          <CodeReportCard
            report={report}
            person={own ? undefined : report.workPersonName}
            status={statusOf(report.status)}
            amounts={({ badNumber, syNumber, number }) => [
              ['报工', `+${number ?? '--'}`],
              ['剩余量', syNumber],
              ['不良数', badNumber],
            ]}
            onPress={() => void push('RWReportingWorkApprovalRecordDetail', { item: report, own })}
          />
        );
      }}
    />
  );
}
