import { AuditPage } from './AuditPage';
import { makeUpPunch } from './audits';

/** Deciding a make-up punch. */
export default function SupplementCheckInDetail() {
  return <AuditPage {...makeUpPunch} />;
}
