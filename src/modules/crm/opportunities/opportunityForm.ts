/*
 * Turns a stored opportunity or lead into the draft of a form, and the draft into the body that is
 * sent. `opportunityDraft` puts the loaded details into the draft as `known`. `contactAfter` reads
 * them there when another customer is picked, and `opportunityBody` takes the ids and the stored
 * figures from them. So `known` has to stay with the draft until it is sent.
 */
import { isSameContent } from '@/utils/content';
import type { LeadCustomer } from '../leads/leadForm';
import { asStored } from '../parts/asStored';
import type { Chosen } from '../parts/choices';
import { asChosen, type ContactDraft, chosen, contactBody, contactDraft } from '../parts/contact';
import { figure } from '../parts/figures';
import type { LeadDetail, OpportunityDetail, Tag } from '../records';
import type { OpportunityBody } from './api';

export interface OpportunityDraft extends ContactDraft {
  name?: string;
  tags?: Tag[];
  source?: Chosen;
  stage?: Chosen;
  /**
   * Figures are text while they are in the form; `opportunityBody` compares them with the stored
   * ones as numbers.
   */
  estimateprice?: string;
  winrate?: string;
  customer?: LeadCustomer & { location?: string };
  providerName?: string;
  providerPhone?: string;
  /** What is changed, or the lead that becomes an opportunity, as the server has it. */
  known?: Known;
}

/**
 * `preData` gives the body its `id`, `clueInfo` its `clueId` and `clueName`; a lead alone
 * therefore goes out without an `id`.
 */
interface Known {
  preData?: OpportunityDetail;
  clueInfo?: LeadDetail;
}

/** What lacks its name can't be read in the form: it has to be chosen anew, and stays stored until then. */
const named = (id?: string, text?: string) => (text ? asChosen(id, text) : undefined);

export function opportunityDraft(known: Known): OpportunityDraft {
  const { preData, clueInfo } = known;
  const opportunity = preData?.opportunityInfo;
  // The opportunity wins when both are there. From a lead come the stage, the tags, the customer
  // and the provider, while name, source and figures are read from the opportunity alone and stay
  // empty.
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
  // An opportunity without a `principalUser` falls back to the lead's person in charge; with
  // neither, `opportunityBody` leaves `principalUser` undefined.
  const owner = opportunity?.principalUser ?? { id: clueInfo?.clueInfo.chargeId, name: clueInfo?.clueInfo.chargeName };
  return {
    known,
    ...contactDraft((preData ?? clueInfo)?.customerContactStakeholderDto),
    name: opportunity?.name,
    source: named(opportunity?.source, opportunity?.sourceName),
    estimateprice: figure(opportunity?.estimateprice),
    winrate: figure(opportunity?.winrate),
    stage: named(record.stageId, record.stage),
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

/** Another customer: a contact who is known at the one before stays there, unless somebody has typed anything of them. */
export function contactAfter(customer: { id: string }, { known = {}, ...draft }: OpportunityDraft): ContactDraft {
  const { preData, clueInfo } = known;
  // The customer to whom the stored contact belongs. Without one there is nothing to keep or to
  // bring back.
  const place = (preData?.opportunityInfo ?? clueInfo?.clueInfo)?.customerid;
  if (!place) return {};
  const there = contactDraft((preData ?? clueInfo)?.customerContactStakeholderDto);
  const nobody = contactDraft();
  // `after` is what the picked customer brings, `before` what an untouched form holds until then.
  // With A stored, going from A to B compares the draft with A's contact and empties it; going
  // back to A compares it with an empty contact and restores A's.
  const [after, before] = customer.id === place ? [there, nobody] : [nobody, there];
  // The id is left out on both sides, so that only the contact's other details decide whether
  // somebody has typed.
  const entered = (contact: ContactDraft) => contactBody({ ...contact, contactId: undefined });
  // After typing, the answer holds `contactId` alone, so merging it into the draft leaves the
  // typed fields as they are.
  return isSameContent(entered(draft), entered(before)) ? after : { contactId: after.contactId };
}

/**
 * A figure equal in number to the stored one goes out as stored: "5000" over a stored "5000.00"
 * sends "5000.00". An empty field counts as 0 here, so over a stored 0 it sends that 0. Without
 * `preData` the typed text goes out unchanged.
 */
export function opportunityBody(draft: OpportunityDraft): OpportunityBody {
  const { preData, clueInfo } = draft.known ?? {};
  const { name, customer, estimateprice, winrate, source, stage, tags = [], providerName, providerPhone } = draft;
  const contact = contactBody(draft);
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
      stageId: chosen(stage, 'id'),
      stage: chosen(stage, 'text'),
      tags: tags.map(({ id, name }) => ({ id, name })),
      providerName,
      providerPhone,
      principalUser: customer?.chargeId ? { id: customer.chargeId, name: customer.chargeName } : undefined,
    },
    customerContactEditDto: contact && { ...contact, customerId: customer?.id, customerName: customer?.name },
  };
}
