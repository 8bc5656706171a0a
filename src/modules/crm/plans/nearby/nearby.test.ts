/*
 * Checks how nearby customers are cleaned and sorted, and what a search looks at.
 */
import { expect, it } from 'vitest';
import { matchesSearch, normalizeCustomers } from './nearby';

it('orders customers by distance and drops those without a place', () => {
  const at = { latitude: '31.2', longitude: 120 };
  // The rows cover text and number coordinates, an empty and an impossible latitude, and distances
  // that are text, negative or absent.
  const rows = [
    { id: 'far', ...at, distanceKm: 2 },
    { id: 'nowhere', latitude: '', longitude: 120, distanceKm: 0.1 },
    { id: 'off the earth', latitude: 91, longitude: 120 },
    { id: 'near', ...at, distanceKm: '0.4567' },
    { id: 'first', ...at, distanceKm: -2 },
    { id: 'second', ...at },
  ];
  // -2 and the absent distance both become 0 and keep their order; "0.4567" km becomes 456.7
  // metres, rounded to 457.
  const found = normalizeCustomers(rows);
  expect(found.map(({ id, distance }) => [id, Math.round(distance)])).toEqual([
    ['first', 0],
    ['second', 0],
    ['near', 457],
    ['far', 2000],
  ]);
});

// A blank search finds everybody, case is ignored and part of a phone number is enough. The
// industry is not searched, so 设备 finds nobody.
it.each([
  ['  ', true],
  ['ABC', true],
  ['1391', true],
  ['设备', false],
])('a search for %j finds it: %s', (query, found) => {
  expect(matchesSearch({ id: '1', name: 'abc 模具', contactPhone: '13915620000', industryName: '设备' }, query)).toBe(
    found,
  );
});
