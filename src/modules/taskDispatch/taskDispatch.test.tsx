/*
 * Drives the task dispatch screens against a sandbox company the way a user does, then reads the
 * sandbox's records to see what was stored. Most tests open a screen by its name as a given user,
 * press controls found by their accessible names, and change a record by hand at a chosen moment
 * to play a colleague who was faster. When that change happens is the point of those tests: it has
 * to fall after the screen has loaded and before the request is decided. The pay sheet tests set
 * the lock store first, and some of them hand `PaySheets` a small service of their own.
 */
import { act, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { refusal } from '@/api/ApiException';
import { useLock } from '@/components/signIn/Unlocked';
import { NavigationService } from '@/navigation/NavigationService';
import { company, openScreen, rightBefore, setMood } from '@/test/sandbox';
import { renderScreen } from '@/test/screen';
import dayjs from '@/utils/dayjs';
import { messages } from '../../../server/sandbox/personal';
import { jobs, reports } from '../../../server/sandbox/taskDispatch/records';
import { PGApiService } from './api';
import { PaySheets } from './paySheet/PaySheets';
import { APPROVED, VOID, WAITING } from './records';

/**
 * Waits for the button and throws if several match. That is why a confirming button that shares
 * its text with the one that opened the question is taken with `findAllByRole` and `.at(-1)`. A
 * string must match the whole name, so '确认审核' does not find '确认审核 2'.
 */
const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }));
/** From the day before until now. */
async function worked() {
  // On the first of a month the day before lies in another month, so the calendar has to be turned
  // back before that day can be pressed.
  const before = dayjs().subtract(1, 'day');
  await press(/^开始时间/);
  if (!before.isSame(dayjs(), 'month')) await press('上个月');
  // Without the `^`, 2月8日 would also match 12月8日.
  await press(new RegExp(`^${before.format('M月D日')}`));
  await press('选定');
  // No day is pressed for the end, so it stays at what the picker proposes.
  await press(/^结束时间/);
  await press('选定');
}
const report = (id: string) => reports(company()).get(id);
const person = (number: string) => company().people.find((each) => each.number === number)!;
/**
 * Writes into the stored record without a request, so a screen that is already open learns nothing
 * of it. The checker is kept by `userGuid`, not by the staff number given here.
 */
const approvedBy = (number: string, id: string) =>
  Object.assign(report(id), { state: APPROVED, checkerId: person(number).userGuid });

it('of several reports none is approved when a colleague was faster with one; then the rest are', async () => {
  await openScreen('PGReportingWorkAuditListBatchApprove', { Permission: 0 }, 'leader');
  for (const name of [/王伟/, /徐敏/]) await userEvent.click(await screen.findByRole('checkbox', { name }));
  // Set up after both boxes are ticked, so that the button still counts 2 when it is pressed.
  rightBefore('MergeAuditWorkData', () => approvedBy('10001', '1'));
  await press('确认审核 2');
  expect(await screen.findByText('王伟的“F-210 法兰盘装配”已由沈静审批')).toBeTruthy();
  // One report decided by somebody else stops the whole batch: the other one must not have been
  // approved along with the failed request.
  expect(report('4').state).toBe(WAITING);
  // The count fell from 2 to 1, so the report that was already decided has left the selection
  // while the other stayed ticked.
  await press('确认审核 1');
  await waitFor(() => expect(report('4').state).toBe(APPROVED));
});

it('no task is out of reach behind pages of special ones', async () => {
  const [special, regular] = ['3', '2'].map((id) => jobs(company()).get(id));
  // Gives 25 numbered copies of each job. The number at the end is what `\d` asks for below, so
  // the unnumbered original is not counted.
  for (const job of [regular!, special!])
    for (let count = 25; count; count--) jobs(company()).add({ ...job, jobName: `${job.jobName} ${count}` });
  // Without a `type` the screen leaves special tasks out, which makes it fetch the whole list
  // instead of single pages.
  await openScreen('PGDispatchTaskTypeList');
  expect(await screen.findAllByRole('radio', { name: /轴承座去毛刺 \d/ })).toHaveLength(25);
});

