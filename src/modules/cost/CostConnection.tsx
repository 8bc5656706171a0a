import { SideSignIn } from '@/components/signIn/SideSignIn';
import { costSystem } from './session';

/** The sign-in of the expense service. */
export default () => <SideSignIn system={costSystem} byItself />;
