/*
 * Checks how the end of a paged list is told from one answer, and that rows with equal names stay
 * apart as pages are added.
 */
import { expect, it } from 'vitest';
import { addRows, keyIn } from './namesakes';
import { isLastPage } from './usePagedList';

interface Answer {
  rows: number;
  total?: number;
  totalPages?: number;
}

it.each<[string, Answer, boolean, Partial<Parameters<typeof isLastPage>[1]>?]>([
  ['all that there are', { rows: 20, total: 20 }, true],
  ['the service gives only 10 at once', { rows: 10, total: 25 }, false, { step: 10 }],
  ['the same, and counts nothing', { rows: 10 }, false, { step: 10 }],
  ['a few, and no total', { rows: 7 }, true],
  ['the last one, answered again', { rows: 20 }, true, { page: 3, isNew: false }],
  ['the service counts its pages', { rows: 20, totalPages: 2 }, true, { page: 2 }],
])('knows the last page: %s', (_, { rows, ...answer }, isLast, about) => {
  // A case without `about` spreads undefined, which changes nothing here.
  const page = { page: 1, size: 20, step: 20, isNew: true, ...about };
  expect(isLastPage({ rows: Array(rows), ...answer }, page)).toBe(isLast);
});

it('of records that are called alike none hides another', () => {
  const rowKey = keyIn(({ name }: { name: string; sum: number }) => name);
  const rows = new Map<string, { name: string; sum: number }>();
  const add = (...sums: number[]) =>
    addRows(
      rows,
      sums.map((sum) => ({ name: '华阳模具', sum })),
      rowKey,
    );
  // These get the bare name, then the name with 2 and with 3. Next, 7 finds its equal under 3 and
  // takes that place; 9 differs from all and gets 4.
  add(5, 5, 7);
  // The last one was pushed onto the next page.
  add(7, 9);
  expect([...rows.values()].map(({ sum }) => sum)).toEqual([5, 5, 7, 9]);
  // `rowKey` finds the numbered keys that `addRows` stored for the row objects.
  expect(new Set([...rows.values()].map(rowKey)).size).toBe(4);
});