it('an approver corrects a report, but not beyond what is left', async () => {
  await openScreen('PGReportingWorkAuditDetail', { item: { workId: '3' } }, 'leader');
  const quantity = await screen.findByRole('textbox', { name: /^报工数量/ });
  await userEvent.clear(quantity);
  await userEvent.type(quantity, '180');
  await press('确认审核');
  // 30 of 200 are another's.
  expect((await screen.findByRole('alert')).textContent).toContain('只剩 170 件，不能报 180 件');
  // Takes the last digit off the refused 180, which leaves 18. That is within the 170 and is the
  // number stored with the approval.
  await userEvent.type(quantity, '{Backspace}');
  await press('确认审核');
  await waitFor(() => expect(report('3')).toMatchObject({ number: 18, state: APPROVED }));
});

it('what was taken of several tasks leaves the form, and another try sends only the rest', async () => {
  await openScreen('PGReportingWorkAddDirectly', undefined, 'administrator');
  await worked();
  await press(/^产品任务/);
  await userEvent.click(await screen.findByRole('radio', { name: '选择包装' }));
  for (const name of [/木箱/, /装车/]) await userEvent.click(await screen.findByRole('checkbox', { name }));
  await press('选定 2');
  await press('添加工作人员');
  await userEvent.click(await screen.findByRole('radio', { name: '选择质量部' }));
  await userEvent.click(await screen.findByRole('checkbox', { name: /何俊/ }));
  await press('选定 1');
  await userEvent.type(await screen.findByRole('textbox', { name: '木箱包装 报工' }), '4');
  // The zero makes the first sending succeed in part: the 4 for 木箱包装 is taken, this one is
  // refused.
  await userEvent.type(screen.getByRole('textbox', { name: '装车 报工' }), '0');
  await press('提交报工');
  expect((await screen.findByRole('alert')).textContent).toContain('何俊的报工数量不能为0');
  // With one task left the box is named after the worker instead of the task, which shows that the
  // task already taken has left the form.
  const hours = screen.getByRole('textbox', { name: '何俊 报工' });
  await userEvent.clear(hours);
  await userEvent.type(hours, '2.5');
  await press('提交报工');
  // Reads the records anew at each call. `waitFor` needs this, because a list filtered once would
  // never change.
  const sent = () => reports(company()).all.filter(({ agentId }) => agentId === person('10001').userGuid);
  // The first try stored 4 and the second 2.5, with the newest in front. Had the second try sent
  // everything again, there would be another 4.
  await waitFor(() => expect(sent().map(({ number }) => number)).toEqual([2.5, 4]));
});

it('a team’s work is handed out, reported once and approved in one, also after its reporter was taken out', async () => {
  await openScreen('PGReportingWorkAddAudit', undefined, 'administrator');
  const [first, second] = company().people.filter(({ departmentId }) => departmentId === 'D3');
  await worked();
  for (const name of ['临时任务', '计时任务']) await press(name);
  await userEvent.click(screen.getByRole('switch', { name: '团队均分' }));
  await press('添加工作人员');
  await userEvent.click(await screen.findByRole('radio', { name: '选择人事行政部' }));
  for (const each of [first!, second!])
    await userEvent.click(await screen.findByRole('checkbox', { name: new RegExp(each.realName) }));
  await press('选定 2');
  // The first of the two chosen is taken out again, so the report has to go to the second.
  await press(`移除${first!.realName}`);
  // Each key must begin the name of exactly one text box, because `getByRole` throws on none and
  // on several.
  const figures = {
    单价: '30',
    派工名称: '夜班盘点',
    均分人数: '2',
    团队报工数量: '6.5',
    不良数量: '1',
    不良扣款: '4',
  };
  for (const [name, value] of Object.entries(figures))
    await userEvent.type(screen.getByRole('textbox', { name: new RegExp(`^${name}`) }), value);
  await press('提交并审核');
  const sent = () => reports(company()).all.filter(({ agentId }) => agentId === person('10001').userGuid);
  // One report stands for the team, not one for each member.
  await waitFor(() => expect(sent()).toHaveLength(1));
  // The team's 6.5 is stored whole. It is not divided by the two who share it, which would give
  // 3.25.
  const team = { personId: second!.userGuid, number: 6.5, badNumber: 1, badPrice: 4 };
  expect(sent()[0]).toMatchObject({ ...team, state: APPROVED });
});

