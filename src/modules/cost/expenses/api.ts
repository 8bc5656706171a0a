/*
 * Binds the cost service's paths for expenses, invoices, rates and trips to typed calls. Three
 * calls stay private because their raw answers need work first: expenseOf and tripOf turn rows
 * into records, and idIn takes the id out of a creation's answer. Other code goes through
 * ExpenseApi.
 */
import { everyRow } from '@/api/findRow';
import { type Created, costClient, expenseOf, idIn, inPage, type SentExpense, type SentMileage, tripOf } from '../api';
import type { Expense, Invoice } from '../records';

const { load, post, postGet, postList, put, remove } = costClient;

/**
 * The rate may be missing, disabled or text, so withCurrency tests these fields before it takes a
 * row.
 */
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
  /**
   * Missing for an expense that isn't stored yet.
   */
  id?: string;
  /**
   * A number here, though the draft keeps text; bodyOf sends 1 for yuan.
   */
  exchangeRate: number;
  /**
   * Trips go out as ids alone, without their figures.
   */
  mileageSubsidyIds: string[];
}

type ListQuery = { keyword: string; orderStatus: number };
/**
 * usedBy is one text or several; InvoiceEditor evens that out with many.
 */
type InvoiceUse = { duplicated?: boolean; usedBy?: string | string[] };

/** What somebody's trips come to that no expense has claimed yet. */
interface MileageSummary {
  subsidyAmount?: number;
  /** In kilometres. */
  actualMileage?: number;
  count?: number;
}

const getExpenses = postList<ListQuery, SentExpense>('/api/cost/expense/personal/GetPageList');
const createExpense = post<ExpenseBody, Created>('/api/cost/expense/personal/Create');
const getSelectableMileages = postList<object, SentMileage>('/api/cost/mileage/subsidy/GetSelectableList');

export const ExpenseApi = {
  /** Where a row doesn't say whether a claim holds it, the list does. */
  getExpensePageList: async (...[query, ...page]: Parameters<typeof getExpenses>) =>
    inPage(await getExpenses(query, ...page), (expense) => ({ orderStatus: query.orderStatus, ...expenseOf(expense) })),
  createExpense: async (expense: ExpenseBody) => idIn(await createExpense(expense)),
  updateExpense: put<ExpenseBody>('/api/cost/expense/personal/Update'),
  deleteExpense: remove<{ id: string }>('/api/cost/expense/personal/Delete'),
  checkInvoice: postGet<Pick<Invoice, 'invoiceNo' | 'invoiceAmount' | 'invoiceDate'>, InvoiceUse>(
    '/api/cost/invoice/Check',
  ),
  getCurrencyRates: postList<Pick<Rate, 'currencyId' | 'rateYear' | 'rateMonth'>, Rate>(
    '/api/cost/basic/currency-rate/GetPageList',
  ),
  // everyRow supplies the page arguments, which follow the empty query.
  getSelectableMileages: async () => (await everyRow((...page) => getSelectableMileages({}, ...page))).map(tripOf),
  getMileageSummary: load<MileageSummary>('/api/cost/mileage/subsidy/GetSummary'),
};
