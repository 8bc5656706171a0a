/*
 * Checks the helpers of the tracks directly and the screens through a sandbox that opens them by
 * name. A fake phone and a fake map are set up anew before each test; the map fake reports the
 * marker names and can press one. Bus events stand in for the phone's movement, and changing moods
 * make requests fail.
 */
import { act, renderHook, screen, waitFor } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { HuaweiMapApiService } from '@/api/HuaweiMapApiService';
import type { DeviceRow } from '@/api/trackTypes';
import { emit } from '@/events/bus';
import { LOCATION_CHANGED } from '@/events/location';
import { fakeMap } from '@/test/map';
import { fakePhone } from '@/test/phone';
import { openScreen, pretendScreens, setMood } from '@/test/sandbox';
import { normalized } from '@/utils/normalized';
import { convertToChinaNum } from './chinaNumber';
import { deviceMarkers, orderedRows } from './devices';
import { wasOutside } from './fieldStaff';
import { usePlayback } from './usePlayback';

let map: ReturnType<typeof fakeMap>;
beforeEach(() => {
  fakePhone();
  map = fakeMap();
});
// Stubbed globals would otherwise leak into the next test.
afterEach(() => {
  vi.unstubAllGlobals();
});

// The cases cover the zeros inside and at the end of a number, and the leading 一 that is dropped
// in 十 but kept in 一百一十.
it.each([
  [0, '零'],
  [1, '一'],
  [10, '十'],
  [11, '十一'],
  [20, '二十'],
  [21, '二十一'],
  [100, '一百'],
  [101, '一百零一'],
  [110, '一百一十'],
  [1001, '一千零一'],
  [10_000, '一万'],
  [100_000, '十万'],
])('writes %i as %s', (number, text) => expect(convertToChinaNum(number)).toBe(text));

it('puts one marker for each device, named by all its holders', () => {
  const at = { latANDLng: '31.3,120.6' };
  const answer = normalized([
    { deviceId: 10, operatorName: '乙', ...at },
    { deviceId: 9, operatorName: '甲', ...at },
    { deviceId: 10, operatorName: '丙' },
    { deviceId: 11, ...at },
    { deviceId: 12, operatorName: '丁' },
  ]);
  // The input is out of order on purpose; the sort must bring 9 before 10, by value and not as
  // text, and keep 乙 before 丙.
  const rows = orderedRows(answer as DeviceRow[]);
  expect(rows.map(({ deviceId }) => deviceId)).toEqual([9, 10, 10, 11, 12]);
  // Device 10 takes its position from 乙, its first holder, and adds 丙 only to the name. Device 11
  // has no holder's name and shows its id; device 12 has no position and so no marker.
  expect(deviceMarkers(rows).map(({ name }) => name)).toEqual(['甲', '乙,丙', '11']);
});

it('counts as field staff who left the area of one of their points', () => {
  const person = { operatorName: '甲', centerLat: 31, centerLng: 120 };
  const at = (lat: number, baseDistance: number) => ({ lat, lng: 120, baseDistance });
  // 0.001 degrees of latitude are about 0.11 km and 0.01 degrees about 1.11 km, so both points lie
  // within their own radius.
  expect(wasOutside({ ...person, gpsInfos: [at(31.001, 0.5), at(31.01, 2)] })).toBe(false);
  // The second point is still about 1.11 km away, but its radius is now 1; one such point is
  // enough.
  expect(wasOutside({ ...person, gpsInfos: [at(31.001, 0.5), at(31.01, 1)] })).toBe(true);
  // With a company point but no GPS points, nothing shows that the person left.
  expect(wasOutside(person)).toBe(false);
  // Without a company point, a single GPS point is enough, whatever its radius.
  expect(wasOutside({ operatorName: '乙', gpsInfos: [at(31, 1)] })).toBe(true);
});

