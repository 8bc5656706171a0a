/*
 * Runs handleIsMockingLocation against a sandbox server and reads back what arrived there, with
 * the phone's shell imitated by globals on window. The memo about a suspicious height is tested on
 * locationReport directly, without a server.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { company, setMood, signIn } from '@/test/sandbox';
import { locationReports } from '../../server/sandbox/location';
import { handleIsMockingLocation, locationReport } from './locationReport';

// The imitated shell lives on window, so a leftover would make the browser case see a detector or
// an iPhone.
afterEach(() => {
  delete window.nativeModules;
  delete window.nativePlatform;
  delete window.nativeVersion;
});
const detector = (isMockingLocation: () => Promise<object>) => {
  window.nativeModules = { MockLocationDetector: { isMockingLocation } };
};
const iPhone = (nativeVersion: string) => Object.assign(window, { nativePlatform: 'ios', nativeVersion });
const here = { latitude: 31.2989, longitude: 120.5853, altitude: 0 };

it.each<[string, () => void, unknown]>([
  ['a browser', () => {}, 'unknown_NoDetector'],
  ['a faked position', () => detector(async () => ({ isLocationMocked: true })), true],
  ['a true position', () => detector(async () => ({ isLocationMocked: false })), false],
  ['a device that can not tell yet', () => detector(() => Promise.reject({ code: 'CantDetermine' })), false],
  ['a device without GPS', () => detector(() => Promise.reject({ code: 'GPSNotEnabled' })), 'unknown_GPSNotEnabled'],
  ['an old iPhone at a height of 0', () => iPhone('14.8'), true],
  [
    'a newer iPhone, which has a detector',
    () => {
      // 15.1 is read as 15, which is not below the limit, so the detector decides; by the height
      // of 0 alone the verdict would be true.
      iPhone('15.1');
      detector(async () => ({ isLocationMocked: false }));
    },
    false,
  ],
])('reports what is known of %s', async (_, prepare, abnormal) => {
  prepare();
  await signIn();
  handleIsMockingLocation(here, '考勤打卡');
  // The call returns before the report is sent, so the test has to poll for it.
  await vi.waitFor(() => expect(locationReports(company()).all).toHaveLength(1));
  expect(locationReports(company()).all[0]).toMatchObject({
    abnormal,
    sourceType: '考勤打卡',
    latitude: '31.2989',
    heading: 'undefined',
  });
});

it('lets a punch go on when the report fails', async () => {
  await signIn();
  setMood('error');
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  handleIsMockingLocation(here, '外勤打卡');
  // The failure reaches no caller; the warning is its only trace.
  await vi.waitFor(() => expect(warn).toHaveBeenCalled());
  warn.mockRestore();
});

it.each([
  ['android', { altitude: 0, locationType: 1 }, '虚拟定位：android设备，gps定位，海拔为0'],
  ['android', { altitude: 0, locationType: 2 }, undefined],
  ['ios', { altitude: 0 }, ' 虚拟定位：iOS设备海拔为0'],
  ['ios', { altitude: 0.5 }, undefined],
] as const)('notes a suspicious height on %s: %j', (system, more, memo) => {
  // The verdict is false throughout, which shows that the memo depends on system, height and
  // locationType alone.
  expect(locationReport({ ...here, ...more }, false, '考勤打卡', system).memo).toBe(memo);
});
