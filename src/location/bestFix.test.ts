/*
 * Plays two location sources against the engine that picks the best fix, with a fake clock and
 * providers that speak only when told. A request ends with the first fix that is accurate and
 * fresh enough, with the best one after a short wait, or with an error; the tests pin the exact
 * milliseconds and accuracies where these outcomes part. They also cover what requests share: one
 * stream for each source and the memory of earlier fixes.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import type { LocationProvider, ProviderError, RawPosition } from '@/platform/position';
import { createAndroidLocationService, normalizeAndroidPosition } from './bestFix';
import type { LocationOptions } from './types';

/** A provider that reports what the test says. */
function fakeProvider(lastKnown: RawPosition[] = []) {
  // The listeners of the latest start; `send`, `fail` and `tell` need a started provider.
  let hear: Parameters<LocationProvider['start']>;
  return {
    started: 0,
    stopped: 0,
    // Counts starts and stops, which shows whether requests share one stream and whether it is
    // released.
    start(...listeners: Parameters<LocationProvider['start']>) {
      this.started++;
      hear = listeners;
      return () => void this.stopped++;
    },
    readLastKnown: async () => lastKnown,
    /** Sends a position of that accuracy, made so many milliseconds ago. */
    send: (accuracy: number, age = 0, more: RawPosition = {}) =>
      hear[0]({ latitude: 31, longitude: 120, accuracy, timestamp: Date.now() - age, ...more }),
    fail: (error: ProviderError) => hear[1](error),
    tell: (stage: string) => hear[2]({ stage }),
  };
}

/**
 * Built anew for each test, since the service remembers earlier fixes and open requests.
 */
let system: ReturnType<typeof fakeProvider>;
let hms: ReturnType<typeof fakeProvider>;
let service: ReturnType<typeof createAndroidLocationService>;

const build = (lastKnown?: RawPosition[]) => {
  system = fakeProvider(lastKnown);
  hms = fakeProvider();
  service = createAndroidLocationService({
    system,
    hms,
    // Leaves the coordinates alone; these tests are about choice and timing, not conversion.
    transform: ({ latitude, longitude }) => ({ latitude, longitude }),
  });
};

/** Starts a request and keeps what comes of it. */
function ask(options: LocationOptions = {}) {
  const success = vi.fn();
  const error = vi.fn();
  const progress = vi.fn();
  const status = vi.fn();
  const cancel = service.request(
    { onLocationProgress: progress, onProviderStatus: status, ...options },
    success,
    error,
  );
  return { success, error, progress, status, cancel };
}
/**
 * The async variant also lets promises run, so `pass(0)` is enough for answers from a cache.
 */
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

beforeEach(() => {
  // The clock comes first, so that positions made while building already carry the fake time.
  vi.useFakeTimers({ now: 1_800_000_000_000 });
  build();
});

it('takes the first position that is accurate enough, from whichever source, and stops both', async () => {
  const { success, error } = ask();
  await pass(800);
  hms.send(150);
  expect(success).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({
      accuracy: 150,
      source: 'hms',
      provider: 'hms',
      quality: 'accurate',
      coordSystem: 'GCJ02',
    }),
  );
  expect([system.stopped, hms.stopped]).toEqual([1, 1]);
  // A better position after the end must change nothing, and the minute shows that no timer was
  // left to report a timeout.
  system.send(5);
  await pass(60_000);
  expect(success).toHaveBeenCalledOnce();
  expect(error).not.toHaveBeenCalled();
});

// The five seconds run from the first candidate: 3000 + 1999 is one millisecond short. The better
// position at 3000 ms doesn't start them again.
it('waits five seconds for a better position, then takes the best it has', async () => {
  const { success, progress } = ask({ enableHighAccuracy: true });
  system.send(80);
  await pass(3000);
  system.send(60);
  hms.send(70);
  await pass(1999);
  expect(success).not.toHaveBeenCalled();
  await pass(1);
  expect(success).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ accuracy: 60, quality: 'best_available' }));
  // 70 is missing because it is worse than the 60 already shown; progress reports improvements
  // only.
  expect(progress.mock.calls.map(([fix]) => fix.accuracy)).toEqual([80, 60]);
});

