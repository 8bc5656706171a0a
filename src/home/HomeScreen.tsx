import { useState } from 'react';
import { useAuth } from '@/session/AuthContext';
import { homeOf, homeRoutes } from './routes';

/** The home of the chosen mode. A later choice takes effect when the first screen is opened anew. */
export function HomeScreen() {
  const homeMode = useAuth((auth) => auth.homeMode);
  const [{ screen: Home }] = useState(() => homeRoutes[homeOf(homeMode)]);
  return <Home />;
}
