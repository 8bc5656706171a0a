import { useState } from 'react';
import { registerScreens } from '@/navigation/registerScreens';
import { createStack } from '@/navigation/Stack';
import { useAuth } from '@/session/AuthContext';
import { homeRoutes } from './routes';

const Stack = createStack();
const firstOf: Record<number, string> = { 1: 'Home2', 2: 'Home3', 3: 'HomeWorkbench' };

/** The home tab: it opens on the layout of the home mode, and a later choice takes effect when it is rebuilt. */
export default function HomeStackScreen() {
  const homeMode = useAuth((auth) => auth.homeMode);
  const [first] = useState(firstOf[homeMode]);
  return <Stack.Navigator initialRouteName={first}>{registerScreens(Stack, homeRoutes)}</Stack.Navigator>;
}
