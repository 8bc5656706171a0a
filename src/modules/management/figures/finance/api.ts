import { bossKanban } from '@/api/BossKanbanService';
import { at, CompanyApi, type CustomerContracts } from '../../parts/api';

const { all, get, list, post } = bossKanban;

export type CurrencyId = 1 | 2;
export const symbols: Record<CurrencyId, string> = { 1: '¥', 2: '$' };

/** A customer's place: by what they have signed for, or by what they still owe. */
export interface RankingRow {
  companyName?: string;
  contractCount?: number;
  contractAmount?: number;
  amount?: number;
  waitAmount?: number;
}

export interface OverdueContract {
  id?: string;
  contractId?: string | number;
  contractNumber?: string;
  customerName?: string;
  projectName?: string;
  contractName?: string;
  contractAmount?: number | string;
  pendingAmount?: number | string;
  uncollectedAmount?: number | string;
  overdueAmount?: number | string;
  overdueDays?: number | string;
  businessLeader?: string;
  salesLeader?: string;
  projectLeader?: string;
}

export interface FinanceDashboard {
  /** What customers owe, by how late it is. */
  receivables?: { key: string; label: string; amount: number }[];
  /** Those who owe most of what is overdue, with these contracts only. */
  overdueCustomers?: CustomerContracts[];
  overdueCustomerCount?: number;
  /** The last months, the newest last: what the people cost, and their share of all costs in per cent. */
  laborMonths?: LaborMonth[];
}
export interface LaborMonth {
  /** "2027-03" */
  month: string;
  ratio?: number;
  amount?: number;
}

export interface Expense {
  id: string;
  project?: string;
  salesman?: string;
  date?: string;
  applyAmount?: number;
  expenseSubject?: string;
}

export type GoodsKind = 'ALL' | 'SLOW';
export interface Goods {
  id: string;
  itemName?: string;
  inventoryQuantity?: number;
  inventoryAmount?: number;
  warehouse?: string;
  slowMovingDays?: number;
}

export const FinanceApi = {
  GetCustomerCurrencySummary: CompanyApi.GetCustomerCurrencySummary,
  GetFinanceDashboard: get<{ currencyId: CurrencyId }, FinanceDashboard | null>(at('GetFinanceDashboard')),
  GetFinanceReport: get<{ currencyId: CurrencyId }, { nowReceivableTotal?: number } | null>(at('GetFinanceReport')),
  GetCustomerContributionRanking: list<{ currencyId: CurrencyId }, RankingRow>(at('GetCustomerContributionRanking')),
  GetCustomerPaymentRanking: list<{ currencyId: CurrencyId }, RankingRow>(at('GetCustomerPaymentRanking')),
  /** A customer's overdue contracts; without a name, those of all. */
  GetOverdueByCustomer: all<{ customerName?: string }, OverdueContract>(at('GetOverdueByCustomer')),
  /** All contracts of a customer. */
  GetAllOverdueByCustomer: all<{ customerName: string }, OverdueContract>(at('GetAllOverdueByCustomer')),
  /** Takes the contracts' ids themselves. */
  OneClickFinanceReminder: post<string[]>(at('OneClickFinanceReminder'), { ids: 'number', showLoading: false }),
  GetExpenseDetail: list<object, Expense>(at('GetExpenseDetail')),
  GetInventoryGoods: list<{ kind: GoodsKind }, Goods, { inventoryAmount?: number; slowMovingCount?: number }>(
    at('GetInventoryGoods'),
  ),
};
