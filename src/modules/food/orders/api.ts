import { client } from '@/api/client';
import type { OrderRecord } from '../api';

/** An order that its owner gives away at a price. */
export interface TransferOffer extends Pick<OrderRecord, 'id' | 'mealName' | 'mealDate' | 'details' | 'canteenName'> {
  ownerId: string;
  ownerName: string;
  salePrice: number;
}

interface CancelBody {
  clientId: string | null;
  id: string;
  reason?: string;
}

const { post, list } = client();

export const MealOrderApi = {
  GetDinnerAppMyMealOrders: list<{ ClientId?: string; status: number | null }, OrderRecord>(
    '/api/Cafeteria/GetDinnerAppMyMealOrders',
  ),
  CancelDinnerAppMeal: post<CancelBody>('/api/Cafeteria/CancelDinnerAppMeal'),
  /** For the orders of one's department: it has rules of its own. */
  CancelMealByedge: post<CancelBody>('/api/Cafeteria/CancelMealByedge'),
  TransferOrder: post<{ orderId: string; salePrice: string }>('/api/Cafeteria/TransferOrder'),
  GetTransOrderPagedList: list<{ ClientId?: string }, TransferOffer>('/api/Cafeteria/GetTransOrderPagedList'),
  BuyTransOrder: post<{ id: string }>('/api/Cafeteria/BuyTransOrder'),
  CancelTransOrder: post<{ id: string }>('/api/Cafeteria/CancelTransOrder'),
};
