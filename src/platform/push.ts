import { setting } from './store';

/** A notification as it arrives while the application is open, or as the user taps it. */
export interface PushEvent {
  notificationEventType: 'notificationArrived' | 'notificationOpened';
  messageID: string;
  title?: string;
  content?: string;
  /** The sender's record; its `type` says what the application does. */
  extras?: { type?: string } & Record<string, string>;
}

/**
 * Notifications. In a browser they come over a stream from the application's own server, as long as the page is open;
 * the launcher badge is the browser's own where it offers one.
 */
const address = setting('pushAddress', 'session', { alias: '', tag: '' });
const listeners = new Set<(event: PushEvent) => void>();
let started = false;
let stream: EventSource | undefined;

function connect() {
  stream?.close();
  stream = undefined;
  const { alias, tag } = address.get();
  if (!started || !alias || !globalThis.EventSource) return;
  stream = new EventSource(`/push/events?${new URLSearchParams({ alias, tag })}`);
  stream.onmessage = ({ data }) => {
    const event = JSON.parse(data) as PushEvent;
    for (const listener of listeners) listener(event);
  };
}

export const push = {
  /** Starts receiving; does nothing when it already runs. */
  start() {
    if (started) return;
    started = true;
    connect();
  },
  stop() {
    started = false;
    connect();
  },
  /** Makes the phone reachable for the person and their tenant. */
  bind(user: { userGuid?: string; tenantID?: number }) {
    if (!user.userGuid) return;
    address.set({ alias: user.userGuid.replaceAll('-', ''), tag: user.tenantID ? String(user.tenantID) : '' });
    connect();
  },
  unbind() {
    address.delete();
    connect();
  },
  addNotificationListener(listener: (event: PushEvent) => void) {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  /** Takes the application's notifications out of the tray. */
  clearAllNotifications() {
    navigator.serviceWorker
      ?.getRegistration()
      .then((worker) => worker?.getNotifications())
      .then((shown) => shown?.forEach((notification) => void notification.close()))
      .catch(() => {});
  },
  /** Shows the count on the launcher icon; 0 clears it. */
  setBadge(count: number) {
    const shown = count ? navigator.setAppBadge?.(count) : navigator.clearAppBadge?.();
    shown?.catch(() => {});
  },
};
