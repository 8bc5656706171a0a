/*
 * Checks the cart's pure functions: how many portions may be chosen, what a cart starts with, how
 * a new count changes it and which rule holds an order back. Small builders make dishes,
 * categories and carts, so a case spells out just what it is about. Faults are compared word for
 * word, so rewording one in the cart code breaks its case.
 */
import { describe, expect, it } from 'vitest';
import type { DishCategory, Menu } from './api';
import { type Cart, type CartDish, capFault, cartOf, most, orderFault, sectionsOf, withCount } from './cart';

/**
 * The category's id doubles as its name, so the faults expected below begin with the id.
 */
const dish = (id: string, categoryId: string, count = 0): CartDish => ({
  id,
  categoryId,
  categoryName: categoryId,
  name: id,
  price: 1,
  limit: 0,
  orderQuantity: 0,
  count,
});
const category = (categoryId: string, rules: Partial<DishCategory> = {}): DishCategory => ({
  categoryId,
  categoryName: categoryId,
  foods: [],
  ...rules,
});
const cart = (...dishes: CartDish[]): Cart => new Map(dishes.map((each) => [each.id, each]));

// A limit of 0 gives 999 whatever is gone; 6 gone of 5 stops at 0 instead of -1, and null counts
// as none gone.
it.each([
  [0, 7, 999],
  [5, 3, 2],
  [5, 5, 0],
  [5, 6, 0],
  [5, null, 5],
])('of a limit of %i with %s gone, %i can be chosen', (limit, orderQuantity, count) =>
  expect(most({ ...dish('a', '荤菜'), limit, orderQuantity })).toBe(count),
);

it('begins with what the person has ordered, or afresh for others', () => {
  const menu: Menu = {
    data: [category('荤菜', { foods: [dish('a', '荤菜', 2), { ...dish('b', '荤菜'), count: null }] })],
    serviceFee: 0,
  };
  expect([...cartOf(sectionsOf(menu)).keys()]).toEqual(['a']);
  expect(cartOf(sectionsOf(menu, true)).size).toBe(0);
});

// Setting a key that a Map already holds keeps its place, so b stays ahead of a with 2 portions.
it('keeps the order in which dishes were chosen, and forgets those without portions', () => {
  const both = withCount(withCount(new Map(), dish('b', '荤菜'), 1), dish('a', '荤菜'), 1);
  expect([...withCount(both, dish('b', '荤菜'), 2).values()].map(({ id, count }) => id + count)).toEqual(['b2', 'a1']);
  expect([...withCount(both, dish('b', '荤菜'), 0).keys()]).toEqual(['a']);
});

// The cap counts the whole category, not the dish: a's 2 portions plus one of b exceed 2. The 5
// portions of 素菜 must not count.
it.each([
  [2, 1, undefined],
  [2, 2, '荤菜最多点选2份'],
  [0, 9, undefined],
  [undefined, 9, undefined],
])('with a cap of %s and %i chosen, one more: %s', (dishesUpLimit, count, fault) =>
  expect(capFault(cart(dish('a', '荤菜', count), dish('c', '素菜', 5)), { ...dish('b', '荤菜'), dishesUpLimit })).toBe(
    fault,
  ),
);

describe('a cart', () => {
  const set = (id: string) => ({ ...dish(id, '套餐', 1), isExclusive: true });
  const sections = sectionsOf({
    data: [category('荤菜'), category('主食', { lowerLimit: 1 }), category('素菜', { lowerLimit: 2 })],
    serviceFee: 0,
  });
  const minimum = { minimum: true };
  // Sections are searched in menu order, so 主食 is named first though 素菜 is short as well.
  it.each([
    ['nothing', cart(), minimum, 'food.make_a_reservation'],
    ['a set meal alone', cart(set('a'), set('b')), {}, undefined],
    ['a set meal and a dish', cart(dish('c', '荤菜', 1), set('a')), {}, '套餐分类排他，不能和其他分类同时下单'],
    ['nothing of what is due', cart(dish('c', '荤菜', 1)), minimum, '主食 至少点选1份'],
    ['too little of what is due', cart(dish('c', '主食', 1), dish('d', '素菜', 1)), minimum, '素菜 至少点选2份'],
    ['enough', cart(dish('c', '主食', 1), dish('d', '素菜', 2)), minimum, undefined],
    ['too little, where nobody minds', cart(dish('c', '荤菜', 1)), {}, undefined],
  ])('with %s', (_, chosen, rules, fault) => expect(orderFault(chosen, sections, rules)).toBe(fault));
});
