import type { LeadBody } from '../api';
import type { Chosen, Colleague } from '../parts/choices';
import { asChosen, type ContactDraft, chosen, contactBody, contactDraft, phoneOf } from '../parts/contact';
import type { CustomerRow, Lead, LeadDetail, PotentialInfo, Tag } from '../records';
import { CONVERTED, conversionFault } from './leadStatuses';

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
  /** The lead that is changed, as the server has it. */
  known?: LeadDetail;
}

/** A lead's status is known by a text of digits, also where the answer was read as a number. */
const statusOf = ({ status, statusName }: Partial<Lead>) =>
  asChosen(status === undefined ? undefined : String(status), statusName);

export function draftOfLead(known: LeadDetail): LeadDraft {
  const { clueInfo: lead, customerContactStakeholderDto } = known;
  const { address, area, chargeId, chargeName, dept, deptName, customerid, customername = '' } = lead;
  return {
    ...contactDraft(customerContactStakeholderDto),
    known,
    name: lead.name,
    describe: lead.describe,
    status: statusOf(lead),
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

/** What potential information says of the lead that it becomes. */
export function draftOfProspect(prospect: PotentialInfo): LeadDraft {
  const { customerName, describe, contactName, email, sourceOper, sourceOperId, sourcePhone } = prospect;
  return {
    name: customerName,
    describe,
    contactName,
    email,
    phone: phoneOf(prospect),
    provider: asChosen(sourceOperId, sourceOper),
    providerName: sourceOper,
    providerPhone: sourcePhone,
  };
}

/** Another customer brings its own contact, also where it has none. */
export const ofCustomer = (row?: CustomerRow): ContactDraft =>
  contactDraft(row && { ...row, id: undefined, name: row.contactName });

/** Why a lead keeps its status: otherwise it could become an opportunity once more. */
export const fixedStatus = ({ known }: LeadDraft) =>
  known?.clueInfo.statusName === CONVERTED ? conversionFault(CONVERTED) : undefined;

export function leadBody(draft: LeadDraft, wasPotential?: boolean): LeadBody {
  const { name, describe, source, customer, tags, provider, providerName, providerPhone, known } = draft;
  const lead = known?.clueInfo;
  const status = lead && fixedStatus(draft) ? statusOf(lead) : draft.status;
  // Another customer's contact must not overwrite the one who was there.
  const isSameCustomer = customer?.id === lead?.customerid;
  const contact = contactBody(isSameCustomer ? draft : { ...draft, contactId: undefined });
  return {
    clueEdit: {
      id: lead?.id,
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
      providerId: (provider?.text === providerName && provider?.id) || (lead?.providerId ? null : undefined),
      providerName,
      providerPhone,
      source: chosen(source, 'id'),
      sourceName: chosen(source, 'text'),
      status: status?.id,
      statusName: status?.text,
      tags,
    },
    customerContactEditDto: contact && {
      ...(wasPotential && { selectObjects: 1 }),
      associationId: lead?.id,
      customerId: customer?.id,
      customerName: customer?.name,
      ...contact,
    },
  };
}
