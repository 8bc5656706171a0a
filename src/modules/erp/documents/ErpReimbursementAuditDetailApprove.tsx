/*
 * Lets an approver pass or return one document. useFlowDecision gets one loader for the document
 * and one for its way through the approvers, and provides the loading, the test whether the
 * document still waits, and the sending. Both decisions depend on the same test, require an
 * opinion and end in the same service call, where isPass tells them apart.
 */
import { type OnItsWay, useFlowDecision } from '@/components/claims/useFlowDecision';
import { DecisionDetail } from '@/components/detail/DecisionDetail';
import { useScreen } from '@/navigation/useScreen';
import { told } from '@/utils/told';
import type { ExpenseDocument } from '../records';
import { DocumentApi, loadFlow, readDocument } from './api';
import { DocumentView } from './DocumentView';
import { isOpen } from './document';

type Shown = OnItsWay<ExpenseDocument>;

/** A document that waits for an approver's word, which the service insists on either way. */
export default function ErpReimbursementAuditDetailApprove() {
  const { preData } = useScreen<'ErpReimbursementAuditDetailApprove'>().params;
  const { id } = preData;
  const way = useFlowDecision(
    () => readDocument(preData),
    () => loadFlow(id),
  );
  // Both conditions must hold. A document in state 3 or 4 fails isOpen and offers no decision; one
  // without a state counts as 1 and leaves the answer to way.waits.
  const waits = (shown: Shown) => isOpen(shown.document) && way.waits(shown);
  // The first call fixes the verdict, the second brings what is shown and the remark. The service
  // takes a list of ids, which here holds just this one.
  const decide = (isPass: boolean) => (shown: Shown, remark: string) =>
    way.send(shown, () => DocumentApi.auditBatchReturnExpense({ isPass, remark, ids: [id] }));
  return (
    <DecisionDetail<Shown>
      load={way.load}
      about={({ document }) => told`${document.applicantName}的报销`}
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
      {(shown) => <DocumentView {...shown} decides />}
    </DecisionDetail>
  );
}