it('work of more than a week ago is taken once its day was authorised', async () => {
  const day = dayjs().subtract(20, 'day').format('YYYY-MM-DD');
  const { AddWorkData, AuthorizeSupplement } = (await import('./api')).PGApiService;
  // Nothing on this screen is pressed; the requests below go straight through the service.
  await openScreen('PGReportingWorkAddSupplement', undefined, 'administrator');
  const late = {
    jobId: '2',
    personId: person('20418').userGuid,
    workTimeType: 0,
    workNumber: '5',
    workDate: `${day} 17:00`,
    memo: null,
    WorkAtts: [],
  };
  await expect(AddWorkData(late)).rejects.toThrow('补报授权');
  const { issuePass } = await import('../../../server/sandbox/base/passes');
  // The pass belongs to the same person as the late report. The authorisation names them by this
  // code alone.
  const { code } = issuePass(company(), person('20418'));
  // Beginning and end are the same day, so the authorisation covers just that one.
  await AuthorizeSupplement({ hashid: code, beginDate: day, endDate: day });
  await AddWorkData(late);
  // The day after, 19 days ago, is also more than a week back but was not authorised, so it is
  // still refused.
  await expect(
    AddWorkData({ ...late, workDate: `${dayjs(day).add(1, 'day').format('YYYY-MM-DD')} 17:00` }),
  ).rejects.toThrow();
});

it('whoever decides too late finds what was decided, in the list behind too', async () => {
  await openScreen('PGMyDispatchingTaskList', undefined, 'leader');
  // The list lies under the detail screen for part of the test, where a search by role would skip
  // it without `hidden`.
  const row = () => screen.findByRole('button', { name: /马秀兰.*客户样机返修/, hidden: true });
  await userEvent.click(await row());
  await screen.findByRole('button', { name: '确认审核' });
  // The slash sets this request apart from `MergeAuditWorkData`, which ends in the same letters.
  rightBefore('/AuditWorkData', () => approvedBy('10001', '6'));
  await press('确认审核');
  await screen.findByText('马秀兰的“客户样机返修”已由沈静审批');
  await waitFor(() => expect(screen.queryByRole('button', { name: '确认审核' })).toBeNull());
  // The list behind asks again when it comes back.
  await act(async () => NavigationService.goBack());
  // The row is looked up at each attempt, since loading again may replace the element.
  await waitFor(async () => expect((await row()).textContent).toContain('已审批'));
});

it.each([
  ['alone', 'PGReportingWorkAuditDetail', { item: { workId: '3' } }],
  ['with others', 'PGReportingWorkMergeAuditDetail', { item: { workIdList: ['3', '5'], workDate: '2027-03-09' } }],
])(
  'a report that a colleague has approved isn’t voided from a page that still shows it as waiting: %s',
  async (_, name, params) => {
    await openScreen(name, params, 'leader');
    await press('作废');
    // The approval comes while the question is already open, so the page behind it still shows the
    // report as waiting.
    approvedBy('10001', '3');
    await userEvent.click((await screen.findAllByRole('button', { name: '作废' })).at(-1)!);
    await screen.findByText('内容刚刚改过，请看过再处理');
    await screen.findByText('已审批');
    // Report 5 is on the page with others too and must stay untouched when the voiding is refused.
    expect([report('3').state, report('5').state]).toEqual([APPROVED, WAITING]);
  },
);

