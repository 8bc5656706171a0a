/*
 * Runs position requests from the call to the callback or promise against a fake phone, including
 * the conversion for the map, the wording of failures, cancellation and the early guess from
 * Wi-Fi. The Wi-Fi tests put prints straight into local storage and replace the native scan, so
 * they fix the stored format as well.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { fakePhone } from '@/test/phone';
import { useToasts } from '@/utils/toast';
import { getCurrentLocation, getCurrentLocationWithAddress, locate } from './LocationUtils';
import { getLocationByWifiFingerprint } from './wifiPrints';

const device = { latitude: 31.2989, longitude: 120.5853 };
let phone: ReturnType<typeof fakePhone>;
beforeEach(() => {
  phone = fakePhone();
});
afterEach(() => {
  // Otherwise the scan of one test would still answer in the next.
  delete window.nativeModules;
});

it('gives the position for the map, beside the one that the device measured', async () => {
  const found = locate({ skipCache: true });
  phone.move(device);
  const fix = await found;
  expect(fix).toMatchObject({
    coordSystem: 'GCJ02',
    mocked: null,
    originalCoords: { ...device, coordSystem: 'WGS84' },
  });
  // The expected shift of about 0.0042 degrees shows that the position was really converted;
  // `originalCoords` keeps the measured one.
  expect(fix.longitude - device.longitude).toBeCloseTo(0.0042, 3);
});

it('tells a missing permission in words, and ends its toast', async () => {
  const found = locate({ skipCache: true, showLoadingTag: true });
  expect(useToasts.getState()).toMatchObject([{ content: '努力定位中...' }]);
  phone.fail(1);
  await expect(found).rejects.toMatchObject({ code: 1, message: expect.stringContaining('没有定位权限') });
  expect(useToasts.getState()).toEqual([]);
});

it('stays silent once it is cancelled, also while the address is looked up', async () => {
  const answer = vi.fn();
  // The first request is cancelled before the phone answers, the second after its position has
  // come but before the address has.
  const cancelFirst = getCurrentLocation({ skipCache: true, showLoadingTag: true }, answer, answer);
  cancelFirst();
  expect(useToasts.getState()).toEqual([]);
  const cancel = getCurrentLocationWithAddress({ skipCache: true }, answer, answer);
  phone.move(device);
  cancel();
  // Real time, in which the address lookup could still call back.
  await new Promise((done) => setTimeout(done, 50));
  expect(answer).not.toHaveBeenCalled();
  expect(phone.listening).toBe(0);
});

const wifi = (networks: object[]) => {
  window.nativeModules = { AndroidLocationModule: { scanWifiNetworks: async () => networks } };
};
const DAY = 86_400_000;
/**
 * `age` is in milliseconds before now, so a negative one gives a print from the future; `more`
 * overrides single fields.
 */
const learn = (bssid: string, lat: number, age = 0, more = {}) => {
  const print = { lat, lng: 120, timestamp: Date.now() - age, provider: 'gps', coordSystem: 'WGS84', ...more };
  localStorage.setItem(`wifi_loc:v2:${bssid}`, JSON.stringify(print));
};

it('shows where the known Wi-Fi networks are until the real position comes', async () => {
  learn('a', 31);
  learn('b', 32);
  wifi([
    { bssid: 'a', level: -50 },
    { bssid: 'b', level: -100 },
    { bssid: 'unknown', level: -20 },
  ]);
  const progress = vi.fn();
  const found = locate({ skipCache: true, onLocationProgress: progress });
  await vi.waitFor(() => expect(progress).toHaveBeenCalled());
  expect(progress.mock.calls[0]?.[0]).toMatchObject({ quality: 'preview', estimated: true, accuracy: null });
  // The stronger network weighs ten times the weaker: (310 + 32) / 11 is about 31.09. The unknown
  // one has no print and adds nothing, although its signal is the strongest.
  expect(progress.mock.calls[0]?.[0].originalCoords.latitude).toBeCloseTo((31 * 10 + 32) / 11, 6);
  // The guess didn't settle the promise; only this position does.
  phone.move(device);
  expect((await found).source).toBe('system');
});

// The limit itself still counts: exactly seven days is known, one millisecond more isn't.
it.each([
  ['seven days old', () => learn('a', 31, 7 * DAY), true],
  ['older', () => learn('a', 31, 7 * DAY + 1), false],
  ['from the future', () => learn('a', 31, -1000), false],
  ['learnt from something else than satellites', () => learn('a', 31, 0, { provider: 'network' }), false],
  ['damaged', () => localStorage.setItem('wifi_loc:v2:a', '{'), false],
])('knows a Wi-Fi network whose print is %s: %s', async (_, prepare, known) => {
  // The clock stands still, or the print of exactly seven days could age past the limit before it
  // is read.
  vi.useFakeTimers({ now: 1_800_000_000_000 });
  prepare();
  wifi([{ bssid: 'a', level: -60 }]);
  expect(!!(await getLocationByWifiFingerprint())).toBe(known);
});
