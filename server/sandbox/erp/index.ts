import './approvals';
import './delegations';
import './documents';
import './fieldWork';
import './invoices';
import './people';
