import { RecordDetail } from '@/components/detail/RecordDetail';
import { useScreen } from '@/navigation/useScreen';
import { PGApiService } from '../api';
import { ReportBody } from '../parts/ReportBody';
import { useLastWord } from '../parts/useLastWord';

/** Work that was handed out, with the last report on it. It can be closed, whatever is left. */
export default function PGReportingWorkNoOperationDetail() {
  const { workId, jobId, bgPersonId, isOver } = useScreen<'PGReportingWorkNoOperationDetail'>().params.item;
  const { isSaid, say } = useLastWord();
  return (
    <RecordDetail
      load={() => PGApiService.GetNoAuditWorkDataByGuid({ WorkId: workId, JobId: jobId, BgPersonId: bgPersonId })}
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
