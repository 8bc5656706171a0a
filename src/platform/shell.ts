/**
 * The native shell, present when the application runs inside it. The shell puts its modules on
 * `window.nativeModules`; in a browser there are none, and every capability falls back to the browser's own means.
 */
declare global {
  interface Window {
    nativeModules?: Record<string, unknown>;
    nativePlatform?: 'android' | 'ios';
    /** Android's API level, or the version of iOS. */
    nativeVersion?: string | number;
  }
}

/** A module of the native shell, or nothing outside the shell and in builds that lack it. */
export const shellModule = <Module>(name: string): Module | undefined =>
  globalThis.window?.nativeModules?.[name] as Module | undefined;

export const shellModuleNames = () => Object.keys(globalThis.window?.nativeModules ?? {});

/** "web" in every browser, whatever phone it runs on. */
export const platform = (): 'android' | 'ios' | 'web' => globalThis.window?.nativePlatform ?? 'web';

/** The version of the phone's system or, in a browser, the browser's name and version. */
export const platformVersion = (): string =>
  String(
    globalThis.window?.nativeVersion ??
      /(?:Edg|Firefox|Chrome|Version)\/\d+/.exec(navigator.userAgent)?.[0].replace('/', ' ') ??
      '',
  );
