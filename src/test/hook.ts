import { signIn } from '@/login/signIn';
import { NavigationService, whenRoutesReady } from '@/navigation/NavigationService';

/** What browser tests call inside the page. It exists in development and in builds made with `VITE_TESTABLE`. */
const velkor = {
  signIn: (account: string, password: string) => signIn(account, password, account === '10001' ? 1 : null),
  async open(name: string, params?: object) {
    await whenRoutesReady;
    if (!NavigationService.openByName(name, params)) throw new Error(`no route ${name}`);
  },
  async routes() {
    const { appRoutes } = await import('@/navigation/table');
    return appRoutes;
  },
  reset: NavigationService.reset,
};

declare global {
  interface Window {
    velkor: typeof velkor;
  }
}
window.velkor = velkor;
