/*
 * Checks how a tapped point gets its name, and that the picker screen hands back only what the
 * user chose. The screen tests open the real screen on a fake map, press the confirm button and
 * look at what `returnData` received. `map` is made anew before each test, and stubbed globals are
 * taken back after it.
 */
import { act, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { HuaweiMapApiService, type SitesAnswer } from '@/api/HuaweiMapApiService';
import { listenTo } from '@/test/listenTo';
import { fakeMap } from '@/test/map';
import { openScreen } from '@/test/sandbox';
import { placeAt } from './places';

const start = { latitude: 31.29702, longitude: 120.58967 };

it.each([
  [
    'an area with a name first',
    [{ formatAddress: '无名' }, { name: '公园', aoiFlag: true, formatAddress: '东街1号' }],
    '公园',
  ],
  ['without a place, the point itself', [], '所选位置'],
  ['without a name, the point itself', [{ formatAddress: '东街1号' }], '所选位置'],
])('names a tapped point: %s', (_, sites, name) => {
  // Whatever the name, the position stays that of the tapped point.
  expect(placeAt(start, sites)).toMatchObject({ name, ...start });
});

let map: ReturnType<typeof fakeMap>;
beforeEach(() => {
  map = fakeMap();
});
afterEach(() => {
  vi.unstubAllGlobals();
});

it('hands back the place of the last tap, whichever address comes first', async () => {
  const returnData = vi.fn();
  // Collects the resolvers of the lookups in the order of the taps, so the test can answer them in
  // another order.
  const answers: ((answer: SitesAnswer) => void)[] = [];
  vi.spyOn(HuaweiMapApiService, 'reverseGeocode').mockImplementation(
    () => new Promise((resolve) => answers.push(resolve)),
  );
  await openScreen('WorkOutsideSignAddress2', { loc: start, ...listenTo('WorkOutsideSignAddress2', returnData) });
  await screen.findByRole('radio', { name: /启衡精密苏州展厅/ });
  act(() => map.tap(31.1, 120.1));
  act(() => map.tap(31.2, 120.2));
  // The second tap is answered first. The late answer to the first one must then change nothing.
  await act(async () => answers[1]?.({ sites: [{ name: '第二处' }] }));
  await act(async () => answers[0]?.({ sites: [{ name: '第一处' }] }));
  act(() => screen.getByRole('button', { name: '确定' }).click());
  expect(returnData).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ name: '第二处', latitude: 31.2, longitude: 120.2 }),
  );
});

it('takes the point where the map begins for nobody’s choice', async () => {
  const returnData = vi.fn();
  // The start point carries a name here, so it could pass for a finished choice.
  const loc = { name: '苏州市工业园区', ...start };
  await openScreen('WorkOutsideSignAddress2', { loc, ...listenTo('WorkOutsideSignAddress2', returnData) });
  const place = await screen.findByRole('radio', { name: /启衡精密苏州展厅/ });
  expect(screen.queryByRole('radio', { name: /^苏州市工业园区/ })).toBeNull();
  // Pressed before anything is chosen, confirm must hand nothing back. The same press after a row
  // is chosen does, exactly once.
  act(() => screen.getByRole('button', { name: '确定' }).click());
  expect(returnData).not.toHaveBeenCalled();
  act(() => place.click());
  act(() => screen.getByRole('button', { name: '确定' }).click());
  expect(returnData).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ name: '启衡精密苏州展厅' }));
});
