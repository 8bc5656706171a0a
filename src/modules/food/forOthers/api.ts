import { client } from '@/api/client';
import type { Client, OrderedFood } from '../api';

/** Whether a meal can still be ordered for somebody. */
export interface ClientCheck {
  clientId: string;
  /** False once they have an order for the meal. */
  isAllowOrder: boolean;
  /** False where their balance doesn't cover it. */
  isEnoughMoney: boolean;
}

const { post, all, loadAll, postAll } = client();

export const ForOthersApi = {
  GetMyBoundClient: loadAll<Client>('/api/Cafeteria/GetMyBoundClient'),
  RemoveClient: post<{ args: string[] }>('/api/Cafeteria/RemoveClient'),
  SendSMS2Client: post<{ PhoneNumber: string }, string | null>('/api/Cafeteria/SendSMS2Client'),
  BindClient: post<{ verificationCode: string; phoneNumber: string; verificationKey?: string }>(
    '/api/Cafeteria/BindClient',
  ),
  GetMyDepartmentClient: all<{ DepartmentId?: string | null }, Client>('/api/Cafeteria/GetMyDepartmentClient'),
  ClientsCheck: postAll<{ clients: string[]; mealId: string | null; totalPrice?: string }, ClientCheck>(
    '/api/Cafeteria/ClientsCheck',
  ),
  OrderMealDelegate: post<{ clients: string[]; canteenId?: string; mealId: string | null; foods: OrderedFood[] }>(
    '/api/Cafeteria/OrderMealDelegate',
  ),
  CancelMealBatch: post<{ clients: string[]; mealId: string }>('/api/Cafeteria/CancelMealBatch'),
};
