import { expect, it } from 'vitest';
import { calculateAchievementRate, rateLook } from './rate';

it.each([
  [0, 0, 0],
  [5, 0, 0],
  [171, 200, 85.5],
  [1, 3, 33.33],
  [9, 3, 100],
  ['9', 3, 0],
  [9, undefined, 0],
])('%s of %s is %s %%', (actual, target, rate) => expect(calculateAchievementRate(actual, target)).toBe(rate));

it('colours by the exact rate, not by the shown one', () =>
  expect([90, 89.996, 70, 69.99].map(rateLook)).toEqual(['text-good', 'text-warm', 'text-warm', 'text-alert']));
