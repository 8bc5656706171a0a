import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { lostAnswers } from '@/api/failures';

/** So long nobody may have pressed a key that would do again what may have been done. */
const STILL = 1500;
let restsUntil = 0;
const rest = (from = performance.now()) => {
  restsUntil = from + STILL;
};
/** A slow phone hears of a tap late: what counts is when the finger was there. */
const pressedAt = () => globalThis.event?.timeStamp ?? performance.now();

/**
 * One press, one piece of work: while what the handler returns is still running, another press does nothing. Where its
 * answer was lost, the next press would do the same again, and an impatient thumb is still at it: the key `rests` until
 * nobody has pressed it for a while. So does a key beside it once it `joins`.
 */
export function useOnePress<Args extends unknown[]>(handler?: (...args: Args) => unknown, joins = false) {
  const [pace, setPace] = useState<'works' | 'rests'>();
  const running = useRef(false);
  /** Whether the finger may still mean what the key did before. */
  const isUnread = useRef(false);
  const settle = (isLost: boolean) => {
    isUnread.current = isLost;
    if (isLost) rest();
    setPace(isLost ? 'rests' : undefined);
  };
  useLayoutEffect(() => {
    if (joins) settle(true);
  }, [joins]);
  useEffect(() => {
    if (pace !== 'rests') return;
    // Only now it can be seen.
    rest();
    let timer: ReturnType<typeof setTimeout>;
    const wake = () => {
      const left = restsUntil - performance.now();
      if (left > 0) timer = setTimeout(wake, left);
      else setPace(undefined);
    };
    wake();
    return () => clearTimeout(timer);
  }, [pace]);

  const press = async (...args: Args) => {
    if (running.current) return;
    const at = pressedAt();
    if (isUnread.current && at < restsUntil) {
      if (at + STILL > restsUntil) rest(at);
      return setPace('rests');
    }
    const lostBefore = lostAnswers();
    const work = handler?.(...args);
    if (!(work instanceof Promise)) return;
    running.current = true;
    setPace('works');
    try {
      await work;
    } catch {
      // Whoever started the work has told the user.
    }
    running.current = false;
    settle(lostAnswers() > lostBefore);
  };
  return { busy: pace === 'works', rests: pace === 'rests', press };
}
