/** The canteen: people order from what the kitchen publishes, and pay from their accounts. */
import './agents';
import './feedback';
import './ordering';
import './tickets';
import './till';
