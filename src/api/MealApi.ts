import type { DepartmentNode } from '@/utils/people';
import { client } from './client';

/** A meal that a person has ordered. */
export interface MealOrder {
  id: string;
  mealName: string;
  /** The last day on which it can be fetched. */
  fetchEnd: string;
  /** 2: it was fetched. */
  status: number;
  details: { foodName: string; count: number; imgUrl?: string | null; totalPrice: number }[];
}

/** The canteen operations of the main back end. */
export const MealApi = {
  GetMyMealsToday: client().loadAll<MealOrder>('/api/Cafeteria/GetMyMealsToday'),
  GetDepartmentTree: client().all<undefined, DepartmentNode>('/api/Cafeteria/GetDepartmentTree'),
};
