/*
 * Tests deciding on three levels: `waitsFor` and `readApplication` as plain functions over tables,
 * the bodies that an `Audit` sends through a stubbed `fetch`, and whole screens and requests
 * against the sandbox company. The sandbox tests find an application by its present state, act as
 * one of the company's people, and then check the sandbox's record, the route or the shown text.
 * Lookups run inside the tests or their callbacks, so they see the state of that moment.
 */
import { act, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { describe, expect, it, vi } from 'vitest';
import { HealthApi } from '@/api/HealthApi';
import type { AuditTarget } from '@/api/kqRecords';
import { NavigationService } from '@/navigation/NavigationService';
import { company, openScreen, rightBefore, signIn } from '@/test/sandbox';
import { applications, withdraw } from '../../../../server/sandbox/attendance/applications';
import { issuePass } from '../../../../server/sandbox/base/passes';
import { readApplication } from '../applications/application';
import { GuaranteeApi } from '../guarantees/api';
import { answerForm } from '../guarantees/guarantee';
import { AttendanceAuditApi } from './api';
import { type Audit, makeUpPunch, planned, signSupplement, waitsFor } from './audits';

/**
 * Waits for the button to appear, so a press may directly follow a step that still loads.
 */
const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }));
const person = (number: string) => company().people.find((each) => each.number === number)!;
/** The first application of this kind that waits for the workshop's leader. */
const waiting = (type: string) =>
  applications(company()).all.find(
    (each) =>
      each.type === type && each.status === 'Waiting' && each.steps[0]?.operatorGuid === person('20107').userGuid,
  )!;

/**
 * Two approval steps in their order, the leader's before the personnel's; `waitsFor` depends on
 * that order, as it takes the first step whose status equals the application's.
 */
const two = (first: 'Passed' | 'Waiting', second: 'Waiting' | 'WaitingInvalid') => [
  { auditUserName: '周建国', operatorGuid: 'leader', auditStatus: first },
  { auditUserName: '沈静', operatorGuid: 'personnel', auditStatus: second },
];
// With both steps waiting, the first match is the leader's, so the personnel approver gets
// undefined. Once the leader's is `Passed`, the search reaches the second step and the answers
// swap. In the last case the missing state defaults to `Waiting` and no step names another
// approver, which leaves `decision`.
it.each([
  ['the first approver decides first', 'leader', 'Waiting', two('Waiting', 'Waiting'), 'decision'],
  ['the second waits', 'personnel', 'Waiting', two('Waiting', 'Waiting'), undefined],
  ['the second follows', 'personnel', 'Waiting', two('Passed', 'Waiting'), 'decision'],
  ['the first has decided', 'leader', 'Waiting', two('Passed', 'Waiting'), undefined],
  ['the last one rules on voiding', 'personnel', 'WaitingInvalid', two('Passed', 'WaitingInvalid'), 'ruling'],
  ['nobody decides what is over', 'leader', 'Passed', [], undefined],
  ['a record without flow is for whom the server shows it', 'leader', undefined, [], 'decision'],
] as const)('%s', (_, me, state, steps, expected) => {
  expect(waitsFor(me, { state, steps: [...steps] })).toBe(expected);
});

