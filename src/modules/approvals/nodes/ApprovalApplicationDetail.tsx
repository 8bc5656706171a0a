import { useScreen } from '@/navigation/useScreen';
import { ApprovalPage } from '../parts/ApprovalPage';
import { applicationSource } from './ApprovalApplicationNodeDetail';

/** An application as its applicant follows it, and as those see it who have decided. */
export default function ApprovalApplicationDetail() {
  const { applicationId } = useScreen<'ApprovalApplicationDetail'>().params;
  return <ApprovalPage source={applicationSource(applicationId)} />;
}
