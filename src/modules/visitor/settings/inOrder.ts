import type { ListSource } from '@/components/list/usePagedList';

/** Rows in an order that was made of some of them; those that have come since stand behind. */
export function inOrder<Row extends { id: string }>(rows: Row[], order: string[]): Row[] {
  const place = ({ id }: Row) => (order.includes(id) ? order.indexOf(id) : order.length);
  return [...rows].sort((a, b) => place(a) - place(b));
}

const PAGE = 20;

/** The first rows of a list, as many as are shown. More of them at once than a list asks for may be cut off. */
export async function firstRows<Row>(load: ListSource<Row>['load'], count: number): Promise<Row[]> {
  const found: Row[] = [];
  for (let page = 1; found.length < count; page++) {
    const answer = await load(page, PAGE);
    if (Array.isArray(answer)) return answer;
    if (!answer?.rows?.length) break;
    found.push(...answer.rows);
  }
  return found.slice(0, count);
}
