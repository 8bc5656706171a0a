/*
 * Checks how several pages of orders merge into one short list.
 */
import { expect, it } from 'vitest';
import { newest } from './homeOrders';

it('takes the newest of all lists, each once', () => {
  const order = (id: string, submitTime?: string) => ({ id, submitTime });
  const pages = [
    { rows: [order('a', '2027-03-01 08:00:00'), order('b')], total: 6 },
    { rows: [order('c', '2027-03-09 08:00:00'), order('a', '2027-03-01 08:00:00')], total: 2 },
  ];
  const { rows, total } = newest(pages, 2);
  expect(rows.map(({ id }) => id)).toEqual(['c', 'a']);
  // The totals are added as given, 6 and 2, though "a" is on both pages.
  expect(total).toBe(8);
});
