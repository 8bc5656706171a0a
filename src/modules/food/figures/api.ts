/*
 * Asks for the order counts of a day, either meal by meal for a canteen or category by category
 * for a department; a `null` id names no particular one.
 */
import { client } from '@/api/client';
import type { DishCount, MealStatistics } from '../api';

const { get, all } = client();

export const FiguresApi = {
  CanteenStatistics: all<{ day: string; canteenId: string | null }, MealStatistics>('/api/Cafeteria/CanteenStatistics'),
  OrderStatisticsIncludeCategory: get<
    { day: string; departmentId: string | null },
    { orderCount: number; foodsIncludeCategory?: { categoryName: string; foods: DishCount[] | null }[] | null } | null
  >('/api/Cafeteria/OrderStatisticsIncludeCategory'),
};
