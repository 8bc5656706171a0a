import { useState } from 'react';
import { registerScreens } from '@/navigation/registerScreens';
import { createStack } from '@/navigation/Stack';
import { useAuth } from '@/session/AuthContext';
import { homeOf, homeRoutes } from './routes';

const Stack = createStack();

/** The home tab: it opens on the layout of the home mode, and a later choice takes effect when it is rebuilt. */
export default function HomeStackScreen() {
  const homeMode = useAuth((auth) => auth.homeMode);
  const [first] = useState(() => homeOf(homeMode));
  return <Stack.Navigator initialRouteName={first}>{registerScreens(Stack, homeRoutes)}</Stack.Navigator>;
}
