import { useRef } from 'react';
import { ApiException } from '@/api/ApiException';
import { DecisionDetail } from '@/components/detail/DecisionDetail';
import { AppEventNames } from '@/events/app';
import { useScreen } from '@/navigation/useScreen';
import { ErpEvents } from '../events';
import type { ExpenseDocument } from '../records';
import { type AuditFlow, DocumentApi } from './api';
import { DocumentView } from './DocumentView';
import { isOpen } from './document';

type Shown = ExpenseDocument & { flow?: AuditFlow };
const progressOf = ({ flow }: Shown) => (flow ? JSON.stringify(flow) : 'unknown');

/** A document that waits for an approver's word, which the service insists on either way. */
export default function ErpReimbursementAuditDetailApprove() {
  const { id } = useScreen<'ErpReimbursementAuditDetailApprove'>().params.preData;
  /** How far the document was when the answer to a decision was lost. */
  const lostAt = useRef<string>(undefined);
  const load = async (): Promise<Shown | null> => {
    const [document, flow] = await Promise.all([
      DocumentApi.expenseInfo({ id }),
      DocumentApi.businessAuditLog({ id }).catch(() => undefined),
    ]);
    return document && { ...document, flow: flow ?? undefined };
  };
  // Whoever decides for two people would pass the second one's step with what was meant for the first.
  const waits = (document: Shown) =>
    isOpen(document) && (!lostAt.current || (!!document.flow && lostAt.current === progressOf(document)));
  const decide = (isPass: boolean) => async (document: Shown, remark: string) => {
    try {
      await DocumentApi.auditBatchReturnExpense({ isPass, remark, ids: [id] });
    } catch (error) {
      if (error instanceof ApiException && error.mayHaveArrived) lostAt.current = progressOf(document);
      throw error;
    }
  };
  return (
    <DecisionDetail<Shown>
      load={load}
      about={({ applicantName }) => `${applicantName}的报销`}
      decided={ErpEvents.EXPENSE_CHANGED}
      events={[ErpEvents.EXPENSE_CHANGED, AppEventNames.CATCH_UP]}
      maxOpinion={300}
      decisions={[
        {
          text: '驳回',
          look: 'danger',
          when: waits,
          asks: {
            title: '驳回这份报销？',
            required: '请填写审批意见',
            choices: ['缺少发票', '金额不符', '请写明事由'],
          },
          send: decide(false),
        },
        {
          text: '通过',
          when: waits,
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
      {(document) => <DocumentView document={document} flow={document.flow} decides />}
    </DecisionDetail>
  );
}
