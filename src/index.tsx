import './app.css';
import { createRoot } from 'react-dom/client';
import { setting } from './platform/store';
import { updateI18n } from './translations';
import { painted } from './utils/painted';

/**
 * Fetches side by side what the first screen needs and draws once: the home for a signed-in user, the sign-in for
 * everybody else. What isn't needed for that frame arrives afterwards.
 */
const signedIn = setting('signedIn', 'device', false).get();
const [{ App }, { AppScreen, AuthScreen }, { restoreSession }] = await Promise.all([
  import('./App'),
  import('./navigation/AppContainer'),
  import('./session/AuthContext'),
  updateI18n(),
]);
await Promise.all([restoreSession(), (signedIn ? AppScreen : AuthScreen).preload()]);
createRoot(document.getElementById('root')!).render(<App />);
void painted.then(() => import('./startUp')).then(({ startUp }) => startUp());
if (import.meta.env.DEV || import.meta.env.VITE_TESTABLE) await import('./test/hook');
