import { useScreen } from '@/navigation/useScreen';
import { DocumentDetail } from './DocumentDetail';
import { codeOf } from './documentCode';

/** A document as an approver reads it. Its code only shows the document to others. */
export default function ErpReimbursementAuditDetail() {
  const { preData } = useScreen<'ErpReimbursementAuditDetail'>().params;
  return <DocumentDetail row={preData} code={codeOf({ id: preData.id })} />;
}
