import { NavigationService, type RouteName, whenRoutesReady } from '@/navigation/NavigationService';
import { useToasts } from '@/utils/toast';
import { listenTo } from './listenTo';

/** What short messages have said, for they are gone soon. */
const said: string[] = [];
useToasts.subscribe((open, before) => {
  for (const toast of open) if (!before.includes(toast)) said.push(toast.content);
});

/**
 * What browser tests call inside the page. It exists in development and in builds made with `VITE_TESTABLE`. It comes
 * with the first frame, which `npm run bench` measures, so whatever a function needs is fetched when it is called.
 */
const velkor = {
  async signIn(account: string, password: string) {
    const { enter } = await import('./enter');
    return enter(account, password);
  },
  /**
   * Signs in to the customer system as well, and so to all that share its identity, to the salary service and to cost
   * control. No pay slip asks who holds the phone from then on.
   */
  async signInBeside(account: string, password: string) {
    const { erpIdentity } = await import('@/api/erpIdentity');
    await erpIdentity.signIn(account, password, '1');
    const { salarySystem } = await import('@/modules/salary/public');
    await salarySystem.identity.signIn(account, password, '1');
    const { costSystem } = await import('@/modules/cost/public');
    await costSystem.identity.signIn(account, password, '1');
    const { useLock } = await import('@/components/signIn/Unlocked');
    useLock.setState({ unlocked: true, open: 1 });
  },
  async open(name: string, params?: object) {
    await whenRoutesReady;
    if (!NavigationService.openByName(name, params)) throw new Error(`no route ${name}`);
  },
  /** Opens a screen and hears what it answers. */
  ask(name: string, heard: (answer: never) => void) {
    return velkor.open(name, listenTo(name as RouteName, heard as (answer: unknown) => void));
  },
  async routes() {
    const { appRoutes } = await import('@/app/routes');
    return appRoutes;
  },
  /** Closes every screen on top of the tabs. */
  home: () => NavigationService.closeAbove('TabScreen'),
  /** Whether a short message has said this. Each is heard once. */
  heard(words: string) {
    const place = said.findIndex((each) => each.includes(words));
    if (place >= 0) said.splice(place, 1);
    return place >= 0;
  },
  showRows: async () => (await import('./rows')).showRows(),
};

declare global {
  interface Window {
    velkor: typeof velkor;
  }
}
window.velkor = velkor;