it('plays a track to its end, keeps its place in a pause, and starts over', () => {
  vi.useFakeTimers();
  const { result } = renderHook(() => usePlayback(3));
  const pass = (ms: number) => act(() => void vi.advanceTimersByTime(ms));
  const state = () => [result.current.index, result.current.playing];
  // Each toggle has its own act, because the function sees the state of the render it came from;
  // result.current must be read again after every change.
  act(() => result.current.toggle());
  pass(500);
  act(() => result.current.toggle());
  // Four steps' worth of time passes in the pause, yet the index stays at 1, as the timer was
  // cleared.
  pass(2000);
  expect(state()).toEqual([1, false]);
  act(() => result.current.toggle());
  pass(500);
  // Reaching the last point doesn't end the playback yet; it takes one more step of 500 ms to
  // stop.
  expect(state()).toEqual([2, true]);
  pass(500);
  expect(state()).toEqual([2, false]);
  act(() => result.current.toggle());
  // Starting again at the end goes back to the first point at once, before any time has passed.
  expect(state()).toEqual([0, true]);
});

it("shows the trips of one's own day, with the way to report each", async () => {
  await openScreen('TripPathInfoList');
  pretendScreens('PGReportingWorkAdd');
  expect(await screen.findByRole('heading', { name: /^行程一 : / })).toBeTruthy();
  // The pattern wants two decimals, so the distance must be rounded, and there must be as many
  // distances as report buttons.
  expect(screen.getAllByText(/^路程：\d+\.\d\d公里$/)).toHaveLength(
    screen.getAllByRole('button', { name: '报工' }).length,
  );
});

it('says when a track is missing, and offers another try', async () => {
  await openScreen('TripPathInfoList', { operatorGuid: 'a0b1c2d3-0000-4000-8000-000000000002', isHiddenBtn: true });
  const retry = await screen.findByRole('button', { name: /点此重试/ });
  expect(screen.queryByRole('button', { name: '报工' })).toBeNull();
  setMood('error');
  // The second try fails in the new mood, and the row has to be offered again.
  act(() => retry.click());
  await waitFor(() => expect(screen.getByRole('button', { name: /点此重试/ })).toBeTruthy());
});

it('lists who was out, and leaves out who stayed', async () => {
  await openScreen('HistoricalTrack', undefined, 'administrator');
  expect(await screen.findByRole('button', { name: /陈志远/ })).toBeTruthy();
  expect(screen.queryByRole('button', { name: /周建国/ })).toBeNull();
});

it('chooses the holder whose device is pressed on the map', async () => {
  await openScreen('RealtimeGPSDeviceQuery', undefined, 'administrator');
  // The joined name shows that two holders share one marker.
  await waitFor(() => expect(map.names()).toContain('陈志远,黄嘉怡'));
  act(() => map.press('罗文斌'));
  // Exactly one row may be pressed, as getByRole throws if it finds several.
  expect(screen.getByRole('button', { pressed: true }).textContent).toContain('罗文斌');
  expect(screen.getAllByRole('link', { name: /^打电话给/ })).toHaveLength(6);
});

it('follows the phone by the first address that is written out, and shows no place for zeros', async () => {
  const site = { name: '码头', aoiFlag: true };
  const geocode = vi.spyOn(HuaweiMapApiService, 'reverseGeocode');
  // The first site has a name but no written address, so the second one must supply the line.
  geocode.mockResolvedValue({ sites: [site, { name: '启衡精密', address: { formatAddress: '望星区启衡路51号' } }] });
  await openScreen('FieldContinuousPositioningSwitch');
  // Waits for the screen to be there before the first event, which would otherwise reach no
  // listener.
  await screen.findByText('地址：--');
  act(() => emit(LOCATION_CHANGED, { latitude: 31.297, longitude: 120.589 }));
  await screen.findByText('地址：望星区启衡路51号');
  // Now no site has an address, and the name of the first is shown instead.
  geocode.mockResolvedValue({ sites: [site] });
  act(() => emit(LOCATION_CHANGED, { latitude: 31.298, longitude: 120.589 }));
  await screen.findByText('地址：码头');
  // Zeros must clear the address and both coordinates, though a position was shown before.
  act(() => emit(LOCATION_CHANGED, { latitude: 0, longitude: 0 }));
  await screen.findByText('地址：--');
  expect([screen.getByText(/^纬度/).textContent, screen.getByText(/^经度/).textContent]).toEqual([
    '纬度：--',
    '经度：--',
  ]);
  // Two real positions make two lookups; the zeros ask for none.
  expect(geocode).toHaveBeenCalledTimes(2);
  geocode.mockRestore();
});
