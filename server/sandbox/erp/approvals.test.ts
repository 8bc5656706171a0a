/*
 * Plays the expense back end through requests of several accounts and checks mostly the answered
 * status: who may decide, what a delegation changes, who sees trips and files, and which costs are
 * refused. Tests get their callers from `expenses` and lean on the sample documents, whose authors
 * and leaders are noted above the first table. Within a test the order of requests matters, as
 * later ones build on what earlier ones stored.
 */
import { expect, it } from 'vitest';
import type { TravelPath } from '../../../src/modules/erp/related/api';
import { applications } from '../attendance/applications';
import { fieldSigns } from '../attendance/fieldSignIn';
import { callersOf } from '../base/callers';
import { erpFiles as files } from '../base/erp';

/**
 * Called anew in each test: `document2` is decided in more than one of them, so they need records
 * nobody has touched yet.
 */
function expenses() {
  const callers = callersOf('/erp/api/ERP/expense');
  const { ask } = callers;
  // Gives back just the status, 200 for a decision taken and 403 for a refusal. The remark is
  // filled in because an empty one would be refused too and hide the reason under test.
  const decide = async (account: string, id: string, isPass = true) =>
    (await ask(account, 'auditBatchReturnExpense', { ids: [id], isPass, remark: '同意' })).status;
  return { ...callers, decide };
}

// document2 is 30212's, document3 is 20418's; 30101 and 20107 lead them. document4 waits for 10001.
it.each([
  ['its own author', '30212', 'document2', 403],
  ['a stranger', '20107', 'document2', 403],
  ['the next but one', '10001', 'document2', 403],
  ['the leader', '30101', 'document2', 200],
  ['the leader once more', '30101', 'document4', 403],
  ['the administration', '10001', 'document4', 200],
])('lets %s decide or not', async (_, who, document, status) => {
  expect(await expenses().decide(who, document)).toBe(status);
});

it('ends with a return: nobody decides any more, and its author can’t change it', async () => {
  const { ask, decide, id } = expenses();
  // The leader's return closes the document, so the next approver is refused afterwards, and so is
  // the author's edit.
  expect(await decide('30101', 'document2', false)).toBe(200);
  expect(await decide('10001', 'document2')).toBe(403);
  const body = { id: 'document2', title: 'x', applicantId: id('30212'), applicantDate: '2027-03-09', detailEdits: [] };
  expect((await ask('30212', 'expenseEdit', body)).status).toBe(403);
});

it('lets a trustee decide as long as the delegation runs, but not about their own', async () => {
  const { ask, decide, id } = expenses();
  const proxy = {
    userId: id('20107'),
    proxyUserId: id('20419'),
    startTime: '2020-01-01 00:00:00',
    endTime: '2099-01-01 00:00:00',
    flowSettings: [{ flowId: '1', flowCode: 'ExpenseLeader', flowName: '部门报销审批' }],
  };
  // Without a delegation 20419 is refused, which shows that the later 200 comes from the
  // delegation alone.
  expect(await decide('20419', 'document3')).toBe(403);
  await ask('20107', 'editAuditProxy', proxy);
  // A function, because the number of waiting documents is asked for again after the delegation
  // has been switched off.
  const waiting = async () =>
    (await ask('20419', `auditExpensePageOutputs?page=1&rows=9&auditStatus=1&AuditorId=${id('20419')}`)).said.total;
  expect(await waiting()).toBe(1);
  const [{ id: delegation }] = (await ask('20107', 'auditProxyList?page=1&rows=9')).said.rows;
  await ask('20107', 'setAuditProxyDisable', { id: delegation, isDisable: true, userId: id('20107') });
  expect(await waiting()).toBe(0);
  expect(await decide('20419', 'document3')).toBe(403);

  // 20418 wrote `document3`, so even a running delegation from its approver doesn't let them
  // decide it.
  await ask('20107', 'editAuditProxy', { ...proxy, proxyUserId: id('20418') });
  expect(await decide('20418', 'document3')).toBe(403);
  // The body carries no id, so this adds a new delegation instead of reviving the disabled one.
  await ask('20107', 'editAuditProxy', proxy);
  expect(await decide('20419', 'document3')).toBe(200);
});

// The traveller and their own leader may look; 20107 leads somebody else and may not.
it.each([
  ['30212', 200],
  ['30101', 200],
  ['20107', 403],
])('shows somebody’s trips to %s with %i', async (who, status) => {
  const { ask, id } = expenses();
  const query = `userId=${id('30212')}&startTime=2027-01-01&endTime=2027-01-02`;
  expect((await ask(who, `getSignInfos?${query}`)).status).toBe(status);
});

