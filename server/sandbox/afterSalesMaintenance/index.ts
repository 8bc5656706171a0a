/** After-sales service: what is reported, who repairs it, and how it went. */
import './devices';
import './jobs';
import './receipts';
import './requests';
