import { client } from '@/api/client';
import type { DishCount, MealStatistics } from '../api';

const { get } = client();

export const FiguresApi = {
  CanteenStatistics: get<{ day: string; canteenId: string | null }, MealStatistics[] | null>(
    '/api/Cafeteria/CanteenStatistics',
  ),
  OrderStatisticsIncludeCategory: get<
    { day: string; departmentId: string | null },
    { orderCount: number; foodsIncludeCategory?: { categoryName: string; foods: DishCount[] }[] | null } | null
  >('/api/Cafeteria/OrderStatisticsIncludeCategory'),
};
