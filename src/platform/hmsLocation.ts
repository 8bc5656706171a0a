/*
 * Makes a LocationProvider of the native shell's location kit. A start checks the device's
 * settings, adds a listener and then requests updates, while the stream from openStream carries
 * the stages, the cleanup and the failure of that run. An event can tell one fix twice, plainly
 * and in the kit's own form; the two become one position before it goes to onPosition.
 */
import { hasPlace, type LocationProvider, openStream, type ProviderError, type RawPosition } from './position';
import { shellModule } from './shell';

type KitPosition = RawPosition & { coordinateType?: number | null; elapsedRealtimeNanos?: number };

/** What the location kit reports: the plain positions, and the same in its own form. */
export interface FusedLocationEvent {
  lastLocation?: KitPosition | null;
  locations?: KitPosition[] | null;
  lastHWLocation?: KitPosition | null;
  hwLocationList?: KitPosition[] | null;
}

/** The location kit of the native shell, by its fused location. */
export interface HmsLocationKit {
  init?(): Promise<unknown>;
  PRIORITY_HIGH_ACCURACY: number;
  COORDINATE_TYPE_WGS84?: number;
  checkLocationSettings(request: object): Promise<{ locationSettingsStates?: { isLocationUsable?: boolean } }>;
  requestLocationUpdatesWithCallback(request: object): Promise<{ requestCode: number }>;
  removeLocationUpdates(requestCode: number): Promise<unknown>;
  /** Returns what removes the listener. */
  addFusedLocationEventListener(listener: (event: FusedLocationEvent) => void): (() => void) | Promise<() => void>;
}

export const hmsLocationKit = () => shellModule<HmsLocationKit>('HmsLocationModule');

/** The kit may write a time as digits. */
function withNumericTime(position: KitPosition): KitPosition {
  const { time } = position;
  // "1800" becomes 1800. Other text, and digits beyond the safe integers, give no safe number, and
  // the position stays as it came.
  const number = typeof time === 'string' && /^\d+$/.test(time) ? Number(time) : Number.NaN;
  return Number.isSafeInteger(number) ? { ...position, time: number } : position;
}

/** The position in an event of the kit: the plain one, with what only the kit's own form of the same fix knows. */
function positionOf(event: FusedLocationEvent, coordinateType: number): KitPosition | undefined {
  const plain = [event.lastLocation, ...(event.locations ?? [])].find(hasPlace);
  // The kit's own form counts if it is in the requested coordinate type or names none: where 0 is
  // requested, a position of type 1 is passed over.
  const own = [event.lastHWLocation, ...(event.hwLocationList ?? [])].find(
    (each): each is KitPosition => hasPlace(each) && (each.coordinateType ?? coordinateType) === coordinateType,
  );
  if (!plain) return own && withNumericTime(own);
  const [first, second] = [withNumericTime(plain), own && withNumericTime(own)];
  // Both times are numbers by now where they can be; otherwise "1800" and 1800 would look like two
  // fixes and the provider would be lost.
  const same = second && (['time', 'latitude', 'longitude'] as const).every((name) => first[name] === second[name]);
  return same ? { ...first, provider: second.provider, elapsedRealtimeNanos: second.elapsedRealtimeNanos } : first;
}

/** Positions of the location kit, taken once it says that the device's settings allow them. Every failure is final. */
export const createHmsLocationProvider = (kit: HmsLocationKit): LocationProvider => ({
  start(onPosition, onError, onStatus) {
    // Read when a failure is explained, so an error carries the step that was reached; what the
    // kit itself calls it goes into nativeCode.
    let phase = 'HMS_SETTINGS';
    const explain = (failure: ProviderError) =>
      onError({
        code: failure?.code === 'LOCATION_BACKGROUND' ? failure.code : phase,
        source: 'hms',
        nativeCode: failure?.code,
        message: failure?.message || (failure && String(failure)) || 'HMS定位失败',
      });
    return openStream(explain, onStatus, (stream) => {
      const coordinateType = kit.COORDINATE_TYPE_WGS84 ?? 0;
      const request = {
        priority: kit.PRIORITY_HIGH_ACCURACY,
        interval: 1000,
        fastestInterval: 1000,
        numUpdates: 2_147_483_647,
        expirationTime: Number.MAX_SAFE_INTEGER,
        smallestDisplacement: 0,
        maxWaitTime: 0,
        needAddress: false,
        coordinateType,
      };
      const run = async () => {
        stream.stage('settings_checking');
        const settings = { locationRequests: [request], alwaysShow: false, needBle: false, autoResolve: false };
        const { locationSettingsStates } = await kit.checkLocationSettings(settings);
        // The stream may have been stopped while the kit was checking; going on would register
        // updates that nobody wants.
        if (!stream.running) return;
        if (locationSettingsStates?.isLocationUsable !== true)
          throw { message: 'HMS定位设置仍不可用，请检查设备定位开关和HMS Core定位权限' };
        stream.stage('settings_ready');
        phase = 'HMS_REQUEST';
        // The listener stands before updates are requested, so that the first position finds
        // somebody who hears it.
        stream.onStop(
          await kit.addFusedLocationEventListener((event) => {
            const position = stream.running && positionOf(event, coordinateType);
            if (!position) return;
            stream.stage('position_received');
            onPosition(position);
          }),
        );
        stream.stage('registering');
        const { requestCode } = await kit.requestLocationUpdatesWithCallback(request);
        // The code is known only after the kit has answered, so the removal can't be handed over
        // any earlier.
        stream.onStop(() => kit.removeLocationUpdates(requestCode));
        stream.stage('registered');
      };
      // A rejection at any step ends here, also the plain object thrown above for unusable
      // settings.
      run().catch(stream.fail);
    });
  },
});
