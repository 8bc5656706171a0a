import { client } from '@/api/client';

/** What stands in a leaver's account, in yuan. */
export interface MoneyInfo {
  operatorId: string;
  /** A mark of these figures: the settlement counts only as long as they stand. */
  timeStamp: string;
  realName: string;
  departmentName: string;
  balance: number;
  precharge: number;
  /** What the canteen gives back; below 0 what the leaver still has to pay. */
  amount?: number;
}

const { get, post } = client();

export const TillApi = {
  GetOperatorInfoByQRCode: get<{ hashid: string }, { id: string; realName?: string } | null>(
    '/api/Cafeteria/GetOperatorInfoByQRCode',
  ),
  ShoppingPay: post<{ totalPrice: string; payerId: string }>('/api/Cafeteria/ShoppingPay'),
  ShoppingRefund: post<{ totalPrice: string; payerId: string }>('/api/Cafeteria/ShoppingRefund'),
  GetMoneyInfo: get<{ code: string | null }, MoneyInfo | null>('/api/Cafeteria/GetMoneyInfo'),
  RefundOrSupplement: post<{ id: string; timeStamp: string }>('/api/Cafeteria/RefundOrSupplement'),
};
