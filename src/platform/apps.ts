import { platform, shellModule } from './shell';

/**
 * Follows a link into another application of the phone. A browser doesn't tell whether there is one: false when the
 * page is still in front a moment later.
 */
export const openApp = (link: string) =>
  new Promise<boolean>((resolve) => {
    location.href = link;
    setTimeout(() => resolve(document.visibilityState === 'hidden' || !document.hasFocus()), 1500);
  });

/** Closes the application, where the native shell can. */
export function closeApp() {
  if (platform() === 'android') void shellModule<{ exitApp(): void }>('TovanCommonModule')?.exitApp();
  else void shellModule<{ killApp(): void }>('NativeInteraction')?.killApp();
}

/** Opens the application's page of the phone's settings; false in a browser, which has none. */
export function openAppSettings(): boolean {
  const android = shellModule<{ goToAppSetting(): void }>('TovanCommonModule');
  if (android) android.goToAppSetting();
  else if (platform() === 'ios') location.href = 'app-settings:';
  else return false;
  return true;
}
