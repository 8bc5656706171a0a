import { useEffect, useState } from 'react';
import { useIsFocused } from '@/navigation/screens';
import { useScreen } from '@/navigation/useScreen';

const SECONDS = 3;

/**
 * Counts three seconds down, then returns to the first screen, unless somebody has gone on from here meanwhile. A page that
 * slept knows its deadline.
 */
export function useReturnHome() {
  const { close } = useScreen();
  const isInFront = useIsFocused();
  const [left, setLeft] = useState(SECONDS);
  useEffect(() => {
    const end = Date.now() + SECONDS * 1000;
    const clock = setInterval(() => setLeft(Math.max(0, Math.round((end - Date.now()) / 1000))), 1000);
    return () => clearInterval(clock);
  }, []);
  useEffect(() => {
    if (!left && isInFront) close(Number.POSITIVE_INFINITY);
  }, [left, isInFront]);
  return { left, isWhole: left === SECONDS };
}
