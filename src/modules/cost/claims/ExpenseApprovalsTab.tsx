import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { RecordCard } from '@/components/RecordCard';
import type { Tone } from '@/components/Status';
import { push } from '@/navigation/NavigationService';
import { DateUtils } from '@/utils/DateUtils';
import { type ApprovalTask, ClaimApprovalApi } from './api';

const load =
  (status: string) =>
  ({ search }: { search: string }, page: number, size: number) =>
    ClaimApprovalApi.getPendingApprovals({ keyword: search, status }, page, size);

const words: Record<string, readonly [Tone, string]> = {
  Active: ['waiting', '待审核'],
  Completed: ['done', '已完成'],
  Cancelled: ['withdrawn', '已作废'],
};

/** Claims that wait for one's approval, and those that have had it. */
export default function ExpenseApprovalsTab() {
  return (
    <ListScreen<ApprovalTask>
      tabs={[
        { key: 'pending', label: '待审批', badge: 'total', load: load('Active') },
        { key: 'completed', label: '已完成', load: load('Completed') },
        { key: 'cancelled', label: '已作废', load: load('Cancelled') },
      ]}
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
      empty={<EmptyView title="没有单据" text="同事提交的报销等您审批时，会出现在这里" />}
    />
  );
}
