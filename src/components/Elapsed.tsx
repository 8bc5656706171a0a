import { useEffect, useReducer } from 'react';

const two = (number: number) => String(number).padStart(2, '0');

/** How long it is since a moment: "01:05:09", with whole days before it. */
export function elapsed(since: number, now: number) {
  const seconds = Math.max(0, Math.floor((now - since) / 1000));
  const days = Math.floor(seconds / 86_400);
  const clock = [seconds / 3600, seconds / 60, seconds].map((part, place) => two(Math.floor(part) % (place ? 60 : 24)));
  return `${days ? `${days} 天 ` : ''}${clock.join(':')}`;
}

/** Counts how long something has lasted. `since` is a moment in milliseconds, so a page that slept shows the right time. */
export function Elapsed({ since }: { since: number }) {
  const [, tick] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    const timer = setInterval(tick, 1000);
    return () => clearInterval(timer);
  }, []);
  return <time>{elapsed(since, Date.now())}</time>;
}
