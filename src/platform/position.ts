import { calledBack, inTime, platform, READING, shellModule, soon } from './shell';

/** A position as the device reports it, in WGS-84; the coordinates lie in `coords` or beside the rest. */
export interface RawPosition {
  coords?: RawPosition;
  latitude?: number;
  longitude?: number;
  /** Metres. */
  accuracy?: number;
  /** When the fix was made, in milliseconds since 1970. */
  timestamp?: number;
  time?: number | string;
  /** How old the fix was when the device sent it, and when that was. */
  ageMs?: number;
  serializedAt?: number;
  provider?: string;
  mocked?: boolean;
  fromMockProvider?: boolean;
  altitude?: number | null;
  speed?: number | null;
  heading?: number | null;
  altitudeAccuracy?: number | null;
}

export interface ProviderError {
  code?: number | string;
  message?: string;
  /** The provider can't go on. */
  terminal?: boolean;
  source?: string;
  nativeCode?: number | string;
}

/** A source of positions. What it reports after it was stopped, nobody hears. */
export interface LocationProvider {
  start(
    onPosition: (position: RawPosition) => void,
    onError: (error: ProviderError) => void,
    onStatus: (status: { stage: string }) => void,
  ): () => void;
  /** The positions that the device remembers. */
  readLastKnown?(): Promise<RawPosition[]>;
}

/** A failure here changes nothing: what is stopped is gone already. */
export const quietly = (action: () => unknown) => {
  try {
    void Promise.resolve(action()).catch(() => {});
  } catch {}
};

export const hasPlace = <Place extends RawPosition>(position: Place | null | undefined): position is Place =>
  Number.isFinite(position?.latitude) && Number.isFinite(position?.longitude);

export const inBackground = () => document.visibilityState === 'hidden';

interface Stream {
  readonly running: boolean;
  /** Runs when the stream ends, whichever way; at once when it has ended already. */
  onStop(cleanUp: () => unknown): void;
  stage(stage: string): void;
  /** Ends the stream with an error. */
  fail(error: ProviderError): void;
}

/** What all providers share: positions are only taken while the application is in front, and a stream ends once. */
export function openStream(
  onError: (error: ProviderError) => void,
  onStatus: (status: { stage: string }) => void,
  run: (stream: Stream) => void,
): () => void {
  const left = (message: string) => ({ code: 'LOCATION_BACKGROUND', message });
  if (inBackground()) {
    onError(left('应用在后台，未启动前台定位'));
    return () => {};
  }
  let running = true;
  const cleanUps: (() => unknown)[] = [];
  const stop = () => {
    if (!running) return;
    running = false;
    for (const cleanUp of cleanUps) quietly(cleanUp);
  };
  const fail = (error: ProviderError) => {
    if (!running) return;
    stop();
    onError(error);
  };
  const onVisibility = () => inBackground() && fail(left('应用进入后台，已停止本次定位'));
  document.addEventListener('visibilitychange', onVisibility);
  cleanUps.push(() => document.removeEventListener('visibilitychange', onVisibility));
  try {
    run({
      get running() {
        return running;
      },
      onStop: (cleanUp) => (running ? void cleanUps.push(cleanUp) : quietly(cleanUp)),
      stage: (stage) => running && quietly(() => onStatus({ stage })),
      fail,
    });
  } catch (error) {
    fail(error as ProviderError);
  }
  return stop;
}

/** The native shell's own positioning. It sends its positions to the page as events of the window. */
export interface AndroidLocationModule {
  startLocationUpdates(requestId: string): Promise<void>;
  stopLocationUpdates(requestId: string): Promise<void>;
  getLastKnownLocations(): Promise<RawPosition[]>;
  scanWifiNetworks(): Promise<{ bssid?: string; level?: number }[]>;
}
type AndroidLocationUpdate = CustomEvent<RawPosition & { requestId: string; error?: ProviderError }>;

export const androidLocationModule = () =>
  shellModule<Partial<AndroidLocationModule>>(
    'AndroidLocationModule',
    'startLocationUpdates',
    'stopLocationUpdates',
    'getLastKnownLocations',
    'scanWifiNetworks',
  );

const reasons: Record<number, string> = {
  1: '没有定位权限，请在浏览器或手机的设置里允许本应用使用位置',
  2: '手机暂时无法确定位置，请检查定位开关',
  3: '没有及时找到位置，请到开阔处再试一次',
};
/** The device's error in words for the user. */
export const explained = ({ code, message, ...more }: ProviderError): ProviderError => ({
  ...more,
  code,
  message: reasons[Number(code)] ?? (message || reasons[2]),
});

/** Whoever follows the device in the page. */
const followers = new Set<{ rest(): void; update(): void }>();

/**
 * Asks the browser for positions. It tells them to the first who listens; others hear nothing until the phone moves. So
 * whoever follows the device makes room for a search, and listens anew behind it.
 */
export function askFirst<Asked>(ask: () => Asked): Asked {
  for (const { rest } of followers) rest();
  try {
    return ask();
  } finally {
    for (const { update } of followers) update();
  }
}

