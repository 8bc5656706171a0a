/*
 * Describes the server's calls for intent forms and for the products they can name. Lists come in
 * two kinds: `list` calls are given a page by their callers, while the allotment list is fetched
 * whole, with paging switched off in its query.
 */
import { crm } from '@/api/CrmApiService';
import type { IntentForm, Product } from '../records';

const { all, get, post, list } = crm;

/**
 * Shared by the paged list and the allotment list, so intentQuery can serve both.
 */
export interface IntentFormQuery {
  customerName?: string;
  opportunityName?: string;
  initiator?: string;
}

export const IntentFormApi = {
  letterOfIntentPaged: list<IntentFormQuery, IntentForm>('/api/CRM/letterOfIntent/getPaged'),
  letterOfIntentCreate: post<object>('/api/CRM/letterOfIntent/letterOfIntentCreate'),
  letterOfIntentInfo: get<{ id: string }, IntentForm>('/api/CRM/letterOfIntent/letterOfIntentInfo'),
  getLetterOfIntentAllotPage: all<IntentFormQuery & { pagingSearchClose: true; allot: number }, IntentForm>(
    '/api/CRM/letterOfIntent/getLetterOfIntentAllotPage',
  ),
  letterOfIntentAllot: post<{ ids: string[]; sqUserId: string; sqUserName: string }>(
    '/api/CRM/letterOfIntent/letterOfIntentAllot',
  ),
  getProductionPaged: list<{ filter?: string }, Product>('/api/CRM/production/getProductionPaged'),
};
