import { useAuth } from '@/session/AuthContext';
import { readAhead } from './kept';
import { homeOf, homeRoutes } from './routes';

/** Fetches what the first frame of the home draws: the code of its layout, and what the phone keeps of its content. */
export const homeReady = () =>
  Promise.all([homeRoutes[homeOf(useAuth.getState().homeMode)].screen.preload(), readAhead()]);
