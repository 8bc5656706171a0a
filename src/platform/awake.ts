import { shellModule } from './shell';

/**
 * Keeps something long running, such as a recording: the shell's own service does it while the phone sleeps; a browser
 * can only keep the screen on. The returned function ends it.
 */
export function keepAwake(): () => void {
  const background = shellModule<{ start(): Promise<void>; stop(): Promise<void> }>('PlanRecordingBackground');
  if (background) {
    void background.start();
    return () => void background.stop();
  }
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
