/*
 * Declares the requests of menu planning: reading the plan for a number of days, publishing
 * complete menus, and adding one dish to a meal.
 */
import { client } from '@/api/client';
import type { Plan } from '../api';

/** A meal's menu as it is published. */
interface PublishedMenu {
  /** Nothing for a first publication. */
  mealId: string | null;
  date: string;
  settingId: string;
  /**
   * Whole portions in `limit`, with 0 for any number.
   */
  menuFoodInputs: { foodId: string; limit: number }[];
}

const { get, post } = client();

export const MenuApi = {
  GetDinnerMenuAfter7DaysMealForPublish: get<{ days: number }, Plan | null>(
    '/api/Cafeteria/GetDinnerMenuAfter7DaysMealForPublish',
  ),
  PublishDinnerMenuMenu: post<{ args: PublishedMenu[] }>('/api/Cafeteria/PublishDinnerMenuMenu'),
  MealPlusFood: post<{ mealId: string; foodId: string; limit: number }>('/api/Cafeteria/MealPlusFood'),
};