const PATIENCE = 1500;

/**
 * Follows the browser's positions and tells their true age. The first may be an old one that the phone remembers; but
 * it also looks old when the phone's clock runs ahead of the satellites', or when a phone that lies still has measured
 * nothing newer. So what is newer than the position before was made since then, and if none comes, the browser is asked
 * anew: what it gives then is its present position.
 */
function watchBrowser(
  stream: Stream,
  receive: (position: RawPosition) => void,
  onError: (error: ProviderError) => void,
) {
  const { geolocation } = navigator;
  const startedAt = Date.now();
  /** Whatever its time says, the next position was made after this moment. */
  let madeSince = 0;
  let last: { timestamp: number; at: number } | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let watch: number;

  const hear = ({ coords, timestamp }: GeolocationPosition) => {
    if (!stream.running) return;
    const now = Date.now();
    if (last && timestamp > last.timestamp) madeSince = last.at;
    last = { timestamp, at: now };
    const madeAt = Math.min(now, Math.max(timestamp, madeSince));
    clearTimeout(timer);
    if (madeAt < startedAt) timer = setTimeout(askAnew, PATIENCE);
    const { latitude, longitude, altitude, altitudeAccuracy, heading, speed } = coords;
    // A computer may call its position exact.
    const accuracy = coords.accuracy || 1;
    const measured = { latitude, longitude, accuracy, altitude, altitudeAccuracy, heading, speed, timestamp };
    receive({ ...measured, ageMs: now - madeAt, serializedAt: now, provider: 'browser' });
  };
  const open = () => {
    const wanted = { enableHighAccuracy: true, maximumAge: 0 };
    const fail = (error: ProviderError) => stream.running && onError(explained(error));
    watch = askFirst(() => geolocation.watchPosition(hear, fail, wanted));
  };
  const askAnew = () => {
    geolocation.clearWatch(watch);
    madeSince = Date.now();
    open();
  };
  open();
  stream.onStop(() => {
    clearTimeout(timer);
    geolocation.clearWatch(watch);
  });
}

let lastRequest = 0;

/** The system's own positioning: the native shell's where there is one, else the browser's. */
export const createSystemLocationProvider = (): LocationProvider => ({
  start: (onPosition, onError, onStatus) => {
    // Nothing more comes after it: nobody has to wait until their time is over.
    const end = (error?: ProviderError) =>
      onError({ ...error, code: error?.code, message: error?.message, terminal: true });
    return openStream(end, onStatus, (stream) => {
      const receive = (position: RawPosition) => {
        stream.stage('position_received');
        onPosition(position);
      };
      const native = androidLocationModule();
      const { startLocationUpdates, stopLocationUpdates } = native ?? {};
      if (native && startLocationUpdates && stopLocationUpdates) {
        const requestId = `location-${Date.now()}-${++lastRequest}`;
        const listen = (event: Event) => {
          const { requestId: id, error, ...position } = (event as AndroidLocationUpdate).detail;
          if (id !== requestId || !stream.running) return;
          if (error?.terminal) stream.fail(error);
          else if (error) onError(error);
          else receive(position);
        };
        const stopNative = () => stopLocationUpdates.call(native, requestId);
        stream.stage('registering');
        addEventListener('AndroidLocationUpdate', listen);
        stream.onStop(() => removeEventListener('AndroidLocationUpdate', listen));
        stream.onStop(stopNative);
        startLocationUpdates
          .call(native, requestId)
          .then(() => (stream.running ? stream.stage('registered') : quietly(stopNative)), stream.fail);
        return;
      }
      stream.stage(platform() === 'android' ? 'compatibility_watch' : 'registered');
      watchBrowser(stream, receive, onError);
    });
  },
  async readLastKnown() {
    const { getLastKnownLocations } = androidLocationModule() ?? {};
    const known = getLastKnownLocations && (await inTime(getLastKnownLocations()));
    return Array.isArray(known) ? known.filter(Boolean) : [];
  },
});

/** The shell's service that goes on while the page sleeps. It sends its positions as events of the window. */
interface BackgroundTracker {
  startObserving(wanted: { enableHighAccuracy: boolean; distanceFilter: number; interval: number }): Promise<void>;
  stopObserving(): Promise<void>;
}
function backgroundTracker() {
  const tracker = shellModule<BackgroundTracker>('GeolocationModule', 'startObserving');
  return tracker?.startObserving ? tracker : undefined;
}

/** The service didn't start when it was last asked to. */
let trackerFailed = false;

/** Whether the device follows the user also while the application isn't shown: only a shell's service does. */
export const tracksInBackground = () => !trackerFailed && !!backgroundTracker();

type OnPosition = (position: Pick<GeolocationPosition, 'coords'>) => void;
type OnError = (error: ProviderError) => void;

