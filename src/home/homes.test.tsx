/*
 * Runs the whole application against the sandbox company and a faked phone, and checks the homes
 * by what a person sees and by what the sandbox has recorded. Each test signs in, prepares the
 * store, the sandbox or `fetch`, and only then calls `openHome`, because the home reads its mode
 * and its kept content when it opens. Later changes reach the screen by an event, a pull or
 * another visit.
 */
import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { somethingChanged } from '@/api/changes';
import { cacheClear } from '@/api/session';
import { AppContainer, AppScreen } from '@/app/AppContainer';
import { Toasts } from '@/app/Toasts';
import { AppEventNames } from '@/events/app';
import { emit } from '@/events/bus';
import { homeSelectedFuncMenu } from '@/menus/homeMenu';
import { restoreSession, useAuth } from '@/session/AuthContext';
import { fakePhone } from '@/test/phone';
import { company, setMood, signIn } from '@/test/sandbox';
import { dayRecord } from '../../server/sandbox/attendance/attendance';
import { workbenches } from '../../server/sandbox/home/workbench';
import { announcements } from '../../server/sandbox/personal';
import { notice } from './kept';

const me = () => company().people[0]!;
const atWork = { latitude: 31.2989, longitude: 120.5853 };
const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }));

let phone: ReturnType<typeof fakePhone>;
beforeEach(async () => {
  await cacheClear();
  // Only `Date` is faked, and it stands still at 07:52; `setTimeout` stays real, so `waitFor` and
  // the pause in the last test go on working.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2027-03-09T07:52:00') });
  phone = fakePhone();
});

/** Opens the application on the home of that mode, as after a start of the phone. */
async function openHome(homeMode: number) {
  // The mode has to be set before rendering: the home takes it once, when it is first drawn, and
  // ignores later choices.
  useAuth.setState({ isSignedIn: true, policyAgree: true, homeMode, elderMode: false });
  await Promise.all([restoreSession(), AppScreen.preload()]);
  return render(
    <>
      <AppContainer />
      <Toasts />
    </>,
  );
}
/** The browser asks for its permission with a position of its own. */
async function moveTo(position: typeof atWork) {
  // Two rounds, one for the permission and one for the position itself. Each waits for a listener
  // first, since a position that nobody listens for would be lost.
  for (const _ of 'ab') {
    await waitFor(() => expect(phone.listening).toBeGreaterThan(0));
    await act(async () => phone.move(position));
  }
}

describe.each([2, 3])('the home of mode %i', (mode) => {
  it('clocks in with one press, and shows it', async () => {
    await signIn();
    await openHome(mode);
    await press('考勤打卡');
    // No position has come yet, so the first press is still being worked on. This second one gets
    // the message to wait.
    await press(/正在/);
    await screen.findByText('打卡请求处理中，请稍后');
    await moveTo(atWork);
    await screen.findByText('打卡成功');
    expect(dayRecord(company(), me(), '2027-03-09').checkInTime).toMatch(/^07:52/);
    await screen.findAllByText(/07:52/);
  });

  it('says how far the place is when that is too far, and sends nothing', async () => {
    await signIn();
    await openHome(mode);
    await press('考勤打卡');
    // 0.02 degrees of latitude more is about 2.2 km to the north; the pattern below leaves the
    // decimal open.
    await moveTo({ ...atWork, latitude: 31.3189 });
    await screen.findByText('考勤范围外');
    await screen.findByText(/东门 2\.\d 公里/);
    expect(dayRecord(company(), me(), '2027-03-09').checkInTime).toBeUndefined();
  });
});

it('shows what the phone keeps when no server answers', async () => {
  await signIn();
  await notice.store.save({ id: '1', title: '', message: '东门今天关闭', createTime: '' });
  setMood('error');
  await openHome(1);
  await screen.findByText('东门今天关闭');
});

it('takes away a notice that the company has withdrawn', async () => {
  await signIn();
  await openHome(1);
  await screen.findByText(/二楼面食窗口/);
  announcements(company()).remove(...announcements(company()).all.map(({ id }) => id));
  // `CATCH_UP` is among the events of `notice`, so the server is asked again. Its empty answer
  // becomes `{}`, which replaces the stored notice; `undefined` would have left the old one on the
  // screen.
  act(() => emit(AppEventNames.CATCH_UP));
  await waitFor(() => expect(screen.queryByText(/二楼面食窗口/)).toBeNull());
  expect(screen.queryByText('通知')).toBeNull();
});

