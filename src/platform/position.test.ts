/*
 * Tests the ways to a position against a fake phone, fake modules of the shell and a fake clock:
 * the system provider, the location kit, the search on an iPhone, the permission and the following
 * of a phone. Timers move only when a test advances them, so limits can be checked to the
 * millisecond. Most tests start a provider or a search, play positions or errors into it, and
 * compare what the callbacks heard.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { fakePhone } from '@/test/phone';
import { createHmsLocationProvider, type FusedLocationEvent, type HmsLocationKit } from './hmsLocation';
import { requestBestAvailableIOSPosition } from './iosPosition';
import {
  createSystemLocationProvider,
  type LocationProvider,
  requestLocationPermission,
  tracksInBackground,
  watchPosition,
} from './position';

const NOW = 1_800_000_000_000;
/**
 * Stands behind document.visibilityState, which a page can't set by itself; a test changes it and
 * fires the event through the helper below.
 */
let visibility: DocumentVisibilityState;
const show = (state: DocumentVisibilityState) => {
  visibility = state;
  document.dispatchEvent(new Event('visibilitychange'));
};

let phone: ReturnType<typeof fakePhone>;

beforeEach(() => {
  vi.useFakeTimers({ now: NOW });
  visibility = 'visible';
  vi.spyOn(document, 'visibilityState', 'get').mockImplementation(() => visibility);
  phone = fakePhone();
});
afterEach(() => {
  delete window.nativeModules;
});

/**
 * Lets promises that are already settled run their callbacks, without moving the clock.
 */
const settle = () => vi.advanceTimersByTimeAsync(0);

/**
 * Starts a provider and gathers what it tells: positions and errors as mocks, the stages as a
 * plain list in their order.
 */
function start(provider: LocationProvider) {
  const heard = { position: vi.fn(), error: vi.fn(), stages: [] as string[] };
  const stop = provider.start(heard.position, heard.error, ({ stage }) => heard.stages.push(stage));
  return { ...heard, stop };
}

it('follows the browser until the page is left, and says so once', () => {
  const { position, error } = start(createSystemLocationProvider());
  phone.move({});
  phone.fail(2);
  show('hidden');
  phone.move({});
  expect(position).toHaveBeenCalledOnce();
  // The browser's error 2 doesn't end the following, but leaving the page does: the second move is
  // no longer heard.
  expect(error.mock.calls.map(([{ code }]) => code)).toEqual([2, 'LOCATION_BACKGROUND']);
  expect(phone.listening).toBe(0);
  // The page is still hidden here, so a new start must fail at once.
  expect(start(createSystemLocationProvider()).error).toHaveBeenCalledWith(
    expect.objectContaining({ message: '应用在后台，未启动前台定位' }),
  );
});

it.each([
  ["the phone's clock runs ahead", 1000, [300_000, 1000]],
  ['the phone lies still', 0, [300_000, 0]],
])('knows a present position although its time is five minutes old, as when %s', (_, newer, ages) => {
  const { position } = start(createSystemLocationProvider());
  const old = Date.now() - 300_000;
  phone.move({}, old);
  // By the clock the second position would be 300,000 ms old in the first case and 301,500 in the
  // second. The expected ages are 1000 and 0, so the age can't come from comparing its timestamp
  // with the clock alone.
  vi.advanceTimersByTime(newer || 1500);
  phone.move({}, old + newer);
  expect(position.mock.calls.map(([{ ageMs }]) => ageMs)).toEqual(ages);
  expect(phone.listening).toBe(1);
});

it("hears only its own positions from the shell, and ends with the shell's final error", async () => {
  const startLocationUpdates = vi.fn(async (_: string) => {});
  const stopLocationUpdates = vi.fn(async () => {});
  window.nativeModules = { AndroidLocationModule: { startLocationUpdates, stopLocationUpdates } };
  const { position, error, stages } = start(createSystemLocationProvider());
  // The provider makes up the id itself, so the test reads it from the call to the shell.
  const requestId = startLocationUpdates.mock.calls[0]?.[0];
  const send = (detail: object) => dispatchEvent(new CustomEvent('AndroidLocationUpdate', { detail }));
  await settle();
  // Carries the id of another request and must not be heard.
  send({ requestId: 'location-1-0', latitude: 1 });
  send({ requestId, latitude: 31 });
  send({ requestId, error: { code: 'GPS' } });
  send({ requestId, latitude: 32 });
  // Unlike the error before it, this one is marked as terminal: position 33 goes unheard, and the
  // shell is told to stop once.
  send({ requestId, error: { code: 'OFF', terminal: true } });
  send({ requestId, latitude: 33 });
  expect(position.mock.calls.map(([{ latitude }]) => latitude)).toEqual([31, 32]);
  expect(error.mock.calls.map(([{ code }]) => code)).toEqual(['GPS', 'OFF']);
  expect(stages).toEqual(['registering', 'registered', 'position_received', 'position_received']);
  expect(stopLocationUpdates).toHaveBeenCalledExactlyOnceWith(requestId);
});