it('a press on the grade that stands there already keeps it', async () => {
  const item = { workIdList: ['3'], workDate: '2027-03-09' };
  await openScreen('PGReportingWorkMergeAuditDetail', { item }, 'leader');
  await press('确认审核');
  // If a second press took the grade away, `checkLevel` would not be stored as 3 below.
  await press('合格');
  await userEvent.click((await screen.findAllByRole('button', { name: '确认审核' })).at(-1)!);
  await waitFor(() => expect(report('3')).toMatchObject({ state: APPROVED, checkLevel: 3 }));
});

it('a worker reads why their report came back', async () => {
  const item = { jobId: '3', bgPersonId: person('20419').userGuid };
  await openScreen('PGMyDispatchingTaskDetail', { item }, 'leader');
  await press('驳回');
  await userEvent.type(await screen.findByRole('textbox'), '请补一张轴承的照片');
  await press('确认驳回');
  // The message joins the job's name and the typed reason with a full-width colon. Its other
  // fields are left open by `objectContaining`.
  const told = { operatorID: item.bgPersonId, msgContent: '客户样机返修：请补一张轴承的照片' };
  await waitFor(() => expect(messages(company()).all).toContainEqual(expect.objectContaining(told)));
});

const openSheet = async () => {
  // Set before the screen opens, so that the wages show without anybody unlocking them.
  useLock.setState({ unlocked: true, open: 1 });
  await openScreen('PGPaySheetList');
  await press('确认工资条');
};
/**
 * Asks the service whether the first sheet of last month is confirmed. If that month has no sheet
 * it throws instead of returning false, so a missing sheet can't pass for an unconfirmed one.
 */
const confirmed = async () => {
  const [sheet] = (await PGApiService.GetGztList({ Date: dayjs().subtract(1, 'month').toISOString() })) ?? [];
  return (await PGApiService.GetPersonMonthGzt({ WcId: sheet!.id }))!.isSure;
};

it('nobody confirms other wages than they have read', async () => {
  await openSheet();
  // Voided while the question is open, so the sheet on the screen no longer agrees with the
  // records.
  report('10').state = VOID;
  await userEvent.click((await screen.findAllByRole('button', { name: '确认工资条' })).at(-1)!);
  await screen.findByText('内容刚刚改过，请看过再处理');
  expect(await confirmed()).toBe(false);
});

it.each([
  ['told as a text', '7904.50', true],
  ['not told', undefined, false],
])('wages can be confirmed only where their amount was understood: %s', async (_, amount, offers) => {
  useLock.setState({ unlocked: true, open: 1 });
  const sheet = { id: '1', name: '工资', amount, sections: [{ name: '计件' }] };
  const service = { GetGztList: async () => [sheet], GetPersonMonthGzt: async () => sheet, SureWages: async () => {} };
  renderScreen(() => <PaySheets service={service} />);
  // Waits until the sheet is drawn. `queryByRole` does not wait, so without this the case that
  // expects no button would pass on an empty screen.
  await screen.findByText('计件');
  expect(!!screen.queryByRole('button', { name: '确认工资条' })).toBe(offers);
});

it.each([
  ['this month', 0],
  ['the last one, as long as this month has none', 1],
])('the newest pay sheet opens: that of %s', async (_, monthsAgo) => {
  useLock.setState({ unlocked: true, open: 1 });
  const newest = dayjs().subtract(monthsAgo, 'month');
  const service = {
    // Months after the newest answer an empty list; the others answer one sheet whose id is the
    // date asked for. With `monthsAgo` 1, this month has none and last month has one.
    GetGztList: async (asked: { Date: string }) =>
      dayjs(asked.Date).isAfter(newest, 'month') ? [] : [{ id: asked.Date }],
    // The name is the year and month cut from that date: one beginning with 2027-03-09 gives
    // 2027-03.
    GetPersonMonthGzt: async ({ WcId }: { WcId: string | null }) => ({ id: WcId!, name: WcId!.slice(0, 7), amount: 1 }),
    SureWages: async () => {},
  };
  renderScreen(() => <PaySheets service={service} />);
  await screen.findByText(newest.format('YYYY-MM'));
});

