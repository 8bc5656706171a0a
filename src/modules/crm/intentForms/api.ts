import { crm } from '@/api/CrmApiService';
import type { Rows } from '../api';
import type { IntentForm, Product } from '../records';

const { get, post, list } = crm;

export interface IntentFormQuery {
  customerName?: string;
  opportunityName?: string;
  initiator?: string;
}

export const IntentFormApi = {
  letterOfIntentPaged: list<IntentFormQuery, IntentForm>('/api/CRM/letterOfIntent/getPaged'),
  letterOfIntentCreate: post<object>('/api/CRM/letterOfIntent/letterOfIntentCreate'),
  letterOfIntentInfo: get<{ id: string }, IntentForm>('/api/CRM/letterOfIntent/letterOfIntentInfo'),
  getLetterOfIntentAllotPage: get<IntentFormQuery & { pagingSearchClose: true; allot: number }, Rows<IntentForm>>(
    '/api/CRM/letterOfIntent/getLetterOfIntentAllotPage',
  ),
  letterOfIntentAllot: post<{ ids: string[]; sqUserId: string; sqUserName: string }>(
    '/api/CRM/letterOfIntent/letterOfIntentAllot',
  ),
  getProductionPaged: list<{ filter?: string }, Product>('/api/CRM/production/getProductionPaged'),
};
