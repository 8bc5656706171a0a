/*
 * Checks that ids of nothing but zeros and dashes become undefined, like empty ones and null,
 * while "10" stays.
 */
import { expect, it } from 'vitest';
import { someId } from './someId';

it('an id of zeros names nobody', () =>
  expect(
    ['00000000-0000-0000-0000-000000000000', '0', '', null, '10', '00000000-0000-0000-0000-000000000001'].map(someId),
  ).toEqual([undefined, undefined, undefined, undefined, '10', '00000000-0000-0000-0000-000000000001']));
