import type { Page } from '@/api/client';

/**
 * Leaves rows out of a page. Where none of them may stay it reads on, since a page without rows would count as the end
 * of the list.
 */
export async function readOn<Row>(
  load: (page: number) => Promise<Page<Row>>,
  page: number,
  size: number,
  stays: (row: Row) => boolean,
): Promise<Page<Row>> {
  const answer = await load(page);
  const rows = answer.rows.filter(stays);
  const isLast = !answer.rows.length || page * size >= (answer.total ?? Number.POSITIVE_INFINITY);
  return rows.length || isLast ? { ...answer, rows } : readOn(load, page + 1, size, stays);
}
