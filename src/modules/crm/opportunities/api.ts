/*
 * Holds the typed calls that write opportunities, the list of stages, and loadOpportunity for the
 * forms. Lists and details are read through CrmApi instead.
 */
import { taken } from '@/api/ApiException';
import { crm } from '@/api/CrmApiService';
import { having } from '@/utils/having';
import { type ContactEdit, CrmApi } from '../api';
import type { Choice, Opportunity } from '../records';

const { post, loadAll } = crm;

export interface OpportunityBody {
  /**
   * Partial, because a new opportunity has no id yet. The two clue fields tie it to the lead that
   * it was made from.
   */
  opportunityEdit: Partial<Opportunity> & { clueId?: string; clueName?: string };
  /**
   * Left undefined when there is no contact to save.
   */
  customerContactEditDto?: ContactEdit;
}

export const OpportunityApi = {
  opportunityCreateOrUpdate: post<OpportunityBody>('/api/CRM/opportunity/opportunityCreateOrUpdate'),
  opportunityReceive: post<string[]>('/api/CRM/opportunity/opportunityReceive'),
  submitOfferStatus: post<{ infos: { id: string; name: string }[]; offerTime: string; remark?: string }>(
    '/api/CRM/opportunity/submitOfferStatus',
  ),

  // Choice lists
  stageCombo: loadAll<Choice>('/api/CRM/combo/stageCombo'),
};

/** An opportunity as it is now, for the forms about it. */
export const loadOpportunity = async (id: string) =>
  taken(await having(CrmApi.opportunityById({ id }), 'opportunityInfo'), '商机不存在或已被删除');
