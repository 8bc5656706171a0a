/** What other areas may use of the canteen: its menus, its orders, and the canteen that the user chose. */
export { type Canteen, selectedCanteen } from './canteen';
export { DishLine, OrderedDishes } from './DishLine';
export {
  type Cart,
  type CartDish,
  cartOf,
  isSame,
  mealPrice,
  orderedFoods,
  portions,
  renewed,
  type Section,
  withCount,
} from './order/cart';
export { DishMenu, NoDishes } from './order/DishMenu';
export { DishRow } from './order/DishRow';
export { mayDropDishes } from './order/mayDropDishes';
export { useChoice } from './order/useChoice';
export { askCancelReason } from './orders/orderActions';