it("lets nobody wait for positions that the shell can't begin to send", async () => {
  const startLocationUpdates = () => Promise.reject(Object.assign(new Error('off'), { code: 7, nativeCode: 1012 }));
  window.nativeModules = { AndroidLocationModule: { startLocationUpdates, stopLocationUpdates() {} } };
  const { error } = start(createSystemLocationProvider());
  await settle();
  // Code, native code and message of the rejection arrive unchanged, with the mark that nothing
  // more will come.
  expect(error).toHaveBeenCalledExactlyOnceWith({ code: 7, nativeCode: 1012, message: 'off', terminal: true });
});

type Answer = (value?: unknown) => void;
// Each row gives the patience in milliseconds and a module whose question ends in the silent mock.
// That mock receives the function that would answer, and never calls it.
it.each<[string, number, (silent: (answer: Answer) => void) => object]>([
  ['Android', 30_000, (silent) => ({ PermissionsAndroid: { request: () => new Promise(silent) } })],
  ['an iPhone', 3000, (silent) => ({ PermissionModule: { checkLocationPermission: silent } })],
  [
    'an iPhone that asks the person',
    30_000,
    (silent) => ({
      PermissionModule: {
        // The check answers at once with status 0, so it is the second question, the one to the
        // person, that stays open for 30 seconds.
        checkLocationPermission: (answer: (_: string, status: number) => void) => answer('', 0),
        requestLocationPermission: silent,
      },
    }),
  ],
])('gives up on the permission when %s never answers', async (_, patience, modules) => {
  const silent = vi.fn<(answer: Answer) => void>();
  Object.assign(window, { nativeModules: modules(silent) });
  const failed = vi.fn();
  requestLocationPermission().catch(failed);
  // One millisecond before the limit nothing may have failed yet; the next one must bring the
  // failure.
  await vi.advanceTimersByTimeAsync(patience - 1);
  expect(failed).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  expect(failed).toHaveBeenCalledOnce();
  // Late, it ends the question that the next test would find open.
  silent.mock.calls[0]?.[0]();
  await settle();
});

it.each([
  ['throws', () => Promise.reject(new Error('not allowed'))],
  ['never answers', () => new Promise(() => {})],
])("follows the phone by the page when the shell's service %s", async (_, startObserving) => {
  window.nativeModules = { GeolocationModule: { startObserving, stopObserving() {} } };
  const heard = vi.fn();
  const stop = watchPosition(heard, vi.fn());
  // The service counts as tracking while its start is still undecided.
  expect(tracksInBackground()).toBe(true);
  // Long enough for the service that never answers; after it, the page's own positions must be the
  // ones that are heard.
  await vi.advanceTimersByTimeAsync(30_000);
  expect(tracksInBackground()).toBe(false);
  phone.move({});
  expect(heard).toHaveBeenCalledOnce();
  stop();
  expect(phone.listening).toBe(0);
});

/**
 * A location kit whose settings and request a test can choose. Its listener is kept, so that send
 * can play events to it.
 */
function kit(usable = true, request = async () => ({ requestCode: 5 })) {
  let hear: (event: FusedLocationEvent) => void = () => {};
  return {
    PRIORITY_HIGH_ACCURACY: 100,
    checkLocationSettings: async () => ({ locationSettingsStates: { isLocationUsable: usable } }),
    requestLocationUpdatesWithCallback: request,
    removeLocationUpdates: vi.fn(async () => {}),
    addFusedLocationEventListener(listener) {
      hear = listener;
      return () => {};
    },
    // Looks the listener up at each call; handing out the variable itself would freeze the empty
    // function that stands there at first.
    send: (event: FusedLocationEvent) => hear(event),
  } satisfies HmsLocationKit & { send: unknown };
}