it('loads again when it is pulled down by its pictures', async () => {
  await signIn();
  await openHome(1);
  await screen.findByText(/二楼面食窗口/);
  const pictures = await screen.findByRole('region', { name: '首页封面' });
  await within(pictures).findAllByRole('img', { hidden: true });
  announcements(company()).remove(...announcements(company()).all.map(({ id }) => id));
  const finger = (clientY: number) => ({ touches: [{ clientX: 200, clientY }] });
  // The finger goes down 200 px and not sideways. Half of that is 100, capped at 84, which is
  // beyond the 56 that a refresh needs. `HomeShell` then emits `HOME_PULLED`, and the notice is
  // asked for again.
  fireEvent.touchStart(pictures, finger(100));
  fireEvent.touchMove(pictures, finger(300));
  fireEvent.touchEnd(pictures, { changedTouches: finger(300).touches });
  await waitFor(() => expect(screen.queryByText(/二楼面食窗口/)).toBeNull());
});

it('leads to the chosen features although the person has no right of their own', async () => {
  // Taken before stubbing, or the stub would call itself for the other addresses.
  const real = fetch;
  vi.stubGlobal('fetch', (url: string, init: RequestInit) =>
    url.includes('GetOperatorMobileRoles') ? Promise.resolve(Response.json([])) : real(url, init),
  );
  await signIn();
  await homeSelectedFuncMenu.save(['ApplyList']);
  await openHome(1);
  await screen.findByRole('button', { name: '我的申请' });
});

it('keeps the other widgets when one fails, which can be tried again alone', async () => {
  await signIn();
  const real = fetch;
  let broken = true;
  vi.stubGlobal('fetch', (url: string, init: RequestInit) =>
    broken && url.includes('FindAttendanceDayRecord') ? Promise.reject(new TypeError('network')) : real(url, init),
  );
  await openHome(2);
  // The retry button is looked for inside this card, so the test fails if the failure is shown
  // somewhere else.
  const card = (await screen.findByRole('heading', { name: '考勤打卡' })).closest('section')!;
  await screen.findByRole('heading', { name: '未读消息' });
  broken = false;
  await userEvent.click(within(card).getByRole('button', { name: '重试' }));
  await screen.findByRole('button', { name: '考勤打卡' });
});

it('shows a workbench that was composed meanwhile at the next visit', async () => {
  workbenches(company()).change('1', { componentIds: ['C2'] });
  await signIn();
  await openHome(3);
  await screen.findByText(/二楼面食窗口/);
  expect(screen.queryByText('快捷工作台')).toBeNull();
  // Changed while the home is open, and no event tells it. Only coming back from the other tab
  // asks for the list again, because the workbench is read with `fresh`.
  workbenches(company()).change('1', { componentIds: ['C6', 'C2'] });
  await press('我');
  await press('首页');
  await screen.findByText('快捷工作台');
});

it.each([
  ['after a change elsewhere', somethingChanged],
  ['when nothing is known to have changed', () => {}],
])('asks once for each thing on the workbench at the next visit, %s', async (_, happen) => {
  const asked: string[] = [];
  const real = fetch;
  vi.stubGlobal('fetch', (url: string, init: RequestInit) => {
    // Keeps the last word of the path, before a query: `/a/GetMyMealsToday?x=1` gives
    // `GetMyMealsToday`.
    asked.push(/\w+(?=\?|$)/.exec(url)?.[0] ?? '');
    return real(url, init);
  });
  await signIn();
  await openHome(3);
  await screen.findByRole('button', { name: '考勤打卡' });
  await screen.findByText(/二楼面食窗口/);
  await press('我');
  act(happen);
  // Waits until the other tab stands before the list is emptied, so that what was asked up to then
  // isn't counted for the next visit.
  await screen.findByRole('button', { name: /^账号设置/ });
  asked.length = 0;
  await press('首页');
  // In alphabetical order, because the last line compares it with a sorted list.
  const wanted = [
    'FindAttendanceDayRecord',
    'GetHomePageComponentList',
    'GetMyMealsToday',
    'GetNoticeTopOneInList',
    'MyKaoQin',
  ];
  await waitFor(() => expect(asked).toEqual(expect.arrayContaining(wanted)));
  // The line above is content as soon as each name has come once. This pause gives a second
  // request time to show up; with one, the filtered list would have six entries instead of five
  // and the comparison would fail.
  await new Promise((done) => setTimeout(done, 100));
  expect(asked.filter((name) => wanted.includes(name)).sort()).toEqual(wanted);
});
