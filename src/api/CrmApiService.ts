import { AppConfig } from '@/config/AppConfig';
import { client } from './client';
import { crmSystem } from './erpSystems';
import { sideSend } from './sideSend';

/** Makes the CRM's operations. Those that only its own screens call stand in their folder, `src/modules/crm`. */
export const crm = client({
  baseUrl: AppConfig.CRM_BASE_URL,
  send: sideSend(crmSystem),
});
const { get, post } = crm;

/** A salesperson's figures; the sales of the year in units of ten thousand. */
export interface SalesFigures {
  letCusQuantity?: number;
  yearSalesAmount?: number;
  followQuantity?: number;
  auditQuantity?: number;
}

/** What the home and the attendance screens ask of the CRM. Its answers have no envelope. */
export const CrmApiService = {
  salesDataQuantity: get<{ userId: string }, SalesFigures | null>('/api/CRM/androidSales/salesDataQuantity'),
  /** The intention customers of a month, "2027-03". */
  androidIntentionCustomerPage: get<{ month: string }, { total?: number } | null>(
    '/api/CRM/androidSales/androidIntentionCustomerPage',
  ),
  /** Tells of a field sign-in at a customer's. */
  velkorClockBegin: post<object>('/api/CRM/workPlan/velkorClockBegin'),
  /** The follow plan that a cost names: by its own id, or by that of one of its days. */
  followPlanId: get<{ reference: string }, string>('/api/CRM/androidFollowPlan/followPlanId'),
};
