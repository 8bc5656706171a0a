import { shellModule, soon } from './shell';

function keepScreenOn(): () => void {
  let lock: Promise<WakeLockSentinel | undefined> | undefined;
  // The browser lets go of the screen whenever the page is hidden.
  const hold = () => {
    if (document.visibilityState === 'visible') lock = navigator.wakeLock?.request('screen').catch(() => undefined);
  };
  hold();
  document.addEventListener('visibilitychange', hold);
  return () => {
    document.removeEventListener('visibilitychange', hold);
    void lock?.then((held) => held?.release());
  };
}

/**
 * Keeps something long running, such as a recording: the shell's own service does it while the phone sleeps. A browser,
 * and a shell whose service doesn't start, can only keep the screen on. The returned function ends it.
 */
export function keepAwake(): () => void {
  const background = shellModule<{ start(): Promise<void>; stop(): Promise<void> }>('PlanRecordingBackground');
  if (!background) return keepScreenOn();
  let ended = false;
  let letSleep: (() => void) | undefined;
  const started = background.start().then(() => true);
  void soon(started, false).then((runs) => {
    if (!runs && !ended) letSleep = keepScreenOn();
  });
  return () => {
    ended = true;
    letSleep?.();
    void background.stop();
  };
}
