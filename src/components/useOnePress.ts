import { useRef, useState } from 'react';
import { lostAnswers } from '@/api/failures';
import { answerWasLost, isTooSoon, pressInVain, pressNow, useResting } from '@/navigation/presses';

/**
 * One press, one piece of work: while what the handler returns is still running, another press does nothing. Once its answer
 * was lost, all keys rest until nobody has pressed one for a while.
 */
export function useOnePress<Args extends unknown[]>(handler?: (...args: Args) => unknown) {
  const [busy, setBusy] = useState(false);
  const running = useRef<number>(undefined);
  const rests = useResting();
  const press = async (...args: Args) => {
    const now = pressNow();
    if (running.current !== undefined) return void pressInVain(now, running.current);
    if (isTooSoon(now)) return;
    const lostBefore = lostAnswers();
    const work = handler?.(...args);
    if (!(work instanceof Promise)) return;
    running.current = now.at;
    setBusy(true);
    try {
      await work;
    } catch {
      // Whoever started the work has told the user.
    }
    running.current = undefined;
    setBusy(false);
    if (lostAnswers() > lostBefore) answerWasLost();
  };
  return { busy, rests, press };
}
