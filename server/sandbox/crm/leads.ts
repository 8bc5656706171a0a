/*
 * Keeps sales leads, the pool of free leads, the register of leads noted down by colleagues, and
 * potential information not yet made into either a lead or a customer. Leads and registered ones
 * share one collection and are told apart by isRegistered, which the lead lists leave out and the
 * register asks for. Saving goes through saveLead, whether a lead is edited directly or made from
 * potential information, and a contact is stored with it by keepContact. The rights to read and
 * change a lead come from the guard set here.
 */
import dayjs from 'dayjs';
import type { Lead, MainContact, PotentialInfo } from '../../../src/modules/crm/records';
import { collection, pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { allow, type Call, refuse } from '../base/sandbox';
import { at, crm, elements, holds, listed, mayActFor, within } from './backEnd';
import { leadStatuses, sources, tagsOf } from './choices';
import { contacts, createCustomer, customers, mainContactOf, own, saveContact } from './customers';
import { allowChanging, allowReading, guard } from './rights';

interface LeadRecord extends Lead {
  creationTime: string;
  /** In the lead pool: nobody's. */
  isFree?: boolean;
  /** Registered by somebody for the salespeople, not theirs yet. */
  isRegistered?: boolean;
}

/**
 * Minutes are included, and the text sorts and compares by date.
 */
const time = (daysAgo: number) => dayjs().subtract(daysAgo, 'day').format('YYYY-MM-DD HH:mm');
/** The name goes behind the customer's. */
type Sample = [name: string, describe: string, status: number, customer: string, owner?: string];
/**
 * The status is an index into leadStatuses. A row without an owner becomes a free lead in the
 * pool.
 */
const samples: Sample[] = [
  ['二期生产线改造', '现有四条线想改为自动上下料，六月前要方案', 1, 'c1', '30211'],
  ['检测夹具', '客户新接了汽车件，需要一批检测夹具', 0, 'c2', '30211'],
  ['封口机升级', '封口速度跟不上订单，想了解高速机型', 2, 'c3', '30211'],
  ['无尘车间', '扩建无尘车间，需要整套传送设备', 3, 'c4', '30211'],
  ['仓库货架', '客户暂时没有预算', 4, 'c5', '30211'],
  ['叶轮加工', '外协质量不稳定，考虑换供应商', 1, 'c7', '30212'],
  ['备件年框', '希望签一份全年的备件供应协议', 0, 'c11', '30213'],
  ['线束工装', '官网留言，想要一份报价', 0, 'c12'],
  ['上料机械手', '展会上留了名片，需要联系', 0, 'c10'],
  ['夹具维修', '老客户介绍过来，设备用了五年', 0, 'c14'],
];
const numbers = { status: leadStatuses, source: sources };

/**
 * Dates and tags follow from the index, so the order of samples matters. The third row, index 2,
 * becomes l3, created 2 * 4 + 2 = 10 days ago. Leads l2, l6 and l10 have no last talk, as 1, 5 and
 * 9 leave 1 when divided by 4; l1, l4, l7 and l10 are tagged.
 */
const leadSamples = (company: Company): LeadRecord[] =>
  samples.map(([name, describe, status, customerId, account], index) => {
    // A row without an account finds nobody, and that missing person is what makes the lead free
    // below.
    const person = company.people.find(({ number }) => number === account);
    const customer = customers(company).get(customerId);
    const source = numbers.source[index % sources.length]!;
    return {
      id: `l${index + 1}`,
      name: `${customer.shortName}${name}`,
      describe,
      status: leadStatuses[status]!.id,
      statusName: leadStatuses[status]!.text,
      source: source.id,
      sourceName: source.text,
      customerid: customer.id,
      customername: customer.name,
      area: customer.area,
      address: customer.address,
      chargeId: person?.userGuid,
      chargeName: person?.realName,
      dept: person?.departmentId,
      deptName: person && company.departmentName(person),
      providerName: '孙雨桐',
      providerPhone: '13812906011',
      tags: index % 3 ? [] : tagsOf('交期急'),
      lastModificationTime: index % 4 === 1 ? undefined : time(index),
      lastFollowTime: index % 4 === 1 ? undefined : time(index),
      creationTime: time(index * 4 + 2),
      isFree: !person,
    };
  });

/** What colleagues outside sales have come across. */
const registered = (company: Company): LeadRecord[] =>
  [
    ['望星酒店洗衣房改造', '望星酒店', '30211'],
    ['第二人民医院物流小车', '第二人民医院', '30211'],
    ['市民体育馆储物柜', '市民体育馆', '30212'],
  ].map(([name, customername, account], index) => {
    const person = company.people.find(({ number }) => number === account)!;
    // These name their customer by text alone, without a customerid, and have no person in charge.
    // Without a lastFollowTime they get no sample talk in the follow records either.
    return {
      id: `r${index + 1}`,
      name: name!,
      status: leadStatuses[index]!.id,
      statusName: leadStatuses[index]!.text,
      customername,
      area: '江苏省 苏州市 望星区',
      providerId: person.userGuid,
      providerName: person.realName,
      providerPhone: person.phoneNumber,
      lastModificationTime: time(index),
      creationTime: time(index),
      isRegistered: true,
    };
  });

export const leads = collection<LeadRecord>('crmLead', (company) => [...leadSamples(company), ...registered(company)]);

// Says who may read and change a lead; the routes here ask for it through allowReading and
// allowChanging.
guard((company, me, id) => {
  const lead = leads(company).find(id);
  // The id isn't a lead's, so this rule has nothing to say about it.
  if (!lead) return undefined;
  // A free lead may be changed, and so read, by anybody. Otherwise it takes the person in charge
  // or somebody who may act for them.
  const change = !!lead.isFree || mayActFor(company, me, lead.chargeId);
  // Whoever provided the lead may still read it after it has gone to somebody else, but that alone
  // doesn't let them change it.
  return { read: change || mayActFor(company, me, lead.providerId), change };
});

/** The lead's own contact, else its customer's. */
export const contactOf = (company: Company, recordId: string, customerId?: string): MainContact | null =>
  contacts(company).all.find(({ associationId, isMain }) => associationId === recordId && isMain) ??
  mainContactOf(company, customerId) ??
  null;

/** A record's own contact is kept beside it; one of the customer's stays the customer's. */
export function keepContact(company: Company, recordId: string, dto?: Record<string, string> & { id?: string }) {
  if (!dto) return;
  // The id and the link to a record are taken out, so an edit can't move a contact to another
  // record. What remains are the contact's own facts.
  const { id, associationId, selectObjects, customerName, ...contact } = dto;
  const known = contacts(company).find(id ?? '');
  // The record already owns this contact, so it is changed in place.
  if (known?.associationId === recordId) return void contacts(company).change(known.id, contact);
  // Compares just the fields that were sent, and treats empty text, null and undefined as the
  // same, because a form may send blanks for what was never filled in.
  const isAsKnown =
    known && Object.entries(contact).every(([name, value]) => (value || '') === (known[name as 'name'] || ''));
  // One of the customer's contacts was picked and left as it was. A copy would be pointless, since
  // contactOf falls back to the customer's main contact.
  if (isAsKnown && !known.associationId) return;
  const { name = '', customerId = '' } = contact;
  // Anything else becomes a new main contact of this record. If a customer's contact is picked and
  // its phone number altered, the record gets its own copy and the customer keeps the old number.
  // Without a name nothing is saved.
  if (name) saveContact(company, { ...contact, name, customerId, associationId: recordId, isMain: true });
}

/**
 * Keyed by the targetStatus of the request: 0 for one's own leads, 1 for those of people one may
 * act for, 2 for the pool.
 */
const scopes: Record<string, (company: Company, me: Person, lead: LeadRecord) => boolean> = {
  0: (_, me, { chargeId }) => chargeId === me.userGuid,
  // One's own leads are left out, so that none is counted under both tabs.
  1: (company, me, { chargeId }) => chargeId !== me.userGuid && mayActFor(company, me, chargeId),
  2: (_, __, { isFree }) => !!isFree,
};
/**
 * The filters add up, and an empty one lets everything through. Several statuses or tags widen the
 * search within their own filter: one match is enough. A targetStatus without a scope yields no
 * leads.
 */
const findLeads = ({ company, me, args }: Call, targetStatus: string) =>
  leads(company).all.filter(
    (lead) =>
      !lead.isRegistered &&
      scopes[targetStatus]?.(company, me, lead) &&
      holds(`${lead.name}${lead.describe}`, args.filter) &&
      holds(lead.customername, args.customername) &&
      (!args.chargeId?.length || args.chargeId.some(({ id }: { id: string }) => id === lead.chargeId)) &&
      (!listed(args.status).length || listed(args.status).includes(lead.status!)) &&
      within(lead.creationTime, args.startCreationTime, args.endCreationTime) &&
      (!listed(args.tagIds).length || lead.tags?.some(({ id }) => listed(args.tagIds).includes(id))),
  );
crm.post(at('clue/getPaged'), 'page rows targetStatus', (call) =>
  pageOf(findLeads(call, call.args.targetStatus), call.args),
);

/**
 * The position of each name is the targetStatus it is counted with, so the order must match the
 * keys of scopes.
 */
const tabNames = ['我的线索', '下属线索', '线索公海'];
// Each tab is counted with the same search as its list. The last one searches potential
// information, so the question is first put into that search's field names.
crm.post(at('clue/getPagedTypeCount'), '', (call) => [
  ...tabNames.map((targetStatusName, status) => ({ targetStatusName, total: findLeads(call, String(status)).length })),
  { targetStatusName: '潜在信息', total: findPotential({ ...call, args: asPotential(call.args) }).length },
]);
/** The question about leads as one about potential information, whose search looks for the customer. */
const asPotential = ({ filter, customername, startCreationTime, endCreationTime, isViewedAll }: Call['args']) => ({
  CustomerName: customername || filter,
  ReceiveBeginDate: startCreationTime,
  ReceiveEndDate: endCreationTime,
  IsViewedAll: isViewedAll,
});

crm.get(at('clue/crmClueDetailById'), 'id', ({ company, me, args }) => {
  const clueInfo = leads(company).get(args.id);
  allowReading(company, me, clueInfo.id);
  return { clueInfo, customerContactStakeholderDto: contactOf(company, clueInfo.id, clueInfo.customerid) };
});

function saveLead({ company, me }: Pick<Call, 'company' | 'me'>, body: Call['args']) {
  // The body has the nested shape of the form, with the lead under clueEdit and its contact beside
  // it.
  const { id, chargeUser, ...edit } = body.clueEdit ?? refuse('缺少线索信息');
  if (!edit.name || !edit.status || !edit.customerid) refuse('线索名称、状态和客户不能为空');
  // The department goes with the owner, so it is held back here and only written along with the
  // owner below.
  const { dept, deptName, ...facts } = edit;
  const before = id && leads(company).get(id);
  // Changing needs more than reading: a lead's provider gets this far and is stopped here.
  if (before) allowChanging(company, me, before.id);
  // The owner is the person chosen, else whoever has the lead already, else the caller.
  const owner = company.person(chargeUser?.id ?? '') ?? company.person(before?.chargeId ?? '') ?? me;
  // True for a new lead as well, since there is no earlier owner to compare with.
  const isNew = owner.userGuid !== before?.chargeId;
  const change = {
    ...facts,
    // A free lead belongs to whoever takes it, not to whoever completes it.
    ...(!before?.isFree && {
      chargeId: owner.userGuid,
      chargeName: owner.realName,
      dept: dept ?? owner.departmentId,
      deptName: deptName ?? company.departmentName(owner),
    }),
  };
  // Handing over is limited to one's own department or people one leads. An edit that leaves the
  // owner alone skips this, so somebody who may change a lead can save it whatever the owner's
  // department. A new lead of one's own passes, the departments being the same.
  if (!before?.isFree && isNew)
    allow(owner.departmentId === me.departmentId || company.leads(me, owner), '只能分配给本部门的同事');
  const lead = before ? leads(company).change(id, change) : leads(company).add({ ...change, creationTime: time(0) });
  // Comes last because a new lead has no id to hang the contact on before it is added.
  keepContact(company, lead.id, body.customerContactEditDto);
  return lead;
}
crm.post(at('clue/clueCreateOrUpdate'), 'clueEdit', (call) => saveLead(call, call.args).id);

/** Takes customers of a pool, and the free leads of customers, for whoever is quicker. */
crm.post(at('customer/customerReceive'), '', ({ company, me, args }) => {
  // First looks up and checks everything wanted, and only then takes it. If one customer of
  // several has gone to somebody else, the request is refused and none is taken.
  const wanted = elements<string>(args).map((id) => {
    const customer = customers(company).get(id);
    const free = leads(company).all.filter(({ customerid, isFree }) => isFree && customerid === id);
    // Refused only if there is nothing to take: the customer is outside the pool, has no free
    // leads and belongs to somebody else. One's own customer passes, even with nothing left to
    // take.
    if (!customer.pool && !free.length && customer.chargeId !== me.userGuid)
      refuse(`客户「${customer.name}」已被${customer.chargeName}领取`);
    return { customer, free };
  });
  for (const { customer, free } of wanted) {
    if (customer.pool) own(company, customer.id, me);
    // Clearing isFree and setting the person in charge go together: the first takes the lead out
    // of the pool's list, the second puts it into the caller's.
    for (const lead of free)
      leads(company).change(lead.id, { isFree: false, chargeId: me.userGuid, chargeName: me.realName });
  }
});

// Potential information
const potentials = collection<PotentialInfo & { isInvalid?: boolean; isUsed?: boolean }>('crmPotential', () =>
  [
    ['新渡汽修中心', '田文清', '13862145501 / 13862145502', '想了解小型举升机', 0, undefined],
    ['启锐精密科技有限公司', '贺敏', '13862149001', '展会上问过零件代工', 1, undefined],
    ['恒越机电有限公司', '顾明远', '13915620000、0512-66201188', '需要第二家刀具供应商', 2, 'c1'],
    ['东仓物流园', '冯立新', undefined, '园区想装一批地磅', 5, undefined],
  ].map(([customerName, contactName, phone, describe, days, customerInfoId], index) => ({
    id: `i${index + 1}`,
    customerName: customerName as string,
    contactName: contactName as string,
    phone: phone as string | undefined,
    email: index ? undefined : 'tian@xindu.example',
    describe: describe as string,
    sourceName: sources[index]!.text,
    sourceOper: '孙雨桐',
    sourcePhone: '13812906011',
    customerInfoId: customerInfoId as string | undefined,
    receiveTime: time(days as number),
  })),
);
/**
 * Handled entries stay hidden unless all are asked for. The flag is compared as text, so both true
 * and 'true' count.
 */
const findPotential = ({ company, args }: Call) =>
  potentials(company).all.filter(
    ({ customerName, receiveTime, isInvalid, isUsed }) =>
      (String(args.IsViewedAll) === 'true' || !(isInvalid || isUsed)) &&
      holds(customerName, args.CustomerName) &&
      within(receiveTime, args.ReceiveBeginDate, args.ReceiveEndDate),
  );
crm.get(at('clue/potentialCluePaged'), 'page rows', (call) => pageOf(findPotential(call), call.args));

/**
 * An entry can be handled once, either declared invalid or made into a lead or a customer. The
 * callers set the flag on the entry returned here.
 */
const unused = (company: Company, id: string) => {
  const found = potentials(company).get(id);
  if (found.isInvalid || found.isUsed) refuse('该潜在信息已被处理');
  return found;
};
crm.post(at('clue/upInvalidIdentifier'), 'id', ({ company, args }) => {
  unused(company, args.id).isInvalid = true;
});
crm.post(at('clue/potentialClue'), 'id clueInfoEdit', (call) => {
  const found = unused(call.company, call.args.id);
  // Saving comes before the mark. If saveLead refuses, say for a missing name, the entry stays
  // open and can be tried again.
  saveLead(call, call.args.clueInfoEdit);
  found.isUsed = true;
});
crm.post(at('customer/potentialCustomer'), 'id customerEdit', (call) => {
  const found = unused(call.company, call.args.id);
  // The same order as for a lead: the entry counts as used only once the customer has been
  // created.
  createCustomer(call, call.args.customerEdit);
  found.isUsed = true;
});

// The register, into which anybody of the CRM writes leads
crm.get(at('clueRegister/getPaged'), 'page rows', ({ company, me, args }) =>
  leads(company).page(
    args,
    ({ isRegistered, providerId, name }) =>
      isRegistered && holds(name, args.name) && mayActFor(company, me, providerId),
  ),
);
crm.get(at('clueRegister/getClueRegisterDetail'), 'id', ({ company, me, args }) => {
  const clueInfo = leads(company).get(args.id);
  // The guard covers registered leads too, so the colleague who wrote one down can open it as its
  // provider.
  allowReading(company, me, clueInfo.id);
  return { clueInfo, customerContactStakeholderDto: contactOf(company, clueInfo.id) };
});
crm.post(at('clueRegister/create'), 'clueEdit', ({ company, me, args }) => {
  const { clueEdit, customerContactEditDto } = args;
  // The register asks for the customer's name, whereas saveLead insists on the id of a known
  // customer.
  if (!clueEdit.name || !clueEdit.customername) refuse('线索名称和客户名称不能为空');
  // The provider, the time and the register's mark stand after the spread, so fields of the same
  // name in the request don't count. The provider is whoever is asking.
  const lead = leads(company).add({
    ...clueEdit,
    isRegistered: true,
    providerId: me.userGuid,
    creationTime: time(0),
  });
  keepContact(company, lead.id, customerContactEditDto);
});
