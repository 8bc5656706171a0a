import { client } from '@/api/client';

/** The wallet, in yuan. */
interface WalletBalance {
  balance: number;
  /** What the company lends; the balance includes it. */
  precharge: number;
}

/** A movement of the wallet. */
export interface CashFlow {
  id?: string;
  feeTypeName: string;
  /** In yuan, above 0 for what came in. */
  change: number;
  createTime: string;
  remark?: string | null;
}

const { post, list, load } = client();

export const WalletApi = {
  GetDinnerAppMyBalance: load<WalletBalance | null>('/api/Cafeteria/GetDinnerAppMyBalance'),
  GetCashFlowPagedList: list<{ id: string; date: string }, CashFlow, { input?: number; output?: number }>(
    '/api/Cafeteria/GetCashFlowPagedList',
  ),
  /** Answers the bank's payment form as HTML. Until that is filled in, no money moves. */
  CreateH5PayPayment: post<{ amount: number }, string | null>('/api/Cafeteria/CreateH5PayPayment', { harmless: true }),
};
