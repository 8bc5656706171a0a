import { useEffect, useRef, useState } from 'react';
import { NoMicrophone, type Recorder, type Recording, startRecorder } from '@/platform/recorder';
import { ToastUtils } from '@/utils/toast';

interface RecorderOptions {
  /** Gets what was recorded. */
  onRecorded: (recording: Recording) => unknown;
}

/** Nothing more is recorded after so many seconds. What was said waits until it is sent or dropped. */
const LONGEST = 60;

/** Records what is spoken between `start` and `stop`. `drop` ends it without a result, and so does leaving the screen. */
export function useRecorder({ onRecorded }: RecorderOptions) {
  const [seconds, setSeconds] = useState<number>();
  const latest = useRef(onRecorded);
  latest.current = onRecorded;
  /** The recorder, or that it is being started. */
  const run = useRef<Promise<Recorder | undefined>>(undefined);

  const end = async (keep: boolean) => {
    const ending = run.current;
    run.current = undefined;
    setSeconds(undefined);
    const recording = await (await ending)?.stop();
    if (!keep || !ending) return;
    if (recording?.seconds) await latest.current(recording);
    else ToastUtils.show('说话时间太短');
  };
  const start = async () => {
    if (run.current) return;
    const starting = startRecorder().catch((error: Error) => {
      ToastUtils.show(error instanceof NoMicrophone ? error.message : '录音没有开始，请再试一次');
      return undefined;
    });
    run.current = starting;
    const recorder = await starting;
    // Released, or another one begun, while the browser asked for the microphone.
    if (run.current !== starting) return;
    if (recorder) setSeconds(0);
    else run.current = undefined;
  };

  const isRunning = seconds !== undefined;
  useEffect(() => {
    if (!isRunning) return;
    const begun = performance.now();
    const clock = setInterval(() => {
      const passed = Math.floor((performance.now() - begun) / 1000);
      setSeconds(Math.min(passed, LONGEST));
      if (passed < LONGEST) return;
      clearInterval(clock);
      run.current = run.current?.then(async (recorder) => {
        const recording = await recorder?.stop();
        return recorder && { ...recorder, stop: async () => recording };
      });
    }, 250);
    return () => clearInterval(clock);
  }, [isRunning]);
  useEffect(() => () => void end(false), []);

  return {
    /** While it records: how long already. */
    seconds,
    isFull: seconds === LONGEST,
    start,
    stop: () => end(true),
    drop: () => end(false),
  };
}
