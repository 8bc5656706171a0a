import { client } from '@/api/client';
import type { OrderedFood } from '../api';

export interface Dish {
  id: string;
  categoryId: string;
  name: string;
  price: number | string;
  imgUrl?: string | null;
  /** Portions on offer; 0 for any number. */
  limit: number;
  /** Portions that are gone. */
  orderQuantity: number | null;
  /** Portions that the person has ordered already. */
  count: number | null;
}

export interface DishCategory {
  categoryId: string;
  categoryName: string;
  /** Its dishes don't go together with others. */
  isExclusive?: boolean;
  /** The most and the fewest portions of it in one order; 0 for no rule. */
  limit?: number;
  lowerLimit?: number;
  foods: Dish[];
}

export interface Menu {
  data: DishCategory[] | null;
  serviceFee: number;
  /** False while the menu may only be looked at. */
  enableOrder?: boolean;
  /** Why nobody can order from it for others; null while they can. */
  message?: string | null;
}

/** How a dish is liked. */
export interface FoodEvaluation {
  foodId: string;
  saleQty: number;
  score: number;
}

interface OrderBody {
  CouponeId: string | null;
  /** Only when ordering for somebody else. */
  clientId?: string;
  canteenId?: string;
  mealId: string | null | undefined;
  foods: OrderedFood[];
}

const { get, post, loadAll } = client();

export const OrderingApi = {
  GetDinnerMenuMealsFoodInfo: get<{ mealId: string; ClientId: string | null }, Menu | null>(
    '/api/Cafeteria/GetDinnerMenuMealsFoodInfo',
    { nulls: ['message'] },
  ),
  GetFoodEvaluation: loadAll<FoodEvaluation>('/api/Cafeteria/GetFoodEvaluation'),
  OrderDinnerAppMeal: post<OrderBody>('/api/Cafeteria/OrderDinnerAppMeal'),
};
