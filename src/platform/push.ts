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
const listeners = new Set<(event: PushEvent) => void>();
let started = false;
let bound = false;
let stream: EventSource | undefined;
let retry: ReturnType<typeof setTimeout> | undefined;

function connect() {
  clearTimeout(retry);
  stream?.close();
  stream = undefined;
  if (!started || !bound || !globalThis.EventSource) return;
  const opened = new EventSource('/push/events');
  opened.onmessage = ({ data }) => {
    const event = JSON.parse(data) as PushEvent;
    for (const listener of listeners) listener(event);
  };
  // A lost connection comes back by itself; one that was answered with an error doesn't.
  opened.onerror = () => {
    if (opened === stream && opened.readyState === EventSource.CLOSED) retry = setTimeout(connect, 60_000);
  };
  stream = opened;
}

export const push = {
  /** Starts receiving; does nothing when it already runs. */
  start() {
    if (started) return;
    started = true;
    connect();
  },
  /** Makes the phone reachable for the person who has signed in; the server knows who that is, and their tenant. */
  bind() {
    bound = true;
    connect();
  },
  unbind() {
    bound = false;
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
