type Way = 'portrait' | 'landscape';

/** The types of the language lack `lock`, and so do iPhones. */
const orientation = () =>
  globalThis.screen?.orientation as (ScreenOrientation & { lock?: (way: Way) => Promise<void> }) | undefined;

/** Whether this phone lets a page turn the screen. A computer has nothing to turn. */
export const canTurnScreen = () =>
  !!orientation()?.lock && document.fullscreenEnabled && matchMedia('(pointer: coarse)').matches;

/** Turns the screen. Browsers do that only for a page that fills it. */
export async function turnScreen(way: Way) {
  // A keyboard that is still open would keep the page from turning.
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
  if (!document.fullscreenElement) await document.documentElement.requestFullscreen();
  await orientation()?.lock?.(way);
}

/** Turns it upright again, also where the phone lies on its side by itself. */
export const turnUpright = () => (document.fullscreenElement ? freeScreen() : turnScreen('portrait'));

/** Gives the screen back: it turns with the phone again. */
export async function freeScreen() {
  if (!document.fullscreenElement) return;
  orientation()?.unlock();
  await document.exitFullscreen();
}
