import { client } from '@/api/client';
import type { PickupRecord } from '../api';

const { get, post } = client();

export const PickupApi = {
  GetMealVip: get<{ code: string; mealId: string }, PickupRecord | null>('/api/Cafeteria/GetMealVip'),
  FinishMeal: post<{ id?: string }>('/api/Cafeteria/FinishMeal'),
  MealFoodStatus: get<
    { MealId: string; CanteenId?: string },
    { foodName: string; imgUrl?: string | null; finishCount: number; orderCount: number }[] | null
  >('/api/Cafeteria/MealFoodStatus'),
};
