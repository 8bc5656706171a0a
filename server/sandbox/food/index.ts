/** The canteen: people order from what the kitchen publishes, and pay from their accounts. */
import './agents';
import './feedback';
import './kitchen';
import './ordering';
import './periods';
import './pickup';
import './purchases';
import './tickets';
import './till';
