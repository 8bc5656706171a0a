/*
 * Checks how a map site becomes a region and a point, and how an address or a picked point becomes
 * a place. The first two tables feed plain objects to the pure readers. The later tests put spies
 * over the calls of the map service, so each answer is set by the test and nothing is requested.
 */
import { expect, it, vi } from 'vitest';
import { HuaweiMapApiService } from '@/api/HuaweiMapApiService';
import { getHuaweiArea, getSitePoint, placeAtPoint, placeOfAddress } from './place';

// 望星区 ends in 区 and so serves as the district, without being repeated as township. 玉山镇 has no such
// ending: alone it leaves the district unknown, and the region is null.
it.each([
  [
    { adminArea: '江苏省', city: '苏州市', tertiaryAdminArea: '吴中区', township: '长桥街道' },
    '江苏省 苏州市 吴中区 长桥街道',
  ],
  [{ province: '江苏省', locality: '苏州市', subLocality: '望星区' }, '江苏省 苏州市 望星区'],
  [
    { province: '江苏省', subAdminArea: '苏州市', district: '昆山市', subLocality: '玉山镇' },
    '江苏省 苏州市 昆山市 玉山镇',
  ],
  [{ province: '江苏省', city: '苏州市', subLocality: '玉山镇' }, null],
  [{ city: '苏州市', district: '吴中区' }, null],
])('reads the region of %j', (address, area) => {
  expect(getHuaweiArea({ address })).toBe(area);
});

// One zero is a valid coordinate, two are not. The empty string has to be caught before Number,
// which would make it 0 and let 0/120 pass.
it.each([
  [
    { lat: '31.2', lng: 120.5 },
    { latitude: 31.2, longitude: 120.5 },
  ],
  [
    { lat: 0, lng: 120 },
    { latitude: 0, longitude: 120 },
  ],
  [{ lat: 0, lng: 0 }, undefined],
  [{ lat: '', lng: 120 }, undefined],
  [{ lat: 'x', lng: 120 }, undefined],
  [{ lat: 91, lng: 120 }, undefined],
  [undefined, undefined],
])('reads the point %j', (location, point) => {
  expect(getSitePoint({ location: location as { lat: number; lng: number } })).toEqual(point);
});

const site = { location: { lat: 31.2, lng: 120.5 } };
const named = { address: { province: '江苏省', city: '苏州市', district: '吴中区' } };
const region = ['江苏省', '苏州市', '吴中区'];

// In the last row the site has no location, so the region around it is not asked for, though one
// is at hand.
it.each([
  ['the site’s own region', [{ ...site, ...named }], [], { region }],
  ['the region around its point', [site], [{}, named], { region }],
  ['a point without a region', [site], [], { placeNote: '未获取所在地区，请手动选择' }],
  ['nothing', [{}], [named], { placeNote: '未找到地址坐标，请在地图中选择地点' }],
])('finds %s for an address', async (_, sites, around, place) => {
  vi.spyOn(HuaweiMapApiService, 'geocode').mockResolvedValue({ sites });
  vi.spyOn(HuaweiMapApiService, 'reverseGeocode').mockResolvedValue({ sites: around });
  expect(await placeOfAddress('精工路 5 号')).toMatchObject(place);
});

it('keeps the point that was picked on the map where the service knows nothing around it', async () => {
  vi.spyOn(HuaweiMapApiService, 'reverseGeocode').mockResolvedValue({ sites: null as unknown as undefined });
  expect(await placeAtPoint({ latitude: 31.2, longitude: 120.5 })).toMatchObject({
    latitude: '31.2',
    longitude: '120.5',
  });
});
