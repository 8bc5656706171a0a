/*
 * Checks how a scanned job becomes a report and how that report is then audited. The table-driven
 * cases call the plain functions of codeReport, job and progress, with the stations and the job
 * declared below. The others open a screen by its route name, act on it as a user would, and then
 * look at the sandbox's records. Those records are live objects: a test prepares one by
 * assignment, or changes it behind an open screen, and later reads the same object. Screens load
 * and send asynchronously, so results are awaited with findBy or waitFor.
 */
import { act, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import { NavigationService } from '@/navigation/NavigationService';
import { fakeCamera } from '@/test/camera';
import { company, openScreen } from '@/test/sandbox';
import { normalized } from '@/utils/normalized';
import { codeReports } from '../../../../server/sandbox/taskDispatch/codeJobs';
import { PGApiService2 } from './api';
import {
  type CodeReportDraft,
  codeReportOf,
  emptyCodeReport,
  faultOf,
  fromJob,
  hasParts,
  SHIFT,
  sharedOut,
  sharesWithout,
  withShares,
} from './codeReport';
import { tablesOf } from './job';
import { stepPercent } from './progress';
import { AUDITED, type CodeReport, WAITING } from './records';

// `void` drops what fakeCamera returns, because Vitest would run a function returned from
// beforeEach as a clean-up.
beforeEach(() => void fakeCamera());

/**
 * The rates add up to 100, so the shares add up to the total: 10 gives 3 and 7.
 */
const stations = [
  { stationName: '上料', rate: 30, personId: 'ma', realName: '马秀兰' },
  { stationName: '压装', rate: 70, personId: 'lin', realName: '林晓梅' },
];
/**
 * Type 0 means whole pieces. The 20 are what the expected shares below divide: 6 and 14 by the
 * rates, 6, 7 and 7 among three people.
 */
const job = { barCode: '2', stepName: '压装', stepType: 0, maxNumber: 20, isTask: true };

// A total may be text as typed: "1.1" by 30 percent is 0.33. Both "" and a lone "." count as
// blank, the latter because it converts to NaN, and leave the shares undefined instead of 0.
it.each([
  ['10', [3, 7]],
  [7, [2.1, 4.9]],
  ['1.1', [0.33, 0.77]],
  ['', [undefined, undefined]],
  ['.', [undefined, undefined]],
])('a total of "%s" is shared out by the stations’ rates', (total, shares) => {
  expect(sharedOut(stations, total).map(({ workNumberOrTime }) => workNumberOrTime)).toEqual(shares);
});

// For pieces the shares decide: 10 gives 3 and 7, while 7 gives 2.1 and 4.9. A measured step has
// decimals even where the shares come out whole.
it.each([
  ['whole pieces', 0, 10, false],
  ['a piece that the rates divide', 0, 7, true],
  ['something measured', 1, 10, true],
])('the stations’ figures have decimals: %s', (_, stepType, total, parts) => {
  const draft = { ...emptyCodeReport, taskInfo: { ...job, stepType }, workTotalNumber: total };
  expect(hasParts({ ...draft, groupTeamList: stations })).toBe(parts);
});

it('an approver corrects a share of 4.125 that nobody typed', async () => {
  const report = codeReports(company()).get('1');
  Object.assign(report, { stationName: '压装', number: 4.125 });
  await openScreen('RWReportingWorkAuditListDetail', { item: { workId: '1' } }, 'leader');
  const figure = await screen.findByRole('textbox', { name: /^核对数量/ });
  // All three decimals have to show; rounded to two, the value would differ from the stored 4.125.
  expect(figure).toHaveProperty('value', '4.125');
  await userEvent.clear(figure);
  await userEvent.type(figure, '2.125');
  await userEvent.click(screen.getByRole('button', { name: '确认审核' }));
  await waitFor(() => expect(report).toMatchObject({ state: AUDITED, number: 2.125 }));
});

// Type 2 stands for any code other than 0 and 1: stepTypeOf treats whatever isn't 0 as measured.
it.each([
  [0, 'count'],
  [1, 'number'],
  [2, 'number'],
])('what is made in a step of type %i is typed as a %s', (stepType, kind) => {
  const draft = { ...emptyCodeReport, taskInfo: { ...job, stepType } };
  // There is one table for pieces and one for measured work, and their `when` conditions exclude
  // each other, so the first match is the sole one.
  const [table] = tablesOf<CodeReportDraft>().filter(({ when }) => when(draft));
  expect(table?.columns[0]?.kind).toBe(kind);
});

it('the stations report their shares of the job that was scanned last', () => {
  // The shares start out from 500, as 150 and 350. fromJob has to work them out again from the
  // job's 20, or the old figures would be reported.
  const draft = { ...emptyCodeReport, workTimeDistributionPattern: SHIFT, groupTeamList: sharedOut(stations, 500) };
  const scanned = { ...draft, ...fromJob(draft, job, { userGuid: 'lin', userName: '林晓梅' }) };
  expect(codeReportOf(scanned, '2027-03-09 16:30')).toMatchObject({
    isAve: false,
    personList: [
      { personId: 'ma', isLeader: true, workNumber: 6, stationName: '上料', rate: 30 },
      { personId: 'lin', isLeader: true, workNumber: 14, stationName: '压装', rate: 70 },
    ],
  });
});

// asItCame gives back the strings that normalized was fed, so the report carries "30%" and "20.00"
// and not 30 and 20.
it('what was told of a job and its stations goes back to the letter', () => {
  const rates = stations.map((station) => ({ ...station, rate: `${station.rate}%` }));
  const told = { taskInfo: { ...job, maxNumber: '20.00' }, groupTeamList: rates };
  const draft = { ...emptyCodeReport, ...(normalized(told) as object), workTimeDistributionPattern: SHIFT };
  expect(codeReportOf(draft, '2027-03-09 16:30')).toMatchObject({
    maxNumber: '20.00',
    personList: [{ rate: '30%' }, { rate: '70%' }],
  });
});

// Shares are differences of rounded-down running sums, so no remainder is lost: 20 among three
// runs 6, 13, 20 and gives 6, 7, 7. In the second case 8 and "5" leave 7 of the 20. In the last
// nobody is new, so the list stays as it is although 6 are left.
it.each<[string, (number | string | undefined)[], number, unknown[]]>([
  ['all was the user’s until others came', [20, undefined, undefined], 0, [6, 7, 7]],
  ['what stays typed is kept', [8, '5', undefined], 0, [8, '5', 7]],
  ['measured work has decimals', [10, undefined, undefined, undefined], 1, [10, 3.33, 3.33, 3.34]],
  ['somebody left', [7, 7], 0, [7, 7]],
])('people who are added share what is left of the job: %s', (_, before, stepType, after) => {
  const people = before.map((workNumberOrTime, place) => ({ id: `${place}`, realName: '', workNumberOrTime }));
  expect(withShares(people, { ...job, stepType }).map(({ workNumberOrTime }) => workNumberOrTime)).toEqual(after);
});

// The first of three leaves. Their shares are compared strictly with the 6, 7, 7 that would be
// proposed, so the text "7" counts as typed even though its value is the same, and nothing is
// shared anew.
it.each([
  ['untouched', [6, 7, 7], [10, 10]],
  ['one was typed', [6, '7', 7], undefined],
])('who stays shares the whole anew: %s', (_, before, after) => {
  const people = before.map((workNumberOrTime, place) => ({ id: `${place}`, realName: '', workNumberOrTime }));
  const shares = sharesWithout(people.slice(1), people, job);
  expect(shares?.map(({ workNumberOrTime }) => workNumberOrTime)).toEqual(after);
});

it.each([
  ['nothing entered', undefined, true],
  ['emptied', '', true],
  ['a 0 that was typed', '0', false],
])('each person says how much: %s', (_, workNumberOrTime, refused) => {
  const groupPropleList = [{ id: 'lin', realName: '林晓梅', workNumberOrTime }];
  expect(!!faultOf({ ...emptyCodeReport, groupPropleList })).toBe(refused);
});

// 3 of 8 is 37.5. With nothing planned the comparison comes before the division, so 0 of 0 is 100,
// and 9 of 8 stops at 100.
it.each([
  [3, 8, 37.5],
  [0, 0, 100],
  [9, 8, 100],
])('%s of %s made is %s percent', (overNumber, number, percent) => {
  expect(stepPercent({ overNumber, number })).toBe(percent);
});

it('a report that a colleague has audited meanwhile leaves the list', async () => {
  await openScreen('RWReportingWorkAuditList', undefined, 'leader');
  await userEvent.click(await screen.findByRole('button', { name: /马秀兰.*法兰盘压装/ }));
  const submit = await screen.findByRole('button', { name: '确认审核' });
  // Set only once the button is there: the screen has loaded the report as waiting, and the
  // decision is sent against one that is already audited.
  codeReports(company()).get('1').state = AUDITED;
  await userEvent.click(submit);
  expect((await screen.findByRole('alert')).textContent).toContain('内容刚刚改过，请看过再处理');
  expect(screen.queryByRole('button', { name: '确认审核' })).toBeNull();
  // The list behind asks again when it comes back.
  await act(async () => NavigationService.goBack());
  await waitFor(() => expect(screen.queryByText(/法兰盘 · 法兰盘压装/)).toBeNull());
});

it('an audit that was taken back keeps its defects for the next one, and the day of the work', async () => {
  const report = codeReports(company()).get('5');
  // Twenty minutes before a new day and a new month, so even a small shift of the time would show.
  const workDate = '2027-01-31 23:40';
  Object.assign(report, { state: WAITING, badNumber: 3, badPrice: 4.5, workDate });
  await openScreen('RWReportingWorkAuditListDetail', { item: { workId: '5' } }, 'leader');
  await userEvent.click(await screen.findByRole('button', { name: '确认审核' }));
  await waitFor(() => expect(report).toMatchObject({ state: AUDITED, badNumber: 3, badPrice: 4.5, workDate }));
});

it('an audit can be taken back where only the list tells whose report it is and where it stands', async () => {
  const named = { workNumber: 16, workTimeType: 0, stepType: 0, maxNumber: 20 };
  // This answer leaves out the person and the state, which loadReport then has to take from the
  // list's row. The spy takes effect because loadReport looks the method up on PGApiService2 with
  // each call.
  vi.spyOn(PGApiService2, 'GetNoAuditWorkDataByGuid').mockImplementation(
    async ({ WorkId }) => ({ workId: WorkId, ...named }) as CodeReport,
  );
  await openScreen('RWReportingWorkApprovalRecordsList', undefined, 'leader');
  await userEvent.click(await screen.findByRole('button', { name: /林晓梅.*法兰盘压装/ }));
  await userEvent.click(await screen.findByRole('button', { name: '撤回重审' }));
  expect(screen.getByText('报工人').parentElement!.textContent).toContain('林晓梅');
  // The button that confirms has the same name as the one on the page, so the last one found is
  // pressed.
  await userEvent.click((await screen.findAllByRole('button', { name: '撤回重审' })).at(-1)!);
  await waitFor(() => expect(codeReports(company()).get('5').state).toBe(WAITING));
});

it('two orders of one task show as two', async () => {
  const task = { id: '7', taskCode: 'SC-7', status: 1, statusName: '生产中', number: 5, overNumber: 0 };
  const rest = { styleName: '法兰盘', cusName: '华阳', deliveryDate: '2027-03-09' };
  // Both orders share the task's id and code and differ in orderCode alone, so a list keyed by the
  // task's id would have the same key twice.
  const order = (orderCode: string) => ({ protask: { ...task, ...rest, orderCode }, taskdetaillist: [] });
  vi.spyOn(PGApiService2, 'GetProSchedule').mockResolvedValue([order('DD-1'), order('DD-2')]);
  await openScreen('RWProductionSchedule', undefined, 'leader');
  await screen.findByText('DD-1');
  expect(screen.getByText('DD-2')).toBeTruthy();
});

it('a code of no job leaves the former job whole', async () => {
  await openScreen('RWReportingWorkAdd');
  const read = async (code: string) => {
    await userEvent.click(await screen.findByRole('button', { name: '手动输入' }));
    await userEvent.type(await screen.findByRole('textbox', { name: '请输入编码' }), code);
    await userEvent.click(screen.getByRole('button', { name: '查找' }));
  };
  await read('2027000001118');
  // The field's name joins the person with the column label from columnsOf.
  const mine = await screen.findByRole('textbox', { name: '林晓梅 报工' });
  await userEvent.clear(mine);
  await userEvent.type(mine, '12');
  await userEvent.click(screen.getByRole('button', { name: '重新扫码' }));
  await read('4711');
  await screen.findByText('没有条码为 4711 的任务');
  await userEvent.click(screen.getByRole('button', { name: '提交报工' }));
  // The report still belongs to the first job and has the 12 typed before the failed scan. The
  // newest report is expected at the front.
  await waitFor(() => expect(codeReports(company()).all[0]).toMatchObject({ jobId: '111', number: 12 }));
});
