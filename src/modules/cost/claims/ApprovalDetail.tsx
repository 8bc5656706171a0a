/*
 * Shows one claim to its approver and sends the decision. Loading joins the instance with the
 * answer to whether the task is still open, and both decisions are offered on that flag alone.
 * What the service replies to a decision is kept in a ref, from which the toast then reads it.
 */
import { useRef } from 'react';
import { ApprovalSteps } from '@/components/ApprovalSteps';
import { Card } from '@/components/Card';
import { DecisionDetail } from '@/components/detail/DecisionDetail';
import { useScreen } from '@/navigation/useScreen';
import { told } from '@/utils/told';
import { type ApprovalInstance, ClaimApprovalApi, isTaskOpen } from './api';
import { orderOf, resultOf, stepsOf } from './approval';
import { OrderView } from './OrderView';

/**
 * The flag travels with the instance, so the conditions of the decisions need nothing but the
 * loaded record.
 */
type Shown = ApprovalInstance & { isOpen: boolean };

/** A claim that waits for an approver's word, or has had it. */
export default function ApprovalDetail() {
  const { approvalInstanceId: id, approvalTaskId: taskId = '' } = useScreen<'ApprovalDetail'>().params;
  const waits = ({ isOpen }: Shown) => isOpen;
  /** The service's own word on the decision. */
  const said = useRef<string>(undefined);
  return (
    <DecisionDetail<Shown>
      load={async () => {
        // Both requests run side by side. Without a task id the second is not sent and the flag is
        // false, so a claim opened from the finished lists can be read but not decided.
        const [instance, isOpen] = await Promise.all([
          ClaimApprovalApi.getApprovalInstance({ id, appId: 'ems' }),
          !!taskId && isTaskOpen(taskId),
        ]);
        // An instance that isn't there is handed on as it is; spreading it would make an object
        // holding nothing but the flag, which would pass for a claim.
        return instance && { ...instance, isOpen };
      }}
      about={({ applicantName }) => told`${applicantName}的报销`}
      decisions={[
        {
          text: '驳回',
          look: 'danger',
          when: waits,
          asks: {
            title: '驳回这份报销单',
            required: '请输入驳回原因',
            choices: ['缺少发票', '金额与发票不符', '事由不清楚'],
          },
          // A function, because the ref is still empty when the page renders; it has a value only
          // once the decision has been sent.
          toast: () => said.current,
          send: async (_, comment) => {
            said.current = await ClaimApprovalApi.rejectTask({ taskId, comment: comment.trim() });
          },
        },
        {
          text: '通过',
          when: waits,
          withOpinion: true,
          toast: () => said.current,
          send: async (_, comment) => {
            said.current = await ClaimApprovalApi.approveTask({ taskId, comment });
          },
        },
      ]}
    >
      {(instance) => (
        <OrderView order={orderOf(instance)} status={resultOf(instance)}>
          {instance.aiSuggestion?.rationale && (
            <Card title="智能审核意见">
              <p className="type-15 whitespace-pre-wrap">{instance.aiSuggestion.rationale}</p>
            </Card>
          )}
          <Card title="审批流程">
            <ApprovalSteps steps={stepsOf(instance)} />
          </Card>
        </OrderView>
      )}
    </DecisionDetail>
  );
}
