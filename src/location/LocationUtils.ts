import { createHmsLocationProvider, hmsLocationKit } from '@/platform/hmsLocation';
import { requestBestAvailableIOSPosition } from '@/platform/iosPosition';
import {
  askFirst,
  createSystemLocationProvider,
  explained,
  type RawPosition,
  requestLocationPermission,
} from '@/platform/position';
import { inTime, platform, READING } from '@/platform/shell';
import { ToastUtils } from '@/utils/toast';
import { reverseGeocode } from './address';
import { createAndroidLocationService } from './bestFix';
import { type CoordSystem, convert } from './coordinates';
import { chosenMode, normalizeLocationMode } from './locationModes';
import type { AddressRecord, LocationError, LocationOptions, PositionFix } from './types';
import { collectWifiFingerprint, getLocationByWifiFingerprint } from './wifiPrints';

export { getAddressFromCoordinates, NO_ADDRESS, reverseGeocode } from './address';
export type { CoordSystem, Point } from './coordinates';
export { calculateDistance, isWithinRange } from './distance';
export { handleIsMockingLocation } from './locationReport';
export {
  type AddressRecord,
  isPermissionError,
  type LocationError,
  type LocationOptions,
  type PositionFix,
} from './types';

type OnSuccess = (fix: PositionFix) => void;
type OnError = (error: LocationError) => void;
type Cancel = () => void;

let service: ReturnType<typeof createAndroidLocationService> | undefined;

/** The one engine behind all requests; it works with whatever sources the device has. */
function getAndroidLocationService() {
  const kit = hmsLocationKit();
  service ??= createAndroidLocationService({
    system: createSystemLocationProvider(),
    hms: kit && createHmsLocationProvider(kit),
    transform: (point, target) => convert(point, 'WGS84', target),
    onSample: (sample) => void collectWifiFingerprint(sample),
  });
  return service;
}

/** Begins anew, as each test does: later requests join none that are still open, and nothing found so far counts. */
export function forgetPositions() {
  service = undefined;
}

async function tellFailure({ message }: LocationError) {
  const { tell } = await import('@/components/overlay/dialogs');
  await tell('定位失败', { fact: message || '无法获取当前位置' });
}

/** The user's road to a position on all devices but the iPhone's shell. */
function requestLocation(
  options: LocationOptions,
  coordSystem: CoordSystem,
  onSuccess?: OnSuccess,
  onError: OnError = tellFailure,
): Cancel {
  const toast = options.showLoadingTag ? ToastUtils.loading('努力定位中...', 0) : undefined;
  const locationMode = normalizeLocationMode(options.locationMode ?? chosenMode.get());
  let done = false;
  let cancel: Cancel | undefined;
  const end = () => {
    done = true;
    if (toast) ToastUtils.remove(toast);
  };
  const fail = (error: LocationError) => {
    end();
    onError(error);
  };
  const start = (allowed = true) => {
    if (done) return;
    if (!allowed) return fail({ code: 1, message: '没有定位权限，请在手机的设置里允许本应用使用位置' });
    const succeed = (fix: PositionFix) => {
      end();
      onSuccess?.(fix);
    };
    cancel = getAndroidLocationService().request({ ...options, locationMode }, succeed, fail, coordSystem);
  };
  // A browser asks the person by itself, an Android shell only when it is told to.
  if (platform() === 'android') void requestLocationPermission().then(start, () => start());
  else start();
  if (locationMode === 'auto' && !options.skipWifiFingerprint && options.onLocationProgress)
    void getLocationByWifiFingerprint()
      .then((guess) => {
        if (!guess || done) return;
        const place = convert(guess, 'WGS84', coordSystem);
        options.onLocationProgress?.({ ...guess, ...place, coordSystem, quality: 'preview' });
      })
      .catch(() => {});
  return () => {
    if (done) return;
    end();
    cancel?.();
  };
}

/** The iPhone's shell has one source, which is asked once or, for the best effort, until it is accurate enough. */
function requestIOSLocation(
  options: LocationOptions,
  coordSystem: CoordSystem,
  onSuccess?: OnSuccess,
  onError?: OnError,
): Cancel {
  let cancelled = false;
  const succeed = ({ coords, timestamp }: GeolocationPosition, source: string) => {
    if (cancelled) return;
    const { latitude, longitude, accuracy, altitude, altitudeAccuracy, heading, speed } = coords;
    const { mocked = null } = coords as RawPosition;
    const measured = { latitude, longitude, accuracy, altitude, altitudeAccuracy, heading, speed, timestamp, mocked };
    const place = convert(measured, 'WGS84', coordSystem);
    onSuccess?.({ ...measured, ...place, originalCoords: measured, coordSystem, source });
  };
  const fail = (reason: LocationError) => {
    if (cancelled) return;
    const error = explained(reason) as LocationError;
    void tellFailure(error);
    onError?.(error);
  };
  if (options.iosBestEffort)
    return requestBestAvailableIOSPosition({
      geolocation: navigator.geolocation,
      onSuccess: (position, outcome) => succeed(position, `ios_${outcome}`),
      onError: fail,
      onProgress: ({ coords, timestamp }) => options.onIOSLocationProgress?.({ accuracy: coords.accuracy, timestamp }),
      accuracyThreshold: options.iosAccuracyThreshold,
      accuracyWaitTime: options.iosAccuracyWaitTime,
      timeout: options.timeout,
      maximumLocationAge: options.iosMaximumLocationAge,
    });
  const asked = new Promise<GeolocationPosition>((resolve, reject) =>
    askFirst(() => navigator.geolocation.getCurrentPosition(resolve, reject, { timeout: 15_000, maximumAge: 10_000 })),
  );
  // The phone's own limit begins only when the person has allowed it.
  inTime(asked, READING).then((position) => succeed(position, 'system'), fail);
  return () => {
    cancelled = true;
  };
}

/**
 * Asks for the device's position once. One of the two callbacks follows, unless the returned function cancels the
 * request first; without `onError` a failure is told to the user.
 *
 *     const cancel = getCurrentLocation({ skipCache: true }, (fix) => …, (error) => …);
 */
export function getCurrentLocation(
  options: LocationOptions = {},
  onSuccess?: OnSuccess,
  onError?: OnError,
  coordSystem: CoordSystem = 'GCJ02',
): Cancel {
  const request = platform() === 'ios' ? requestIOSLocation : requestLocation;
  return request(options, coordSystem, onSuccess, onError);
}

/** The same as a promise: it rejects with a `LocationError`. Once `signal` aborts, it never settles. */
export const locate = ({ signal, ...options }: LocationOptions & { signal?: AbortSignal } = {}) =>
  new Promise<PositionFix>((resolve, reject) => {
    if (signal?.aborted) return;
    const cancel = getCurrentLocation(options, resolve, reject);
    signal?.addEventListener('abort', cancel);
  });

/** The same with the address of the position; a missing address doesn't fail the request (`addressError`). */
export function getCurrentLocationWithAddress(
  options: LocationOptions = {},
  onSuccess?: (fix: PositionFix & AddressRecord) => void,
  onError?: OnError,
  coordSystem: CoordSystem = 'GCJ02',
): Cancel {
  let cancelled = false;
  const cancel = getCurrentLocation(
    options,
    async (fix) => {
      const address = await reverseGeocode(convert(fix, coordSystem, 'GCJ02'));
      if (!cancelled) onSuccess?.({ ...fix, ...address });
    },
    onError,
    coordSystem,
  );
  return () => {
    cancelled = true;
    cancel();
  };
}
