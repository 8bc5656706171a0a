/*
 * Drives the application forms as a user would, against the company that the sandbox server keeps
 * in memory. A test opens a screen, finds controls by their role and visible name, submits, and
 * waits for the route to change before it reads what was stored. Several tests change the
 * company's people or rules directly, or set the server's mood, to bring about refusals and
 * failures. Others spy on ApplicationApi or replace fetch where the request or the answer itself
 * is what matters.
 */
import { act, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { describe, expect, it, vi } from 'vitest';
import { NavigationService, openByName } from '@/navigation/NavigationService';
import { company, openScreen, setMood } from '@/test/sandbox';
import { applications, guarantorRule, recordOf } from '../../../../server/sandbox/attendance/applications';
import { addPunch, dayRecord, signWay, today } from '../../../../server/sandbox/attendance/attendance';
import { ApplicationApi } from './api';

/**
 * Waits until the button is there, so callers needn't wait for a screen to load. A string must be
 * the whole name; a pattern may match a part of it.
 */
const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }));
const type = async (label: string, text: string) =>
  userEvent.type(await screen.findByRole('textbox', { name: label }), text);
/**
 * The tests take the first entry for the application that was just filed.
 */
const all = () => applications(company()).all;
const top = () => NavigationService.currentRoute();

describe('a new application', () => {
  it('for leave takes a type and a reason, and is sent once however often one presses', async () => {
    // The spy only counts: without a replacement the real call goes through, so the record below
    // is truly stored.
    const send = vi.spyOn(ApplicationApi, 'AddProposal');
    await openScreen('AskForLeave');
    await press(/年假/);
    await type('请假事由', '回老家');
    const submit = screen.getByRole('button', { name: '提交申请' });
    // Both clicks go to the same element, as from an impatient user, and only one request may come
    // of them.
    await userEvent.dblClick(submit);
    // The form has left once the route changes, so the count below is taken after the sending is
    // over.
    await waitFor(() => expect(top()).toBe('Home'));
    expect(send).toHaveBeenCalledOnce();
    send.mockRestore();
    expect(all()[0]).toMatchObject({ type: 'Proposal', detail: '年假', timeLength: 8, status: 'Waiting' });
  });

  it('keeps what was typed when it is refused', async () => {
    await openScreen('AskForLeave');
    await press(/事假/);
    await type('请假事由', '搬家');
    // Takes a person out of the company while the form is already open, so the refusal comes at
    // submitting and not at loading.
    const { people } = company();
    people.splice(
      people.findIndex(({ number }) => number === '20107'),
      1,
    );
    await press('提交申请');
    await screen.findByText(/审批人已离职/);
    expect(screen.getByRole('textbox', { name: '请假事由' })).toHaveProperty('value', '搬家');
    // getByRole throws when nothing matches, so this line is a check by itself: the type must
    // still be pressed.
    screen.getByRole('button', { name: /事假/, pressed: true });
  });

  it('asks for colleagues who vouch only where the company wants them', async () => {
    // Changes the rule object of the sandbox in place; it must happen before the screen opens and
    // asks for it.
    Object.assign(guarantorRule(company(), 'DayRecord'), { needSupport: false });
    await openScreen('SupplementCheckIn', { time: '2027-01-01', CheckInTime: '08:00' });
    await screen.findByRole('button', { name: '提交补卡' });
    // Means something only after the submit button has appeared, since the text is missing from an
    // unloaded form as well.
    expect(screen.queryByText('担保人员（至少1个）')).toBeNull();
  });

  it('for a forgotten punch begins with what the day holds', async () => {
    const person = company().people[0]!;
    // Gives the day a check-in and no check-out: the start must come filled in, while the end
    // still asks to be chosen.
    addPunch(company(), person, { direction: 'checkIn', signWay: signWay.app, placeName: '东门' });
    const { checkInTime } = dayRecord(company(), person, today());
    await openScreen('SupplementCheckIn');
    await screen.findByRole('button', { name: new RegExp(`^开始时间.*${checkInTime!.slice(0, 5)}`) });
    await screen.findByRole('button', { name: /^结束时间.*请选择/ });
  });

  it('for overtime names its participants, and the record shows them', async () => {
    await openScreen('WorkOvertime');
    await press('添加加班人员');
    await userEvent.click(await screen.findByRole('checkbox', { name: /马秀兰/ }));
    await press('选定 1');
    await type('加班事由', '赶货');
    await press('提交申请');
    await waitFor(() => expect(top()).toBe('Home'));
    // toMatchObject compares the length of arrays too, so exactly one participant may be on the
    // record.
    expect(recordOf(company(), all()[0]!)).toMatchObject({ overWorkDetails: [{ operatorName: '马秀兰' }] });
  });
});

