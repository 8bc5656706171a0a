/*
 * Runs the shell wrapper against fakes on `window.nativeModules`, first directly, then through
 * features built on it. The first test reads one frozen module: its constant, its methods and what
 * it lacks. The table test drives the same features against modules that reject and modules that
 * never settle, on fake time, and gathers the toasts shown. `shellModule` looks at `window` on
 * each call, so `afterEach` takes the fakes off again.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { checkUpdate } from '@/personal/checkUpdate';
import { useToasts } from '@/utils/toast';
import { openAppSettings } from './apps';
import { keepAwake } from './awake';
import { labelPrinter } from './labelPrinter';
import { shellModule } from './shell';
import { WeChatShare } from './weChat';

afterEach(() => {
  delete window.nativeModules;
  delete window.nativePlatform;
});

it('turns whatever goes wrong in a module into a rejection, and leaves absent what callers look for', async () => {
  const Printer = {
    PAPER: 'A6',
    paper() {
      return this.PAPER;
    },
    print() {
      throw new Error('no ink');
    },
  };
  // A proxy over the frozen object itself would have to return its very functions; `shellModule`
  // proxies an empty object, so it may hand out wrappers.
  window.nativeModules = { Printer: Object.freeze(Printer) };
  const printer = shellModule<typeof Printer & { scan?(): void; wake(): Promise<void>; SIZE?: number }>(
    'Printer',
    'scan',
  )!;
  expect([printer.PAPER, await printer.paper(), printer.scan, printer.SIZE]).toEqual([
    'A6',
    'A6',
    undefined,
    undefined,
  ]);
  await expect(printer.print()).rejects.toThrow('no ink');
  // `wake` isn't in `mayLack` and its name isn't in capitals, so it is a function that rejects,
  // unlike `scan` and `SIZE`.
  await expect(printer.wake()).rejects.toThrow('Printer.wake is missing');
  expect(shellModule('Scanner')).toBeUndefined();
});

it.each([
  ['throws', () => Promise.reject(new Error('broken'))],
  ['never answers', () => new Promise(() => {})],
])('makes up for a module that %s, or says in words what it has left undone', async (_, method) => {
  vi.useFakeTimers();
  vi.spyOn(document, 'hasFocus').mockReturnValue(true);
  const broken = new Proxy({}, { get: () => method });
  window.nativeModules = Object.fromEntries(
    'TovanCommonModule NativeInteraction UpgradeTool WeChatShare PlanRecordingBackground'
      .split(' ')
      .map((name) => [name, broken]),
  );
  // Fake time runs 20 s, past the 3 s default of `inTime`; an act still pending then would leave
  // `await answer` hanging. The set counts a text once, however often the toasts report it.
  const outcome = async (system: 'android' | 'ios', act: () => Promise<unknown>) => {
    window.nativePlatform = system;
    const said = new Set<unknown>();
    const stop = useToasts.subscribe((toasts) => toasts.forEach(({ content }) => void said.add(content)));
    const answer = act().catch(() => 'failed');
    await vi.advanceTimersByTimeAsync(20_000);
    stop();
    return [await answer, ...said];
  };
  const link = { title: '', description: '', webpageUrl: '' };
  expect(await outcome('android', openAppSettings)).toEqual([false]);
  expect(await outcome('android', () => WeChatShare.shareWebpage(link))).toEqual(['failed']);
  for (const system of ['android', 'ios'] as const)
    expect(await outcome(system, () => labelPrinter.choose(''))).toEqual([undefined, '没有打开打印机列表，请再试一次']);
  const request = vi.fn(async () => undefined);
  Object.defineProperty(navigator, 'wakeLock', { configurable: true, value: { request } });
  const letSleep = keepAwake();
  await vi.advanceTimersByTimeAsync(3000);
  expect(request).toHaveBeenCalledWith('screen');
  letSleep();
  expect(await outcome('ios', checkUpdate)).toEqual([undefined, '没有查到版本信息，请稍后再试']);
});
