/*
 * Checks the diagnostics engine under a fake clock, and then a whole screen with a fake phone. The
 * helper start records each request with its callbacks and a mock cancel, and collects the
 * published records, so a test can advance the time, answer as a source would and read the last
 * record. The list of recent tests belongs to the module and not to an engine, so entries carry
 * over between the tests here.
 */
import { act, screen } from '@testing-library/react';
import { beforeEach, expect, it, vi } from 'vitest';
import { fakePhone } from '@/test/phone';
import { openScreen } from '@/test/sandbox';
import type { LocationOptions, PositionFix } from '../types';
import {
  createLocationDiagnostics,
  type Diagnostic,
  formatDiagnosticError,
  formatDiagnosticTimeline,
  getRecentLocationDiagnostics,
  type LocationRequest,
} from './diagnostics';

/** Diagnostics over a request that the test answers. */
function start() {
  // The fake timers replace Date as well, so the engine's clock and its time limit move together.
  vi.useFakeTimers({ now: 1_800_000_000_000 });
  const asked: { options: LocationOptions; answer: Parameters<LocationRequest>; cancel: () => void }[] = [];
  const records: Diagnostic[] = [];
  const diagnostics = createLocationDiagnostics({
    request: (...answer) => {
      const cancel = vi.fn();
      asked.push({ options: answer[0], answer, cancel });
      return cancel;
    },
    onChange: (record) => records.push(record),
  });
  return { diagnostics, asked, last: () => records.at(-1)!, records };
}
/**
 * An age of 0 makes a position new whenever it arrives, unless it is marked as cached or its
 * source is a remembered one.
 */
const fix = (more: Partial<PositionFix>) => ({ source: 'system', accuracy: 30, ageMs: 0, ...more }) as PositionFix;

it('times the first position, the first new one and the first accurate one', () => {
  const { diagnostics, asked, last } = start();
  diagnostics.runLocation('测试');
  const [{ options, answer }] = asked as [(typeof asked)[number]];
  // At 100 ms the cached position sets only previewMs. At 200 ms the fresh one sets newMs, but 51
  // misses the default target of 50. At 300 ms exactly 50 meets it, as the bound is inclusive, and
  // ends the test.
  vi.advanceTimersByTime(100);
  options.onLocationProgress?.(fix({ source: 'memory_cache', cached: true }));
  vi.advanceTimersByTime(100);
  options.onLocationProgress?.(fix({ accuracy: 51 }));
  vi.advanceTimersByTime(100);
  answer[1](fix({ accuracy: 50 }));
  expect(last()).toMatchObject({
    status: 'completed',
    metrics: { previewMs: 100, newMs: 200, targetMs: 300, totalMs: 300 },
  });
  // A late error finds that its test is no longer the current one and is dropped.
  answer[2]({ code: 2 });
  expect(last().status).toBe('completed');
});

it('cancels a test for the next one, and gives up after its limit', () => {
  const { diagnostics, asked, last } = start();
  diagnostics.runLocation('甲');
  diagnostics.runLocation('乙', { timeout: 1000 });
  expect(asked[0]?.cancel).toHaveBeenCalledOnce();
  // Newest first: the replaced test logs its end before the next one logs its start, and the older
  // lines are kept.
  expect(last().logs.map(({ message }) => message)).toEqual(['开始：乙', '新测试已替换上一次请求', '开始：甲']);
  vi.advanceTimersByTime(1000);
  expect(formatDiagnosticError(last().error)).toBe('3: 测试等待超时，已取消本页请求');
  expect(asked[1]?.cancel).toHaveBeenCalledOnce();
  // The position comes after the time limit, so the failure stands.
  asked[1]?.answer[1](fix({}));
  expect(last().status).toBe('failed');
});

it('remembers the last ten position tests, and no tasks', async () => {
  const { diagnostics, records, last } = start();
  // Each test is cancelled by the next, and the last by the task, so all eleven are remembered in
  // turn. Only the oldest uses hms; finding ten times auto proves that it has dropped out and that
  // the task was not added.
  for (let test = 0; test < 11; test++) diagnostics.runLocation('测试', { locationMode: test ? 'auto' : 'hms' });
  diagnostics.runTask('任务', () => [1]);
  // Lets the promises of runTask settle without moving the clock.
  await vi.advanceTimersByTimeAsync(0);
  expect(last()).toMatchObject({ status: 'completed', data: [1] });
  expect(getRecentLocationDiagnostics().map(({ locationMode }) => locationMode)).toEqual(Array(10).fill('auto'));
  diagnostics.dispose();
  const before = records.length;
  diagnostics.runLocation('太晚');
  expect(records).toHaveLength(before);
});

it('writes what each source did on one line', () => {
  // HMS reports no position_received, so its evaluation at 900 ms also counts as the first
  // callback.
  expect(
    formatDiagnosticTimeline([
      { source: 'hms', stage: 'registered', elapsedMs: 120 },
      { source: 'system', stage: 'failed', elapsedMs: 130, error: { code: 1, message: '没有权限' } },
      { source: 'hms', stage: 'sample_evaluated', outcome: 'accepted', elapsedMs: 900, ageMs: 35, accuracy: 12 },
    ]),
  ).toBe(
    'HMS：注册完成 120ms；首个回调 900ms；900ms 符合要求，已采用；位置年龄 35ms；精度估计 12.0m\n系统：尚未收到位置；失败：1: 没有权限',
  );
});

let phone: ReturnType<typeof fakePhone>;
beforeEach(() => {
  phone = fakePhone();
});

it('tests the position on the page, and says when the permission is missing', async () => {
  await openScreen('LocationSetting');
  const button = await screen.findByRole('button', { name: '测试定位' });
  await act(async () => button.click());
  await act(async () => phone.fail(1));
  expect(screen.getByText('1: 请开启应用定位权限后重试', { selector: '[role=alert]' })).toBeTruthy();
});
