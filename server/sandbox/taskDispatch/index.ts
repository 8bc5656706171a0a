/** Production dispatching: orders, reports, approvals, pay sheets; and the same by bar code. */
import './orders';
import './reports';
import './audits';
import './codeReports';
import './paySheets';
