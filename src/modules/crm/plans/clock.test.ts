/*
 * Tests signing in and out for a plan with the phone's location and the server's answers replaced.
 * Locating is a mock that calls back at once, fails or stays silent, and PlanApi's methods are
 * spied on, so each test sets both sides before it calls the clock functions. The sign-out tests
 * look at the address that is sent, the later ones at whether a visit may begin and what happens
 * when a sign-in gets no answer.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { getCurrentLocationWithAddress } from '@/location/LocationUtils';
import { PlanApi } from './api';
import type { CalendarPlan } from './records';

vi.mock('@/location/LocationUtils', async (real) => ({ ...(await real()), getCurrentLocationWithAddress: vi.fn() }));
// Loaded anew: another file's test may have loaded it already, with the phone's real place.
const { assertCanStartWorkPlanClock, startWorkPlanSignOut, submitWorkPlanClock } =
  await vi.importActual<typeof import('./clock')>('./clock?anew');
const locating = vi.mocked(getCurrentLocationWithAddress);
const cancel = vi.fn();
/**
 * A function, because the spy is put in place before each test; read once up here, it would be the
 * method from before the spy.
 */
const send = () => vi.mocked(PlanApi.taskClockFinish);

/** The phone finds itself at once, with this address or without a position at all. */
const foundAt = (address: string, addressError?: string) =>
  locating.mockImplementation((_, found) => {
    // Calls back before the cancel function is returned, so the sign-out must cope with a place
    // that arrives before it can cancel.
    found?.({ address, addressError } as never);
    return cancel;
  });
/**
 * The default signal is never aborted; the test that leaves the screen passes its own.
 */
const signOut = (signal = new AbortController().signal) =>
  startWorkPlanSignOut({ dispatchId: '7-30211' }, '2027-03-09', signal);

beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(PlanApi, 'taskClockFinish').mockResolvedValue(true);
});

it('signs out where the phone is', async () => {
  foundAt(' 启衡路97号 ');
  await signOut();
  // The spaces around the address are gone by the time it is sent.
  expect(send().mock.calls[0]?.[0]).toMatchObject({ id: '7-30211', date: '2027-03-09', signOutAddress: '启衡路97号' });
  expect(cancel).toHaveBeenCalled();
});

it('signs out by the coordinates where no service knows the address', async () => {
  // The address field holds a notice, not a place, and addressError tells so. With coordinates
  // present these are sent instead, to five decimals: 31.2985 becomes 31.29850.
  const fix = { latitude: 31.2985, longitude: 120.585, address: '无法获取地址信息', addressError: 'offline' };
  locating.mockImplementation((_, found) => {
    found?.(fix as never);
    return cancel;
  });
  await signOut();
  expect(send().mock.calls[0]?.[0]).toMatchObject({ signOutAddress: '北纬31.29850，东经120.58500' });
});

it.each<[string, () => unknown]>([
  ['签退地址获取失败，请重新定位', () => foundAt('无法获取地址信息', 'offline')],
  ['签退地址获取失败，请重新定位', () => foundAt(' ')],
  [
    '签退定位失败，请重试',
    () =>
      locating.mockImplementation((_, __, failed) => {
        // An empty message, so the sign-out has to supply its own words.
        failed?.({ message: '' } as never);
        return cancel;
      }),
  ],
])('without a usable place nothing is sent: %s', async (words, locate) => {
  locate();
  await expect(signOut()).rejects.toThrow(words);
  expect(send()).not.toHaveBeenCalled();
});

it('gives up after twenty seconds, or when the screen is left', async () => {
  vi.useFakeTimers();
  // Neither callback is ever called, so only the time limit or the signal can end the wait.
  locating.mockReturnValue(cancel);
  // The expectation is attached before the clock moves on, so that the rejection is already being
  // handled when it comes.
  const waiting = expect(signOut()).rejects.toThrow('签退定位超时，请重试');
  await vi.advanceTimersByTimeAsync(20_000);
  await waiting;
  const leaving = new AbortController();
  const left = expect(signOut(leaving.signal)).rejects.toThrow('签退已取消');
  leaving.abort();
  await left;
  // Once for the timeout and once for leaving: both ways out stop the locating.
  expect(cancel).toHaveBeenCalledTimes(2);
});

it('takes nothing but the server’s yes', async () => {
  foundAt('启衡路97号');
  // An empty object is truthy, yet it does not count as success.
  send().mockResolvedValue({});
  await expect(signOut()).rejects.toThrow('签退失败，请重试');
});

/**
 * The plan as the screen knows it. The cases below set it against what the server lists by now: a
 * shortened text still matches, another text, a cancelled state or a missing plan does not, and a
 * plan signed in elsewhere blocks it unless its isVisit is false.
 */
const mine: CalendarPlan = { dispatchId: 'a', content: '回访', followPlanState: 3, isClocked: false };
it.each<[string, CalendarPlan[] | null, string | undefined]>([
  ['nothing else is open', [mine, { dispatchId: 'b', isVisit: false, isClocked: true }], undefined],
  ['the list cuts its text off', [{ ...mine, content: '回…' }], undefined],
  ['it is another one by now', [{ ...mine, content: '展会' }], '计划状态已变更，请刷新后操作'],
  ['a colleague’s phone was faster', [{ ...mine, isClocked: true }], '请先完成“回访”的打卡签退'],
  ['somebody is still elsewhere', [mine, { dispatchId: 'b', isClocked: true }], '请先完成“已签到计划”的打卡签退'],
  ['it was cancelled', [{ ...mine, followPlanState: 6 }], '计划状态已变更，请刷新后操作'],
  ['it is gone', [], '计划状态已变更，请刷新后操作'],
  ['the server says nothing', null, '计划状态加载失败，请重试'],
])('a visit may begin, or not: %s', async (_, planList, fault) => {
  // A null list is handed on as null, which must be told apart from a day without plans: the first
  // is a failed load, the second a changed plan.
  vi.spyOn(PlanApi, 'cALGetMonthPlanList').mockResolvedValue(planList && [{ date: '2027-03-09 00:00:00', planList }]);
  const asked = assertCanStartWorkPlanClock(mine, '2027-03-09');
  if (fault) await expect(asked).rejects.toThrow(fault);
  else await asked;
});

it.each<[string, boolean, string | undefined]>([
  ['it has begun', true, undefined],
  ['it has not', false, '没有收到回音'],
])('asks what became of a sign-in without an answer: %s', async (_, isClocked, fault) => {
  // The request fails, but the sign-in may have reached the server all the same. The plan's
  // details decide: isClocked true turns the failure into success, false lets the first error
  // through.
  vi.spyOn(PlanApi, 'TaskClockBegin').mockRejectedValue(new Error('没有收到回音'));
  vi.spyOn(PlanApi, 'cALGetPlanDetailInfo').mockResolvedValue({ ...mine, isClocked });
  const begun = submitWorkPlanClock({ dispatchId: 'a', date: '2027-03-09', address: '启衡路97号' });
  if (fault) await expect(begun).rejects.toThrow(fault);
  else expect(await begun).toBe(true);
});
