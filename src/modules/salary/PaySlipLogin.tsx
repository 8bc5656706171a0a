import { SideSignIn } from '@/components/signIn/SideSignIn';
import { salarySystem } from './session';

/** The sign-in of the salary service. */
export default () => <SideSignIn system={salarySystem} />;
