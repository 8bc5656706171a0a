/*
 * Follows what an applicant can do with applications already filed: withdraw one, ask to void it,
 * begin a new make-up punch from a refused one, and find each again in its list. The screens run
 * against the sandbox company, whose records the tests hold as live objects, so a change made
 * through a screen shows on the same object afterwards. Some records are altered before the screen
 * opens to place them on a certain day. The last tests look at the approval code, the choice of
 * field sign-ins and the groups of the application centre.
 */
import { screen, waitFor, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import type { AttachedSign, SupplementRecord } from '@/api/kqRecords';
import { NavigationService, routesReady } from '@/navigation/NavigationService';
import { listenTo } from '@/test/listenTo';
import { company, openScreen, setMood } from '@/test/sandbox';
import dayjs from '@/utils/dayjs';
import { applications } from '../../../../server/sandbox/attendance/applications';
import { applicationGroups } from './ApplicationCenter';
import { ApplicationApi } from './api';
import { approvalCode } from './approvalCode';

const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }));
const all = () => applications(company()).all;
/**
 * The sandbox's first person stands for the one who is signed in.
 */
const mine = () => all().filter(({ operatorGuid }) => operatorGuid === company().people[0]!.userGuid);

/** Many back ends tell only in the list where an application stands. */
function hideState() {
  // Kept to pass requests on. Only answers from addresses with "ByGuid" are rebuilt, and as JSON
  // drops undefined, their data arrives with no status at all; lists still carry it.
  const real = fetch;
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const answer = await real(url, init);
    if (!url.includes('ByGuid')) return answer;
    const { data, ...envelope } = await answer.json();
    return Response.json({ ...envelope, data: { ...data, status: undefined } });
  });
}

it('one takes an application back, and the list under it knows', async () => {
  const waiting = mine().find(({ type, status }) => type === 'Proposal' && status === 'Waiting')!;
  // With the state missing from the detail's own answer, the button to withdraw can appear only if
  // the state known from the list is used.
  hideState();
  await openScreen('ApplyList');
  await press(new RegExp(waiting.reason));
  // Pressed twice because asking and confirming bear the same name.
  await press('撤回申请');
  await press('撤回申请');
  await waitFor(() => expect(NavigationService.currentRoute()).toBe('ApplyList'));
  expect(waiting.status).toBe('Invalid');
  expect(await screen.findByRole('button', { name: new RegExp(`已作废.*${waiting.reason}`) })).toBeTruthy();
});

it('one asks to void an approved application, and says why', async () => {
  const passed = mine().find(({ type, status }) => type === 'OverWork' && status === 'Passed')!;
  await openScreen('ApplyDetail', { type: 'OverWork', item: { id: passed.id }, title: '加班单' });
  await press('申请作废');
  await userEvent.type(await screen.findByRole('textbox', { name: '作废原因' }), '改期了');
  // Set after the dialog has opened, so that only the sending of the reason is refused.
  setMood('refuse');
  await press('申请作废');
  // The dialog's going marks the end of the refused attempt; restoring the mood sooner could let
  // that request through.
  await waitFor(() => expect(screen.queryByRole('textbox', { name: '作废原因' })).toBeNull());
  setMood();
  // What failed doesn't want to be written again.
  await press('申请作废');
  await screen.findByDisplayValue('改期了');
  await press('申请作废');
  // An approved application isn't void at once: it waits for a decision on that, with the reason
  // kept on the record.
  await waitFor(() => expect(passed).toMatchObject({ status: 'WaitingInvalid', auditReason: '改期了' }));
});

it('a make-up punch whose times nobody tells begins a new one of today', async () => {
  // Has no startTime and no endTime, which the type wouldn't allow without the cast; the form has
  // to fall back to today.
  const row = { id: '1', status: 'Nopass', reason: '忘记打卡' } as unknown as SupplementRecord;
  vi.spyOn(ApplicationApi, 'GetDayRecordReListByPage').mockResolvedValue({ rows: [row], total: 1 });
  await openScreen('DayRecordReListByPage');
  await press(/忘记打卡/);
  await screen.findByRole('button', { name: new RegExp(`^补卡日期.*${dayjs().format('M月D日')}`) });
  // Gives the list its real request back for the tests that follow.
  vi.restoreAllMocks();
});

