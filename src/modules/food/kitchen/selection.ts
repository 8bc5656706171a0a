import type { Ingredient } from '../api';

/** An ingredient that was chosen for a dish or a purchase, with what was entered for it there. */
export interface ChosenIngredient extends Partial<Omit<Ingredient, 'id' | 'name'>> {
  id: string;
  name: string;
  /** In grams for a dish, in the ingredient's own unit for a purchase. */
  count?: number | string;
  /** What one unit of it has cost. */
  unitPrice?: string;
}

/** What a picker starts from and answers: each chosen thing under its id, in the order of choosing. */
export type Selection<Item> = ReadonlyMap<string, Item>;
export const selection = <Item extends { id: string }>(rows: Iterable<Item>): Selection<Item> =>
  new Map([...rows].map((row) => [row.id, row]));
