/*
 * Checks readOn on pages of two rows, from which each 2 is dropped.
 */
import { expect, it } from 'vitest';
import { readOn } from './readOn';

const pages = [
  [2, 2],
  [2, 2],
  [1, 2],
  [2, 2],
];
/**
 * Pages count from 1, and page 4 is last since 4 × 2 reaches the total.
 */
const load = async (page: number) => ({ rows: pages[page - 1] ?? [], total: 8 });

it.each([
  ['a page of nothing but such rows is passed over', 1, [1]],
  ['a page keeps what may stay', 3, [1]],
  ['the last one ends the list', 4, []],
])('%s', async (_, page, rows) => {
  expect((await readOn(load, page, 2, (row) => row !== 2)).rows).toEqual(rows);
});
