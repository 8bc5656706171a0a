/** What other areas may use of the canteen: its menus, its orders, and the canteen that the user chose. */
export { type Canteen, selectedCanteen } from './canteen';
export { DishLine, OrderedDishes } from './DishLine';
export { CartCard } from './order/CartCard';
export {
  type Cart,
  type CartDish,
  cartOf,
  isSame,
  mealPrice,
  orderedFoods,
  orderedWords,
  portions,
  renewed,
  type Section,
  withCount,
} from './order/cart';
export { DishMenu, NoDishes } from './order/DishMenu';
export { DishRow } from './order/DishRow';
export { mayDropDishes } from './order/mayDropDishes';
export { useChoice } from './order/useChoice';
export { type Terms, useTerms } from './order/useTerms';
export { useCancelReason } from './orders/orderActions';
