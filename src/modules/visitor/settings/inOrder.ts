/** Rows in an order that was made of some of them; those that have come since stand behind. */
export function inOrder<Row extends { id: string }>(rows: Row[], order: string[]): Row[] {
  const place = ({ id }: Row) => (order.includes(id) ? order.indexOf(id) : order.length);
  return [...rows].sort((a, b) => place(a) - place(b));
}
