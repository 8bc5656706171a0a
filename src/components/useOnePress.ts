import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { lostAnswers } from '@/api/failures';
import { holdStill, pressInVain, pressNow, pressUnheard, restLeft, underThumb } from './thumb';

/**
 * One press, one piece of work: while what the handler returns is still running, another press does nothing. Where its
 * answer was lost, the next press would do the same again, and an impatient thumb is still at it: the key `rests` until
 * nobody has pressed it for a while. So does a key beside it once it `joins`, and one that comes under that thumb.
 */
export function useOnePress<Args extends unknown[]>(handler?: (...args: Args) => unknown, joins = false) {
  const [pace, setPace] = useState<'works' | 'rests'>();
  /** Since when it works. */
  const running = useRef<number>(undefined);
  /** Whether the finger may still mean what the key did before. */
  const isUnread = useRef(false);
  const settle = (isLost: boolean) => {
    isUnread.current = isLost;
    if (isLost) pressUnheard();
    setPace(isLost ? 'rests' : undefined);
  };
  useLayoutEffect(() => {
    if (joins) settle(true);
  }, [joins]);
  useEffect(() => {
    if (pace !== 'rests') return;
    // Only now it can be seen.
    if (isUnread.current) holdStill();
    let timer: ReturnType<typeof setTimeout>;
    const wake = () => {
      if (restLeft() > 0) timer = setTimeout(wake, restLeft());
      else setPace(undefined);
    };
    wake();
    return () => clearTimeout(timer);
  }, [pace]);

  const press = async (...args: Args) => {
    const now = pressNow();
    if (running.current !== undefined) return pressInVain(now, running.current);
    const met = underThumb(now);
    if (restLeft(now.at) > 0 && (isUnread.current || met)) {
      isUnread.current ||= met === 'unheard';
      if (isUnread.current) holdStill(now.at);
      return setPace('rests');
    }
    const lostBefore = lostAnswers();
    const work = handler?.(...args);
    if (!(work instanceof Promise)) return;
    running.current = now.at;
    setPace('works');
    try {
      await work;
    } catch {
      // Whoever started the work has told the user.
    }
    running.current = undefined;
    settle(lostAnswers() > lostBefore);
  };
  return { busy: pace === 'works', rests: pace === 'rests', press };
}
