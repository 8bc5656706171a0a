/*
 * Binds the four rule requests, a read and a write for each kind of reward, to their addresses and
 * types; the rule screens call them and convert the amounts themselves.
 */
import { crm } from '@/api/CrmApiService';
import type { IntentionReward, VisitReward, VisitRewards } from './records';

const { load, post, loadAll } = crm;
/**
 * at('visitCustomerOutput') gives /api/CRM/rule/visitCustomerOutput.
 */
const at = (action: string) => `/api/CRM/rule/${action}`;

/** What salespeople earn beside their sales. Rules are read and written whole. */
export const RuleApi = {
  visitCustomerOutput: load<VisitRewards | null>(at('visitCustomerOutput')),
  editVisitCustomerInfos: post<{ totalAmount: string; items: Omit<VisitReward, 'attrDefName'>[] }>(
    at('editVisitCustomerInfos'),
  ),
  prospectiveCustomerInfos: loadAll<IntentionReward>(at('prospectiveCustomerInfos')),
  editProspectiveCustomerInfos: post<IntentionReward[]>(at('editProspectiveCustomerInfos')),
};
