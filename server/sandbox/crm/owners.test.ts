/*
 * Checks through the request handlers who owns customers, leads and opportunities after changes,
 * claims, returns and approvals. Each test builds its own setup with crm(), sends requests as a
 * staff number through ask, and then reads the collections or a further answer. The steps within a
 * test build on each other, so their order matters. The last two tests cover the main contact and
 * the news that a new sales member gets.
 */
import { expect, it } from 'vitest';
import { crm } from '../base/callers';
import { audits } from './audits';
import { contacts, customers } from './customers';
import { leads } from './leads';
import { opportunities } from './opportunities';

/**
 * Takes the id of the first match; when the sample data has none, the access to id throws and the
 * test fails there.
 */
const free = <Row extends { id: string }>(rows: Row[], isFree: (row: Row) => unknown) => rows.find(isFree)!.id;

it('a pool’s customer that is changed stays there, or goes to the owner who was chosen, with a record of it', async () => {
  const { company, ask, id } = crm();
  const customer = free(customers(company).all, ({ pool }) => pool === 'public');
  // Sends only the edited fields along with the id, as 30211.
  const change = (edit: object) =>
    ask('30211', 'customer/customerInfo2', { customerInfoEdit: { id: customer, ...edit }, pcOrApp: 1 });
  await change({ shortName: '新简称', dept: 'D2' });
  // The department sent with the edit isn't taken over while the customer stays in the pool; the
  // short name is.
  expect(customers(company).get(customer)).toMatchObject({ pool: 'public', shortName: '新简称', dept: undefined });
  await change({ chargeId: id('30212'), chargeName: '黄嘉怡' });
  expect(customers(company).get(customer)).toMatchObject({ pool: undefined, chargeName: '黄嘉怡' });
  // The newest entry of the log is expected first, and it names the person who was chosen.
  const { said } = await ask('30212', `customer/chargeLogList?id=${customer}`);
  expect(said[0]).toMatchObject({ memberName: '黄嘉怡' });
  // Having given the customer to 30212, 30211 can't take it back by the same request.
  expect((await change({ chargeId: id('30211') })).status).toBe(403);
});

it('a claim whose answer was lost may go out again; a colleague hears whose the customer is', async () => {
  const { company, ask } = crm();
  const customer = free(customers(company).all, ({ pool }) => pool === 'public');
  const claim = (who: string) => ask(who, 'customer/claimCustomerAndFollow', { id: customer });
  // The array awaits the claims one after the other, so the second one meets a customer that 30211
  // already holds and must still succeed.
  expect([(await claim('30211')).status, (await claim('30211')).status]).toEqual([200, 200]);
  expect((await claim('30212')).said.error.message).toMatch('已被陈志远领取');
  // Two successful answers, yet one log entry: the repeat must not be recorded as another change
  // of owner.
  expect((await ask('30211', `customer/chargeLogList?id=${customer}`)).said).toHaveLength(1);
});

it('a return that is agreed to late takes nobody’s customer but the former owner’s', async () => {
  const { company, ask, id } = crm();
  const returnHighSeasCustomerEdits = [{ customerId: 'c1' }, { customerId: 'c2' }];
  const words = { applyTime: '2027-03-09 10:00', reason: '不再合作', isCommit: true };
  await ask('30211', 'returnHighSeas/returnHighSeas', { ...words, returnHighSeasCustomerEdits });
  // The request just sent is expected at the front of the audits.
  const businessIds = [audits(company).all[0]!.id];
  const chargeId = id('30212');
  // Between request and approval c1 moves to 30212, which is what makes the approval late for that
  // customer.
  await ask('30101', 'customer/customerDistribution', { customerIds: ['c1'], chargeId, chargeName: '黄嘉怡' });
  await ask('30101', 'audit/auditMultiCombineBiz', { businessIds, isPass: true, remark: '同意' });
  // c1 keeps its new owner, while c2, still with the former one, loses theirs.
  expect(['c1', 'c2'].map((customer) => customers(company).get(customer).chargeName)).toEqual(['黄嘉怡', undefined]);
});

it('free leads and opportunities stay free, whatever owner the form sends', async () => {
  const { company, ask, id } = crm();
  const lead = free(leads(company).all, ({ isFree }) => isFree);
  const { said } = await ask('30211', `clue/crmClueDetailById?id=${lead}`);
  const owner = { id: id('30211'), name: '陈志远' };
  // The contact sent back is the one the detail answer gave, with only the customer's name spelled
  // differently.
  const customerContactEditDto = { ...said.customerContactStakeholderDto, customerName: '写法不同' };
  await ask('30211', 'clue/clueCreateOrUpdate', {
    clueEdit: { ...said.clueInfo, name: '改过的', chargeUser: owner },
    customerContactEditDto,
  });
  expect(leads(company).get(lead)).toMatchObject({ name: '改过的', isFree: true, chargeId: undefined });
  // The customer's own contact is none of the lead's.
  expect(contacts(company).all.filter(({ associationId }) => associationId === lead)).toEqual([]);

  const deal = free(opportunities(company).all, ({ isFree }) => isFree);
  // The stored record is sent back whole with a principal added. The win rate must change, while
  // the record stays free and without a principal.
  const opportunityEdit = { ...opportunities(company).get(deal), winrate: 90, principalUser: owner };
  await ask('30211', 'opportunity/opportunityCreateOrUpdate', { opportunityEdit });
  expect(opportunities(company).get(deal)).toMatchObject({ winrate: 90, isFree: true, principalId: undefined });
});

it('has one main contact, however it came', async () => {
  const { company, ask } = crm();
  // Counts the main contacts of c1 alone, and is a function so that it reads the collection after
  // the request.
  const mains = () => contacts(company).all.filter(({ customerId, isMain }) => customerId === 'c1' && isMain);
  const contact = { name: '甲', phone: '1', customerId: 'c1', associationId: 'c1', selectObjects: 1, isMain: true };
  await ask('30211', 'contact/customerContactAdd', contact);
  // The lengths must match too, so a former main contact that kept its mark would fail this.
  expect(mains()).toMatchObject([{ name: '甲' }]);
});

it('a new sales member hears of it and finds the customer among their own', async () => {
  const { ask, id } = crm();
  // The body is keyed by position, here a single entry under 0.
  await ask('30211', 'customer/returnHighSeas', {
    0: { relationId: 'c2', operatorId: id('30213'), realName: '罗文斌' },
  });
  const own = await ask('30213', 'customer/getCustomerInfoListPaged?targetStatus=1&pagingSearchClose=true');
  expect(own.said.rows.map((row: { id: string }) => row.id)).toContain('c2');
  // One row per page is enough, because the newest message is expected first.
  const news = await ask('30213', `message/messagePaged?page=1&rows=1&OperatorGuid=${id('30213')}`);
  expect(news.said.rows[0].msgContent).toMatch('陈志远请您一起跟进');
});
