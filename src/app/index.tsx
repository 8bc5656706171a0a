import '@/app.css';
import { createRoot } from 'react-dom/client';
import { NotFetched } from '@/navigation/route';
import { insist, reloadOnce } from '@/platform/code';
import { setting } from '@/platform/store';
import { restoreSession } from '@/session/AuthContext';
import { updateI18n } from '@/translations';
import { painted } from '@/utils/painted';
import { App } from './App';
import { AppScreen, AuthScreen } from './AppContainer';

/**
 * Fetches side by side what the first screen needs and draws once: the home for a signed-in user, the sign-in for
 * everybody else. What isn't needed for that frame arrives afterwards.
 */
async function start() {
  const signedIn = setting('signedIn', 'device', false).get();
  const root = createRoot(document.getElementById('root')!);
  try {
    await Promise.all([updateI18n(), restoreSession(), (signedIn ? AppScreen : AuthScreen).preload()]);
  } catch (error) {
    console.error('the first screen could not be fetched', error);
    if (!(await reloadOnce())) root.render(<NotFetched onRetry={() => location.reload()} />);
    return;
  }
  root.render(<App />);
  void painted.then(() => insist(() => import('./startUp'))).then(({ startUp }) => startUp());
  if (import.meta.env.DEV || import.meta.env.VITE_TESTABLE) await import('@/test/hook');
}
void start();
