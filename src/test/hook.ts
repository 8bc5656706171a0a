import { CommonActions } from '@react-navigation/core';
import { NavigationService, whenRoutesReady } from '@/navigation/NavigationService';
import { enter } from './enter';

/** What browser tests call inside the page. It exists in development and in builds made with `VITE_TESTABLE`. */
const velkor = {
  signIn: enter,
  async open(name: string, params?: object) {
    await whenRoutesReady;
    if (!NavigationService.openByName(name, params)) throw new Error(`no route ${name}`);
  },
  async routes() {
    const { appRoutes } = await import('@/app/routes');
    return appRoutes;
  },
  /** Closes every screen on top of the tabs. */
  home: () => NavigationService.navigationRef.dispatch(CommonActions.navigate('TabScreen', undefined, { pop: true })),
  showRows: async () => (await import('./rows')).showRows(),
};

declare global {
  interface Window {
    velkor: typeof velkor;
  }
}
window.velkor = velkor;
