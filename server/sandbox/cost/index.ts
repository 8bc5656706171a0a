/** Cost control: expenses are noted, claimed together and approved; money is borrowed. */
import './approvals';
import './expenses';
import './loans';
import './masterData';
import './orders';

export { unpaidExpenses } from './expenses';