it('each month opens with its first pay sheet', async () => {
  useLock.setState({ unlocked: true, open: 1 });
  await openScreen('PGPaySheetList');
  const [first, second] = (await PGApiService.GetGztList({ Date: dayjs().subtract(1, 'month').toISOString() }))!;
  await press(first!.name!);
  // Moves away from the first sheet, so that finding it again at the end means the choice was
  // reset.
  await userEvent.click(await screen.findByRole('radio', { name: second!.name! }));
  await screen.findByRole('button', { name: second!.name! });
  const [last, before] = [1, 2].map((ago) => dayjs().subtract(ago, 'month'));
  // Goes one month back and returns to the month that was left on its second sheet.
  for (const [from, to] of [
    [last!, before!],
    [before!, last!],
  ]) {
    await press(from!.format('YYYY年M月'));
    // The year is pressed only where it changes. In February, for example, the way leads from
    // January to December of the year before.
    if (from!.year() !== to!.year()) await press(`${to!.year()}年`);
    await press(to!.format('M月'));
  }
  await screen.findByRole('button', { name: first!.name! });
});

it('another month never shows the pay sheet of the last one', async () => {
  useLock.setState({ unlocked: true, open: 1 });
  await openScreen('PGPaySheetList');
  await screen.findByRole('button', { name: '确认工资条' });
  // Set after the first sheet has loaded, so that just the requests for the other month fail.
  setMood('error');
  const lastMonth = dayjs().subtract(1, 'month');
  await press(lastMonth.format('YYYY年M月'));
  await press(`${lastMonth.year() - 1}年`);
  await press('3月');
  await screen.findByText('没有加载出来');
  // The failed month must leave nothing behind that could be confirmed in its name.
  expect(screen.queryByRole('button', { name: '确认工资条' })).toBeNull();
});

it.each([
  ['answers nothing', async () => null as never],
  ['refuses', () => Promise.reject(refusal('报工不存在'))],
])('a task without reports can be closed also where the server %s about them', async (_, answer) => {
  // Replaces the method on the shared service object, which is the one the screen calls.
  vi.spyOn(PGApiService, 'GetNoAuditWorkDataByGuid').mockImplementation(answer);
  // With `workId` null the screen takes the way for tasks without a report, and `jobName` from
  // here is all it has to show as a title.
  const item = { workId: null, jobId: '2', bgPersonId: person('20418').userGuid, jobName: '轴承座去毛刺' };
  await openScreen('PGReportingWorkNoOperationDetail', { item }, 'administrator');
  await press('关闭报工');
  await screen.findByText('轴承座去毛刺');
  await userEvent.click((await screen.findAllByRole('button', { name: '关闭报工' })).at(-1)!);
  await waitFor(() => expect(jobs(company()).get('2').isOver).toBe(true));
});

it('a task that a colleague has closed meanwhile can’t be closed again and again', async () => {
  const item = { workId: '7', jobId: '2', bgPersonId: person('20418').userGuid };
  await openScreen('PGReportingWorkNoOperationDetail', { item }, 'administrator');
  await press('关闭报工');
  // Closed while the question is open. The refusal must also take the button away, although the
  // item the screen was opened with doesn't say that the task is closed.
  jobs(company()).get('2').isOver = true;
  await userEvent.click((await screen.findAllByRole('button', { name: '关闭报工' })).at(-1)!);
  await screen.findByText('任务已经关闭');
  await waitFor(() => expect(screen.queryByRole('button', { name: '关闭报工' })).toBeNull());
});
