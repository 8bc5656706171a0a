import { costClient, costList } from '../api';
import type { Expense, Invoice, Mileage } from '../records';

const { post, postGet, put, remove } = costClient;

interface Rate {
  currencyId: string;
  rateYear: number;
  rateMonth: number;
  exchangeRate?: number | string;
  isEnabled?: boolean;
}

/** What an expense is sent with. */
export interface ExpenseBody
  extends Pick<
    Expense,
    | 'feeItemId'
    | 'occurDate'
    | 'currencyId'
    | 'totalAmount'
    | 'ownerUserId'
    | 'isReplace'
    | 'replaceReason'
    | 'allocateType'
    | 'reasonDesc'
    | 'projectId'
    | 'invoices'
    | 'attachments'
  > {
  id?: string;
  exchangeRate: number;
  mileageSubsidyIds: string[];
}

type ListQuery = { keyword: string; orderStatus: number };
type InvoiceUse = { duplicated?: boolean; usedBy?: string[] };

export const ExpenseApi = {
  getExpensePageList: costList<ListQuery, Expense>('/api/cost/expense/personal/GetPageList'),
  createExpense: post<ExpenseBody, string>('/api/cost/expense/personal/Create'),
  updateExpense: put<ExpenseBody>('/api/cost/expense/personal/Update'),
  deleteExpense: remove<{ id: string }>('/api/cost/expense/personal/Delete'),
  checkInvoice: postGet<Pick<Invoice, 'invoiceNo' | 'invoiceAmount' | 'invoiceDate'>, InvoiceUse>(
    '/api/cost/invoice/Check',
  ),
  getCurrencyRates: costList<Pick<Rate, 'currencyId' | 'rateYear' | 'rateMonth'>, Rate>(
    '/api/cost/basic/currency-rate/GetPageList',
  ),
  getSelectableMileages: costList<object, Mileage>('/api/cost/mileage/subsidy/GetSelectableList'),
};
