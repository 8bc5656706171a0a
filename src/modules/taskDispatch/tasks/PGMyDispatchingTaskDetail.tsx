/*
 * Shows one worker's special task and offers up to three decisions on it. Approving and rejecting
 * need a waiting report by somebody else and run through `decided`; voiding runs through `say`,
 * after which `isSaid` hides its button. All three end with the same event and the same closing.
 */
import { userUtil } from '@/api/session';
import { RecordDetail } from '@/components/detail/RecordDetail';
import { askText } from '@/components/overlay/dialogs';
import { PGEventNames } from '@/events/pg';
import { useScreen } from '@/navigation/useScreen';
import { PGApiService } from '../api';
import { decided } from '../events';
import { useLastWord } from '../parts/useLastWord';
import type { SpecialTask } from '../records';
import { SpecialTaskBody } from './SpecialTaskBody';

/**
 * Spread into each action, so that screens listening for the event hear of any of the decisions.
 */
const done = { emit: PGEventNames.AUDIT_WORK_DATA_FINISH_REFRESH, close: 1 };

/** A special task and what its worker has written, to be approved, sent back or voided. */
export default function PGMyDispatchingTaskDetail() {
  const { jobId, bgPersonId } = useScreen<'PGMyDispatchingTaskDetail'>().params.item;
  const { isSaid, say } = useLastWord();
  /** Nobody decides about their own report. */
  const mayDecide = ({ status, workId }: SpecialTask) =>
    status === 1 && !!workId && bgPersonId !== userUtil.getUser()?.userGuid;
  // The text typed here reaches `send` of the rejection as `words`.
  const askReason = () =>
    askText('驳回这份报工', {
      placeholder: '请输入理由～',
      yes: '确认驳回',
      no: '先不驳回',
      danger: true,
    });
  return (
    <RecordDetail<SpecialTask>
      load={() => PGApiService.MyPgTaskInfo({ jobId, bgPersonId })}
      actions={[
        {
          text: '作废',
          look: 'danger',
          // Does not look at the status, so a task can be voided before its worker has reported
          // anything.
          when: () => !isSaid,
          question: '作废这项任务',
          fact: '这位员工不用再做它，已经报的工也不算。',
          send: (task) => say(PGApiService.CancelSpecialWorkData({ jobId: task.jobId, personId: bgPersonId })),
          toast: '作废成功',
          ...done,
        },
        {
          text: '驳回',
          look: 'danger',
          when: mayDecide,
          asks: askReason,
          // The button shows just when `mayDecide` has found a `workId`, so the `!` holds. An
          // empty reason is sent as null.
          send: ({ workId }, words) =>
            decided(PGApiService.RejectWorkData({ workId: workId!, rejectMemo: words || null })),
          toast: '驳回成功',
          ...done,
        },
        {
          text: '确认审核',
          when: mayDecide,
          // Relies on `mayDecide` for the `workId` as well.
          send: ({ workId }) => decided(PGApiService.AuditWorkData({ workId: workId! })),
          toast: '报工审批成功',
          ...done,
        },
      ]}
    >
      {(task) => <SpecialTaskBody task={task} />}
    </RecordDetail>
  );
}
