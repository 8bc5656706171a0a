/*
 * Drives the one `LocationManager` with a fake phone and a fake clock, and records the location
 * events it sends over the bus. The manager keeps its state in its module, so every test ends by
 * switching it off and removing the listeners.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cacheClear } from '@/api/session';
import { on } from '@/events/bus';
import { LOCATION_CHANGED, LOCATION_ERROR, LOCATION_SERVICE_CHANGE } from '@/events/location';
import { fakePhone } from '@/test/phone';
import { LocationManager } from './LocationManager';

let phone: ReturnType<typeof fakePhone>;
const heard = vi.fn();
let removers: (() => void)[];

beforeEach(async () => {
  // Loaded ahead, since `announce` imports this module on demand and the fake clock doesn't wait
  // for a real load.
  await import('./coordinates');
  vi.useFakeTimers({ now: 1_800_000_000_000 });
  phone = fakePhone();
  heard.mockClear();
  removers = [LOCATION_CHANGED, LOCATION_ERROR, LOCATION_SERVICE_CHANGE].map((name) =>
    on<unknown>(name, (payload) => heard(name, payload)),
  );
});
afterEach(() => {
  LocationManager.disable();
  for (const remove of removers) remove();
});

const places = () => heard.mock.calls.filter(([name]) => name === LOCATION_CHANGED).length;
const move = async (latitude: number) => {
  phone.move({ latitude });
  await vi.advanceTimersByTimeAsync(0);
};
/**
 * `enable` asks for the permission and `startTracking` asks again, before the watch gets its first
 * position. Each round lets pending promises run and then answers with a position.
 */
async function enable() {
  const enabled = LocationManager.enable();
  for (const _ of ['the permission', 'the permission again', 'the first position']) {
    await vi.advanceTimersByTimeAsync(0);
    phone.move({});
  }
  await enabled;
  await vi.advanceTimersByTimeAsync(0);
}

it('announces the newest position at most once a minute, and only after a hundred metres', async () => {
  await enable();
  expect(places()).toBe(1);
  await move(31.0005);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(places()).toBe(1);
  // The short move was never announced, so it didn't start a new minute: the wait for this one is
  // already over.
  await move(31.002);
  expect(places()).toBe(2);
  await move(31.004);
  // Both moves fall into one minute and share one timer, which announces only the newer.
  await move(31.006);
  expect(places()).toBe(2);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(places()).toBe(3);
  // Two digits allow a difference of 0.005 degrees, which leaves room for the shift from WGS84 to
  // GCJ02.
  expect(LocationManager.getLastLocation()?.latitude).toBeCloseTo(31.004, 2);
});

it('watches once however often it is started, and no longer after the sign-out', async () => {
  await enable();
  // The watch already runs, so both calls return at their first check.
  await Promise.all([LocationManager.startTracking(), LocationManager.startTracking()]);
  expect(phone.listening).toBe(1);
  // Ending the session runs `disable`, which was registered when the module loaded.
  await cacheClear();
  expect(phone.listening).toBe(0);
  expect(LocationManager.isEnabled()).toBe(false);
  expect(LocationManager.getLastLocation()).toBeNull();
  const before = places();
  await move(35);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(places()).toBe(before);
});

it('stays off without the permission', async () => {
  const enabled = LocationManager.enable();
  await vi.advanceTimersByTimeAsync(0);
  phone.fail(1);
  await enabled;
  expect(heard).toHaveBeenCalledExactlyOnceWith(LOCATION_ERROR, new Error('位置权限被拒绝'));
  expect(LocationManager.isEnabled()).toBe(false);
});
