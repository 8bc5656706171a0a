import { useRef, useState } from 'react';
import { ApiException } from '@/api/ApiException';
import { lostAnswers } from '@/api/failures';
import { answerWasLost, isTooSoon, pressInVain, pressNow, useResting } from '@/navigation/presses';

/**
 * Runs a handler once at a time: while its promise is pending, further presses do nothing. When the answer to something it
 * sent was lost, all keys ignore presses until nobody has pressed one for a while, so that impatience sends nothing twice.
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
    } catch (error) {
      // Of a failure the handler has told the user; anything else is a fault of its own.
      if (!(error instanceof ApiException)) console.error(error);
    }
    running.current = undefined;
    setBusy(false);
    if (lostAnswers() > lostBefore) answerWasLost();
  };
  return { busy, rests, press };
}