it('knows the field work behind a cost, and marks it where nobody signed in there', async () => {
  const { company, ask, id } = expenses();
  // The sample data must hold at least one approved outing, or the test fails here.
  const outing = applications(company).all.find(({ type, status }) => type === 'Out' && status === 'Passed')!;
  const line = { date: '2027-03-08', expenseTypeCode: '00100003', amount: 42, belongerId: outing.operatorGuid };
  const detailEdits = [{ ...line, relationEdits: [{ type: 5, relationId: outing.id }] }];
  const body = { title: '午餐', applicantId: id('20418'), applicantDate: '2027-03-09', detailEdits };
  await ask('20418', 'expenseCreate', body);
  // The new document's id is looked up in its author's list, whose first row has to be the one
  // just created.
  const mine = await ask('20418', `expensePageOutputs?page=1&rows=9&StatusEnum=0&creatorId=${id('20418')}`);
  const cost = async () => (await ask('20418', `expenseInfo?id=${mine.said.rows[0].id}`)).said.detailInfos[0];
  expect(await cost()).toMatchObject({
    isError: false,
    expenseRelationInfos: [
      { billDate: outing.startTime.slice(0, 10), mileage: outing.timeLength, memo: outing.reason },
    ],
  });
  // Nothing in the document changes here. The error mark turns because reading the cost looks for
  // the sign-ins afresh.
  fieldSigns(company).remove(...outing.signGuids);
  expect(await cost()).toMatchObject({ isError: true });
});

it('pays for a trip once, in one document or in two', async () => {
  const { ask, id } = expenses();
  const trip = { type: 3, relationId: 'trip', date: '2027-03-08', routeEnd: '昆山' };
  const fuel = { date: '2027-03-08', expenseTypeCode: '00100001', amount: 42, relationEdits: [trip] };
  const submit = async (...detailEdits: object[]) => {
    const body = { title: '油费', applicantId: id('20418'), applicantDate: '2027-03-09', detailEdits };
    return (await ask('20418', 'expenseCreateAndSumbit', body)).status;
  };
  // The requests run one after the other. The first names the trip twice and is refused whole, so
  // the trip stays free for the second; the third then finds it taken.
  expect([await submit(fuel, fuel), await submit(fuel), await submit(fuel)]).toEqual([403, 200, 403]);

  const claimed = async () => {
    const { said } = await ask('20418', `getSignInfos?userId=${id('20418')}&startTime=2020-01-01&endTime=2099-01-01`);
    return said
      .filter(({ isClaimed }: { isClaimed: boolean }) => isClaimed)
      .map(({ vkBillId }: TravelPath) => vkBillId);
  };
  // The relation id `trip` belongs to none of the listed trips, so the submission above marks
  // nothing here. Trip `2` is a listed one and shows up as claimed.
  expect(await claimed()).toEqual([]);
  await submit({ ...fuel, relationEdits: [{ ...trip, relationId: '2' }] });
  expect(await claimed()).toEqual(['2']);
});

// Zero and negative amounts are refused, and so is text that makes no finite number: `1e309`
// exceeds the largest double and turns into Infinity, `viel` into NaN.
it.each([0, -5, '1e309', 'viel'])('takes %j for no amount', async (amount) => {
  const { ask, id } = expenses();
  const detailEdits = [{ date: '2027-03-08', expenseTypeCode: '00100003', amount }];
  const body = { title: '午餐', applicantId: id('20418'), applicantDate: '2027-03-09', detailEdits };
  expect((await ask('20418', 'expenseCreate', body)).status).toBe(403);
});

it('opens nobody’s files to whoever names their cost as an own one', async () => {
  const { company, ask, id } = expenses();
  // Hangs a file on a cost of 30212, whose id 20418 then names in a document of their own.
  files(company).add({ group: 'line2-1', groupName: 'file', filePath: 'x', fileName: 'x', suffix: '', creatorId: '' });
  const detailEdits = [{ id: 'line2-1', date: '2027-03-08', expenseTypeCode: '00100003', amount: 42 }];
  const body = { title: '午餐', applicantId: id('20418'), applicantDate: '2027-03-09', detailEdits };
  await ask('20418', 'expenseCreate', body);
  // Two steps up lead from `/erp/api/ERP/expense` to `/erp/api`, where the files are served.
  const seenBy = async (who: string) =>
    (await ask(who, '../../Files/fileInfo/fileInfos?fkId=line2-1&FileSource=13&GroupName=file')).said.length;
  // The 1 for 30212 proves that the file is still there and the query finds it, so the 0 really
  // means refused sight.
  expect([await seenBy('20418'), await seenBy('30212')]).toEqual([0, 1]);
});
