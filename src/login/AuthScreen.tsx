import { useState } from 'react';
import { registerScreens } from '@/navigation/registerScreens';
import { createStack } from '@/navigation/Stack';
import { useAuth } from '@/session/AuthContext';
import { guestRoutes } from './guestRoutes';

const Stack = createStack();

/** The signed-out half: it opens on the biometric sign-in where the phone holds its keys, else on the password. */
export default function AuthScreen() {
  const biometric = useAuth((auth) => auth.biometricKeysExist);
  const [first] = useState(biometric ? 'LoginByBiometrics' : 'Login');
  return <Stack.Navigator initialRouteName={first}>{registerScreens(Stack, guestRoutes)}</Stack.Navigator>;
}
