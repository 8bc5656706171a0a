import { crm } from '@/api/CrmApiService';
import type { LeadBody } from '../api';
import type { Choice, Lead, PotentialInfo } from '../records';

const { post, load, list, postGet, postList } = crm;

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
  getPagedTypeCount: postGet<LeadQuery & { isViewedAll?: boolean }, { targetStatusName: string; total: number }[]>(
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
  clueStatusCombo: load<Choice[]>('/api/CRM/combo/clueStatusCombo'),
};
