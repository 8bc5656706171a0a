import { AuditPage } from './AuditPage';
import { planned } from './audits';

/** Deciding a leave, overtime, an outing or a trip. */
export default function AuditDetail() {
  return <AuditPage {...planned} />;
}
