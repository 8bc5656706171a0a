/*
 * Drives the push module through sign-in, start and sign-out, against fake shell services or a
 * fake `EventSource`. The module keeps its user, its started flag and its failure count in module
 * variables, so each test works on a copy imported under its own query string. The window fields
 * that stand for the shell are removed after each test.
 */
import { afterEach, expect, it, vi } from 'vitest';

// A copy of its own: elsewhere in this run it may have started.
const { push } = await vi.importActual<typeof import('./push')>('./push?alone');

afterEach(() => {
  delete window.nativeModules;
  delete window.nativePlatform;
});

it("lets the shell's push service reach the person who signed in, until they sign out", () => {
  const calls: unknown[][] = [];
  const note = (name: string | symbol) => {
    return (...given: unknown[]) => void calls.push([name, ...given]);
  };
  const service = new Proxy({}, { get: (_, name) => note(name) });
  window.nativeModules = { JPush: service, TovanCommonModule: service };
  window.nativePlatform = 'android';
  const heard = vi.fn();
  const stop = push.addNotificationListener(heard);

  push.bind({ userGuid: 'a-b-c', tenantID: 7 });
  // Before `start()`, `bind` only remembers the user.
  expect(calls).toEqual([]);
  push.start();
  push.start();
  const names = calls.map(([name]) => name);
  expect(names.filter((name) => name === 'init')).toHaveLength(1);
  expect(names).toContain('jpushRegisterActivityLifecycle');
  // `start()` registers its listeners first and reaches the user last, so these two calls end the
  // list. The alias loses its hyphens and the tenant number becomes a string.
  expect(calls.slice(-2)).toEqual([
    ['setAlias', { sequence: 666, alias: 'abc' }],
    ['updateTags', { sequence: 888, tags: ['7'] }],
  ]);

  const arrived = { notificationEventType: 'notificationArrived', messageID: '1' };
  const [, listener] = calls.find(([name]) => name === 'addNotificationListener') as [string, (event: object) => void];
  listener(arrived);
  expect(heard).toHaveBeenCalledWith(arrived);
  stop();

  // Emptied in place, because the recorders hold on to this array.
  calls.length = 0;
  push.bind({ userGuid: 'd-e' });
  push.unbind();
  expect(calls).toEqual([
    ['setAlias', { sequence: 666, alias: 'de' }],
    ['deleteAlias', { sequence: 666 }],
    ['deleteTags', { sequence: 888 }],
  ]);
});

it('takes back who was reached by this phone also where it has started nothing since', async () => {
  const { push } = await vi.importActual<typeof import('./push')>('./push?quiet');
  const JPush = { deleteAlias: vi.fn(), deleteTags: vi.fn() };
  window.nativeModules = { JPush };
  push.bind({ userGuid: 'a' });
  // Nothing was started, yet `unbind` gets through: only a remembered user makes `reach` wait for
  // the start.
  push.unbind();
  expect(JPush.deleteAlias).toHaveBeenCalledWith({ sequence: 666 });
  expect(JPush.deleteTags).toHaveBeenCalledWith({ sequence: 888 });
});

it("takes the notifications from the application's own server when the shell's service doesn't start", async () => {
  const opened = vi.fn();
  vi.stubGlobal(
    'EventSource',
    class extends EventTarget {
      constructor(address: string) {
        super();
        opened(address);
      }
      close() {}
    },
  );
  const { push } = await vi.importActual<typeof import('./push')>('./push?failing');
  const JPush = {
    init() {
      throw new Error('no key');
    },
  };
  window.nativeModules = { JPush };
  push.bind({ userGuid: 'a' });
  push.start();
  // The stream is opened from the `catch` behind `init`, after `start()` has returned.
  await vi.waitFor(() => expect(opened).toHaveBeenCalledWith('/push/events'));
  push.unbind();
  vi.unstubAllGlobals();
});

it('is back soon after a short break, and says that something may have been missed', async () => {
  vi.useFakeTimers();
  const streams: (EventTarget & { readyState: number; onerror?: () => void })[] = [];
  class Stream extends EventTarget {
    static CLOSED = 2;
    readyState = 1;
    constructor() {
      super();
      streams.push(this);
    }
    close() {}
  }
  vi.stubGlobal('EventSource', Stream);
  const refuse = () => {
    const last = streams.at(-1)!;
    // Only a closed stream makes the module set its own retry timer; otherwise the failure is
    // merely counted.
    last.readyState = Stream.CLOSED;
    last.onerror?.();
  };
  const work = () => streams.at(-1)!.dispatchEvent(new Event('ping'));
  const { push } = await vi.importActual<typeof import('./push')>('./push?again');
  const heard = vi.fn();
  push.addNotificationListener(heard);
  push.bind({ userGuid: 'a' });
  push.start();
  work();
  expect(heard).not.toHaveBeenCalled();
  refuse();
  // The first failure waits 2000 ms times a random factor from 0.5 to 1, the second up to 4000 ms.
  // Advancing by the upper bound fires the retry whatever the factor.
  vi.advanceTimersByTime(2000);
  refuse();
  vi.advanceTimersByTime(4000);
  expect(streams).toHaveLength(3);
  work();
  // The first ping after the break reports the gap and resets the failure count, so this one adds
  // no event.
  work();
  expect(heard.mock.calls).toMatchObject([[{ notificationEventType: 'notificationsMissed' }]]);
  // Closes the stream and clears the timer while the fakes are still in place.
  push.unbind();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});
