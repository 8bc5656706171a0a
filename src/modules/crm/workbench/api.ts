import { crm } from '@/api/CrmApiService';
import { isPage, toPage } from '@/api/pages';
import type { RequestOptions } from '@/api/Request';
import type { YearTarget } from '../products/records';
import type { CustomerRow } from '../records';

const { get, post, load } = crm;
const at = (action: string) => `/api/CRM/androidSales/${action}`;

/** Somebody's sales of a month or a year; amounts in units of ten thousand yuan. */
export interface SalesTarget {
  salesAmount?: number;
  targetAmount?: number;
  /** Percent. */
  completionRate?: number;
  receivedAmount?: number;
  visitCount?: number;
  newCustomerCount?: number;
}
/** In units of ten thousand yuan; as numbers or as texts. */
export interface IncomeTarget {
  targetIncome?: number | string;
  signedContractShareAmount?: number | string;
}
/** Somebody whom one follows up; the customer's own id is `customerId`. */
export type FollowedCustomer = Omit<CustomerRow, 'id'> & { customerId?: string };

/** The list of an answer, be it a page; nothing counts as none. What is no list stays as it came. */
export const listIn = (answer: unknown): unknown => (isPage(answer) ? toPage(answer).rows : answer || []);

const certifiedAssets = load<unknown>(at('personalCertifiedAssetList'));

/** What the sales workbench asks. */
export const SalesApi = {
  mySellableProducts: get<{ Page: number; Rows: number; Filter: string }>(at('mySellableProducts')),
  followCustomerList: get<{ Filter: string }>(at('followCustomerList')),
  /** `TargetType` 1 asks for the year, 2 for a month of it. */
  personalSalesTarget: get<{ TargetType: 1 | 2; Year: number; Month?: number }, SalesTarget | null>(
    at('personalSalesTarget'),
  ),
  personalIncomeTarget: get<{ Year: number }, IncomeTarget | null>(at('personalIncomeTarget')),
  claimCustomerAndFollow: post<{ id: string }>('/api/CRM/customer/claimCustomerAndFollow'),
  personalCertifiedAssetList: async (options?: RequestOptions) => listIn(await certifiedAssets(options)),
  personalYearSalesTarget: get<{ year: number }, YearTarget | null>(at('personalYearSalesTarget')),
  savePersonalYearSalesTarget: post<{
    id?: string;
    year: number;
    memo?: string;
    itemlist: { intangibleAssetId: string; salesQuantity: number }[];
  }>(at('savePersonalYearSalesTarget')),
};
