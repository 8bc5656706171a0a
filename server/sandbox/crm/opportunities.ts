/*
 * Holds a company's sales opportunities and answers the requests that list, show, save, claim and
 * quote them. A record either has a principal or is free for anybody to claim, and the guard, the
 * list scopes and the save handler all depend on that difference. Saving can also turn a lead into
 * an opportunity, which closes the lead. The last handlers combine opportunities with leads and
 * customers, for a customer's page, for a search and for the team behind a record.
 */
import dayjs from 'dayjs';
import type { Opportunity } from '../../../src/modules/crm/records';
import { collection, pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { allow, refuse } from '../base/sandbox';
import { at, crm, elements, holds, listed, mayActFor, within } from './backEnd';
import { leadStatuses, sources, stages } from './choices';
import { customers } from './customers';
import { contactOf, keepContact, leads } from './leads';
import { allowChanging, allowReading, guard, mayReadRecord } from './rights';

interface OpportunityRecord extends Opportunity {
  creationTime: string;
  isFree?: boolean;
}
/**
 * Minutes are the finest unit kept, in a form whose text order is also its time order.
 */
const time = (daysAgo: number) => dayjs().subtract(daysAgo, 'day').format('YYYY-MM-DD HH:mm');

/** The name goes behind the customer's. */
type Sample = [name: string, customer: string, stage: number, price: number, owner?: string];
/**
 * The customer is an id in the customers collection, the stage is an index into stages, and a row
 * without a staff number becomes a free opportunity.
 */
const samples: Sample[] = [
  ['年度供货', 'c1', 3, 268, '30211'],
  ['传送设备', 'c4', 2, 45.5, '30211'],
  ['封口机 4 台', 'c3', 1, 38, '30211'],
  ['叶轮外协', 'c7', 2, 96, '30212'],
  ['备件供应', 'c11', 0, 12, '30213'],
  ['线束工装', 'c12', 0, 8.6],
  ['上料机械手', 'c10', 1, 54],
];
export const opportunities = collection<OpportunityRecord>('crmOpportunity', (company) =>
  samples.map(([what, customerId, stage, estimateprice, account], index) => {
    // Without an account no number matches, so person stays undefined; the principal fields are
    // then empty and isFree is true. For 30211 the record gets that person's id and name instead.
    const person = company.people.find(({ number }) => number === account);
    // Names, department and address are copied from the customer when the samples are built. The
    // derived numbers follow the row: stage 3 gives a win rate of 40 + 3 * 15 = 85, and the third
    // row (index 2) was created 2 * 9 + 3 = 21 days ago.
    const customer = customers(company).get(customerId);
    return {
      id: `b${index + 1}`,
      name: `${customer.shortName}${what}`,
      statusName: '跟进中',
      offerStatusName: index ? '未认定' : '已认定',
      customerid: customer.id,
      customername: customer.name,
      dept: customer.dept,
      deptName: customer.deptName,
      area: customer.area,
      address: customer.address,
      estimateprice,
      winrate: 40 + stage * 15,
      source: sources[index % sources.length]!.id,
      sourceName: sources[index % sources.length]!.text,
      stageId: stages[stage]!.id,
      stage: stages[stage]!.text,
      tags: [],
      providerName: '孙雨桐',
      providerPhone: '13812906011',
      principalId: person?.userGuid,
      principal: person?.realName,
      lastFollowerTime: time(index),
      creationTime: time(index * 9 + 3),
      isFree: !person,
    };
  }),
);

guard((company, me, id) => {
  const record = opportunities(company).find(id);
  // An id that is no opportunity gets no verdict here, which is different from a refusal.
  if (!record) return undefined;
  // Reading and changing go together: a free record is open to everybody, an owned one to those
  // who may act for its principal.
  const change = !!record.isFree || mayActFor(company, me, record.principalId);
  return { read: change, change };
});

/**
 * The keys are the status values of the list request. 0 is one's own, 1 is what others own and the
 * caller may act for, 2 is the free ones.
 */
const scopes: Record<string, (company: Company, me: Person, record: OpportunityRecord) => boolean> = {
  0: (_, me, { principalId }) => principalId === me.userGuid,
  1: (company, me, { principalId }) => principalId !== me.userGuid && mayActFor(company, me, principalId),
  2: (_, __, { isFree }) => !!isFree,
  // Those that an intent confirmation form may name.
  3: (company, me, { principalId, stage }) =>
    mayActFor(company, me, principalId) && stage !== '赢单' && stage !== '输单',
};
crm.get(at('opportunity/getOpportunityPage'), 'status', ({ company, me, args }) => {
  // The conditions must hold together, and an empty list of stages, principals or tags doesn't
  // narrow anything. An unknown status finds no scope and so gives an empty result, not an error.
  // The text in filter counts only where name is absent.
  const found = opportunities(company).all.filter(
    (record) =>
      scopes[args.status]?.(company, me, record) &&
      holds(record.name, args.name ?? args.filter) &&
      holds(record.customername, args.customerName) &&
      (!listed(args.stages).length || listed(args.stages).includes(record.stageId!)) &&
      (!listed(args.principalIds).length || listed(args.principalIds).includes(record.principalId!)) &&
      within(record.creationTime, args.startCreationTime, args.endCreationTime) &&
      (!listed(args.tagIds).length || record.tags?.some(({ id }) => listed(args.tagIds).includes(id))),
  );
  // With paging switched off the whole result comes back in the same shape, so callers read rows
  // and total either way.
  return args.pagingSearchClose === 'true' ? { rows: found, total: found.length } : pageOf(found, args);
});

crm.get(at('opportunity/opportunityById'), 'id', ({ company, me, args }) => {
  const record = opportunities(company).get(args.id);
  allowReading(company, me, record.id);
  // The form wants the principal as one object with id and name; a free record has none, and the
  // value stays undefined.
  const principalUser = record.principalId && { id: record.principalId, name: record.principal };
  return {
    opportunityInfo: { ...record, principalUser },
    customerContactStakeholderDto: contactOf(company, record.id, record.customerid),
  };
});

crm.post(at('opportunity/opportunityCreateOrUpdate'), 'opportunityEdit', ({ company, me, args }) => {
  // These four are taken out so that they aren't stored with the record; the rest of the form goes
  // into edit.
  const { id, clueId, clueName, principalUser, ...edit } = args.opportunityEdit;
  if (!edit.name || !edit.customerid || !edit.stageId) refuse('商机名称、阶段和客户不能为空');
  // An empty id means a new opportunity, and before then stays falsy through the rest of the
  // handler.
  const before = id && opportunities(company).get(id);
  if (before) allowChanging(company, me, before.id);
  if (clueId) allowChanging(company, me, leads(company).get(clueId).id);
  // The owner is the person chosen in the form, else the present principal, else the caller.
  const owner = company.person(principalUser?.id ?? '') ?? company.person(before?.principalId ?? '') ?? me;
  // Checked only when the owner would change. A new record created without a choice falls to the
  // caller, who passes as a member of the same department; saving one's record without reassigning
  // it skips the check.
  if (!before?.isFree && owner.userGuid !== before?.principalId)
    allow(owner.departmentId === me.departmentId || company.leads(me, owner), '只能分配给本部门的同事');
  const change = {
    ...edit,
    // A free one belongs to whoever takes it, not to whoever completes it.
    ...(!before?.isFree && { principalId: owner.userGuid, principal: owner.realName }),
  };
  // The lead is examined before anything is written, so a second conversion is refused without
  // leaving another opportunity behind.
  const converted = clueId && leads(company).get(clueId);
  const done = leadStatuses[3]!;
  if (converted?.statusName === done.text) refuse('该线索已转为商机');
  const record = before
    ? opportunities(company).change(id, change)
    : opportunities(company).add({
        ...change,
        statusName: '跟进中',
        offerStatusName: '未认定',
        creationTime: time(0),
      });
  // The lead is closed after the opportunity is stored; from then on the check above refuses it.
  if (converted) leads(company).change(clueId, { status: done.id, statusName: done.text });
  keepContact(company, record.id, args.customerContactEditDto);
  return record.id;
});

crm.post(at('opportunity/opportunityReceive'), '', ({ company, me, args }) => {
  for (const id of elements<string>(args)) {
    const record = opportunities(company).get(id);
    // Claiming again what one already holds passes and writes the same owner, so a repeated
    // request does no harm. A record held by somebody else is refused with the holder's name.
    if (!record.isFree && record.principalId !== me.userGuid)
      refuse(`商机「${record.name}」已被${record.principal}领取`);
    opportunities(company).change(id, { isFree: false, principalId: me.userGuid, principal: me.realName });
  }
});

crm.post(at('opportunity/submitOfferStatus'), 'infos offerTime', ({ company, me, args }) => {
  // The records are collected first and checked together, so one that the caller may not act for
  // stops the request before any status changes.
  const wanted = args.infos.map(({ id }: { id: string }) => opportunities(company).get(id)) as OpportunityRecord[];
  allow(
    wanted.every(({ principalId }) => mayActFor(company, me, principalId)),
    '只能为自己和下属的商机申请报价',
  );
  for (const { id } of wanted) opportunities(company).change(id, { offerStatusName: '报价中' });
});

/** A customer's leads and opportunities. */
crm.get(at('customer/clueInfoForCustomer'), 'id', ({ company, me, args }) =>
  leads(company).all.filter(({ id, customerid }) => customerid === args.id && mayReadRecord(company, me, id)),
);
// What the caller may not read drops out of the list; it doesn't fail the request.
crm.get(at('customer/opportunityInfoForCustomer'), 'id', ({ company, me, args }) =>
  opportunities(company).all.filter(({ id, customerid }) => customerid === args.id && mayReadRecord(company, me, id)),
);

/** One search over customers, leads and opportunities: what a plan or a visit is about. */
crm.get(at('customer/getCustomerInfoPageOutput'), '', ({ company, me, args }) => {
  // The owner's field differs by collection, chargeId or principalId, so its name is passed in.
  // The type number and its label tell the caller which collection typeId belongs to.
  const found = <Row extends { id: string; name: string }>(
    rows: Row[],
    owner: keyof Row,
    type: number,
    typeName: string,
  ) =>
    rows
      .filter((row) => mayActFor(company, me, row[owner] as string) && holds(row.name, args.filter))
      .map(({ id, name }) => ({ name, type, typeName, typeId: id }));
  return {
    rows: [
      ...found(customers(company).all, 'chargeId', 0, '客户'),
      ...found(leads(company).all, 'chargeId', 1, '线索'),
      ...found(opportunities(company).all, 'principalId', 2, '商机'),
    ],
  };
});

/** Who works on a lead or an opportunity. */
crm.get(at('relation/team'), 'relationId', ({ company, me, args }) => {
  // The id may belong to a lead or an opportunity, so both collections are searched after the
  // right to read is checked.
  allowReading(company, me, args.relationId);
  const lead = leads(company).find(args.relationId);
  const opportunity = opportunities(company).find(args.relationId);
  const person = company.person(lead?.chargeId ?? opportunity?.principalId ?? '');
  if (!person) return [];
  const leader = company.people.find((each) => each.role === 'leader' && each.departmentId === person.departmentId);
  const since = (lead ?? opportunity)?.creationTime;
  // The person in charge comes first and the department's leader second. When they are the same
  // person, or there is no leader, the second entry is dropped and one row remains.
  return [person, leader].flatMap((each, index) =>
    each && (!index || each !== person)
      ? {
          id: each.userGuid,
          deptTitle: company.departmentName(each),
          memberName: each.realName,
          isChargeName: index ? '协作人' : '负责人',
          creationTime: since,
        }
      : [],
  );
});
