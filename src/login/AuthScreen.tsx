import { Stack } from '@/navigation/Stack';
import { newScreen } from '@/navigation/screens';
import { useAuth } from '@/session/AuthContext';
import { guestRoutes } from './guestRoutes';

/** Has the screen that everybody sees first ready for the first frame. */
export const doorReady = () => guestRoutes.Login.screen.preload();

/**
 * The signed-out half. It opens on the biometric sign-in where the phone holds its keys, else on the password; a
 * person who only changes the tenant goes straight to the password's screen, which signs in again by itself.
 */
export default function AuthScreen() {
  const { biometricKeysExist, switchTid } = useAuth.getState();
  const first = () => newScreen(biometricKeysExist && !switchTid ? 'LoginByBiometrics' : 'Login');
  return <Stack first={first} routes={guestRoutes} />;
}
