import { useEffect, useState } from 'react';
import { clockText } from './duration';

/** Counts on from `since`, the moment at which it stood at zero. The phone may sleep meanwhile. */
export const TimeAccumulator = ({ since }: { since: number }) => {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    const ticking = setInterval(() => setNow(Date.now()), 1000);
    return () => clearInterval(ticking);
  }, []);
  const text = clockText(Math.max(0, now - since));
  // Large, but on one line however many digits there are.
  const fontSize = `min(calc(52px * var(--font-scale)), ${165 / text.length}vw)`;
  return (
    <p role="timer" style={{ fontSize }} className="font-semibold">
      {text}
    </p>
  );
};
