/*
 * Keeps a watch on the device's position while the user has it switched on, and tells the rest of
 * the application through bus events. `enable` gets the permission, stores the switch and starts
 * the watch; `follow` turns the stream of raw positions into sparse announcements and stores the
 * last one. `stopWatch` is the mark of a running watch, which both the start and a late
 * announcement consult. The end of a session runs `disable`.
 */
import { onSessionEnd } from '@/api/session';
import { emit } from '@/events/bus';
import {
  LOCATION_CHANGED,
  LOCATION_ERROR,
  LOCATION_FOUND_AGAIN,
  LOCATION_SERVICE_CHANGE,
  LOCATION_TRACKING_CHANGE,
} from '@/events/location';
import { requestLocationPermission, watchPosition } from '@/platform/position';
import { shellModule } from '@/platform/shell';
import { signIns } from '@/platform/shownPerson';
import { setting } from '@/platform/store';
import type { Point } from './coordinates';
import { calculateDistance } from './distance';

/** Prepares the native shell's positioning; a browser's needs nothing. */
export function initLocation() {
  shellModule<{ setConfiguration(configuration: object): void }>('GeolocationModule')?.setConfiguration({
    skipPermissionRequests: false,
    authorizationLevel: 'auto',
    enableBackgroundLocationUpdates: true,
    locationProvider: 'auto',
  });
  void shellModule<{ init(): Promise<unknown> }>('HmsLocationModule')?.init();
}

/** The switch, and the last tracked position; both end with the session. */
const enabled = setting('locationEnabled', 'session', false);
const lastLocation = setting<(Point & { timestamp: number }) | null>('lastLocation', 'session', null);

const METRES = 100;
const INTERVAL = 60_000;

let stopWatch: (() => void) | undefined;
/**
 * True while `startTracking` waits for the permission, when `stopWatch` isn't set yet; without it
 * two calls in a row would start two watches.
 */
let starting = false;

/** Announces the newest position, at most once a minute and only when the device has moved. */
function follow() {
  let newest: Pick<GeolocationPosition, 'coords'>;
  let announced: (Point & { at: number }) | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let hasFailed = false;
  // Reads `newest` only after the import, so it announces the latest position and not the one that
  // set the timer.
  const announce = async () => {
    const code = await import('./coordinates').catch(() => undefined);
    // Cleared only after the import: until then positions arriving meanwhile find a timer and
    // don't plan a second announcement.
    timer = undefined;
    // The watch may have been stopped during the import; the cleared timeout can't prevent that
    // case.
    if (!stopWatch) return;
    // When the module can't be loaded, the position is kept and tried again a minute later.
    if (!code) {
      timer = setTimeout(announce, INTERVAL);
      return;
    }
    const { convert } = code;
    const place = convert(newest.coords, 'WGS84', 'GCJ02');
    // The distance comes in kilometres. Returning here leaves `announced` as it was, so small
    // steps add up against the last announced place, and the next position needn't wait another
    // minute.
    if (announced && calculateDistance(announced, place) * 1000 < METRES) return;
    announced = { ...place, at: Date.now() };
    lastLocation.set({ ...place, timestamp: Date.now() });
    emit(LOCATION_CHANGED, place);
  };
  const stop = watchPosition(
    (position) => {
      newest = position;
      if (hasFailed) emit(LOCATION_FOUND_AGAIN);
      hasFailed = false;
      // Announced at 0 s, a position at 20 s sets the timer to 40 s; those that follow only
      // replace `newest`. The first position waits 0 ms.
      timer ??= setTimeout(announce, Math.max(0, (announced?.at ?? 0) + INTERVAL - Date.now()));
    },
    (error) => {
      console.warn('Location error: ', error);
      hasFailed = true;
      emit(LOCATION_ERROR, Object.assign(new Error(error.message), error));
    },
  );
  return () => {
    clearTimeout(timer);
    stop();
  };
}

async function permitted() {
  const granted = await requestLocationPermission().catch((error: unknown) => {
    console.warn('请求位置权限失败:', error);
    return false;
  });
  if (!granted) emit(LOCATION_ERROR, new Error('位置权限被拒绝'));
  return granted;
}

/** Continuous positioning: follows the device while the user has it switched on. */
export const LocationManager = {
  isEnabled: () => enabled.get(),
  getLastLocation: () => lastLocation.get(),

  async enable() {
    // `signIns` is a live import, so reading it again after the wait shows whether somebody signed
    // in meanwhile.
    const before = signIns;
    // Whoever has signed in while the phone asked hasn't switched it on.
    if (!(await permitted()) || before !== signIns) return;
    enabled.set(true);
    void LocationManager.startTracking();
    emit(LOCATION_SERVICE_CHANGE, true);
  },
  disable() {
    enabled.set(false);
    LocationManager.stopTracking();
    emit(LOCATION_SERVICE_CHANGE, false);
  },
  async startTracking() {
    if (stopWatch || starting || !enabled.get()) return;
    starting = true;
    const granted = await permitted().finally(() => {
      starting = false;
    });
    // The switch may have been turned off while the phone asked.
    if (!granted || !enabled.get()) return;
    stopWatch = follow();
    emit(LOCATION_TRACKING_CHANGE, true);
  },
  stopTracking() {
    stopWatch?.();
    stopWatch = undefined;
    emit(LOCATION_TRACKING_CHANGE, false);
  },
};

onSessionEnd(LocationManager.disable);
