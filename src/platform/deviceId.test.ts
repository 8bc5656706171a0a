/*
 * Checks where the id of a phone comes from and how long it is kept. Two tests play an Android and
 * an iOS shell by globals on window, the third leaves these unset and so gets the browser's own
 * id. The service keeps its cache in its module, so it is cleared before each test.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { DeviceIdService } from './deviceId';

const ask = DeviceIdService.getDeviceId;
const getDeviceId = vi.fn<() => Promise<string>>();

beforeEach(() => {
  DeviceIdService.clearCache();
  getDeviceId.mockReset();
});
afterEach(() => {
  window.nativePlatform = window.nativeModules = undefined;
});

it('asks the shell once a run, and again after a failure', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  Object.assign(window, { nativePlatform: 'android', nativeModules: { DeviceIdModule: { getDeviceId } } });
  // The failure gives null, which isn't cached, so the second call asks again; the third is
  // answered from the cache.
  getDeviceId.mockRejectedValueOnce(new Error('busy')).mockResolvedValue('phone 1');
  expect([await ask(), await ask(), await ask()]).toEqual([null, 'phone 1', 'phone 1']);
  expect(getDeviceId).toHaveBeenCalledTimes(2);
  DeviceIdService.clearCache();
  await ask();
  expect(getDeviceId).toHaveBeenCalledTimes(3);
  window.nativeModules = {};
  DeviceIdService.clearCache();
  expect(await ask()).toBeNull();
});

it('takes the id from the keychain of an iPhone', async () => {
  const NativeInteraction = { RNTransferIOSWithCallBack: (answer: (id: string) => void) => answer('phone 2') };
  Object.assign(window, { nativePlatform: 'ios', nativeModules: { NativeInteraction } });
  expect(await ask()).toBe('phone 2');
});

it('knows a browser again', async () => {
  const id = await ask();
  DeviceIdService.clearCache();
  // Sixteen random bytes, two hex digits each.
  expect(id).toMatch(/^[0-9a-f]{32}$/);
  expect(await ask()).toBe(id);
});
