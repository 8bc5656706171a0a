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
])('takes the rows out of %s', (_, answer, rows, total) => {
  expect(toPage(answer)).toMatchObject({ rows, total });
  expect(toRows(answer)).toEqual(rows);
});

it('a record in place of a whole list is its only row', () => {
  expect(toRows(one)).toEqual([one]);
});
