import type { Participant } from '../../../../src/modules/crm/plans/records';
import type { Company, Person } from '../../base/company';
import { SALES } from '../backEnd';
import { customers, mainContactOf } from '../customers';

/** A plan for one of its people; of one that comes again, on one of its days. */
export const dispatchId = ({ id, rule }: { id: string; rule?: unknown }, account: string, day: string) =>
  [id, account, ...(rule ? [day.replaceAll('-', '')] : [])].join('-');

/** What a plan's customer adds to it. */
export function customerFields(company: Company, customerId: string) {
  const contact = mainContactOf(company, customerId);
  return {
    customerId,
    customerName: customers(company).get(customerId).name,
    contactName: contact?.name,
    contactPhone: contact?.phone,
    positionDictCode: contact?.positionDictCode,
    positionDictName: contact?.positionDictName,
  };
}

/** Who takes part or is invited; whoever has declined is out. */
export const namesOf = (people: Participant[]) =>
  people.flatMap(({ operName, handleType }) => (handleType === 1 ? [] : operName)).join('、');

/** 0 invited, 1 declined, 2 takes part. */
export const asParticipant = (person: Person, handleType: number): Participant => ({
  operId: person.userGuid,
  operName: person.realName,
  isSale: person.departmentId === SALES,
  handleType,
});
