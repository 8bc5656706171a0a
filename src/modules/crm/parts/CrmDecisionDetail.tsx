import type { ReactNode } from 'react';
import { type OnItsWay, useFlowDecision } from '@/components/claims/useFlowDecision';
import { DecisionDetail } from '@/components/detail/DecisionDetail';
import { CrmApi } from '../api';
import { AuditLogComponent, loadFlow } from './AuditLog';

interface CrmDecisionDetailProps<Data> {
  /** The document's id, by which the CRM knows its approval. */
  id: string;
  /** Whether the person may decide; otherwise the page only shows. */
  isCanBeApproved?: boolean;
  load: () => Promise<Data | null | undefined>;
  children: (data: Data) => ReactNode;
}

/**
 * A document of the CRM as its approver sees it, with its way through the approval:
 *
 *     <CrmDecisionDetail id={id} isCanBeApproved={isCanBeApproved} load={() => CrmApi.letterOfIntentInfo({ id })}>
 *       {(form) => <IntentFormFacts form={form} />}
 *     </CrmDecisionDetail>
 */
export function CrmDecisionDetail<Data>(props: CrmDecisionDetailProps<Data>) {
  const { id, isCanBeApproved, load, children } = props;
  const way = useFlowDecision(load, () => loadFlow(id));
  const decide = (isPass: boolean, otherwise: string) => (shown: OnItsWay<Data>, opinion: string) =>
    way.send(shown, () => CrmApi.auditMultiCombineBiz({ businessIds: [id], isPass, remark: opinion || otherwise }));
  const when = (shown: OnItsWay<Data>) => isCanBeApproved && way.waits(shown);
  return (
    <DecisionDetail<OnItsWay<Data>>
      load={way.load}
      decisions={[
        { text: '驳回', look: 'danger', when, asks: '驳回这份单据？', toast: '已驳回', send: decide(false, '驳回') },
        { text: '通过', when, toast: '审批成功', withOpinion: true, send: decide(true, '审批通过') },
      ]}
    >
      {({ document, flow }) => (
        <>
          {children(document)}
          <AuditLogComponent id={id} flow={flow} />
        </>
      )}
    </DecisionDetail>
  );
}
