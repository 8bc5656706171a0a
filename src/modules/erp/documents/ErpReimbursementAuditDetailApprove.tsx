import { DecisionDetail } from '@/components/detail/DecisionDetail';
import { AppEventNames } from '@/events/app';
import { useScreen } from '@/navigation/useScreen';
import { ErpEvents } from '../events';
import type { ExpenseDocument } from '../records';
import { DocumentApi } from './api';
import { DocumentView } from './DocumentView';
import { isOpen } from './document';

/** A document that waits for an approver's word, which the service insists on either way. */
export default function ErpReimbursementAuditDetailApprove() {
  const { id } = useScreen<'ErpReimbursementAuditDetailApprove'>().params.preData;
  const decide = (isPass: boolean) => (_: ExpenseDocument, remark: string) =>
    DocumentApi.auditBatchReturnExpense({ isPass, remark, ids: [id] });
  return (
    <DecisionDetail<ExpenseDocument>
      load={() => DocumentApi.expenseInfo({ id })}
      about={({ applicantName }) => `${applicantName}的报销`}
      decided={ErpEvents.EXPENSE_CHANGED}
      events={[ErpEvents.EXPENSE_CHANGED, AppEventNames.CATCH_UP]}
      decisions={[
        {
          text: '驳回',
          look: 'danger',
          when: isOpen,
          asks: {
            title: '驳回这份报销？',
            required: '请填写审批意见',
            choices: ['缺少发票', '金额不符', '请写明事由'],
          },
          send: decide(false),
        },
        {
          text: '通过',
          when: isOpen,
          withOpinion: true,
          asks: {
            title: '通过这份报销？',
            required: '请填写审批意见',
            choices: ['同意', '情况属实'],
            initial: '同意',
          },
          send: decide(true),
        },
      ]}
    >
      {(document) => <DocumentView document={document} decides />}
    </DecisionDetail>
  );
}
