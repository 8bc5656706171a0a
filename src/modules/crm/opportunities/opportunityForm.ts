import { isSameContent } from '@/utils/content';
import { type LeadCustomer, ofCustomer } from '../leads/leadForm';
import { asStored } from '../parts/asStored';
import type { Chosen } from '../parts/choices';
import { asChosen, type ContactDraft, chosen, contactBody, contactDraft } from '../parts/contact';
import type { CustomerRow, LeadDetail, OpportunityDetail, Tag } from '../records';
import type { OpportunityBody } from './api';
import { figure } from './figures';

export interface OpportunityDraft extends ContactDraft {
  name?: string;
  tags?: Tag[];
  source?: Chosen;
  stage?: Chosen;
  estimateprice?: string;
  winrate?: string;
  customer?: LeadCustomer & { location?: string };
  providerName?: string;
  providerPhone?: string;
  /** What is changed, or the lead that becomes an opportunity, as the server has it. */
  known?: Known;
}

interface Known {
  preData?: OpportunityDetail;
  clueInfo?: LeadDetail;
}

export function opportunityDraft(known: Known): OpportunityDraft {
  const { preData, clueInfo } = known;
  const opportunity = preData?.opportunityInfo;
  const record = opportunity ?? clueInfo?.clueInfo;
  if (!record) return { tags: [] };
  const {
    customerid,
    customername = '',
    dept,
    deptName,
    area,
    address,
    tags = [],
    providerName,
    providerPhone,
  } = record;
  const owner = opportunity?.principalUser ?? { id: clueInfo?.clueInfo.chargeId, name: clueInfo?.clueInfo.chargeName };
  return {
    known,
    ...contactDraft((preData ?? clueInfo)?.customerContactStakeholderDto),
    name: opportunity?.name,
    source: opportunity && asChosen(opportunity.source, opportunity.sourceName),
    estimateprice: figure(opportunity?.estimateprice),
    winrate: figure(opportunity?.winrate),
    stage: asChosen(record.stageId, record.stage),
    tags,
    customer: customerid
      ? {
          id: customerid,
          name: customername,
          dept,
          deptName,
          area,
          address,
          chargeId: owner.id,
          chargeName: owner.name,
        }
      : undefined,
    providerName,
    providerPhone,
  };
}

/** A customer brings its contact along, unless the opportunity has one of its own. */
export function contactAfter(customer: CustomerRow, before: OpportunityDraft): ContactDraft {
  const given = (contact: ContactDraft) => contactBody({ ...contact, contactId: undefined });
  const entered = given(before);
  return !entered || isSameContent(entered, given(ofCustomer(before.customer))) ? ofCustomer(customer) : {};
}

export function opportunityBody(draft: OpportunityDraft): OpportunityBody {
  const { preData, clueInfo } = draft.known ?? {};
  const { name, customer, estimateprice, winrate, source, stage, tags = [], providerName, providerPhone } = draft;
  const customerBefore = preData?.opportunityInfo.customerid ?? clueInfo?.clueInfo.customerid;
  // Another customer's contact must not overwrite the one who was there.
  const contact = contactBody(customer?.id === customerBefore ? draft : { ...draft, contactId: undefined });
  return {
    opportunityEdit: {
      id: preData?.opportunityInfo.id,
      clueId: clueInfo?.clueInfo.id,
      clueName: clueInfo?.clueInfo.name,
      name,
      customerid: customer?.id,
      customername: customer?.name,
      dept: customer?.dept,
      deptName: customer?.deptName,
      estimateprice: asStored(estimateprice, preData?.opportunityInfo, 'estimateprice'),
      area: customer?.area,
      address: customer?.address,
      location: customer?.location,
      winrate: asStored(winrate, preData?.opportunityInfo, 'winrate'),
      source: chosen(source, 'id'),
      sourceName: chosen(source, 'text'),
      stageId: stage?.id,
      stage: stage?.text,
      tags: tags.map(({ id, name }) => ({ id, name })),
      providerName,
      providerPhone,
      principalUser: customer?.chargeId ? { id: customer.chargeId, name: customer.chargeName } : undefined,
    },
    customerContactEditDto: contact && { ...contact, customerId: customer?.id, customerName: customer?.name },
  };
}
