/*
 * Shows the shared side sign-in, set to the expense system.
 */
import { expenseSystem } from '@/api/erpSystems';
import { SideSignIn } from '@/components/signIn/SideSignIn';

export default () => <SideSignIn system={expenseSystem} />;
