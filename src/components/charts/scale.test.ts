/*
 * Checks the axis ends, the values a chart names, and which labels keep their place, on plain
 * numbers without drawing.
 */
import { expect, it } from 'vitest';
import { axis, fits, named } from './scale';

it.each([
  [[0, 0], 0, 1],
  [[96, 193], 0, 200],
  [[1000], 0, 1000],
  [[0.3], 0, 0.4],
  [[-12_000, 23_000], -20_000, 40_000],
  [[-5, -3], -6, 0],
])('an axis for %j goes from %d to %d', (values, low, high) => {
  const ends = axis(values);
  expect(ends.low).toBeCloseTo(low);
  expect(ends.high).toBeCloseTo(high);
});

it.each([
  [
    [1, 9, 3],
    [1, 2],
  ],
  [[1, 3, 9], [2]],
  [
    [5, 2, null, undefined],
    [0, 1],
  ],
  [[null], []],
])('of %j the values at %j are named', (values, places) => expect(named(values)).toEqual(places));

it('leaves out labels that would touch, never the newest', () => {
  // Three signs of 8 make each label 24 wide, more than the step of 22, so every second place
  // stays, counted from the last.
  const hasRoom = fits(['3-1', '3-2', '3-3', '3-4'], 22);
  expect([0, 1, 2, 3].filter(hasRoom)).toEqual([1, 3]);
});
