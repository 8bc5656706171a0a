import { quiet } from '@/api/Request';
import { RecordDetail } from '@/components/detail/RecordDetail';
import { useScreen } from '@/navigation/useScreen';
import { withRow } from '@/utils/withRow';
import { PGApiService } from '../api';
import { ReportBody } from '../parts/ReportBody';
import { unlessRefused } from '../parts/unlessRefused';
import { useLastWord } from '../parts/useLastWord';
import type { MyTask, WorkReport } from '../records';

/** The last report. Before the first one some back ends have none, or refuse it: then the list alone tells of the task. */
async function lastReport({ workId, jobId, bgPersonId, bgPerson, ...task }: Partial<MyTask>) {
  const asked = { WorkId: workId, JobId: jobId, BgPersonId: bgPersonId };
  const report = workId
    ? await PGApiService.GetNoAuditWorkDataByGuid(asked)
    : await unlessRefused(PGApiService.GetNoAuditWorkDataByGuid(asked, quiet));
  const row = { ...task, workPersonName: bgPerson };
  return withRow<WorkReport, Partial<WorkReport>>(report ?? ({} as WorkReport), row, [
    'jobName',
    'workPersonName',
    'proType',
    'syNumber',
    'allNumber',
  ]);
}

/** Work that was handed out, with the last report on it. It can be closed, whatever is left. */
export default function PGReportingWorkNoOperationDetail() {
  const { item } = useScreen<'PGReportingWorkNoOperationDetail'>().params;
  const { jobId, isOver } = item;
  const { isSaid, say } = useLastWord();
  return (
    <RecordDetail
      load={() => lastReport(item)}
      actions={[
        {
          text: '关闭报工',
          look: 'danger',
          when: () => !isOver && !isSaid,
          question: '关闭这项任务的报工',
          fact: '所有人都不能再报这项任务，已经报的工不变。',
          send: () => say(PGApiService.OverProTaskJob({ JobId: jobId })),
          toast: '关闭报工成功',
          close: 1,
        },
      ]}
    >
      {(report) => <ReportBody report={report} />}
    </RecordDetail>
  );
}