// After the name come the record's own status, the statuses of its steps, what the list said, and
// the expected state. The record's own status wins, as the last case shows. Without it, a list's
// `Waiting` gives way to steps that have all passed, whereas `Guarantee` and `Invalid` from the
// list hold against a step that still waits.
it.each([
  ['an own one in its list waits', undefined, ['Waiting', 'Waiting'], 'Waiting', 'Waiting'],
  ['it has been passed since the list was loaded', undefined, ['Passed', 'Passed'], 'Waiting', 'Passed'],
  ['one’s own part is done, the next approver’s isn’t', undefined, ['Passed', 'Waiting'], 'Passed', 'Passed'],
  ['its colleagues vouch first', undefined, ['Waiting'], 'Guarantee', 'Guarantee'],
  ['it was taken back before anybody decided', undefined, ['Waiting'], 'Invalid', 'Invalid'],
  ['it is to be voided, as only the list says', undefined, ['Passed'], 'WaitingInvalid', 'WaitingInvalid'],
  ['it is to be voided, as only a step says', undefined, ['Passed', 'WaitingInvalid'], 'Passed', 'WaitingInvalid'],
  ['a scanned code leads to it', undefined, ['Passed', 'Nopass'], undefined, 'Nopass'],
  ['the record itself says it', 'Invalid', ['Passed'], 'Passed', 'Invalid'],
] as const)('where an application stands: %s', (_, status, steps, row, expected) => {
  const proposalAuditDetailList = steps.map((auditStatus) => ({ auditUserName: '周建国', auditStatus }));
  const record = { id: '1', operatorGuid: 'her', status, proposalAuditDetailList };
  expect(readApplication('Proposal', record, row).state).toBe(expected);
});

describe('a decision is sent as its kind wants it', () => {
  // Agreeing to a planned kind sends the translated word for passing in place of whatever the
  // approver typed.
  const passed = { status: 'Passed', auditGuid: 'me', auditIdea: '同意' };
  // Each case gives the name, the `Audit`, the target, the status, the typed opinion and the
  // expected body. The typed 好 shows the difference between the two supplements: a passed punch
  // drops it, a passed field sign-in sends it as `auditReason`.
  it.each<[string, Audit, AuditTarget, 'Passed' | 'Nopass', string, object]>([
    [
      'leave',
      planned,
      { id: '7', type: 'Proposal', operatorGuid: 'her' },
      'Passed',
      '',
      { guid: '7', operatorGuid: 'her', ...passed },
    ],
    ['leave from a code', planned, { id: '7', type: 'Proposal' }, 'Passed', '', { guid: '7', ...passed }],
    [
      'overtime, passed',
      planned,
      { id: '7', type: 'OverWork', operatorGuid: 'her' },
      'Passed',
      '',
      { Guid: '7', OperatorGuid: 'her', Status: 'Passed', AuditGuid: 'me', AuditIdea: '同意' },
    ],
    [
      'overtime, refused',
      planned,
      { id: '7', type: 'OverWork' },
      'Nopass',
      '改期',
      { guid: '7', status: 'Nopass', auditGuid: 'me', auditIdea: '改期' },
    ],
    [
      'a punch, passed',
      makeUpPunch,
      { id: '7', type: 'DayRecord' },
      'Passed',
      '好',
      { guid: '7', auditStates: 'Passed' },
    ],
    [
      'a punch, refused without a word',
      makeUpPunch,
      { id: '7', type: 'DayRecord' },
      'Nopass',
      '',
      { guid: '7', auditStates: 'Nopass', auditReason: null },
    ],
    [
      'a field sign-in, passed with a word',
      signSupplement,
      { id: '7', type: 'OutSign' },
      'Passed',
      '好',
      { guid: '7', auditStates: 'Passed', auditReason: '好' },
    ],
  ])('%s', async (_, audit, target, status, opinion, body) => {
    // Builds a new `Response` for each call, because a response body can be read only once.
    const send = vi.fn(async (_url: string, _init: RequestInit) => Response.json({ success: true, data: true }));
    vi.stubGlobal('fetch', send);
    await audit.decide(target, status, opinion, 'me');
    // Compares what was really written as JSON: a target without `operatorGuid` leaves that key
    // out of the body, while a null reason stays in.
    expect(JSON.parse(String(send.mock.calls[0]![1].body))).toEqual(body);
  });
});

