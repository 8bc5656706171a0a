/** Production dispatching: orders, reports, approvals, pay sheets. */
import './orders';
import './reports';
import './audits';
import './paySheets';
import { backEnd } from '../sandbox';

/** Nobody reports by bar code yet, so nothing of that kind waits for anybody. */
backEnd('dispatch').get('/api/BookJob/GetMessageCount', '', () => ({ allAuditCount: 0 }));
