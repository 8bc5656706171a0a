import { AppConfig } from '@/config/AppConfig';
import type { PermissionsAndroid } from './position';
import { platform, platformVersion, shellModule } from './shell';

/** A notification as it arrives while the application is open, or as the user taps it; or that some may have been missed. */
export interface PushEvent {
  notificationEventType: 'notificationArrived' | 'notificationOpened' | 'notificationsMissed';
  messageID: string;
  title?: string;
  content?: string;
  /** The sender's record; its `type` says what the application does. */
  extras?: { type?: string } & Record<string, string>;
}

/** The person whom notifications are for. */
interface PushUser {
  userGuid: string;
  tenantID?: number | string;
}

type Listen = (listener: (event: PushEvent) => void) => void;

/** The push service of the native shell. The numbers name a call in what its listeners hear later. */
interface PushService {
  enableAutoWakeup(on: boolean): void;
  setAuth(granted: boolean): void;
  setLoggerEnable(on: boolean): void;
  init(settings: { appKey: string; channel: string; production: boolean }): Promise<void>;
  getRegistrationID(answer: (result: unknown) => void): void;
  addNotificationListener: Listen;
  addConnectEventListener: Listen;
  addLocalNotificationListener: Listen;
  addTagAliasListener: Listen;
  addMobileNumberListener: Listen;
  setAlias(call: { sequence: number; alias: string }): void;
  updateTags(call: { sequence: number; tags: string[] }): void;
  deleteAlias(call: { sequence: number }): void;
  deleteTags(call: { sequence: number }): void;
  setBadge(counts: { badge: number; appBadge: number }): void;
  clearAllNotifications(): void;
}
const ALIAS = 666;
const TAGS = 888;

let failed = false;
/**
 * Present inside the native shell; a browser has a stream from the application's own server instead, and so has a shell
 * whose service doesn't start.
 */
const service = () => (failed ? undefined : shellModule<PushService>('JPush'));

const listeners = new Set<(event: PushEvent) => void>();
const tell = (event: PushEvent) => {
  for (const listener of listeners) listener(event);
};
let started = false;
let user: PushUser | undefined;

function startService(push: PushService) {
  const log = (about: string) => (event: unknown) => console.debug('[push]', about, event);
  push.enableAutoWakeup(false);
  push.setAuth(true);
  push.setLoggerEnable(true);
  push
    .init({ appKey: AppConfig.JPUSH_APP_KEY, channel: 'default', production: AppConfig.JPUSH_PRODUCTION })
    .catch(() => {
      failed = true;
      reach();
    });
  push.getRegistrationID(log('registration'));
  if (platform() === 'android')
    shellModule<{ jpushRegisterActivityLifecycle(): void }>('TovanCommonModule')?.jpushRegisterActivityLifecycle();
  push.addConnectEventListener(log('connection'));
  push.addNotificationListener(tell);
  push.addLocalNotificationListener(log('local notification'));
  push.addTagAliasListener(log('tag and alias'));
  push.addMobileNumberListener(log('mobile number'));
}

let stream: EventSource | undefined;
let retry: ReturnType<typeof setTimeout> | undefined;
/** How often the stream has failed since it last worked. */
let failures = 0;

/** In milliseconds: soon after a short break, later after each further try, and not for all phones at once. */
const pause = () => Math.min(60_000, 1000 * 2 ** failures) * (0.5 + Math.random() / 2);

function connect() {
  clearTimeout(retry);
  stream?.close();
  stream = undefined;
  if (!user || !globalThis.EventSource) return;
  const opened = new EventSource('/push/events');
  opened.onmessage = ({ data }) => tell(JSON.parse(data) as PushEvent);
  // The first thing that a working stream says. Nobody has kept what was sent during a break.
  opened.addEventListener('ping', () => {
    if (failures) tell({ notificationEventType: 'notificationsMissed', messageID: '' });
    failures = 0;
  });
  // A lost connection comes back by itself; one that was answered with an error doesn't.
  opened.onerror = () => {
    if (opened !== stream) return;
    failures++;
    if (opened.readyState === EventSource.CLOSED) retry = setTimeout(connect, pause());
  };
  stream = opened;
}

/** Makes the phone reachable for its user, and for nobody else, as soon as notifications are wanted. */
function reach() {
  // An earlier run may have made it reachable: whoever signs out takes that back.
  if (!started && user) return;
  const push = service();
  if (!push) return connect();
  if (!user) {
    push.deleteAlias({ sequence: ALIAS });
    push.deleteTags({ sequence: TAGS });
    return;
  }
  push.setAlias({ sequence: ALIAS, alias: user.userGuid.replaceAll('-', '') });
  if (user.tenantID != null) push.updateTags({ sequence: TAGS, tags: [String(user.tenantID)] });
}

/** The first Android that asks before an application may notify, by its API level. */
const ASKS = 33;

/** Notifications, and the count on the launcher's icon. In a browser they come as long as the page is open. */
export const push = {
  /** Has the phone ask whether it may show notifications. Whatever the person says, the application goes on. */
  askPermission() {
    if (platform() !== 'android' || Number(platformVersion()) < ASKS) return;
    void shellModule<PermissionsAndroid>('PermissionsAndroid')?.request('android.permission.POST_NOTIFICATIONS');
  },
  /** Starts receiving; does nothing when it already runs. */
  start() {
    if (started) return;
    started = true;
    const push = service();
    if (push) startService(push);
    reach();
  },
  /** Somebody has signed in. */
  bind(signedIn: PushUser) {
    user = signedIn;
    reach();
  },
  unbind() {
    user = undefined;
    reach();
  },
  addNotificationListener(listener: (event: PushEvent) => void) {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  /** Takes the application's notifications out of the tray. */
  clearAllNotifications() {
    const push = service();
    if (push) return push.clearAllNotifications();
    navigator.serviceWorker
      ?.getRegistration()
      .then((worker) => worker?.getNotifications())
      .then((shown) => shown?.forEach((notification) => void notification.close()))
      .catch(() => {});
  },
  /** Shows the count on the launcher icon; 0 clears it. */
  setBadge(count: number) {
    const push = service();
    if (push) return push.setBadge({ badge: count, appBadge: count });
    const shown = count ? navigator.setAppBadge?.(count) : navigator.clearAppBadge?.();
    shown?.catch(() => {});
  },
};
