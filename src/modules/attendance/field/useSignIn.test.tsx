/*
 * Runs useSignIn as a rendered hook against the sandbox server, and compares whether a press
 * succeeds with the toast the user reads and with what the server holds afterwards. Each test
 * begins signed in, on the same faked afternoon, with the toasts on screen. `form` presses the
 * button with a fresh draft, while `loseNetwork` swaps fetch for one that drops the request or its
 * answer, so it has to be called before the press that it should disturb.
 */
import { act, render, renderHook, screen } from '@testing-library/react';
import { beforeEach, expect, it, vi } from 'vitest';
import { tellFailure } from '@/api/failures';
import { userUtil } from '@/api/session';
import { Toasts } from '@/app/Toasts';
import { AppEventNames } from '@/events/app';
import { on } from '@/events/bus';
import { company, signIn as enter, setMood } from '@/test/sandbox';
import { waysOf } from '../../../../server/sandbox/attendance/fieldSignIn';
import type { SignInDraft, SignInKind } from './signIn';
import { type SignInCallers, useSignIn } from './useSignIn';

const here = { latitude: 31.3, longitude: 120.6 };
const kind: SignInKind = {
  startsHere: true,
  way: async () => ({ roadLength: 3, elapsedTime: 0.2 }),
  findsWayAhead: true,
  stampsPhoto: true,
  choosesCar: true,
  tellsCrmFirst: true,
};
/**
 * A function, because the user can only be read once `enter` has run before the test.
 */
const draft = (): SignInDraft => ({
  CreateUserGuid: userUtil.getUser()!.userGuid,
  userName: '林晓梅',
  tenantGuID: 't',
  travelModes: [],
  data: { address: '织云路1号' },
  location: here,
  lastSignLocation: { place: '东门', ...here },
  isTaskMode: '客户模式',
  selectedCustomerItem: { id: '8', title: '回访' },
  travelModeItem: { id: '3', text: '同行搭乘', travelModeIds: ['3'] },
  memo: '',
  pictures: [],
});
/**
 * Read from the server's side, so a test sees what was really recorded and not what the hook
 * believes. The day has to match the faked date.
 */
const arrived = () => waysOf(company(), company().people[0]!, '2027-03-09');

beforeEach(async () => {
  // Only the date stands still: `findByText` polls with real timers and would hang if those were
  // faked too.
  vi.useFakeTimers({ toFake: ['Date'] });
  vi.setSystemTime(new Date('2027-03-09T14:20:00'));
  await enter();
  render(<Toasts />);
});

/** Presses the button; true when the sign-in went through. */
function form(callers: SignInCallers = {}, change: Partial<SignInKind> = {}) {
  const { result, unmount } = renderHook(() => useSignIn({ ...kind, ...change }, callers));
  // Goes through `result.current` at each call, since `signIn` closes over `unsure`: a copy kept
  // from the first render would submit again where it should settle.
  const signIn = (more: Partial<SignInDraft> = {}) =>
    result.current.signIn({ ...draft(), ...more }).then(
      () => true,
      (error) => {
        // The form says it on its page.
        tellFailure(error);
        return false;
      },
    );
  // Lets the state changes of one press reach the hook before the next press or `isUnsure` reads
  // it.
  const press = (more?: Partial<SignInDraft>) => act(() => signIn(more));
  return { signIn, press, unmount, isUnsure: () => result.current.unsure };
}

/** The network fails for the sign-in: on the way there, or on the way back. */
function loseNetwork({ arrives }: { arrives: boolean }) {
  const real = fetch;
  // Handed to the test, which flips these flags between two presses while the same stub stays in
  // place.
  const network = { answersQuestions: true, works: false };
  let sent = false;
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    if (network.works) return real(url, init);
    if (url.includes('AddAttendanceSignV2')) {
      sent = true;
      // The server records the sign-in first; only then is its answer thrown away.
      if (arrives) await real(url, init);
      throw new TypeError('network');
    }
    // Fails only after the sending, so the last sign-in can still be read beforehand for
    // comparison.
    if (sent && !network.answersQuestions && url.includes('GetTheLastSign')) throw new TypeError('network');
    return real(url, init);
  });
  return network;
}

