/*
 * Binds the customer endpoints of the CRM service to typed calls. Each entry fixes a path, the
 * shape of what is sent and, where the caller uses one, the shape of the answer; the helper from
 * crm that it is built with settles how the call is made. CustomerBody is shared by the saves, and
 * there a missing key and a null say different things.
 */
import { crm } from '@/api/CrmApiService';
import type { ContactEdit } from '../api';
import type { Choice, CustomerFields, Enterprise, Industry, Ownership, Registration, SalesMember } from '../records';

/**
 * Taken off the object and called on their own, so these have to work without `this`.
 */
const { get, post, all, loadAll } = crm;

/** What `null` empties; a field that is missing stays as it was. */
type Emptied = 'registeredCapital' | 'annualOutput' | 'picUrl' | 'latitude' | 'longitude';
export interface CustomerBody {
  /**
   * customerBody fills id and code only for a customer that is already known. The Omit has to come
   * first: intersected with the original fields, the null below would be ruled out again.
   */
  customerInfoEdit: Omit<CustomerFields, Emptied> & { id?: string; code?: string } & {
    [Name in Emptied]?: CustomerFields[Name] | null;
  };
  pcOrApp: 1;
  /**
   * Stays undefined for a new customer for whom no contact was entered or found.
   */
  customerContactEditDtos?: ContactEdit[];
}

/**
 * Where an answer type includes null, the caller has to handle it apart from a failure, as
 * VisitFrequency does for a customer without a frequency.
 */
export const CustomerApi = {
  customerInfo: post<CustomerBody>('/api/CRM/customer/customerInfo'),
  customerInfo2: post<CustomerBody>('/api/CRM/customer/customerInfo2'),
  potentialCustomer: post<{ id: string; customerEdit: CustomerBody }>('/api/CRM/customer/potentialCustomer'),
  getVerifyByName: get<Enterprise, Registration | null>('/api/CRM/customer/getVerifyByName'),
  pageList: get<{ name: string }, { result?: Enterprise[] } | null>('/api/CRM/customer/pageList'),
  customerDistribution: post<{
    /**
     * A list, though assignCustomer sends just one id in it.
     */
    customerIds: string[];
    chargeId: string;
    chargeName: string;
    dept?: string;
    deptName?: string;
  }>('/api/CRM/customer/customerDistribution'),
  /** In spite of its name it adds salespeople to a customer. */
  returnHighSeas: post<(SalesMember & { relationId: string; relationName: string; relationSaleType: 0 })[]>(
    '/api/CRM/customer/returnHighSeas',
  ),
  relationSales: all<{ relationId: string }, SalesMember>('/api/CRM/customer/relationSales'),
  returnHighSeasAppServer_returnHighSeas: post<{
    applyId?: string;
    applyName?: string;
    applyTime: string;
    reason: string;
    isCommit: true;
    returnHighSeasCustomerEdits: { customerId: string; customerName: string }[];
  }>('/api/CRM/returnHighSeas/returnHighSeas'),
  chargeLogList: all<{ id: string }, Ownership>('/api/CRM/customer/chargeLogList'),
  affiliateCompanies: all<{ id: string }, Enterprise>('/api/CRM/customer/affiliateCompanies'),
  visitFrequency: get<{ id: string }, { intervalDays: number; remindDays: number } | null>(
    '/api/CRM/customer/visitFrequency',
  ),
  setVisitFrequency: post<{ id: string; intervalDays: number; remindDays: number }>(
    '/api/CRM/customer/setVisitFrequency',
  ),

  // Choice lists
  customerCategoryCombo: loadAll<Choice>('/api/CRM/combo/customerCategoryCombo'),
  customerIndustryTree: loadAll<Industry>('/api/CRM/combo/customerIndustryTree'),
};
