import { cents } from '@/utils/money';
import type { Dish, DishCategory, Menu } from './api';

/** A dish with what its category says about it, and how many portions are in the cart. */
export interface CartDish extends Dish {
  count: number;
  categoryName: string;
  isExclusive?: boolean;
  /** The most and the fewest portions of its category in one order. */
  dishesUpLimit?: number;
  dishesLowerLimit?: number;
}

/** The chosen dishes by their ids, in the order in which they were chosen; each at least once. */
export type Cart = ReadonlyMap<string, CartDish>;

/** The rules of a category that a screen insists on. */
export interface CartRules {
  cap?: boolean;
  minimum?: boolean;
}

const ANY = 999;

const dishOf = (category: DishCategory, dish: Dish): CartDish => ({
  ...dish,
  count: dish.count ?? 0,
  categoryName: category.categoryName,
  isExclusive: category.isExclusive,
  dishesUpLimit: category.limit,
  dishesLowerLimit: category.lowerLimit,
});

/** The menu's dishes; `afresh` forgets what the person has ordered already. */
export const sectionsOf = (menu: Menu | null | undefined, afresh = false) =>
  (menu?.data ?? []).map((category) => ({
    ...category,
    foods: (category.foods ?? []).map((dish) => dishOf(category, afresh ? { ...dish, count: 0 } : dish)),
  }));
export type Section = ReturnType<typeof sectionsOf>[number];

export const cartOf = (sections: Section[]): Cart =>
  new Map(sections.flatMap(({ foods }) => foods.filter(({ count }) => count > 0)).map((dish) => [dish.id, dish]));

/** Whether two carts hold as much of the same dishes. */
export const isSame = (cart: Cart, other: Cart) =>
  cart.size === other.size && [...cart].every(([id, { count }]) => other.get(id)?.count === count);

/** What was chosen, with what the menu says of those dishes now. */
export const renewed = (cart: Cart, sections: Section[]): Cart => {
  const dishes = new Map(sections.flatMap(({ foods }) => foods).map((dish) => [dish.id, dish]));
  return new Map([...cart].map(([id, chosen]) => [id, { ...chosen, ...dishes.get(id), count: chosen.count }]));
};

/** Portions that are left; nothing where there is no limit. */
export const left = ({ limit, orderQuantity }: Dish) => (limit ? Math.max(0, limit - (orderQuantity ?? 0)) : undefined);
/** How many portions can be chosen. */
export const most = (dish: Dish) => left(dish) ?? ANY;

export const portions = (cart: Cart, categoryId?: string) =>
  [...cart.values()]
    .filter((dish) => categoryId === undefined || dish.categoryId === categoryId)
    .reduce((sum, { count }) => sum + count, 0);

/** What stands against one more portion of a dish. */
export function capFault(cart: Cart, { categoryId, categoryName, dishesUpLimit }: CartDish): string | undefined {
  if (dishesUpLimit && portions(cart, categoryId) + 1 > dishesUpLimit)
    return `${categoryName}最多点选${dishesUpLimit}份`;
  return undefined;
}

/** The cart with so many portions of a dish: one that is in it keeps its place, one without portions leaves it. */
export function withCount(cart: Cart, dish: CartDish, count: number): Cart {
  const next = new Map(cart);
  if (count > 0) next.set(dish.id, { ...dish, count });
  else next.delete(dish.id);
  return next;
}

/** The first reason why a cart can't be ordered. */
export function orderFault(cart: Cart, sections: Section[], { minimum }: CartRules): string | undefined {
  if (!cart.size) return 'food.make_a_reservation';
  const dishes = [...cart.values()];
  const alone = dishes.find(
    (dish) => dish.isExclusive && dishes.some(({ categoryId }) => categoryId !== dish.categoryId),
  );
  if (alone) return `${alone.categoryName}分类排他，不能和其他分类同时下单`;
  const short = sections.find(
    ({ categoryId, lowerLimit }) => minimum && lowerLimit && portions(cart, categoryId) < lowerLimit,
  );
  return short && `${short.categoryName} 至少点选${short.lowerLimit}份`;
}

/** What the dishes cost, in cents. */
export const mealPrice = (cart: Cart) =>
  [...cart.values()].reduce((sum, { price, count }) => sum + cents(price) * count, 0);

/** "红烧肉 1 份、米饭 2 份": what the person has on order from a menu. */
export const orderedWords = (sections: Section[]) =>
  [...cartOf(sections).values()].map(({ name, count }) => `${name} ${count} 份`).join('、');

export const orderedFoods = (cart: Cart) => [...cart.values()].map(({ id, count }) => ({ foodId: id, count }));
