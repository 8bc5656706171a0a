import { stored } from '@/platform/store';

/** What other areas may use of the canteen: its menus, its orders, and the canteen that the user chose. */
export { DishLine, OrderedDishes } from './DishLine';
export {
  type Cart,
  type CartDish,
  cartOf,
  mealPrice,
  orderedFoods,
  portions,
  type Section,
  withCount,
} from './order/cart';
export { DishMenu, NoDishes } from './order/DishMenu';
export { DishRow } from './order/DishRow';
export { askCancelReason } from './orders/orderActions';

export interface Canteen {
  id: string;
  name: string;
  /** True for a canteen that is no longer in use. */
  isWasted?: boolean;
}

/** The canteen that the user chose last. */
export const selectedCanteen = stored<Canteen>('selectedCanteen', 'person');
