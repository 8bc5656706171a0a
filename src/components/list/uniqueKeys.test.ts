/*
 * Checks that `addRows` keeps equal-named records apart, yet takes a record pushed onto a later
 * page for the same one.
 */
import { expect, it } from 'vitest';
import { addRows, uniqueKey } from './uniqueKeys';

it('of records that are called alike none hides another', () => {
  const rowKey = uniqueKey(({ name }: { name: string; sum: number }) => name);
  const rows = new Map<string, { name: string; sum: number }>();
  const add = (...sums: number[]) =>
    addRows(
      rows,
      sums.map((sum) => ({ name: '华阳模具', sum })),
      rowKey,
    );
  add(5, 5, 7);
  // The last one was pushed onto the next page.
  add(7, 9);
  // The second 7 equals the row under `华阳模具 3` and replaces it; 9 finds that key taken and gets
  // `华阳模具 4`.
  expect([...rows.values()].map(({ sum }) => sum)).toEqual([5, 5, 7, 9]);
  expect(new Set([...rows.values()].map(rowKey)).size).toBe(4);
});

it('a record that moved to the next page shows once, also where it says something else by now', () => {
  interface Node {
    recordId: string;
    state: string;
  }
  const rows = new Map<string, Node>();
  const rowKey = uniqueKey(({ recordId }: Node) => recordId);
  addRows(rows, [{ recordId: '7', state: '待审批' }], rowKey);
  // `recordId` holds the key, so the newer state replaces the older without comparing contents.
  addRows(rows, [{ recordId: '7', state: '已同意' }], rowKey);
  expect([...rows.values()]).toEqual([{ recordId: '7', state: '已同意' }]);
});