it('a refused make-up punch is the beginning of a new one, which the list then shows', async () => {
  const day = dayjs().subtract(1, 'day').format('YYYY-MM-DD');
  const refused = mine().find(({ type, status }) => type === 'DayRecord' && status === 'Nopass')!;
  Object.assign(refused, { startTime: `${day} 07:58`, endTime: `${day} 17:31` });
  // The day is passed along because yesterday belongs to last month on the first of a month, and
  // the list shows the present month without it.
  await openScreen('DayRecordReListByPage', { day });
  await userEvent.click((await screen.findByText(`审批意见：${refused.auditReason}`)).closest('button')!);
  // The search is narrowed to the form's own main element, so the opinion found is the form's and
  // not the one on the card just pressed.
  const form = (await screen.findByRole('textbox', { name: '补卡原因' })).closest('main')!;
  expect(form.textContent).toContain(refused.auditReason);
  expect(within(form).getByText('07:58')).toBeTruthy();
  await userEvent.type(within(form).getByRole('textbox', { name: '补卡原因' }), '门禁坏了');
  await press('提交补卡');
  expect(await screen.findByText('申请理由：门禁坏了')).toBeTruthy();
  // A new record stands first, with the start taken over from the refused one; the old one isn't
  // reopened.
  expect(all()[0]).toMatchObject({ type: 'DayRecord', status: 'Guarantee', startTime: `${day} 07:58` });
});

it('what was just filed for last month stands in this month’s list', async () => {
  const filed = mine().find(({ type }) => type === 'DayRecord')!;
  // The last day of last month: in March 2027 this gives 2027-02-28. With a createTime of now, the
  // record must show in the present month although its punch lies outside.
  const lastMonth = dayjs().startOf('month').subtract(1, 'day').format('YYYY-MM-DD');
  Object.assign(filed, { startTime: `${lastMonth} 17:30`, createTime: dayjs().format('YYYY-MM-DD HH:mm:ss') });
  await openScreen('DayRecordReListByPage');
  await screen.findByText(new RegExp(filed.reason));
});

it('the code of an application names its kind and its id', () => {
  // Only the end is pinned, but there to the letter, including the order of the two keys.
  expect(approvalCode('DayRecord', '17').endsWith('{"type":"DayRecord","id":"17"}')).toBe(true);
});

it('the field sign-ins that a form holds come back with those that are added', async () => {
  const heard = vi.fn<(signs: AttachedSign[]) => void>();
  // 'old' is never clicked and must survive. '1' starts checked, is taken off, and is chosen again
  // after '2', so it moves to the end: old, 2, 1.
  await openScreen('AssociatedMultiSignList', {
    associatedOrder: ['old', '1'].map((guid) => ({ guid, signInPlace: guid })),
    ...listenTo('AssociatedMultiSignList', heard),
  });
  await userEvent.click(await screen.findByRole('checkbox', { name: /昆山华阳模具/, checked: true }));
  await userEvent.click(screen.getByRole('checkbox', { name: /国家会展中心.*未签退/ }));
  await userEvent.click(screen.getByRole('checkbox', { name: /昆山华阳模具/ }));
  await press('选定 3');
  expect(heard.mock.calls[0]![0].map(({ guid }) => guid)).toEqual(['old', '2', '1']);
});

// Permissions may be plain names or records with a name; both have to lead to the same kind of
// group.
it.each([
  ['nothing', [], []],
  ['cars only', ['AdministrativeVehicleRequest'], ['administrative']],
  ['records in place of names', [{ name: 'AttendanceOut' }], ['attendance']],
])('the application centre offers groups by permission: %s', (_, permissions, groups) => {
  // As if this build had every screen.
  routesReady([]);
  expect(applicationGroups(permissions).map(({ key }) => key)).toEqual(groups);
});