describe('an approver', () => {
  it('hears that somebody was faster, and keeps what they wrote', async () => {
    const leave = waiting('Proposal');
    await openScreen('AuditDetail', { item: { id: leave.id, type: 'Proposal' } }, 'leader');
    await press('拒绝');
    await userEvent.type(await screen.findByRole('textbox', { name: '拒绝这份申请' }), '月底赶货');
    // Arranged after the page has loaded and the reason is typed, so the applicant's withdrawal
    // falls between what the approver sees and what they send.
    rightBefore('AuditProposal', () => withdraw(company().person(leave.operatorGuid)!, leave));
    // The first press opened the question for a reason; this one sends the refusal.
    await press('拒绝');
    expect(await screen.findByText('这份申请已经处理过了')).toBeTruthy();
    expect(await screen.findByText('已作废')).toBeTruthy();
    screen.getByText('没有发送');
    screen.getByText('月底赶货', { selector: 'p' });
    // `queryByRole` answers null for a missing button, where `getByRole` would throw.
    expect(screen.queryByRole('button', { name: '同意' })).toBeNull();
  });

  it('decides once, however often and whatever they press', async () => {
    const outing = waiting('Out');
    await openScreen('AuditDetail', { item: { id: outing.id, type: 'Out' } }, 'leader');
    const agree = await screen.findByRole('button', { name: '同意' });
    const refuse = screen.getByRole('button', { name: '拒绝' });
    // Wraps the real `fetch`, so requests are counted and still reach the sandbox.
    const send = vi.fn(globalThis.fetch);
    vi.stubGlobal('fetch', send);
    // Plain clicks in a row, with no await between them, so all three land before the first
    // request can be answered.
    agree.click();
    agree.click();
    refuse.click();
    await waitFor(() => expect(outing.status).toBe('Passed'));
    await waitFor(() => expect(NavigationService.currentRoute()).not.toBe('AuditDetail'));
    // Counted only after the page has closed. The match is on part of the URL, so a stray
    // `AuditOutWaitingInvalid` would count too.
    expect(send.mock.calls.filter(([url]) => String(url).includes('AuditOut'))).toHaveLength(1);
    expect(screen.queryByRole('textbox', { name: '拒绝这份申请' })).toBeNull();
  });

  it('is sent away from what is not theirs yet', async () => {
    // `waiting` picks a leave whose first step is the leader's, so it isn't the administrator's
    // turn.
    await openScreen('AuditDetail', { item: { id: waiting('Proposal').id, type: 'Proposal' } }, 'administrator');
    expect(await screen.findByText('不是您的单据或者还未到您审批')).toBeTruthy();
    await waitFor(() => expect(NavigationService.currentRoute()).not.toBe('AuditDetail'));
  });

  // Follows the other branch of `waitsFor`: `WaitingInvalid` gives `ruling`, which brings up the
  // two voiding buttons in place of the usual pair.
  it('voids an approved application when its applicant wants that', async () => {
    const leave = applications(company()).all.find(({ status }) => status === 'WaitingInvalid')!;
    await openScreen('AuditDetail', { item: { id: leave.id, type: 'Proposal' } }, 'administrator');
    await press('同意作废');
    await waitFor(() => expect(leave.status).toBe('Invalid'));
  });

  it('opens what needs a meeting only after scanning its applicant', async () => {
    // Changes the sandbox's own record and returns it, which has to happen before the list is
    // opened and loads its rows.
    const overtime = Object.assign(waiting('OverWork'), { detail: 'Weekend' });
    await openScreen('ApprovalList', undefined, 'leader');
    const passOf = (guid: string) => issuePass(company(), company().person(guid)!).code;
    const scan = async (code: string) => {
      // The reason is only part of the row's name, hence the pattern; a string would have to match
      // the whole name.
      await press(new RegExp(overtime.reason));
      await press('手动输入');
      await userEvent.type(await screen.findByRole('textbox', { name: '请输入编码' }), code);
      await press('查找');
    };
    // This pass belongs to a real person who isn't the applicant, so the ids differ and the toast
    // appears instead of the application.
    await scan(passOf(company().guidOf('30211')));
    expect(
      await screen.findByText(`${company().person(overtime.operatorGuid)!.realName}的加班，请核对申请人`),
    ).toBeTruthy();
    expect(NavigationService.currentRoute()).toBe('ApprovalList');
    // The spy still calls the real method; it is there to hand over the promise that is awaited
    // below.
    const asked = vi.spyOn(HealthApi, 'GetInfoViaQRCode');
    // Moves to another screen while the pass is being looked up, after `openFaceToFace` has noted
    // where it started.
    rightBefore('GetInfoViaQRCode', () => act(() => NavigationService.push('ApplyList')));
    await scan(passOf(overtime.operatorGuid));
    await waitFor(() => expect(asked).toHaveBeenCalled());
    // Lets the lookup finish first; otherwise the route check below could succeed before the code
    // had any chance to navigate.
    await act(async () => void (await asked.mock.results[0]!.value));
    // Whoever has gone on isn't called back.
    expect(NavigationService.currentRoute()).toBe('ApplyList');
    // Back on the list the same pass does open the application, so it was the change of screen
    // that held it back before.
    act(() => NavigationService.closeAbove('ApprovalList'));
    await scan(passOf(overtime.operatorGuid));
    await waitFor(() => expect(NavigationService.currentRoute()).toBe('AuditDetail'));
  });
});

