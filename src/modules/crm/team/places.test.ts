/*
 * Pins how loosely written positions become map points, and how a day's visits and the screen are
 * named. For tracks and the company a place counts only when both coordinates can be read; a visit
 * without one keeps its marker.
 */
import { expect, it } from 'vitest';
import dayjs from '@/utils/dayjs';
import { companyPlace, placesTitle, planMarkers, trackPath } from './places';

it('reads a track whichever names its points use and leaves out what has no place', () =>
  expect(
    trackPath([
      { lat: 31.1, lng: 120.1 },
      { GpsLat: '31.2', GpsLng: '120.2' },
      { location: { lat: 31.3, lng: 120.3 } },
      { latitude: '', lat: 31.4, longitude: 120.4 },
      null,
    ]),
  ).toEqual([
    { latitude: 31.1, longitude: 120.1 },
    { latitude: 31.2, longitude: 120.2 },
    { latitude: 31.3, longitude: 120.3 },
  ]));
it('an answer that is no list is no track', () => expect(trackPath({ message: 'no' })).toEqual([]));

// The first case gives both forms at once: the place object wins over the flat 1 and 1.
it.each([
  [
    { companyLocation: { dimension: 31, lng: 120 }, companyLatitude: 1, companyLongitude: 1 },
    { latitude: 31, longitude: 120 },
  ],
  [
    { companyLatitude: '31', companyLongitude: 120 },
    { latitude: 31, longitude: 120 },
  ],
  [{ companyLatitude: 31 }, undefined],
])('finds the company in %j', (answer, place) => expect(companyPlace(answer)).toEqual(place));

it('names the customers of a day and its title', () => {
  const plans = [
    { id: '7', customerName: '恒越机电', customerLat: 31.3, customerLng: 120.6 },
    { id: '8', name: '回访' },
  ];
  expect(planMarkers(plans).map(({ name, latitude }) => [name, latitude])).toEqual([
    ['恒越机电', 31.3],
    ['回访', undefined],
  ]);
  expect([placesTitle(), placesTitle(dayjs().format('YYYY-MM-DD')), placesTitle('2020-03-05')]).toEqual([
    '查看位置',
    '查看今日位置',
    '查看2020年3月5日位置',
  ]);
});
