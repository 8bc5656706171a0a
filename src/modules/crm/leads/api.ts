/*
 * Binds the lead endpoints to typed calls and gives the forms one way to fetch a lead. The helpers
 * of the shared crm service turn a path into a function, so LeadApi holds ready calls and sends
 * nothing until one is used. loadLead goes through CrmApi instead, and an answer that taken
 * doesn't accept is reported as a lead that is missing or deleted.
 */
import { taken } from '@/api/ApiException';
import { crm } from '@/api/CrmApiService';
import { having } from '@/utils/having';
import { CrmApi, type LeadBody } from '../api';
import type { Choice, Lead, PotentialInfo } from '../records';

const { post, list, postList, loadAll, postAll } = crm;

/**
 * Owners go as pairs of id and name here, whereas the opportunity list sends bare ids as
 * principalIds.
 */
export interface LeadQuery {
  filter?: string;
  status?: string[];
  customername?: string;
  chargeId?: { id: string; name: string }[];
  startCreationTime?: string;
  endCreationTime?: string;
  tagIds?: string[];
}

export const LeadApi = {
  getPaged: postList<LeadQuery & { targetStatus: number }, Lead>('/api/CRM/clue/getPaged'),
  getPagedTypeCount: postAll<LeadQuery & { isViewedAll?: boolean }, { targetStatusName: string; total: number }>(
    '/api/CRM/clue/getPagedTypeCount',
  ),
  potentialCluePaged: list<
    { CustomerName?: string; ReceiveBeginDate?: string; ReceiveEndDate?: string; IsViewedAll?: boolean },
    PotentialInfo
  >('/api/CRM/clue/potentialCluePaged'),
  clueCreateOrUpdate: post<LeadBody>('/api/CRM/clue/clueCreateOrUpdate'),
  potentialClue: post<{ id: string; clueInfoEdit: LeadBody }>('/api/CRM/clue/potentialClue'),
  upInvalidIdentifier: post<{ id: string }>('/api/CRM/clue/upInvalidIdentifier'),

  // Choice lists
  clueStatusCombo: loadAll<Choice>('/api/CRM/combo/clueStatusCombo'),
};

/** A lead as it is now, for the forms that change or convert it. */
export const loadLead = async (id: string) =>
  taken(await having(CrmApi.crmClueDetailById({ id }), 'clueInfo'), '线索不存在或已被删除');
