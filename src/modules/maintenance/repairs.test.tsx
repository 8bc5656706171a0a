/*
 * Runs the maintenance screens against the sandbox server, with a fake phone that supplies or
 * refuses positions. The tests press what a user would press, and reach into the sandbox's sheets
 * and messages to change things behind a screen's back or to see what was really stored. Together
 * they cover taking a fault, the conversation about it, starting a repair, withdrawing a report
 * and changing settings.
 */
import { screen, waitFor, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import { fakePhone } from '@/test/phone';
import { company, loseAnswer, openScreen, rightBefore, setMood, signIn } from '@/test/sandbox';
import { sheets } from '../../../server/sandbox/maintenance/sheets';
import { messages } from '../../../server/sandbox/personal';
import { WBApiService } from './api';

let phone: ReturnType<typeof fakePhone>;
beforeEach(() => {
  phone = fakePhone();
});
/**
 * Waits until a screen listens for a position; a refusal given earlier would reach nobody.
 */
const whenAsked = () => waitFor(() => expect(phone.listening).toBeGreaterThan(0));
/**
 * Waits for the button to be there and no longer busy, so a press doesn't land while an earlier
 * deed is still running.
 */
const press = async (name: string | RegExp) =>
  userEvent.click(await screen.findByRole('button', { name, busy: false }));
const here = { longitude: 120.5853, latitude: 31.2989 };
/**
 * Opens the conversation about one sheet. The fault to choose from comes with the params, in
 * errorList.
 */
const conversation = (id: string, isRepairMan?: boolean) =>
  openScreen('Demo', {
    item: { id, code: 'YZ-0104', errorList: [{ id: '1', name: '压力不稳', content: '' }] },
    isRepairMan,
  });

// The position is refused twice, once on opening and once after the press, and each refusal has
// its own words. Status 0 at the end shows that the sheet was not taken.
it('without a position nothing is taken, and a press asks for it again', async () => {
  await openScreen('NewMaintenanceList', undefined, 'leader');
  await whenAsked();
  phone.fail(1);
  await screen.findByText('请打开定位权限');
  await press('我来处理');
  await whenAsked();
  phone.fail(1);
  await screen.findByText('请再尝试定位或检查定位权限');
  expect(sheets(company()).get('1').status).toBe(0);
});

it('a sheet that a colleague took first is refused in words and leaves the list', async () => {
  await openScreen('NewMaintenanceList', undefined, 'leader');
  await screen.findByRole('button', { name: '我来处理' });
  phone.move({});
  // The sheet changes hands just before AcceptSheet is handled, so the button is still there to
  // press although the server will refuse it.
  rightBefore('AcceptSheet', () =>
    Object.assign(sheets(company()).get('1'), { status: 1, repairmanId: company().guidOf('20420') }),
  );
  await press('我来处理');
  await screen.findByText('这张单已经有人接了');
  await screen.findByText('没有新的报修单');
});

// The columns are the sheet, the isRepairMan flag, whether the text line shows and whether a fault
// can be chosen. Mind the flag: the reporter's rows pass true and the repairman's false, and
// leaving it out gives the choice of a fault without the text line.
it.each([
  ['their reporter, taken', '2', true, true, true],
  ['their reporter, finished', '4', true, false, false],
  ['a repairman', '2', false, false, false],
  ['anybody else', '2', undefined, false, true],
])('who may write about a fault: %s', async (_, id, isRepairMan, writes, chooses) => {
  await conversation(id, isRepairMan);
  // The queries below don't wait. Without a message on the screen first, a missing text line could
  // simply mean that nothing has loaded yet.
  await screen.findByText(/压出来的深度|皮带跑偏/);
  expect(!!screen.queryByRole('textbox', { name: '说说哪里不对' })).toBe(writes);
  expect(!!screen.queryByRole('button', { name: '选故障' })).toBe(chooses);
  expect(!!screen.queryByText('本次维修已结束')).toBe(id === '4');
});

// Text and a chosen fault are sent separately. The text fails and stays in the line, the fault
// then goes through without taking the text along, and a second press sends the text and empties
// the line.
it('words that were not stored stay in the line, anything else can be sent again', async () => {
  await conversation('2', true);
  const line = await screen.findByRole('textbox', { name: '说说哪里不对' });
  await userEvent.type(line, '还在漏油');
  setMood('error');
  await press('发送');
  await screen.findByRole('button', { name: '发送' });
  expect(line).toHaveProperty('value', '还在漏油');
  await press('选故障');
  const sheet = await screen.findByRole('dialog');
  await userEvent.click(within(sheet).getByRole('radio', { name: '压力不稳' }));
  setMood();
  await userEvent.click(within(sheet).getByRole('button', { name: '完成' }));
  await screen.findByText('【故障】：压力不稳');
  expect(screen.queryByText('还在漏油')).toBeNull();
  await press('发送');
  await screen.findByText('还在漏油');
  expect(line).toHaveProperty('value', '');
});

// The answer to AddErrorSession is lost, so the screen can't know whether the fault was stored.
// Going back then asks first; after the unsent words are given up, going back leaves without a
// question.
it('who leaves what could not be sent is asked first', async () => {
  await conversation('2', true);
  await press('选故障');
  const sheet = await screen.findByRole('dialog');
  await userEvent.click(within(sheet).getByRole('radio', { name: '压力不稳' }));
  loseAnswer('AddErrorSession');
  await userEvent.click(within(sheet).getByRole('button', { name: '完成' }));
  await screen.findByText(/可能已经发出/);
  await press('返回');
  await press('继续填写');
  await press('不发了');
  await press('返回');
  await waitFor(() => expect(screen.queryByRole('textbox', { name: '说说哪里不对' })).toBeNull());
});

it('shows how far the repair has come without being told', async () => {
  // The spy has to be in place before the screen opens, or the call that sets its timer would not
  // be recorded.
  const clock = vi.spyOn(globalThis, 'setInterval');
  await conversation('2', true);
  const now = () => screen.getByText(/^已/, { selector: '[aria-current]' }).textContent;
  await screen.findByText(/压出来的深度/);
  expect(now()).toBe('已受理');
  sheets(company()).change('2', { status: 2 });
  // Finds the ten-second timer among the recorded ones and runs its callback at once, instead of
  // waiting ten seconds for it.
  const [look] = clock.mock.calls.findLast(([, every]) => every === 10_000) ?? [];
  (look as () => void)();
  await waitFor(() => expect(now()).toBe('已开始'));
});

// Starting by a machine's code finds the order for that machine which the repairman has taken.
// Starting again returns the same order and doesn't begin a second one.
it('a repair starts with what its repairman has taken, and is found again while it runs', async () => {
  await openScreen('MaintenanceJobList', undefined, 'leader');
  const start = (code: string) => WBApiService.StartRepair({ code, ...here }, { showError: false });
  const first = await start('YZ-0104');
  expect(first).toMatchObject({ id: '2', status: 2 });
  // An old start time is put into the sandbox so that the next call can prove that it keeps the
  // time and doesn't set a new one.
  sheets(company()).get('2').startTime = '2027-01-01 08:00:00';
  expect(await start('YZ-0104')).toMatchObject({ id: '2', startTime: '2027-01-01 08:00:00' });
  // An upkeep begins in the same way; nobody begins what waits in the pool.
  expect(await start('KY-0011')).toMatchObject({ id: '6', status: 2 });
  // Two different refusals: the first machine has an order that nobody has taken, the second code
  // belongs to no machine.
  await expect(start('ZS-0218')).rejects.toThrow('还没有接');
  await expect(start('ZS-9999')).rejects.toThrow('没有编号');
});

// The withdrawal is made through the API, and the message is then looked for in the sandbox: it
// must go to the repairman and name the machine.
it('a repairman hears that the repair they are at was withdrawn', async () => {
  await signIn();
  await WBApiService.CancelReport({ id: '3' });
  const told = { operatorID: company().guidOf('20107'), msgTitle: '报修已撤销，不用再修：1号注塑机' };
  expect(messages(company()).all).toContainEqual(expect.objectContaining(told));
});

// Each row gives a screen, its params, the label of the name field and the name that the server
// holds. The test puts an outdated name into the item, so a form that trusted its params would
// show that one and fail.
it.each([
  ['AddCycleUpkeepTask', { isRecur: true, item: { id: '1' } }, '保养名称', '注塑机月度润滑'],
  ['WBCreateOrUpdateEquipmentType', { item: { id: 'T1' } }, '设备类别', '注塑机'],
  ['ImportEquiment', { item: { id: 'ZS-0217' } }, '设备名称', '2号注塑机'],
  ['WBAddFaultTypeInfo', { item: { id: '10' }, typeId: 'T1' }, '故障名称', '料筒温度异常'],
])('%s changes what stands there now, not what an old list has said', async (name, params, field, now) => {
  await openScreen(name, { ...params, item: { ...params.item, name: '以前的名字' } }, 'administrator');
  expect(await screen.findByRole('textbox', { name: new RegExp(field) })).toHaveProperty('value', now);
});
