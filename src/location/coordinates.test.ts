/*
 * Checks convert against known pairs in both directions, and the distance functions, on which the
 * way back also relies.
 */
import { expect, it } from 'vitest';
import { convert, type Point } from './coordinates';
import { calculateDistance, isWithinRange } from './distance';

const point = (latitude: number, longitude: number): Point => ({ latitude, longitude });

// The pairs with which the transform is commonly published.
it.each([
  ['Shanghai', point(31.1774276, 121.5272106), point(31.17530398364597, 121.531541859215)],
  ['Shenzhen', point(22.543847, 113.912316), point(22.540796131694766, 113.9171764808363)],
  ['Beijing', point(39.911954, 116.377817), point(39.91334545536069, 116.38404722455657)],
  ['Paris, where both systems agree', point(48.8584, 2.2945), point(48.8584, 2.2945)],
])('converts the device position to the map and back: %s', (_, wgs, gcj) => {
  const there = convert(wgs, 'WGS84', 'GCJ02');
  // Six digits allow a difference of half a millionth of a degree, about 5 cm of latitude.
  expect(there.latitude).toBeCloseTo(gcj.latitude, 6);
  expect(there.longitude).toBeCloseTo(gcj.longitude, 6);
  // Kilometres times 1000: the way back may miss the start by less than a metre.
  expect(calculateDistance(convert(there, 'GCJ02', 'WGS84'), wgs) * 1000).toBeLessThan(1);
});

it('measures the great circle', () => {
  const landsEnd = point(50 + 3 / 60 + 59 / 3600, -(5 + 42 / 60 + 53 / 3600));
  const johnOGroats = point(58 + 38 / 60 + 38 / 3600, -(3 + 4 / 60 + 12 / 3600));
  expect(calculateDistance(landsEnd, johnOGroats)).toBeCloseTo(968.9, 1);
  // Across the date line the points are 1 degree apart, not 359: 6371 · π / 180 ≈ 111.19.
  expect(calculateDistance(point(0, 179.5), point(0, -179.5))).toBeCloseTo(111.19, 2);
  expect(isWithinRange(landsEnd, landsEnd, 0)).toBe(true);
});
