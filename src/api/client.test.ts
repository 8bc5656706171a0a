import { expect, it } from 'vitest';
import { toPage, toRows } from './client';

const one = { id: 1, items: [{ id: 2 }] };
it.each<[form: string, answer: unknown, rows: unknown[], total?: number]>([
  ['a bare list', [one], [one]],
  ['a page', { records: [one], total: '7', current: 1 }, [one], 7],
  ['a page in a page', { result: { items: [one], totalCount: 7 } }, [one], 7],
  ['a page whose single row is no list', { rows: one, total: 1 }, [one], 1],
  ['nothing', null, [], 0],
  ['an empty page', { total: 0 }, [], 0],
  ['a page with more around it', { rows: [one], skipCount: 0, orders: [], traceId: '7c', isAsc: false }, [one]],
  ['a page that hasn’t counted', { rows: [one], total: -1 }, [one]],
  ['an empty page that tells only its order', { navigatePages: [1], startRow: 1, isAsc: false }, [], 0],
  ['an empty page without its rows', { '~': { rows: null }, searchName: '' }, []],
])('takes the rows out of %s', (_, answer, rows, total) => {
  expect(toPage(answer)).toMatchObject({ rows, total });
  expect(toRows(answer)).toEqual(rows);
});

it('a record in place of a whole list is its only row', () => {
  expect(toRows(one)).toEqual([one]);
});

it.each<[answer: object, ended?: boolean]>([
  [{ totalPages: 2 }, true],
  [{ totalPages: 3 }, false],
  [{ hasNext: true, totalPages: 2 }, false],
  [{ isLastPage: true }, true],
  [{}, undefined],
])('knows whether page 2 is the last one: %j', (answer, ended) => {
  expect(toPage({ rows: [one], ...answer }, 2).ended).toBe(ended);
});
