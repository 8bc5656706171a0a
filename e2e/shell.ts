/*
 * Puts pretended native modules into a page, so that a test can run the web code as if inside an
 * Android or iOS application. `wrapInShell` must be called before the page is opened, since
 * Playwright runs `pretend` only at the navigations that follow. There each module method is
 * wrapped by `moody`, which notes the call and then lets the variable `now` decide whether the
 * method runs. A test reads and steers that state through `window`, and a reload builds all of it
 * anew.
 */
import type { Page } from '@playwright/test';

export const systems = ['android', 'ios'] as const;
/** How the modules behave: as they should, saying no, throwing, or never answering. */
export const moods = ['sound', 'refusing', 'throwing', 'silent'] as const;

/**
 * Must stay plain data, because Playwright serialises it on its way into the page.
 */
export interface Shell {
  system: (typeof systems)[number];
  mood: (typeof moods)[number];
}

/**
 * A pretended native shell around the page (`docs/native-shell.md`). What the modules were asked stands in
 * `window.asked`, `window.notify` sends a notification as the shell's push service would, and `window.recover` makes the
 * modules sound.
 */
export const wrapInShell = (page: Page, shell: Shell) => page.addInitScript(pretend, shell);

/**
 * Nothing checks these types against what `pretend` assigns, so a change to one has to be made in
 * the other as well.
 */
declare global {
  interface Window {
    asked: string[];
    notify: (event: object) => void;
    recover: () => void;
  }
}

/** Runs in the page before any of its scripts, in the main frame alone. */
function pretend({ system, mood }: Shell) {
  // Init scripts run in child frames too; without this each frame would get modules and a list
  // `asked` of its own.
  if (window !== window.top) return;
  const asked: string[] = [];
  // Filled by `JPush.addNotificationListener`. A listener offered while the mood is "throwing" or
  // "silent" never gets here, so it stays unheard after `recover` too.
  const listeners: ((event: object) => void)[] = [];
  // Read at every call and not when the modules are built, so `recover` also changes modules the
  // page already holds.
  let now = mood;
  // Inside a module's method this tells "sound" from "refusing", as `moody` stops the other two
  // moods before the method is reached.
  const isSound = () => now === 'sound';
  const here = () => ({ latitude: 31.2989, longitude: 120.5853, accuracy: 20, timestamp: Date.now() });
  // Events are dispatched synchronously: whoever wants the position has to listen before calling
  // the method that sends it.
  const tell = (name: string, detail: object) => dispatchEvent(new CustomEvent(name, { detail }));

  type Methods = Record<string, (...given: never[]) => unknown>;
  const modules: Record<string, Methods> = {
    CredentialModule: {
      // A refusing store hides its secrets but still takes and removes them, so one saved
      // meanwhile is found after `recover`. The secrets stand in `localStorage` and outlive a
      // reload.
      get: async (name: string) => (isSound() ? (localStorage.getItem(`shell/${name}`) ?? undefined) : undefined),
      set: async (name: string, secret: string) => localStorage.setItem(`shell/${name}`, secret),
      remove: async (name: string) => localStorage.removeItem(`shell/${name}`),
    },
    BiometricModule: {
      isAvailable: async () => isSound(),
      keysExist: async () => !!localStorage.getItem('shell/keys'),
      createKeys: async () => {
        localStorage.setItem('shell/keys', 'made');
        return 'public';
      },
      deleteKeys: async () => {
        localStorage.removeItem('shell/keys');
        return true;
      },
      prompt: async () => isSound(),
    },
    FlagSecure: { setFlag() {}, clearFlag() {} },
    FileModule: { save: async () => isSound() },
    GeolocationModule: {
      setConfiguration() {},
      // Sends a single position at once, and does so when refusing as well.
      startObserving: async () => tell('BackgroundPosition', here()),
      stopObserving: async () => {},
    },
    PlanRecordingBackground: { start: async () => {}, stop: async () => {} },
    MockLocationDetector: { isMockingLocation: async () => ({ isLocationMocked: false }) },
    JPush: {
      addNotificationListener: (listener: (event: object) => void) => listeners.push(listener),
      ...Object.fromEntries(
        'enableAutoWakeup setAuth setLoggerEnable init getRegistrationID addConnectEventListener addLocalNotificationListener addTagAliasListener addMobileNumberListener setAlias updateTags deleteAlias deleteTags setBadge clearAllNotifications'
          .split(' ')
          .map((name) => [name, () => {}]),
      ),
    },
  };
  const android: Record<string, Methods> = {
    DeviceIdModule: { getDeviceId: async () => (isSound() ? 'a-phone' : null) },
    PrivacyModule: { isConsentAgreed: async () => false },
    AndroidLocationModule: {
      async startLocationUpdates(requestId: string) {
        // Thrown in an async method, this plain object reaches the caller as a rejected promise,
        // with a `code` to tell the reason by.
        if (!isSound()) throw { code: 'LOCATION_PERMISSION', message: '没有定位权限' };
        tell('AndroidLocationUpdate', { requestId, ...here(), provider: 'gps', mocked: false });
      },
      async stopLocationUpdates() {},
      getLastKnownLocations: async () => [],
      scanWifiNetworks: async () => [],
    },
    PermissionsAndroid: { request: async () => (isSound() ? 'granted' : 'denied') },
    TovanCommonModule: { exitApp() {}, goToAppSetting() {}, jpushRegisterActivityLifecycle() {}, updateApk() {} },
  };
  // Several of these methods answer through a callback and not a promise, and call it before they
  // return.
  const ios: Record<string, Methods> = {
    NativeInteraction: { RNTransferIOSWithCallBack: (answer: (id: string) => void) => answer('a-phone'), killApp() {} },
    PermissionModule: {
      checkLocationPermission: (answer: (any: string, status: number) => void) => answer('status', isSound() ? 1 : 2),
      requestLocationPermission: (answer: () => void) => answer(),
    },
    SharedGroupPreferences: { setItem() {} },
  };
  // The call is noted first, so `asked` also holds calls that throw or get no answer. "throwing"
  // throws at once, even from methods that otherwise return a promise, and "silent" leaves a
  // callback uncalled.
  const moody = (module: string, name: string, method: Methods[string]) => {
    return (...given: never[]) => {
      asked.push(`${module}.${name}`);
      if (now === 'throwing') throw new Error(`${module}.${name} has thrown`);
      return now === 'silent' ? new Promise(() => {}) : method(...given);
    };
  };
  const all = Object.entries({ ...modules, ...(system === 'android' ? android : ios) });
  Object.assign(window, {
    asked,
    notify(event: object) {
      for (const listener of listeners) listener(event);
    },
    // Only later calls are answered: a promise handed out in silence stays pending.
    recover() {
      now = 'sound';
    },
    nativePlatform: system,
    nativeVersion: system === 'android' ? 34 : '17.2',
    nativeAppVersion: '1.4.0',
    nativeModules: Object.fromEntries(
      all.map(([module, methods]) => [
        module,
        Object.fromEntries(Object.entries(methods).map(([name, method]) => [name, moody(module, name, method)])),
      ]),
    ),
  });
}
