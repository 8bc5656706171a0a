import { useState } from 'react';
import { registerScreens } from '@/navigation/registerScreens';
import { createStack } from '@/navigation/Stack';
import { useAuth } from '@/session/AuthContext';
import { guestRoutes } from './guestRoutes';

const Stack = createStack();

/** Has the screen that everybody sees first ready for the first frame. */
export const doorReady = () => guestRoutes.Login.screen.preload();

/**
 * The signed-out half. It opens on the biometric sign-in where the phone holds its keys, else on the password; a
 * person who only changes the tenant goes straight to the password's screen, which signs in again by itself.
 */
export default function AuthScreen() {
  const { biometricKeysExist, switchTid } = useAuth.getState();
  const [first] = useState(biometricKeysExist && !switchTid ? 'LoginByBiometrics' : 'Login');
  return <Stack.Navigator initialRouteName={first}>{registerScreens(Stack, guestRoutes)}</Stack.Navigator>;
}
