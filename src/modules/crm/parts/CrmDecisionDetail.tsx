import { type ReactNode, useState } from 'react';
import { isWaiting } from '@/components/claims/ApprovalLog';
import { DecisionDetail } from '@/components/detail/DecisionDetail';
import { type EventName, emit } from '@/events/bus';
import { CrmApi } from '../api';
import { CrmRefreshEvents } from '../events';
import { AuditLogComponent } from './AuditLog';

interface CrmDecisionDetailProps<Data> {
  /** The document's id, by which the CRM knows its approval. */
  id: string;
  /** Whether the person may decide; otherwise the page only shows. */
  isCanBeApproved?: boolean;
  load: () => Promise<Data | null | undefined>;
  /** Told beside `AUDIT_REFRESH` after a decision. */
  decided?: EventName;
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
  const { id, isCanBeApproved, load, decided, children } = props;
  /** Somebody else was faster, or only the answer to one's own word was lost. */
  const [isLate, setLate] = useState(false);
  const isOpen = isCanBeApproved && !isLate;
  const decide = (isPass: boolean, otherwise: string) => async (_: Data, opinion: string) => {
    try {
      await CrmApi.auditMultiCombineBiz({ businessIds: [id], isPass, remark: opinion || otherwise });
    } catch (error) {
      const steps = (await CrmApi.auditDetail({ id }, { showError: false }).catch(() => undefined))?.nodes ?? [];
      if (steps.length && !steps.some(isWaiting)) {
        setLate(true);
        emit(CrmRefreshEvents.AUDIT_REFRESH);
      }
      throw error;
    }
    if (decided) emit(decided);
  };
  return (
    <DecisionDetail<Data>
      load={load}
      decided={CrmRefreshEvents.AUDIT_REFRESH}
      decisions={
        isOpen
          ? [
              { text: '驳回', look: 'danger', asks: '驳回这份单据？', done: '已驳回', send: decide(false, '驳回') },
              { text: '通过', done: '审批成功', withOpinion: true, send: decide(true, '审批通过') },
            ]
          : []
      }
    >
      {(data) => (
        <>
          {children(data)}
          <AuditLogComponent key={String(isLate)} id={id} />
        </>
      )}
    </DecisionDetail>
  );
}
