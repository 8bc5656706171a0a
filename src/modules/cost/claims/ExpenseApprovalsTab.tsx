/*
 * Lists approval tasks under three tabs, one for each status, with a search that the service
 * carries out. A press opens the claim behind a task, and the row's status decides whether the
 * task can still be acted on there.
 */
import { EmptyView } from '@/components/EmptyView';
import { ListScreen, type ListTab } from '@/components/list/ListScreen';
import { RecordCard } from '@/components/RecordCard';
import type { Tone } from '@/components/Status';
import { push } from '@/navigation/NavigationService';
import { DateUtils } from '@/utils/DateUtils';
import { type ApprovalTask, ClaimApprovalApi } from './api';

/**
 * The key of a tab is also the status sent to the service, so it has to be the service's own word;
 * the label serves only for display.
 */
const tab = (status: string, label: string): ListTab<ApprovalTask> => ({
  key: status,
  label,
  empty: <EmptyView title={`暂无${label}单据`} text={`当前没有${label}记录`} />,
  load: ({ search }, page, size) => ClaimApprovalApi.getPendingApprovals({ keyword: search, status }, page, size),
});

/**
 * Looked up by the status of the row, not of the tab. A row without one counts as Active, and a
 * status not listed here is shown as the service wrote it, in the withdrawn tone.
 */
const words: Record<string, readonly [Tone, string]> = {
  Active: ['waiting', '待审核'],
  Completed: ['done', '已完成'],
  Cancelled: ['withdrawn', '已作废'],
};

/** Claims that wait for one's approval, and those that have had it. */
export default function ExpenseApprovalsTab() {
  // Only an active row hands its task id on. Without it the detail page asks nothing about the
  // task and offers no decision. The badge with the total stands on the waiting tab alone.
  return (
    <ListScreen<ApprovalTask>
      tabs={[{ ...tab('Active', '待审批'), badge: 'total' }, tab('Completed', '已完成'), tab('Cancelled', '已作废')]}
      rowKey={({ id }) => id}
      row={({ id, instanceId, status = 'Active', title, applicantName, createdAt }) => (
        <RecordCard
          title={title || '报销单'}
          who={applicantName && `申请人：${applicantName}`}
          when={createdAt && DateUtils.dayWords(createdAt)}
          status={words[status] ?? ['withdrawn', status]}
          onPress={() =>
            push('ApprovalDetail', {
              approvalInstanceId: instanceId,
              approvalTaskId: status === 'Active' ? id : undefined,
            })
          }
        />
      )}
      head={{ title: '费用审批' }}
      search={{ placeholder: '搜索报销事由 / 申请人 / 单号', typing: true }}
    />
  );
}
