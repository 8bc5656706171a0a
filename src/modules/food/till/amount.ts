/** What stands in an amount's field after typing: digits and one point. What reads as no number changes nothing. */
export function updatePrice(typed: string, before: string): string {
  const price = typed.replace(/[^\d.]/g, '');
  return Number.isNaN(Number(price)) ? before : price;
}
