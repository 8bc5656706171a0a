/*
 * Keeps the customers with their contacts, owners, members and visit frequencies, and answers the
 * CRM's customer/ and contact/ routes. Routes that read or change one customer ask for the right
 * to do so before they answer or write, and the guard registered here decides that right for
 * customers. A new owner for an existing customer is set through own, which keeps the ownership
 * log in step; release is the way back into the public pool. Contacts and stakeholders share one
 * collection and differ by associationId.
 */
import dayjs from 'dayjs';
import type { Contact, Customer, CustomerRow, SalesMember } from '../../../src/modules/crm/records';
import { collection, pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { allow, type Call, refuse } from '../base/sandbox';
import { at, crm, elements, holds, listed, mayActFor, within } from './backEnd';
import { tagsOf } from './choices';
import { customerSamples } from './customerSamples';
import { tell } from './messages';
import { enterprises } from './register';
import { allowChanging, allowReading, guard, mayReadRecord } from './rights';

export interface CustomerRecord extends Customer {
  /** Nobody's: whoever is quick may take it. */
  pool?: 'blue' | 'public';
  creationTime: string;
  /** When its owner took it out of a pool to follow it up. */
  claimTime?: string;
}
interface ContactRecord extends Contact {
  customerId: string;
  /** The lead or opportunity whose stakeholder this is. */
  associationId?: string;
}

export const customers = collection<CustomerRecord>('crmCustomer', (company) =>
  customerSamples(company).map(({ customer }) => customer),
);
export const contacts = collection<ContactRecord>('crmContact', (company) => [
  ...customerSamples(company).map(({ main }) => main),
  {
    id: 'p901',
    customerId: 'c1',
    name: '沙丽',
    positionDictCode: 'P3',
    positionDictName: '采购经理',
    phone: '13915627711',
    birthday: '1988-05-16',
    tags: tagsOf('价格敏感'),
  },
  {
    id: 'p902',
    customerId: 'c1',
    name: '葛建国',
    positionDictCode: 'P6',
    positionDictName: '设备主管',
    phone: '13915620402',
    wechat: 'gejg_66',
  },
]);

export const mainContactOf = (company: Company, customerId?: string) => {
  // Stakeholders of a lead or an opportunity may carry the customer's id too, so they are left out
  // here. If no contact is marked as main, the first one stands in; a customer without contacts
  // yields undefined.
  const own = contacts(company).all.filter((contact) => contact.customerId === customerId && !contact.associationId);
  return own.find(({ isMain }) => isMain) ?? own[0];
};

/** Keeps a new contact or a changed one. Of those of a customer, a lead or an opportunity one is the main contact. */
export function saveContact(company: Company, { id, ...contact }: Omit<ContactRecord, 'id'> & { id?: string }) {
  const { associationId, customerId } = contact;
  // Contacts are grouped by associationId or, without one, by customerId. A main stakeholder of an
  // opportunity of c1 thus doesn't displace the main contact of c1 itself. The marks are cleared
  // before the contact is saved, because a changed contact is in the group too and gets its own
  // mark back only by the save.
  if (contact.isMain)
    for (const each of contacts(company).all)
      if ((each.associationId ?? each.customerId) === (associationId ?? customerId)) each.isMain = false;
  if (id) contacts(company).change(id, contact);
  else contacts(company).add(contact);
}

const statusNames: Record<number, string> = { 0: '潜在客户', 5: '意向客户', 10: '成交客户', 15: '流失客户' };

/** A customer as the lists show it: with its main contact. */
export const asRow = (company: Company, { pool, ...customer }: CustomerRecord): CustomerRow => {
  const { name, positionDictCode, positionDictName, phone, wechat, email, qq } =
    mainContactOf(company, customer.id) ?? {};
  // Spread after the customer in the result, so these fields win over fields of the same name
  // there, even when they are undefined. A status that is missing counts as 0, 潜在客户.
  const contact = { contactName: name, positionDictCode, positionDictName, phone, wechat, email, qq };
  return { ...customer, ...contact, intentionStatusStr: statusNames[customer.intentionStatus ?? 0] };
};

// Answers for ids of customers only; undefined says that the id isn't one. Whoever may change a
// customer may also read it: anybody for one in a pool, otherwise the owner and those who lead the
// owner. A member may read it but not change it.
guard((company, me, id) => {
  const customer = customers(company).find(id);
  if (!customer) return undefined;
  const change = !!customer.pool || mayActFor(company, me, customer.chargeId);
  return { read: change || isMember(company, me, id), change };
});

/** The four scopes of the customer list; without one it holds all that somebody may read. */
const scopes: Record<string, (company: Company, me: Person, customer: CustomerRecord) => boolean> = {
  1: (company, me, { id, chargeId }) => chargeId === me.userGuid || isMember(company, me, id),
  // mayActFor is also true for one's own customers, so these are taken out: what remains belongs
  // to people whom one leads.
  10: (company, me, { chargeId }) => chargeId !== me.userGuid && mayActFor(company, me, chargeId),
  6: (_, __, { pool }) => pool === 'blue',
  5: (_, __, { pool }) => pool === 'public',
};

crm.get(at('customer/getCustomerInfoListPaged'), '', ({ company, me, args }) => {
  // A targetStatus that is missing or isn't a key of scopes ends up here as well.
  const inScope = scopes[args.targetStatus] ?? ((_, __, { id }) => mayReadRecord(company, me, id));
  // An empty choice lets everything pass. Values are compared as text, because a query brings '10'
  // where the record has the number 10.
  const any = (wanted: unknown, value: unknown) => !listed(wanted).length || listed(wanted).includes(String(value));
  // All filters must agree, while within one filter a single match is enough. Industries and areas
  // match by their beginning: C finds C34 and C352, and "江苏省 苏州市" finds each of that city's
  // districts.
  const found = customers(company).all.filter(
    (customer) =>
      inScope(company, me, customer) &&
      holds(customer.name, args.name) &&
      any(args.intentionStatus, customer.intentionStatus) &&
      any(args.categoryIds, customer.categoryId) &&
      any(args.chargeIds, customer.chargeId) &&
      (!listed(args.industryCodes).length ||
        listed(args.industryCodes).some((code) => customer.industryCode?.startsWith(code))) &&
      (!listed(args.areas).length || listed(args.areas).some((area) => customer.area?.startsWith(area))) &&
      within(customer.creationTime, args.beginDate, args.endDate) &&
      (!listed(args.tagIds).length || customer.tags?.some(({ id }) => listed(args.tagIds).includes(id))),
  );
  const rows = found.map((customer) => asRow(company, customer));
  // With paging closed the answer holds all rows, but in the same shape of rows and total.
  return args.pagingSearchClose === 'true' ? { rows, total: rows.length } : pageOf(rows, args);
});

crm.get(at('customer/customerInfoFirst'), 'id', ({ company, me, args }) => {
  allowReading(company, me, customers(company).get(args.id).id);
  // The pool mark is for the back end alone and is taken off before the customer is sent.
  const { pool, ...customer } = customers(company).get(args.id);
  return {
    customerInfoListOutputDto: { ...customer, intentionStatusStr: statusNames[customer.intentionStatus ?? 0] },
    customerContactStakeholderDto: mainContactOf(company, customer.id) ?? null,
  };
});

/** Customers go to colleagues of one's own department and to people whom one leads. */
function newOwner(company: Company, me: Person, id: string) {
  const person = company.person(id) ?? refuse('没有这位员工');
  allow(person.departmentId === me.departmentId || company.leads(me, person), '只能分配给本部门的同事');
  return person;
}

/**
 * Compares whole names exactly, so a longer name that contains a taken one passes. The result is
 * of no use to callers: a taken name ends the request inside refuse.
 */
const refuseTaken = (company: Company, wanted: string) =>
  customers(company).all.some(({ name }) => name === wanted) && refuse(`客户「${wanted}」已存在`);

/** What the customer form sends: the customer with its contacts. */
export function createCustomer({ company, me }: Pick<Call, 'company' | 'me'>, body: Call['args']) {
  const edit = body.customerInfoEdit ?? refuse('缺少客户信息');
  if (!edit.name || !edit.area || !edit.address) refuse('客户名称、地区和地址不能为空');
  refuseTaken(company, edit.name);
  // Without a chargeId the customer belongs to whoever enters it, and no check of departments is
  // needed.
  const owner = edit.chargeId ? newOwner(company, me, edit.chargeId) : me;
  // The code is worked out before the customer is added: with the 103 samples, which end at
  // KH-1103, the next one gets KH-1104. The owner's fields stand after the spread and so replace
  // what the form sent for them.
  const customer = customers(company).add({
    ...edit,
    code: `KH-${1001 + customers(company).all.length}`,
    chargeId: owner.userGuid,
    chargeName: owner.realName,
    dept: edit.dept ?? owner.departmentId,
    deptName: edit.deptName ?? company.departmentName(owner),
    creationTime: dayjs().format('YYYY-MM-DD HH:mm'),
  });
  for (const contact of body.customerContactEditDtos ?? [])
    saveContact(company, { ...contact, customerId: customer.id });
  return customer;
}
crm.post(at('customer/customerInfo'), 'customerInfoEdit pcOrApp', (call) => createCustomer(call, call.args).id);

crm.post(at('customer/customerInfo2'), 'customerInfoEdit pcOrApp', ({ company, me, args }) => {
  // Owner and department are taken out of the form's data, so that saving the rest can't change
  // them in passing. They have rules of their own further down.
  const { id, chargeId, chargeName, dept, deptName, ...edit } = args.customerInfoEdit;
  const before = customers(company).get(id);
  allowChanging(company, me, before.id);
  // Two that have long had the same name can still be changed.
  if (edit.name !== before.name) refuseTaken(company, edit.name);
  // Stays undefined when the form sends no chargeId or the present one; newOwner then isn't asked,
  // and somebody may save a customer whose owner they couldn't have chosen.
  const owner = chargeId && chargeId !== before.chargeId ? newOwner(company, me, chargeId) : undefined;
  const edits: ContactRecord[] = args.customerContactEditDtos ?? [];
  // saveContact writes this customer's id into each contact. A contact of another customer, sent
  // by its id, would therefore move here.
  const isForeign = (contactId: string) => contacts(company).get(contactId).customerId !== id;
  if (edits.some((contact) => contact.id && isForeign(contact.id))) refuse('联系人不属于这位客户');
  // The first write. Everything that can refuse the form's name, owner or contacts stands above,
  // so a refused form leaves the customer as it was.
  customers(company).change(id, edit);
  // A customer keeps its owner until there is another one, and one of a pool stays there until then.
  if (owner) own(company, id, owner);
  else if (!before.pool && dept) customers(company).change(id, { dept, deptName });
  // Saved one by one, so if several are marked as main, the last of them remains so.
  for (const contact of edits) saveContact(company, { ...contact, customerId: id });
});

/** The register of companies, by which a new customer's data are filled in. */
crm.get(at('customer/pageList'), 'name', ({ args }) => ({
  result: enterprises
    .filter(({ name }) => name.includes(args.name))
    .map(({ name, keyNo, creditCode }) => ({ name, keyNo, creditCode })),
}));
crm.get(at('customer/getVerifyByName'), 'name', ({ args }) => {
  // Either the key or the name is enough. A company that isn't in the register, or has no
  // registration, gives null.
  const found = enterprises.find(({ keyNo, name }) => keyNo === args.keyNo || name === args.name);
  return found?.registration ?? null;
});

/** A pool's customers go to whoever takes them first. */
export function giveTo(company: Company, person: Person, ids: string[]) {
  const wanted = ids.map((id) => customers(company).get(id));
  // All customers are checked before the first one changes hands, so a single taken one leaves the
  // whole list untouched. Those that already belong to the person pass, which makes asking twice
  // harmless.
  const taken = wanted.find(({ pool, chargeId }) => !pool && chargeId !== person.userGuid);
  if (taken) refuse(`客户「${taken.name}」已被${taken.chargeName}领取`);
  for (const { id } of wanted) own(company, id, person);
}
/** Gives somebody a customer, unless it is theirs already, and notes since when. */
export function own(company: Company, id: string, person: Person) {
  // Without this, giving a customer to its present owner would end their period and begin a new
  // one.
  if (customers(company).get(id).chargeId === person.userGuid) return;
  const now = dayjs().format('YYYY-MM-DD HH:mm');
  const [last] = ownerships(company).all.filter(({ customerId }) => customerId === id);
  // A period that release has already ended keeps its end, so the time in the pool shows as a gap
  // in the log.
  if (last && !last.endTime) last.endTime = now;
  ownerships(company).add({
    customerId: id,
    deptName: company.departmentName(person),
    memberName: person.realName,
    startTime: now,
  });
  // Taking the customer out of its pool and naming the owner happen in one change; scopes and
  // guard go by pool and chargeId and would contradict each other if only one of them were set.
  customers(company).change(id, {
    pool: undefined,
    chargeId: person.userGuid,
    chargeName: person.realName,
    dept: person.departmentId,
    deptName: company.departmentName(person),
  });
}
/**
 * Starts with one open period for each customer that has an owner, reckoned from its creation.
 * Customers of a pool have none until own adds it.
 */
const ownerships = collection<{
  id: string;
  customerId: string;
  deptName?: string;
  memberName?: string;
  startTime?: string;
  endTime?: string;
}>('crmOwnership', (company) =>
  customers(company)
    .all.filter(({ chargeName }) => chargeName)
    .map(({ id, chargeName, deptName, creationTime }) => ({
      id: `o-${id}`,
      customerId: id,
      deptName,
      memberName: chargeName,
      startTime: creationTime,
    })),
);
crm.get(at('customer/chargeLogList'), 'id', ({ company, me, args }) => {
  allowReading(company, me, args.id);
  return ownerships(company).all.filter(({ customerId }) => customerId === args.id);
});

crm.post(at('customer/customerDistribution'), 'customerIds chargeId chargeName', ({ company, me, args }) => {
  const person = newOwner(company, me, args.chargeId);
  const ids = listed(args.customerIds);
  const names = ids.map((id) => customers(company).get(id).name).join('、');
  const owned = ids.filter((id) => !customers(company).get(id).pool);
  // Somebody who leads all present owners may move the customers on, whoever has them. If none has
  // an owner, every is true of the empty list and they are simply handed over. Otherwise giveTo
  // decides, and refuses as soon as one belongs to anybody but the recipient.
  if (owned.every((id) => company.leads(me, company.person(customers(company).get(id).chargeId ?? '') ?? person)))
    for (const id of ids) own(company, id, person);
  else giveTo(company, person, ids);
  if (person !== me) tell(company, person, '分配给您的客户', `${me.realName}把${names}分配给您，请尽快联系。`);
});

/** Customers return to the public pool once the manager has agreed. */
export const release = (company: Company, ids: string[]) => {
  const now = dayjs().format('YYYY-MM-DD HH:mm');
  for (const id of ids) {
    // Periods are ended along with the owner's removal; one left open would still show the former
    // owner as the present one.
    for (const period of ownerships(company).all) if (period.customerId === id && !period.endTime) period.endTime = now;
    const nobody = { chargeId: undefined, chargeName: undefined, dept: undefined, deptName: undefined };
    customers(company).change(id, { pool: 'public', ...nobody });
  }
};

/** The salespeople beside the owner. */
const members = collection<SalesMember & { id: string; customerId: string }>('crmSalesMember', (company) => {
  // This person is a member of c1, which belongs to 30211, so the samples include a customer that
  // somebody reads without owning it.
  const person = company.people.find(({ number }) => number === '30212')!;
  return [
    {
      id: '1',
      customerId: 'c1',
      operatorId: person.userGuid,
      realName: person.realName,
      deptId: person.departmentId,
      deptTitle: company.departmentName(person),
    },
  ];
});
const isMember = (company: Company, { userGuid }: Person, id: string) =>
  members(company).all.some(({ customerId, operatorId }) => customerId === id && operatorId === userGuid);
crm.get(at('customer/relationSales'), 'relationId', ({ company, me, args }) => {
  allowReading(company, me, args.relationId);
  return members(company).all.filter(({ customerId }) => customerId === args.relationId);
});
crm.post(at('customer/returnHighSeas'), '', ({ company, me, args }) => {
  for (const { relationId, operatorId, realName, deptId, deptTitle } of elements<Record<string, string>>(args)) {
    const { id: customerId, name, chargeId } = customers(company).get(relationId!);
    // Asked anew for each element, because every one of them names its own customer.
    allow(mayActFor(company, me, chargeId), '只能给自己和下属的客户添加成员');
    const person = company.person(operatorId!) ?? refuse('没有这位员工');
    // Somebody who is a member already gets neither a second entry nor another message.
    if (isMember(company, person, customerId)) continue;
    members(company).add({ customerId, operatorId: person.userGuid, realName: realName!, deptId, deptTitle });
    if (person !== me) tell(company, person, '和您一起跟进的客户', `${me.realName}请您一起跟进${name}。`);
  }
});

crm.get(at('customer/affiliateCompanies'), 'id', ({ company, me, args }) => {
  allowReading(company, me, args.id);
  const { name } = customers(company).get(args.id);
  // Customer and register are linked by the exact name alone. A customer that isn't registered, or
  // belongs to no group, has no affiliates.
  const group = enterprises.find((each) => each.name === name)?.group;
  return group
    ? enterprises.filter((each) => each.group === group && each.name !== name).map((each) => ({ name: each.name }))
    : [];
});

/** How often a customer should be visited. */
const frequencies = collection<{ id: string; intervalDays: number; remindDays: number }>('crmFrequency', () => []);
crm.get(at('customer/visitFrequency'), 'id', ({ company, me, args }) => {
  allowReading(company, me, args.id);
  // Without a setting this is undefined, which the wrapping of answers turns into null.
  return frequencies(company).find(args.id);
});
crm.post(at('customer/setVisitFrequency'), 'id intervalDays remindDays', ({ company, me, args }) => {
  allow(mayActFor(company, me, customers(company).get(args.id).chargeId), '只能设置自己和下属的客户');
  frequencies(company).remove(args.id);
  // The entry's id is the customer's, so it is put in directly instead of through add, which is
  // used for entries without an id. Removing the old one first keeps it to one setting per
  // customer.
  frequencies(company).all.push({
    id: args.id,
    intervalDays: Number(args.intervalDays),
    remindDays: Number(args.remindDays),
  });
});

// Contacts and stakeholders
crm.get(at('contact/customerContactSelect'), 'customerId', ({ company, me, args }) => {
  allowReading(company, me, args.customerId);
  return {
    rows: contacts(company).all.filter((each) => each.customerId === args.customerId && !each.associationId),
  };
});
/** With the customer itself as the association these are its contacts. */
crm.get(
  at('contact/customerContactStakeholderSelect'),
  'customerId associationId',
  ({ company, me, args: { customerId, associationId } }) => {
    // The right depends on the association, which is either a lead or opportunity or the customer
    // itself.
    allowReading(company, me, associationId);
    const found = contacts(company).all.filter((contact) =>
      associationId === customerId
        ? contact.customerId === customerId && !contact.associationId
        : contact.associationId === associationId,
    );
    return { rows: found.map((contact) => ({ ...contact, stakeholderId: contact.id })) };
  },
);
crm.post(
  at('contact/customerContactAdd'),
  'name phone customerId associationId selectObjects',
  ({ company, me, args }) => {
    const { customerId, associationId, tagIds, uploadFiles, ...contact } = args;
    allowChanging(company, me, associationId || customerId);
    // Sent with c1 as both customer and association, the contact is stored without an association.
    // Kept as it came, it would count as a stakeholder, and mainContactOf would pass it over.
    saveContact(company, {
      ...(contact as Omit<ContactRecord, 'id'>),
      customerId,
      associationId: associationId === customerId ? undefined : associationId,
      tags: tagsOf(...listed(tagIds)),
    });
  },
);
crm.post(at('contact/batchStakeholder'), '', ({ company, me, args }) => {
  const ids = elements<string>(args);
  // Rights are asked for all of them before any is removed, so one refusal keeps the whole list. A
  // stakeholder goes by the rights to its lead or opportunity, another contact by those to its
  // customer.
  for (const id of ids) {
    const { associationId, customerId } = contacts(company).get(id);
    allowChanging(company, me, associationId ?? customerId);
  }
  contacts(company).remove(...ids);
});