/** Only a page that can be seen gets positions, so the watch rests while it is hidden. */
function watchInFront(onPosition: OnPosition, onError: OnError): () => void {
  let watch: number | undefined;
  const rest = () => {
    if (watch !== undefined) navigator.geolocation.clearWatch(watch);
    watch = undefined;
  };
  const update = () => {
    if (inBackground()) return rest();
    watch ??= navigator.geolocation.watchPosition(onPosition, (error) => onError(explained(error)), {
      enableHighAccuracy: true,
      maximumAge: 0,
    });
  };
  document.addEventListener('visibilitychange', update);
  const follower = { rest, update };
  followers.add(follower);
  update();
  return () => {
    document.removeEventListener('visibilitychange', update);
    followers.delete(follower);
    rest();
  };
}

/** Follows the device until the returned function is called: by the shell's service or, where that fails, by the page. */
export function watchPosition(onPosition: OnPosition, onError: OnError): () => void {
  const tracker = backgroundTracker();
  if (!tracker) return watchInFront(onPosition, onError);
  let works = false;
  const hear = (event: Event) => {
    const { error, ...coords } = (event as CustomEvent<GeolocationCoordinates & { error?: ProviderError }>).detail;
    if (error) return onError(explained(error));
    if (!hasPlace(coords)) return;
    works = true;
    onPosition({ coords });
  };
  let stop: (() => void) | undefined = () => {
    removeEventListener('BackgroundPosition', hear);
    void tracker.stopObserving();
  };
  addEventListener('BackgroundPosition', hear);
  trackerFailed = false;
  const wanted = { enableHighAccuracy: true, distanceFilter: 100, interval: 60_000 };
  inTime(tracker.startObserving(wanted), READING).catch(() => {
    if (!stop || works) return;
    stop();
    trackerFailed = true;
    stop = watchInFront(onPosition, onError);
  });
  return () => {
    stop?.();
    stop = undefined;
  };
}

export interface PermissionsAndroid {
  request(permission: string, rationale?: Record<string, string>): Promise<string>;
}
interface PermissionModule {
  /** Only the second argument means something. */
  checkLocationPermission(answer: (_: unknown, status: number) => void): void;
  /** Calls back once the person has answered, whatever that was. */
  requestLocationPermission(answer: () => void): void;
}

const UNDECIDED = 0;
const GRANTED = 1;

let openQuestion: Promise<unknown> | undefined;
/** A question that stands open on the phone isn't put again; whoever comes later waits no longer than the first. */
function askOnce<Answer>(put: () => Promise<Answer>): Promise<Answer> {
  if (!openQuestion) {
    const answer = put();
    const close = () => {
      openQuestion = undefined;
    };
    answer.then(close, close);
    openQuestion = inTime(answer, READING);
  }
  return openQuestion as Promise<Answer>;
}

const iosStatus = (module: PermissionModule) =>
  inTime(calledBack<number>((answer) => module.checkLocationPermission((_, status) => answer(status))));

/** The iPhone's answer, asked for only while the user hasn't decided. */
async function iosPermission(module: PermissionModule) {
  if ((await iosStatus(module)) === UNDECIDED) await askOnce(() => calledBack<void>(module.requestLocationPermission));
  return (await iosStatus(module)) === GRANTED;
}

/**
 * Asks for the permission where it isn't decided yet; true when positions may be taken. It fails when the shell doesn't
 * answer: then only a search for the position finds out. A browser's question gives no reason: `explain` runs just
 * before it.
 */
export async function requestLocationPermission(
  reason = '需要获取您的位置信息',
  explain?: (reason: string) => void,
): Promise<boolean> {
  const android = shellModule<PermissionsAndroid>('PermissionsAndroid');
  if (android) {
    const words = {
      title: '位置权限',
      message: reason,
      buttonNeutral: '稍后询问',
      buttonNegative: '取消',
      buttonPositive: '确定',
    };
    return (await askOnce(() => android.request('android.permission.ACCESS_FINE_LOCATION', words))) === 'granted';
  }
  const ios = shellModule<PermissionModule>('PermissionModule');
  if (ios) return iosPermission(ios);
  const known = await navigator.permissions?.query({ name: 'geolocation' }).catch(() => undefined);
  if (known && known.state !== 'prompt') return known.state === 'granted';
  explain?.(reason);
  // Only asking for a position makes a browser ask the user; the answer is known before the position is.
  return new Promise((resolve) => {
    known?.addEventListener?.('change', () => resolve(known.state === 'granted'), { once: true });
    navigator.geolocation.getCurrentPosition(
      () => resolve(true),
      (error) => resolve(error.code !== error.PERMISSION_DENIED),
      { maximumAge: Number.POSITIVE_INFINITY, timeout: 60_000 },
    );
  });
}

/** Whether the user will be asked before the first position is given, as far as the device tells. */
export async function willAskForPosition(): Promise<boolean> {
  const ios = shellModule<PermissionModule>('PermissionModule');
  if (ios) return (await soon(iosStatus(ios), GRANTED)) === UNDECIDED;
  const known = await navigator.permissions?.query({ name: 'geolocation' }).catch(() => undefined);
  return known?.state === 'prompt';
}
