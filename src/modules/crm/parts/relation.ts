/*
 * Turns the type and id of a search row into the whole record, with the main contact laid flat
 * beside the record's own fields. `relationOf` chooses one of three requests by the type, and
 * `contactOf` keeps the phone apart from the other contact fields so that each branch can put it
 * under the name its record needs.
 */
import { CrmApi } from '../api';
import type { Customer, Lead, MainContact, Opportunity, RelationRow } from '../records';

/**
 * The contact's id and name get names of their own, because under `id` and `name` they would
 * overwrite the record's when both are spread into one object.
 */
interface WithContact extends Omit<MainContact, 'id' | 'name' | 'phone'> {
  contactId?: string;
  contactName?: string;
}
/** What a plan or a visit is about, with the person to talk to: a customer's number is `phone`, the others' `contactPhone`. */
export type Relation =
  | { type: 0; record: Customer & WithContact & { phone?: string } }
  | { type: 1; record: Lead & WithContact & { contactPhone?: string } }
  | { type: 2; record: Opportunity & WithContact & { contactPhone?: string } };

/**
 * Without a contact all of these are undefined. They are spread after the record, so even an
 * undefined one replaces a record field of the same name.
 */
function contactOf(contact?: MainContact | null) {
  const { id, name, phone, positionDictCode, positionDictName, email, wechat, qq } = contact ?? {};
  return { phone, fields: { contactId: id, contactName: name, positionDictCode, positionDictName, email, wechat, qq } };
}

/** Loads the whole record behind a row of the search. */
export async function relationOf({
  type,
  typeId: id,
}: Pick<RelationRow, 'type' | 'typeId'>): Promise<Relation | undefined> {
  // A type other than 0, 1 and 2 matches no branch: nothing is requested and the result is
  // undefined.
  if (type === 0) {
    const { customerInfoListOutputDto, customerContactStakeholderDto } = await CrmApi.customerInfoFirst({ id });
    const { phone, fields } = contactOf(customerContactStakeholderDto);
    return { type, record: { ...customerInfoListOutputDto, ...fields, phone } };
  }
  if (type === 1) {
    const { clueInfo, customerContactStakeholderDto } = await CrmApi.crmClueDetailById({ id });
    const { phone: contactPhone, fields } = contactOf(customerContactStakeholderDto);
    return { type, record: { ...clueInfo, ...fields, contactPhone } };
  }
  if (type === 2) {
    const { opportunityInfo, customerContactStakeholderDto } = await CrmApi.opportunityById({ id });
    const { phone: contactPhone, fields } = contactOf(customerContactStakeholderDto);
    return { type, record: { ...opportunityInfo, ...fields, contactPhone } };
  }
}