it.each<[string, LocationOptions, number]>([
  ['the given limit', { timeout: 3000 }, 3000],
  ['15 s without a usable limit', { timeout: 0 }, 15_000],
  ['a minute at most', { timeout: 90_000 }, 60_000],
])('gives up after %s', async (_, options, limit) => {
  const { error } = ask(options);
  // One source's failure doesn't end the request while the other may still answer; it is kept and
  // handed over with the timeout.
  system.fail({ code: 2, message: 'no satellites' });
  await pass(limit - 1);
  expect(error).not.toHaveBeenCalled();
  await pass(1);
  expect(error).toHaveBeenCalledExactlyOnceWith({
    code: 3,
    message: '未在限定时间内获取到符合要求的新位置',
    providerErrors: { system: { code: 2, message: 'no satellites' } },
  });
  expect(system.stopped).toBe(1);
});

it('never settles for less than the accuracy that a request insists on', async () => {
  const { success, error } = ask({ accuracyThreshold: 50, requireAccuracy: true });
  // One metre too coarse. Without `requireAccuracy` it would have been taken after the wait as the
  // best available.
  system.send(51);
  await pass(15_000);
  expect(success).not.toHaveBeenCalled();
  expect(error).toHaveBeenCalledWith(expect.objectContaining({ code: 3 }));
});

it('shows an old position early, but takes only one made after the request began', async () => {
  const { success, progress, status } = ask({ maximumAge: 0 });
  await pass(1000);
  // Sent 1000 ms into the request at an age of 1001, so it was made one millisecond before the
  // request began.
  system.send(10, 1001);
  expect(progress).toHaveBeenCalledWith(expect.objectContaining({ quality: 'preview' }));
  expect(status).toHaveBeenLastCalledWith(expect.objectContaining({ outcome: 'stale' }));
  await pass(1000);
  expect(success).not.toHaveBeenCalled();
  // Made 1100 ms into the request. A `maximumAge` of 0 therefore rules out positions from before
  // the request, not every position with an age.
  system.send(100, 900);
  expect(success).toHaveBeenCalledWith(expect.objectContaining({ accuracy: 100, ageMs: 900 }));
});

// When the five seconds are over, the candidate is 5000 ms old and only 4000 are allowed. The
// request fails then and doesn't go on to its limit of 15 s.
it('drops a candidate that has become too old while it waited', async () => {
  const { success, error } = ask({ maximumAge: 4000 });
  system.send(200);
  await pass(5000);
  expect(success).not.toHaveBeenCalled();
  expect(error).toHaveBeenCalledWith(expect.objectContaining({ code: 3 }));
});

it('answers from an earlier good fix at once, unless the request wants none', async () => {
  ask();
  system.send(30);
  // Long enough to make the remembered fix old, yet still acceptable to a request with default
  // options.
  await pass(20_000);
  const again = ask();
  const fresh = ask({ skipCache: true });
  await pass(0);
  expect(again.success).toHaveBeenCalledWith(
    expect.objectContaining({ cached: true, source: 'memory_cache', cachedSource: 'system', ageMs: 20_000 }),
  );
  expect(fresh.success).not.toHaveBeenCalled();
});

it("takes the device's own last position when it is fresh enough", async () => {
  build([{ latitude: 31, longitude: 120, accuracy: 40, timestamp: Date.now() - 25_000 }]);
  const { success } = ask();
  await pass(0);
  expect(success).toHaveBeenCalledWith(expect.objectContaining({ source: 'system_cache', cached: true }));
});

// An accuracy of 100 satisfies the limit of 150 but not that of 50, so one request ends while the
// other keeps the stream open. Only when the last listener leaves does the source stop.
it('serves two requests from one stream, each with its own accuracy', async () => {
  const strict = ask({ accuracyThreshold: 50 });
  system.tell('registered');
  const loose = ask({ accuracyThreshold: 150 });
  // Whoever joins a running stream is told its last stage at once, marked as shared.
  expect(loose.status).toHaveBeenCalledWith({ source: 'system', stage: 'registered', shared: true });
  system.send(100);
  expect(loose.success).toHaveBeenCalledOnce();
  expect(strict.success).not.toHaveBeenCalled();
  expect([system.started, system.stopped]).toEqual([1, 0]);
  strict.cancel();
  expect(system.stopped).toBe(1);
});

