import { useEffect, useState } from 'react';
import { useIsFocused } from '@/navigation/screens';
import { useScreen } from '@/navigation/useScreen';

/**
 * Counts three seconds down, then returns to the first screen, unless somebody has gone on from here meanwhile. A page that
 * slept knows its deadline.
 */
export function useReturnHome(seconds = 3) {
  const { close } = useScreen();
  const isInFront = useIsFocused();
  const [left, setLeft] = useState(seconds);
  useEffect(() => {
    const end = Date.now() + seconds * 1000;
    const clock = setInterval(() => setLeft(Math.max(0, Math.round((end - Date.now()) / 1000))), 1000);
    return () => clearInterval(clock);
  }, []);
  useEffect(() => {
    if (!left && isInFront) close(Number.POSITIVE_INFINITY);
  }, [left, isInFront]);
  return { left, isWhole: left === seconds };
}
