/*
 * Checks through requests who may read or change what, and that stored records count for more than
 * what a request claims. Each case opens its own crm(), asks under an account number and looks at
 * the status; several then read the collections of the same company to see what was really stored.
 * The expected results rest on who owns the sample records, so moving c1, c7 or b1 to somebody
 * else changes what is tested. Requests within one test build on each other and must keep their
 * order.
 */
import { expect, it } from 'vitest';
import { crm } from '../base/callers';
import { contacts, customers, mainContactOf } from './customers';
import { intentForms } from './intentForms';
import { opportunities } from './opportunities';

// c1, l1 and b1 are 30211's, c7, l6 and b4 are 30212's, who also helps with c1; 30101 leads both.
it.each<[who: string, what: string, body: object | undefined, status: number]>([
  ['20418', 'customer/getCustomerInfoListPaged', undefined, 403],
  ['20107', 'clue/getPaged', { page: 1, rows: 9, targetStatus: 2 }, 403],
  ['30211', 'customer/customerInfoFirst?id=c7', undefined, 403],
  ['30101', 'customer/customerInfoFirst?id=c7', undefined, 200],
  ['30212', 'customer/customerInfoFirst?id=c1', undefined, 200],
  ['30212', 'customer/customerInfo2', { customerInfoEdit: { id: 'c1', name: 'x' }, pcOrApp: 1 }, 403],
  ['30211', 'contact/customerContactSelect?customerId=c7', undefined, 403],
  ['30211', 'contact/batchStakeholder', { 0: 'p901' }, 200],
  ['30213', 'contact/batchStakeholder', { 0: 'p901' }, 403],
  ['30213', 'file/fileInfos?id=c1', undefined, 403],
  ['30213', 'file/delayFileInfo', { id: 'f1', tmpId: 'c1' }, 403],
  ['30211', 'file/delayFileInfo', { id: 'f1', tmpId: 'c1' }, 200],
  ['30211', 'clue/crmClueDetailById?id=l6', undefined, 403],
  ['30211', 'opportunity/opportunityById?id=b4', undefined, 403],
  ['30211', 'androidFollowPlan/androidGetPlanRecordPage?relationId=l6&relationType=1', undefined, 403],
  ['30211', 'letterOfIntent/letterOfIntentInfo?id=y3', undefined, 403],
])('answers %s about %s with %4$i', async (who, what, body, status) => {
  expect((await crm().ask(who, what, body)).status).toBe(status);
});

// Customers without an owner may be listed too, hence the undefined. The sets must be equal, so
// the test also fails if either kind is missing from the rows.
it('lists nobody else’s customers', async () => {
  const { company, ask, id } = crm();
  const { said } = await ask('30211', 'customer/getCustomerInfoListPaged?pagingSearchClose=true');
  const owners = said.rows.map((row: { id: string }) => customers(company).get(row.id).chargeId);
  expect(new Set(owners)).toEqual(new Set([id('30211'), undefined]));
});

it('changes no contact of another customer, however it is named', async () => {
  const { company, ask } = crm();
  const foreign = mainContactOf(company, 'c7')!;
  // The name is copied before the request, since the record itself might be changed by it.
  const { name } = foreign;
  // The foreign contact is sent along with c1, which 30211 may change. The right to c1 must not be
  // enough: what counts is the customer to whom the contact belongs.
  const customerContactEditDtos = [{ id: foreign.id, name: '改名' }];
  const { status } = await ask('30211', 'customer/customerInfo2', {
    customerInfoEdit: { id: 'c1' },
    pcOrApp: 1,
    customerContactEditDtos,
  });
  expect([status, contacts(company).get(foreign.id).name]).toEqual([403, name]);
});

it('files no plan in somebody else’s name, also about a lead', async () => {
  const { ask, id } = crm();
  const plan = {
    ...{ content: '拜访', customerId: 'c1', customerName: 'x', planStartTime: '2030-01-01 09:00', planEndTime: '' },
    ...{
      recentlyFollowWay: '1',
      contactName: '',
      contactPhone: '',
      operList: [],
      relationId: 'l1',
      relationBusiness: 15,
    },
  };
  // The same plan is filed each time; only who asks and whose plan it is to be differ.
  const file = (who: string, owner: string) =>
    ask(who, 'androidFollowPlan/androidPlanCreate', { ...plan, chargeOperId: id(owner) });
  // 30212 helps with c1 and still can't file a plan for 30211, whereas 30101 can, as the one who
  // leads 30211.
  expect((await file('30212', '30211')).status).toBe(403);
  expect((await file('30101', '30211')).status).toBe(200);
});

