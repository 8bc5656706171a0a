import { useScreen } from '@/navigation/useScreen';
import { SignInForm } from './SignInForm';
import type { SignInKind } from './signIn';
import { mapWay } from './ways';

const kind: SignInKind = {
  startsHere: true,
  way: mapWay,
  findsWayAhead: true,
  stampsPhoto: true,
  choosesCar: true,
  tellsCrmFirst: true,
};

/** The field sign-in with one photo that carries name, time and place. */
export default function WorkOutsideSignRedesignWatermark() {
  return <SignInForm kind={kind} params={useScreen<'WorkOutsideSignRedesignWatermark'>().params} />;
}