it('takes the plain position of the location kit, with what the kit knows of the same fix', async () => {
  const hms = kit();
  const { position, stop } = start(createHmsLocationProvider(hms));
  await settle();
  const fix = { latitude: 31, longitude: 120, accuracy: 9 };
  // The time as text becomes 1800 and so matches the kit's own form, which adds the provider.
  hms.send({ lastLocation: { ...fix, time: '1800' }, lastHWLocation: { ...fix, time: 1800, provider: 'gps' } });
  // This kit names no coordinate type, so 0 is requested; a position of type 1 is ignored, and the
  // count stays at one.
  hms.send({ hwLocationList: [{ ...fix, coordinateType: 1 }] });
  expect(position).toHaveBeenCalledExactlyOnceWith({ ...fix, time: 1800, provider: 'gps' });
  // A bridge writes what is absent as null.
  const bare = { ...fix, coordinateType: null };
  hms.send({ lastLocation: null, lastHWLocation: null, locations: null, hwLocationList: [bare] });
  expect(position).toHaveBeenLastCalledWith(bare);
  stop();
  expect(hms.removeLocationUpdates).toHaveBeenCalledWith(5);
});

// The first kit fails the check of the settings. The second passes it and refuses the request, so
// the error has the later phase as its code, not 907.
it.each([
  ['HMS_SETTINGS', kit(false), 'HMS定位设置仍不可用，请检查设备定位开关和HMS Core定位权限'],
  ['HMS_REQUEST', kit(true, () => Promise.reject({ code: 907, message: 'no service' })), 'no service'],
])('tells what the location kit failed at: %s', async (code, hms, message) => {
  const { error } = start(createHmsLocationProvider(hms));
  await settle();
  expect(error).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ code, message, source: 'hms' }));
});

function askIPhone(options = {}) {
  const onSuccess = vi.fn();
  const onError = vi.fn();
  // The options come last, so a test can replace the defaults and the callbacks.
  const cancel = requestBestAvailableIOSPosition({ geolocation: phone.geolocation, onSuccess, onError, ...options });
  return { onSuccess, onError, cancel };
}

it.each([
  ['A page', () => start(createSystemLocationProvider()).position],
  ['An iPhone', () => askIPhone().onSuccess],
])('%s that is followed finds its position also while it lies still', (_, search) => {
  const { watchPosition: listen } = phone.geolocation;
  // A browser tells its position to the first who listens, and others only the next one.
  vi.spyOn(phone.geolocation, 'watchPosition').mockImplementation((...wanted) => {
    // Read before listening, as the new watch would count itself. The search gets a position only
    // if the follower's watch is out of the way when it begins its own.
    const isFirst = !phone.listening;
    const watch = listen(...wanted);
    if (isFirst) phone.move({});
    return watch;
  });
  const stop = watchPosition(vi.fn(), vi.fn());
  expect(search()).toHaveBeenCalledOnce();
  stop();
});

it('takes an accurate position of the iPhone at once, else the best after five seconds', () => {
  const quick = askIPhone();
  // 120 metres lie within the default threshold of 150, so no timer is needed.
  phone.move({ accuracy: 120 });
  expect(quick.onSuccess).toHaveBeenCalledWith(expect.anything(), 'accurate');
  const slow = askIPhone();
  // Neither 300 nor 200 metres is accurate enough. The wait of 5000 ms ends with the better of the
  // two.
  phone.move({ accuracy: 300 });
  phone.move({ accuracy: 200 });
  vi.advanceTimersByTime(4999);
  expect(slow.onSuccess).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(slow.onSuccess.mock.calls[0]?.[0].coords.accuracy).toBe(200);
  expect(slow.onSuccess.mock.calls[0]?.[1]).toBe('best_available');
});

it('refuses an old position of the iPhone, asks again, and gives up at its limit', () => {
  const { onSuccess, onError } = askIPhone({ timeout: 3000 });
  // One millisecond older than the 5000 that are allowed before the start. It is dropped, and the
  // next request follows after the retry delay of 1000.
  phone.move({}, NOW - 5001);
  vi.advanceTimersByTime(1000);
  expect(phone.asked).toBe(2);
  // The wait for accuracy, 5000 by default, outlasts the timeout of 3000. The search therefore
  // gives up at 5000, which is 1000 + 3999 + 1.
  vi.advanceTimersByTime(3999);
  expect(onError).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(onError).toHaveBeenCalledExactlyOnceWith({ code: 3, message: '无法获取当前位置' });
  expect(onSuccess).not.toHaveBeenCalled();
});