it('says nothing more after a cancellation, also from within a report', async () => {
  const outside = ask();
  outside.cancel();
  const success = vi.fn();
  // The report comes only with the position sent below, when `cancel` has been assigned. That
  // position is good enough to succeed, so the cancellation must take effect between the report
  // and the success.
  const cancel: () => void = service.request({ onLocationProgress: () => cancel() }, success, success);
  system.send(10);
  await pass(60_000);
  expect(success).not.toHaveBeenCalled();
  expect(outside.success).not.toHaveBeenCalled();
  expect(outside.error).not.toHaveBeenCalled();
});

// The throwing request stands between two others: the third shows that delivery goes on after the
// fault, not only before it.
it('goes on when a caller throws', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const other = ask();
  service.request(
    {},
    () => {
      throw new Error('a fault of the screen');
    },
    () => {},
  );
  const third = ask();
  system.send(10);
  expect([other.success.mock.calls.length, third.success.mock.calls.length]).toEqual([1, 1]);
  expect(log).toHaveBeenCalledWith('Location callback failed', expect.any(Error));
  log.mockRestore();
});

const permission = { code: 'LOCATION_PERMISSION', message: '没有权限' };
const kitFailed = { code: 'HMS_REQUEST', message: 'kit' };
const background = { code: 'LOCATION_BACKGROUND', message: '应用进入后台，已停止本次定位' };

// The order of failures matters. With no source left, the last failure gives the error, and a
// candidate saves the request when the kit fails last but not when the permission does. Leaving
// the front ends the request although the kit is still running.
it.each<[string, (send: () => void) => void, object | 'success']>([
  ['the permission is missing everywhere', () => [system.fail(permission), hms.fail(permission)], { code: 1 }],
  ['the kit fails after the permission', () => [system.fail(permission), hms.fail(kitFailed)], { code: 'HMS_REQUEST' }],
  [
    'the kit fails after the permission, but there was a position',
    (send) => [send(), system.fail(permission), hms.fail(kitFailed)],
    'success',
  ],
  [
    'the permission goes after the kit, whatever there was',
    (send) => [send(), hms.fail(kitFailed), system.fail(permission)],
    { code: 1 },
  ],
  ['the application leaves the front', () => system.fail(background), { code: 2, message: background.message }],
])('ends when %s', (_, happen, outcome) => {
  const { success, error } = ask();
  // Too coarse to succeed at once, so it only waits as a candidate.
  happen(() => system.send(300));
  if (outcome === 'success') expect(success).toHaveBeenCalledWith(expect.objectContaining({ accuracy: 300 }));
  else expect(error).toHaveBeenCalledExactlyOnceWith(expect.objectContaining(outcome));
});

it('works with the one source that a browser has', async () => {
  service = createAndroidLocationService({ system, transform: (point) => point });
  const inBrowser = ask();
  system.send(20);
  expect(inBrowser.success).toHaveBeenCalledOnce();
  // Asking for a source that doesn't exist fails within the call itself, without any time passing.
  const kitOnly = ask({ locationMode: 'hms' });
  expect(kitOnly.error).toHaveBeenCalledWith(
    expect.objectContaining({ code: 'LOCATION_PROVIDER_UNAVAILABLE', message: 'hms定位接口不可用' }),
  );
});

const NOW = 1_800_000_000_000;
const good = { latitude: 31, longitude: 120, accuracy: 10, timestamp: NOW - 500 };
// With `serializedAt` the way here is known and added: 100 + 50 = 150. Without it the told age of
// 100 is weighed against the 500 from the timestamp, and the larger counts. Readings with an
// impossible or missing value give undefined.
it.each<[string, object, number | undefined]>([
  ['by its time', good, 500],
  ['nested', { coords: good, mocked: true }, 500],
  ['by the age that the device tells, and the way here', { ...good, ageMs: 100, serializedAt: NOW - 50 }, 150],
  ['by the larger of both when the way is unknown', { ...good, ageMs: 100 }, 500],
  ['from the future', { ...good, timestamp: NOW + 1 }, undefined],
  ['beyond the pole', { ...good, latitude: 91 }, undefined],
  ['as text', { ...good, latitude: '31' }, undefined],
  ['of no accuracy', { ...good, accuracy: 0 }, undefined],
  ['without a time', { ...good, timestamp: undefined }, undefined],
])('reads the age of a position %s', (_, raw, age) => {
  // Takes the moment of receipt as an argument, so the ages are exact.
  expect(normalizeAndroidPosition(raw, 'system', NOW)?.ageMsAtReceipt).toBe(age);
});
