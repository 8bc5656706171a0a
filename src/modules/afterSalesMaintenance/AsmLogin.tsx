/*
 * Shows the shared side sign-in, set to the after-sales system.
 */
import { afterSalesSystem } from '@/api/erpSystems';
import { SideSignIn } from '@/components/signIn/SideSignIn';

export default () => <SideSignIn system={afterSalesSystem} />;
