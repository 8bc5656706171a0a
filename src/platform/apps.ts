import { platform, shellModule, soon } from './shell';

const isAway = () => document.visibilityState === 'hidden' || !document.hasFocus();

/**
 * Follows a link into another application of the phone. A browser doesn't tell whether there is one: false when the
 * page is still in front a moment later.
 */
export const openApp = (link: string) =>
  new Promise<boolean>((resolve) => {
    location.href = link;
    setTimeout(() => resolve(isAway()), 1500);
  });

/** Whether a call to the native shell has led out of this page: the shell says so, or the page isn't in front any more. */
export const ledAway = async (call: Promise<unknown>) =>
  (await soon(
    call.then(() => true),
    false,
  )) || isAway();

/** Closes the application, where the native shell can. */
export function closeApp() {
  if (platform() === 'android') void shellModule<{ exitApp(): void }>('TovanCommonModule')?.exitApp();
  else void shellModule<{ killApp(): void }>('NativeInteraction')?.killApp();
}

/** Opens the application's page of the phone's settings; false where that fails, and in a browser, which has none. */
export async function openAppSettings(): Promise<boolean> {
  const android = shellModule<{ goToAppSetting(): Promise<void> }>('TovanCommonModule');
  if (android) return ledAway(android.goToAppSetting());
  return platform() === 'ios' && openApp('app-settings:');
}
