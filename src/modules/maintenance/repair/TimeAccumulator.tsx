import { useEffect, useState } from 'react';
import { clockText } from './duration';

/** Counts on from `since`, the moment at which it stood at zero. The phone may sleep meanwhile. */
export const TimeAccumulator = ({ since }: { since: number }) => {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    const ticking = setInterval(() => setNow(Date.now()), 1000);
    return () => clearInterval(ticking);
  }, []);
  return (
    <p role="timer" className="type-52 font-semibold">
      {clockText(Math.max(0, now - since))}
    </p>
  );
};
