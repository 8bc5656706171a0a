import { useState } from 'react';
import { asRead } from '@/components/asRead';
import type { Client, Meal } from '../api';
import { OrderingApi } from './api';
import { type Cart, orderedWords, type Section, sectionsOf } from './cart';

/** What somebody agrees to by ordering. No order says it: the server reckons with what holds by then. */
export interface Terms {
  selectMap: Cart;
  /** In yuan. */
  serviceFee: number;
  /** What is on order already, in words: this order takes its place. */
  ordered: string;
}

/** The terms as they were read. `asRead` asks for the menu again: where they have changed, they are shown, and it fails. */
export function useTerms(
  { selectMap = new Map(), serviceFee = 0, ordered = '' }: Partial<Terms>,
  loadMenu: () => Promise<{ sections: Section[]; serviceFee?: number }>,
) {
  const [terms, setTerms] = useState<Terms>({ selectMap, serviceFee, ordered });
  const load = async (): Promise<Terms> => {
    const { sections, serviceFee = 0 } = await loadMenu();
    const prices = new Map(sections.flatMap(({ foods }) => foods).map(({ id, price }) => [id, price]));
    const priced = [...terms.selectMap.values()].map((dish) => ({ ...dish, price: prices.get(dish.id) ?? dish.price }));
    const selectMap = new Map(priced.map((dish) => [dish.id, dish]));
    return { selectMap, serviceFee, ordered: orderedWords(sections) };
  };
  return { ...terms, asRead: () => asRead(terms, load, setTerms) };
}

/** What the ordering screens hand on. */
export interface MealCart extends Terms {
  orderInfoItem: Meal;
}

/** The terms of a canteen meal, for oneself, for somebody else, or with `forMany` for several people at once. */
export const useMealTerms = (
  { orderInfoItem: meal, client, ...terms }: Partial<MealCart> & { client?: Client | null },
  forMany?: boolean,
) =>
  useTerms(terms, async () => {
    const menu = await OrderingApi.GetDinnerMenuMealsFoodInfo({
      mealId: meal?.mealId ?? '',
      ClientId: client?.id ?? null,
    });
    return { sections: sectionsOf(menu, forMany), serviceFee: menu?.serviceFee };
  });
