import { useEffect, useState } from 'react';
import { useScreen } from '@/navigation/useScreen';

/** Counts three seconds down, then returns to the first screen. A page that slept meanwhile knows its deadline. */
export function useReturnHome(seconds = 3) {
  const { close } = useScreen();
  const [left, setLeft] = useState(seconds);
  useEffect(() => {
    const end = Date.now() + seconds * 1000;
    const clock = setInterval(() => setLeft(Math.max(0, Math.round((end - Date.now()) / 1000))), 1000);
    return () => clearInterval(clock);
  }, []);
  useEffect(() => {
    if (!left) close(Number.POSITIVE_INFINITY);
  }, [left]);
  return { left, isWhole: left === seconds };
}
