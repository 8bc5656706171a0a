/*
 * Opens PlanForm for a follow plan about a given lead, opportunity or customer. The record in the
 * route is turned into the first draft without another request.
 */
import { useScreen } from '@/navigation/useScreen';
import type { LeadDetail, OpportunityDetail } from '../../records';
import type { PlanCustomer } from '../records';
import { PlanForm } from './PlanForm';
import { contactFrom, type PlanDraft } from './planDraft';

/** What a lead, an opportunity or a customer brings to its follow plan. */
function known(item: LeadDetail | OpportunityDetail | PlanCustomer, business: number): Partial<PlanDraft> {
  // A customer is recognised by having neither info block, and is then both the plan's customer
  // and its target.
  if (!('clueInfo' in item || 'opportunityInfo' in item)) {
    const customer = { id: item.id, name: item.name ?? '' };
    return { customer, target: { ...customer, business }, ...contactFrom(item) };
  }
  const isLead = 'clueInfo' in item;
  const { id, name, customerid, customername = '' } = isLead ? item.clueInfo : item.opportunityInfo;
  // Leads and opportunities name their owner in different fields. Without an owner the charge key
  // is left out below, so the form's default, the person signed in, stays; a key set to undefined
  // would overwrite it.
  const [owner, ownerName = ''] = isLead
    ? [item.clueInfo.chargeId, item.clueInfo.chargeName]
    : [item.opportunityInfo.principalId, item.opportunityInfo.principal];
  const contact = item.customerContactStakeholderDto;
  return {
    target: { id, name, business },
    customer: customerid ? { id: customerid, name: customername } : undefined,
    ...(owner && { charge: { id: owner, text: ownerName } }),
    ...contactFrom({ ...contact, contactName: contact?.name }),
  };
}

/** A follow plan about the record from which it is opened. */
export default function FollowPlanAddForClueOrOpportunity() {
  const { item, relationBusiness } = useScreen<'FollowPlanAddForClueOrOpportunity'>().params;
  return <PlanForm isCalendar={false} about="given" start={() => known(item, relationBusiness)} />;
}
