/*
 * Checks the dispatching back end on its sample company. One test changes orders and reports
 * directly and compares what piece work and bar-code work pay. The others send requests as a given
 * staff number and then look at the records or the answer. They rely on the fixed ids of the
 * samples, so renumbering those breaks them.
 */
import { expect, it } from 'vitest';
import { APPROVED, VOID, WAITING } from '../../../src/modules/taskDispatch/records';
import { callersOf } from '../base/callers';
import { earned } from './audits';
import { codeJobs, codeReports, earnedByCode } from './codeJobs';
import { jobs, reports } from './records';

const works = () => callersOf('/main/api/BookJob');
/** No sample is so old. */
const month = '2020-03';
/**
 * The last evening of the month, so the month's pay has to reach to its very end.
 */
const done = { state: APPROVED, workDate: `${month}-31 23:40` };

it.each([
  ['piece by piece', 10, 0, 1, [10, 0, 0]],
  ['with a deduction', 10, 2.5, 3, [2.5, 2.5, 2.5]],
  ['that doesn’t divide', 10, 0, 3, [3.33, 3.34, 3.33]],
])('a month pays everybody their share: %s', (_, number, badPrice, among, shares) => {
  // Order 5 and bar-code order 121 get the same figures, so both ways of reckoning must agree.
  // Without team average only the first person has a report, and the other two earn 0.
  const { company } = works();
  const team = company.people.slice(0, 3);
  const [first] = team.map(({ userGuid }) => userGuid) as [string];
  const isAve = among > 1;
  const [job, report] = [jobs(company).get('5'), reports(company).get('5')];
  const people = team.map(({ userGuid }, place) => ({ id: userGuid, isLeader: !place }));
  Object.assign(job, { isAve, aveNumber: isAve ? among : null, proPrice: 1, people });
  Object.assign(report, { ...done, personId: first, number, badPrice });
  const codeReport = { ...done, personId: first, number, badPrice, team: isAve ? people.map(({ id }) => id) : [] };
  codeJobs(company).get('121').price = 1;
  Object.assign(codeReports(company).get('1'), { ...codeReport, aveNumber: isAve ? among : null });

  // With the deduction, 10 pieces at 1 yuan less 2.50 leave 7.50, which is 2.50 for each of three.
  expect(team.map((person) => earned(company, person, month)[0]?.amount)).toEqual(shares);
  expect(team.map((person) => earnedByCode(company, person, month).amount)).toEqual(shares);
});

// Sample report 3 belongs to order 2. Naming order 4 has to fail and leave the report waiting, or
// the second request would have nothing to settle.
it('an audit settles a report of its own task only', async () => {
  const { company, ask } = works();
  const figures = { workId: '3', workNumber: 20 };
  expect((await ask('20107', 'AuditWorkData', { ...figures, jobId: '4' })).said).toMatchObject({ success: false });
  expect(reports(company).get('3')).toMatchObject({ jobId: '2', state: WAITING });
  expect((await ask('20107', 'AuditWorkData', { ...figures, jobId: '2' })).said).toMatchObject({ success: true });
});

it('a merged sheet names a price only where there is one', async () => {
  const { company, ask } = works();
  const price = async () => {
    const day = reports(company).get('2').workDate.slice(0, 10);
    const query = `Page=1&Rows=20&BeginDate=${day}&EndDate=${day}&State=0`;
    const { data } = (await ask('20107', `GetNewNoAuditWorkDataList?${query}`)).said;
    return data.rows.find(({ workIdList }: { workIdList: string[] }) => workIdList.includes('2')).proPrice;
  };
  // Report 2 is priced at 0.9, reports 3 and 5 at 1.2 and 4.5. Once those two are void, a single
  // price remains.
  expect(await price()).toBeNull();
  for (const id of ['3', '5']) reports(company).get(id).state = VOID;
  expect(await price()).toBe(0.9);
});

it('what was sent back can be read, and waits to be reported anew', async () => {
  const { ask, person } = works();
  const { userGuid } = person('20419');
  const info = async () => (await ask('20419', `MyPgTaskInfo?jobId=3&bgPersonId=${userGuid}`)).said.data;
  const { bgMemo, workAtts } = await info();
  await ask('20107', 'RejectWorkData', { workId: '6', rejectMemo: '请补一张照片' });
  expect(await info()).toMatchObject({ bgMemo, workAtts, status: 0, workId: null });
});
