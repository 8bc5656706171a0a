import { useScreen } from '@/navigation/useScreen';
import { SignInForm } from './SignInForm';
import type { SignInKind } from './signIn';
import { publicWay } from './ways';

const kind: SignInKind = {
  startsHere: false,
  way: publicWay,
  findsWayAhead: false,
  stampsPhoto: false,
  choosesCar: false,
  tellsCrmFirst: false,
};

/** The field sign-in with its driving way, and with as many photos as one likes. */
export default function WorkOutsideSignRedesign() {
  return <SignInForm kind={kind} params={useScreen<'WorkOutsideSignRedesign'>().params} />;
}