it('decides itself what a sale brings', async () => {
  const { company, ask } = crm();
  const form = { customerId: 'c1', opportunityId: 'b1', opportunityName: 'x', launchDate: '2030-01-01', amount: 3 };
  const { said } = await ask('30211', 'letterOfIntent/letterOfIntentCreate', {
    ...form,
    rewardAmount: 1e6,
    isSumbit: true,
  });
  // The request asked for a reward of 1,000,000, but 800 is stored.
  expect(intentForms(company).get(said).rewardAmount).toBe(800);
});

it('keeps its approvals when a contact has been deleted', async () => {
  const { company, ask } = crm();
  const ids = contacts(company)
    .all.filter(({ customerId }) => customerId === 'c1')
    .map(({ id }) => id);
  // Spreading the array gives an object with the keys 0, 1 and so on, the shape in which this
  // route takes its ids.
  expect((await ask('30211', 'contact/batchStakeholder', { ...ids })).status).toBe(200);
  // The list of approvals must still open for 30101 now that the contacts are gone.
  expect((await ask('30101', 'audit/getMyAuditList?page=1&rows=9&state=2')).status).toBe(200);
});

it('renames no contact of the customer with an opportunity', async () => {
  const { company, ask } = crm();
  const { said } = await ask('30211', 'opportunity/opportunityById?id=b1');
  const { opportunityInfo: opportunityEdit, customerContactStakeholderDto: contact } = said;
  const save = (name: string) =>
    ask('30211', 'opportunity/opportunityCreateOrUpdate', {
      opportunityEdit,
      customerContactEditDto: { ...contact, name },
    });
  // A function and not a value, because the contacts are counted again after each save.
  const own = () => contacts(company).all.filter(({ associationId }) => associationId === 'b1');
  expect((await save(contact.name)).status).toBe(200);
  // Saving with the name unchanged must not create a contact of the opportunity's own.
  expect(own()).toEqual([]);
  await save('新的联系人');
  // A new name leaves the customer's main contact as it was and creates a separate contact that
  // belongs to b1.
  expect(mainContactOf(company, opportunities(company).get('b1').customerid)?.name).toBe(contact.name);
  expect(own()).toMatchObject([{ name: '新的联系人' }]);
});

it('pays for an invoice once, and for no more than what stands on it', async () => {
  const { ask, id } = crm();
  const upload = async (number: string) => {
    const invoiceDtos = [{ typeDescription: '电子普通发票', number, total: '100.00' }];
    return (await ask('30211', 'expense/uploadInvoice', { invoiceDtos })).said[0];
  };
  // With a routeId the cost is sent as type 0 and tied to that trip, otherwise as type 1.
  const submit = async (amount: number, invoiceDtos: object[], routeId?: string) => {
    const detailEdits = [{ id: 'cost', type: routeId ? 0 : 1, amount, routeId }];
    return (await ask('30211', 'expense/expenseCreateAndSumbit', { title: '拜访', detailEdits, invoiceDtos })).status;
  };
  const paper = await upload('1');
  // The invoice stands at 100.00, so a cent more is too much. Sending it twice doesn't make it
  // 200, and neither does a total rewritten in the request.
  expect(await submit(100.01, [paper])).toBe(403);
  expect(await submit(200, [paper, paper])).toBe(403);
  expect(await submit(200, [{ ...paper, total: 200 }])).toBe(403);
  // The one claim that passes uses up both the invoice and the trip, on which the next three
  // refusals depend.
  expect(await submit(100, [paper], 'trip')).toBe(200);
  expect(await submit(100, [paper])).toBe(403);
  // Uploading number 1 again doesn't help: it is the number that was paid for, not the upload.
  expect(await submit(100, [await upload('1')])).toBe(403);
  // Invoice 2 is new, so the refusal comes from the trip, which has been claimed already.
  expect(await submit(100, [await upload('2')], 'trip')).toBe(403);
  // What was refused has left no draft behind.
  const mine = (state: number) =>
    `expense/expensePageOutputs?page=1&rows=9&statusEnum=${state}&CreatorId=${id('30211')}`;
  expect((await ask('30211', mine(1))).said.total).toBe(1);
  // Six claims were refused above; a draft left by one of them would raise this count.
  expect((await ask('30211', mine(0))).said.total).toBe(3);
});

it('submits no claim whose invoice was deleted', async () => {
  const { ask } = crm();
  await ask('30211', 'expense/deleteInvoice', { id: 'invoice-cost1-1' });
  // The intact expense2 comes first on purpose: the claim without its invoice, further back, must
  // still stop the whole batch.
  expect((await ask('30211', 'expense/batchCommitExpense', { id: ['expense2', 'expense1'] })).status).toBe(403);
  // On its own expense2 goes through, which shows that expense1 was the reason for the refusal.
  expect((await ask('30211', 'expense/batchCommitExpense', { id: ['expense2'] })).status).toBe(200);
});
