import { client } from '@/api/client';
import type { DepartmentNode } from '@/utils/people';
import type { MealTicket } from '../api';

/** Meal tickets that were issued together. */
export interface TicketBatch {
  id: string;
  /** 0 for one meal of one day; the others are good for any. */
  couponType: number;
  createUserName: string;
  depTitle: string;
  mealStr: string;
  count: number;
  unclaimedCount: number;
  /** What stands on each ticket. */
  memo: string;
  backMemo?: string | null;
}

interface MealChoice {
  mealId: string;
  mealName: string;
}

interface NewTickets {
  departmentId: string;
  assignDay: string;
  count: string;
  mealList: MealChoice[];
  memo: string;
}

const { get, post, all, loadAll } = client();

export const TicketApi = {
  GetCouponAuthDepTree: loadAll<DepartmentNode>('/api/Cafeteria/GetCouponAuthDepTree'),
  GetTodayMeal: all<{ dateTime: string }, MealChoice>('/api/Cafeteria/GetTodayMeal'),
  /** Answers the new batch's id, by itself or in a record. */
  CreateCoupon: post<NewTickets, string | number | { couponMainId?: string } | null>('/api/Cafeteria/CreateCoupon'),
  GetAllCouponMain: all<{ departmentId: string | null; assignDay: string }, TicketBatch>(
    '/api/Cafeteria/GetAllCouponMain',
  ),
  GetAllCoupons: all<{ couponMainId: string; couponStatus: number }, MealTicket>('/api/Cafeteria/GetAllCoupons'),
  GetCouponById: get<{ MeadId: string }, { count: number; unclaimedCount: number } | null>(
    '/api/Cafeteria/GetCouponById',
  ),
};