it('an edited application closes its detail too, and the list shows it as it is now', async () => {
  await openScreen('ApplyList');
  await userEvent.click((await screen.findByText(/年假 3 天/)).closest('button')!);
  await press('修改后提交');
  await press(/^事假 ?不计薪/);
  await press('提交申请');
  // The way was list, detail, form. Landing on the list shows that the detail was closed along
  // with the form.
  await waitFor(() => expect(top()).toBe('ApplyList'));
  // The length stays at 3 days and only the type changes; the list has to show this without being
  // opened again.
  await screen.findByText(/事假 3 天/);
});

it('a leave that becomes one of another type no longer takes overtime off', async () => {
  // The second type has no isSubTime at all, so the form must turn a missing flag into "false" and
  // not carry over the true of the item.
  vi.spyOn(ApplicationApi, 'GetTypeList').mockResolvedValue([{ name: '调休', isSubTime: true }, { name: '年假' }]);
  const send = vi.spyOn(ApplicationApi, 'AddProposal');
  const period = { startTime: '2027-03-09 08:00', endTime: '2027-03-09 18:00' };
  const item = { id: '1', operatorGuid: '', type: '调休', typeIsSubTime: true, reason: '休息', ...period };
  await openScreen('AskForLeave', { item });
  await press(/^年假/);
  await press('提交申请');
  await waitFor(() => expect(send).toHaveBeenCalled());
  // FormData holds texts, hence 'false' in quotes.
  expect((send.mock.calls[0]![0] as FormData).get('typeIsSubTime')).toBe('false');
});

it('a form opens without what it asks on the side, which can be asked again', async () => {
  // Kept before the stub takes its place; calling fetch inside the stub would call the stub again.
  const real = fetch;
  // Read at each request, so setting it to false mends the network without another stub.
  let broken = true;
  vi.stubGlobal('fetch', (url: string, init: RequestInit) =>
    broken && /GetTypeList|CountTimes/.test(url) ? Promise.reject(new TypeError('network')) : real(url, init),
  );
  await openScreen('AskForLeave');
  await screen.findByRole('button', { name: '提交申请' });
  broken = false;
  await press('类型没有加载出来，点此重试');
  await press(/年假/);
});

it('a form that could not load its rules asks again before anything can be sent', async () => {
  // Opened while the server still answers, so that only the loading of the form meets the error.
  await openScreen('ApplicationCenter');
  setMood('error');
  // The navigation starts outside of React's own events, so act lets the updates it causes finish
  // first.
  await act(async () => void openByName('BusinessTrip'));
  const retry = await screen.findByRole('button', { name: '重新加载' });
  expect(screen.queryByRole('button', { name: '提交申请' })).toBeNull();
  setMood();
  await userEvent.click(retry);
  await screen.findByRole('button', { name: '提交申请' });
});

it.each(['BusinessTrip', 'AskForLeave', 'SupplementCheckIn'])(
  '%s opens where the server refuses its rule',
  async (form) => {
    await openScreen('ApplicationCenter');
    // A refusal is treated differently from the error above: the form opens and can be submitted,
    // without a retry.
    setMood('refuse');
    await act(async () => void openByName(form));
    // Matches both 提交申请 and 提交补卡, as the make-up form names its button differently.
    await screen.findByRole('button', { name: /^提交/ });
  },
);

it('hours that come as a text are counted: "0.00" is none', async () => {
  vi.stubGlobal('fetch', async () => Response.json({ success: true, data: '0.00' }));
  const period = { operatorGuid: 'a', startTime: '2027-03-09 18:00', endTime: '2027-03-09 18:00' };
  // toBe is strict, so the text "0.00" would fail. It would also slip past checks such as
  // `timeLength === 0` in overtimeFault, and as a text it is truthy.
  expect(await ApplicationApi.CountOverWorkTimes(period)).toBe(0);
});
