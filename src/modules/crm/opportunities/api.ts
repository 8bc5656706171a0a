import { crm } from '@/api/CrmApiService';
import type { ContactEdit } from '../api';
import type { Choice, Opportunity } from '../records';

const { post, load } = crm;

export interface OpportunityBody {
  opportunityEdit: Partial<Opportunity> & { clueId?: string; clueName?: string };
  customerContactEditDto?: ContactEdit;
}

export const OpportunityApi = {
  opportunityCreateOrUpdate: post<OpportunityBody>('/api/CRM/opportunity/opportunityCreateOrUpdate'),
  opportunityReceive: post<string[]>('/api/CRM/opportunity/opportunityReceive'),
  submitOfferStatus: post<{ infos: { id: string; name: string }[]; offerTime: string; remark?: string }>(
    '/api/CRM/opportunity/submitOfferStatus',
  ),

  // Choice lists
  stageCombo: load<Choice[]>('/api/CRM/combo/stageCombo'),
};
