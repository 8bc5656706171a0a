import { ApprovalLog, type AuditFlow } from '@/components/claims/ApprovalLog';
import { ClaimView } from '@/components/claims/ClaimView';
import { DateUtils } from '@/utils/DateUtils';
import type { ExpenseDocument } from '../records';
import { RelationRows } from '../related/RelationRows';
import { loadFlow } from './api';
import { stateOf, sumOf } from './document';
import { readCost } from './lines';

interface DocumentViewProps {
  document: ExpenseDocument;
  /** Its way through the approvers, where that has been asked for. */
  flow?: AuditFlow;
  /** Whoever decides also sees the trips behind a fuel subsidy. */
  decides?: boolean;
}

/** A document to read, with its way through the approvers. */
export const DocumentView = ({ document, flow, decides }: DocumentViewProps) => {
  const { id, applicantId, applicantName = '', applicantDepartmentName, applicantDate, detailInfos = [] } = document;
  const { type = -1, relationId, relationName } = document;
  return (
    <ClaimView
      who={{
        name: applicantName,
        note: [applicantDepartmentName, applicantDate && DateUtils.dayWords(applicantDate)].filter(Boolean).join(' · '),
      }}
      status={stateOf(document)}
      amount={document.amount ?? sumOf(detailInfos)}
      title={document.title}
      about={relationId && <RelationRows relations={[{ type, relationId, relationName }]} />}
      costs={[{ title: '费用明细', lines: detailInfos.map((line) => readCost(line, applicantId, decides)) }]}
    >
      {/* After a decision its way looks different. */}
      <ApprovalLog key={document.auditStatus} id={id} flow={flow} load={loadFlow} />
    </ClaimView>
  );
};
