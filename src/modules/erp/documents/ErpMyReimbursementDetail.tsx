import { useScreen } from '@/navigation/useScreen';
import { DocumentDetail } from './DocumentDetail';
import { codeOf } from './documentCode';

/** A document as its applicant reads it. Its code leads an approver to the decision. */
export default function ErpMyReimbursementDetail() {
  const { preData } = useScreen<'ErpMyReimbursementDetail'>().params;
  return <DocumentDetail row={preData} code={codeOf(preData)} />;
}