describe('the server', () => {
  const punchOf = (number: string) =>
    applications(company()).all.find(
      ({ type, operatorGuid }) => type === 'DayRecord' && operatorGuid === person(number).userGuid,
    )!.id;
  const quiet = { showError: false, showLoading: false };
  // The approver is named by number, apart from who is signed in, so a case can send a decision in
  // somebody else's name.
  const decision = (guid: string, number: string) =>
    ({ guid, status: 'Passed', auditGuid: person(number).userGuid }) as const;
  it.each<[string, Parameters<typeof signIn>[0], () => Promise<unknown>, string]>([
    [
      'a decision out of turn',
      'administrator',
      () => AttendanceAuditApi.AuditProposal(decision(waiting('Proposal').id, '10001'), quiet),
      '还没有轮到您审批',
    ],
    [
      'a decision in the name of somebody else',
      'employee',
      () => AttendanceAuditApi.AuditProposal(decision(waiting('Proposal').id, '20107'), quiet),
      '不能替他人审批',
    ],
    [
      'a word that nobody asked for',
      'leader',
      () => {
        // Points at a punch that exists in the sandbox, so the refusal concerns the vouching and
        // not an unknown application.
        const request = { id: '1', billId: punchOf('20419'), type: 'DayRecord', status: false } as const;
        return GuaranteeApi.EditGuaranteeInfo(answerForm({ request, remark: '属实', pictures: [] }, true), quiet);
      },
      '没有人请您为这份申请担保',
    ],
    [
      'a look at a stranger’s record',
      'employee',
      () => AttendanceAuditApi.GetDayRecordByGuid({ guid: punchOf('30213') }, quiet),
      '只能查看与自己有关的申请',
    ],
  ])('refuses %s', async (_, who, ask, message) => {
    // Has to come first: the requests are wrapped in functions so that they are built and sent
    // only once this person is signed in.
    await signIn(who);
    await expect(ask()).rejects.toThrow(message);
  });

  it('lists what one has passed among the decided, while the next approver still has to', async () => {
    const { id } = waiting('Proposal');
    const operatorGuid = person('20107').userGuid;
    // Asks for a single state, unlike `loadAudits`, which is given whole groups and would not tell
    // `Passed` from the other decided states.
    const rows = async (state: 'Waiting' | 'Passed') => {
      const found = await AttendanceAuditApi.GetMyAudit(
        { auditstates: [state], operatorGuid, typestrs: ['Proposal'] },
        quiet,
      );
      return found?.map((row) => row.id);
    };
    // The leader is number 20107; signed-in person and approver have to match, or the decision is
    // refused as in the cases above.
    await signIn('leader');
    await AttendanceAuditApi.AuditProposal(decision(id, '20107'), quiet);
    // The next approver still has to decide, yet for the leader the row has moved, because the
    // list goes by the approver's own part.
    expect(await rows('Waiting')).not.toContain(id);
    expect(await rows('Passed')).toContain(id);
  });
});
