import { useScreen } from '@/navigation/useScreen';
import { DocumentDetail } from './DocumentDetail';
import { codeOf } from './documentCode';

/** A document as its applicant reads it. Its code leads an approver to the decision. */
export default function ErpMyReimbursementDetail() {
  const { id, auditStatus } = useScreen<'ErpMyReimbursementDetail'>().params.preData;
  return <DocumentDetail id={id} code={codeOf({ id, auditStatus })} />;
}