it('tells the others, the day track included, and hands the visit back', async () => {
  const heard = vi.fn();
  const stop = on(AppEventNames.ADD_ATTENDANCE_SIGN_V2_REFRESH, heard);
  const returnCallBack = vi.fn();
  expect(await form({ returnCallBack }).press()).toBe(true);
  expect(heard).toHaveBeenCalledOnce();
  expect(arrived()).toMatchObject([{ cusName: '回访', startPlace: '东门', roadLength: 3, elapsedTime: 0.2 }]);
  expect(returnCallBack).toHaveBeenCalledWith(expect.objectContaining({ dispatchId: '8', travelMode: '同行搭乘' }));
  stop();
});

it('clocks a plan in the CRM once, however many tries the sign-in takes', async () => {
  const submitCrmClock = vi.fn(async () => true);
  const { press: pressWith } = form({ submitCrmClock });
  const plan = { id: '8', title: '回访', date: '2027-03-05' };
  const press = () => pressWith({ selectedCustomerItem: plan });
  // The CRM clock is a local mock and accepts before the server refuses, so the plan's id is
  // already remembered when the second press comes.
  setMood('refuse');
  expect(await press()).toBe(false);
  await screen.findByText('您没有这项权限，请联系管理员');
  setMood();
  expect(await press()).toBe(true);
  // On the day of the plan that was chosen, whichever the form was opened with.
  expect(submitCrmClock).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ dispatchId: '8' }), plan);
  expect(arrived()).toHaveLength(1);
});

// An answer of `false` gets the hook's own text, while a rejection is shown with the message it
// brings. Both come before the sending.
it.each<[string, SignInCallers]>([
  ['CRM 打卡失败，请重试', { submitCrmClock: async () => false }],
  ['计划已取消', { beforeAttendanceSubmit: () => Promise.reject(new Error('计划已取消')) }],
])('ends with "%s" when the caller says no', async (text, callers) => {
  expect(await form(callers).press()).toBe(false);
  await screen.findByText(text);
  expect(arrived()).toEqual([]);
});

it('sends nothing without the stamp on its photo', async () => {
  // These bytes are no picture, so stamping fails, which is the first step of a submission.
  const photo = { file: new File(['broken'], 'a.jpg'), time: '2027-03-09 14:19' };
  expect(await form().press({ photo })).toBe(false);
  await screen.findByText('照片水印生成失败，请重试');
  expect(arrived()).toEqual([]);
});

it('sends nothing once the screen has been left', async () => {
  // Keeps the search for a way pending until the test resolves it, so that the screen can be left
  // in the middle.
  let found = (_: Awaited<ReturnType<SignInKind['way']>>) => {};
  const { signIn, unmount } = form({}, { way: () => new Promise((resolve) => (found = resolve)) });
  const sent = signIn();
  // Once this text shows, the submission is waiting for its way; leaving earlier would test
  // another moment.
  await screen.findByText('路径规划中，请稍候');
  unmount();
  found({ roadLength: 1, elapsedTime: 1 });
  expect(await sent).toBe(false);
  expect(arrived()).toEqual([]);
});

it('counts when only the answer was lost', async () => {
  loseNetwork({ arrives: true });
  expect(await form().press()).toBe(true);
  expect(arrived()).toHaveLength(1);
});

it('may be tried again when it never arrived', async () => {
  const network = loseNetwork({ arrives: false });
  const { press } = form();
  expect(await press()).toBe(false);
  await screen.findByText(/这次打卡没有记录/);
  network.works = true;
  expect(await press()).toBe(true);
  expect(arrived()).toHaveLength(1);
});

it('asks what became of it before it sends another', async () => {
  const network = loseNetwork({ arrives: true });
  network.answersQuestions = false;
  const returnCallBack = vi.fn();
  const { press, isUnsure } = form({ returnCallBack });
  expect(await press()).toBe(false);
  await screen.findByText(/还不知道这次打卡有没有成功/);
  expect(isUnsure()).toBe(true);
  network.works = true;
  // Settles the first sign-in and doesn't submit this draft, so plan 9 is never sent and the
  // record of plan 8 is handed back.
  expect(await press({ selectedCustomerItem: { id: '9', title: '另一家' } })).toBe(true);
  // Others hear of the visit that went out, not of the one that the form shows by then.
  expect(returnCallBack.mock.calls).toEqual([[expect.objectContaining({ dispatchId: '8' })]]);
  expect(arrived()).toHaveLength(1);
});
