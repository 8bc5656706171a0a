import { AuditPage } from './AuditPage';
import { signSupplement } from './audits';

/** Deciding a field sign-in that was filed afterwards. */
export default function SupplementOutSignDetail() {
  return <AuditPage {...signSupplement} />;
}
