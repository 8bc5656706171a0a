import { shellModule } from './shell';

type Way = 'portrait' | 'landscape';

/** The native shell's own way to turn the screen. */
interface OrientationModule {
  lock(way: Way): Promise<void> | void;
}
const ofShell = () => shellModule<OrientationModule>('Orientation');

/** The browser's own; the types of the language lack it, and so do iPhones. */
const ofBrowser = () =>
  globalThis.screen?.orientation as (ScreenOrientation & { lock?: (way: Way) => Promise<void> }) | undefined;

/** Whether this phone lets an application turn the screen. A computer has nothing to turn. */
export const canTurnScreen = () =>
  !!ofShell() || (!!ofBrowser()?.lock && document.fullscreenEnabled && matchMedia('(pointer: coarse)').matches);

/** Turns the screen. Browsers do that only for a page that fills it. */
export async function turnScreen(way: Way): Promise<void> {
  const shell = ofShell();
  if (shell) return void (await shell.lock(way));
  // A keyboard that is still open would keep the page from turning.
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
  if (!document.fullscreenElement) await document.documentElement.requestFullscreen();
  await ofBrowser()?.lock?.(way);
}

/** Gives the screen back: it turns with the phone again. */
export async function freeScreen(): Promise<void> {
  const shell = ofShell();
  if (shell) return void (await shell.lock('portrait'));
  if (!document.fullscreenElement) return;
  ofBrowser()?.unlock();
  await document.exitFullscreen();
}
