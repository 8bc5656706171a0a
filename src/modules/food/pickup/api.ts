/*
 * Declares the requests for handing out meals and for their progress; `GetMealVip` may answer
 * null, so the record has to be checked before it is read.
 */
import { client } from '@/api/client';
import type { PickupRecord } from '../api';

const { get, post, all } = client();

export const PickupApi = {
  GetMealVip: get<{ code: string; mealId: string }, PickupRecord | null>('/api/Cafeteria/GetMealVip'),
  FinishMeal: post<{ id?: string }>('/api/Cafeteria/FinishMeal'),
  MealFoodStatus: all<
    { MealId: string; CanteenId?: string },
    { foodName: string; imgUrl?: string | null; finishCount: number; orderCount: number }
  >('/api/Cafeteria/MealFoodStatus'),
};
