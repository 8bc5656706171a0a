import { expect, it } from 'vitest';
import { findRow, firstRows } from './findRow';

const all = Array.from({ length: 120 }, (_, id) => ({ id }));
const pages = (most: number, total?: number) => async (page: number, size: number) => {
  const step = Math.min(size, most);
  return { rows: all.slice((page - 1) * step, page * step), total };
};

it('asks for no larger page than the lists do', async () => {
  const sizes = new Set<number>();
  await findRow(
    async (page, size) => {
      sizes.add(size);
      return pages(1000, 120)(page, size);
    },
    () => false,
  );
  expect([...sizes]).toEqual([20]);
});

it.each([
  ['on a later page', pages(1000), 110, true],
  ['where the back end gives fewer at once', pages(50, 120), 110, true],
  ['that is gone', pages(50, 120), 120, false],
  [
    'where every page is the same but for a clock',
    async (page: number) => ({
      rows: page < 6 ? all.map((row) => ({ ...row, waitedSeconds: page })) : expect.unreachable(),
    }),
    120,
    false,
  ],
])('looks for a record %s', async (_, load, wanted, isThere) => {
  expect(!!(await findRow(load, ({ id }) => id === wanted))).toBe(isThere);
});

it.each([
  ['as many as were asked for', 20],
  ['only ten', 10],
])('the first 25 rows come where a page holds %s', async (_, most) => {
  const all = Array.from({ length: 60 }, (_, place) => place);
  const load = async (page: number) => ({ rows: all.slice((page - 1) * most, page * most) });
  expect(await firstRows(load, 25)).toEqual(all.slice(0, 25));
  expect(await firstRows(async () => all, 60)).toEqual(all);
});
