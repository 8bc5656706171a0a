import type { LeadBody } from '../api';
import type { Chosen, Colleague } from '../parts/choices';
import { asChosen, type ContactDraft, contactBody, contactDraft, phonesIn } from '../parts/contact';
import type { CustomerRow, LeadDetail, PotentialInfo, Tag } from '../records';

/** The customer of a lead; its owner, department and address are the lead's own. */
export interface LeadCustomer {
  id: string;
  name: string;
  address?: string;
  area?: string;
  chargeId?: string;
  chargeName?: string;
  dept?: string;
  deptName?: string;
}

export interface LeadDraft extends ContactDraft {
  name?: string;
  describe?: string;
  status?: Chosen;
  source?: Chosen;
  customer?: LeadCustomer;
  tags?: Tag[];
  provider?: Colleague;
  providerName?: string;
  providerPhone?: string;
}

export interface LeadFormParams {
  trackItem?: LeadDetail;
  latentItem?: PotentialInfo;
}

export function leadDraft({ trackItem, latentItem }: LeadFormParams): LeadDraft {
  if (trackItem) {
    const { clueInfo: lead, customerContactStakeholderDto } = trackItem;
    const { address, area, chargeId, chargeName, dept, deptName, customerid, customername = '' } = lead;
    return {
      ...contactDraft(customerContactStakeholderDto),
      name: lead.name,
      describe: lead.describe,
      status: asChosen(lead.status, lead.statusName),
      source: asChosen(lead.source, lead.sourceName),
      customer: customerid
        ? { id: customerid, name: customername, address, area, chargeId, chargeName, dept, deptName }
        : undefined,
      tags: lead.tags,
      provider: asChosen(lead.providerId, lead.providerName),
      providerName: lead.providerName,
      providerPhone: lead.providerPhone,
    };
  }
  if (!latentItem) return {};
  const { customerName, describe, contactName, email, phone, sourceOper, sourceOperId, sourcePhone } = latentItem;
  return {
    name: customerName,
    describe,
    contactName,
    email,
    phone: phonesIn(phone)[0],
    provider: asChosen(sourceOperId, sourceOper),
    providerName: sourceOper,
    providerPhone: sourcePhone,
  };
}

/** Another customer brings its own contact, also where it has none. */
export const ofCustomer = (row?: CustomerRow): ContactDraft => contactDraft(row && { ...row, name: row.contactName });

export function leadBody(draft: LeadDraft, { trackItem, latentItem }: LeadFormParams): LeadBody {
  const { name, describe, status, source, customer, tags, provider, providerName, providerPhone } = draft;
  // Another customer's contact must not overwrite the one who was there.
  const isSameCustomer = customer?.id === trackItem?.clueInfo.customerid;
  const contact = contactBody(draft, isSameCustomer ? trackItem?.customerContactStakeholderDto?.id : undefined);
  return {
    clueEdit: {
      id: trackItem?.clueInfo.id,
      name,
      describe,
      address: customer?.address,
      area: customer?.area,
      chargeUser: customer?.chargeId ? { id: customer.chargeId, name: customer.chargeName } : undefined,
      dept: customer?.dept,
      deptName: customer?.deptName,
      customerid: customer?.id,
      customername: customer?.name,
      // A name that was typed over belongs to nobody who was chosen.
      providerId: provider?.text === providerName ? provider?.id || undefined : undefined,
      providerName,
      providerPhone,
      source: source?.id,
      sourceName: source?.text,
      status: status?.id,
      statusName: status?.text,
      tags,
    },
    customerContactEditDto: contact && {
      ...(latentItem && { selectObjects: 1 }),
      associationId: trackItem?.clueInfo.id,
      customerId: customer?.id,
      customerName: customer?.name,
      ...contact,
    },
  };
}
