import { useEffect, useState } from 'react';
import { heroSize } from '@/components/heroSize';
import { clockText } from './duration';

/** Counts on from `since`, the moment at which it stood at zero. The phone may sleep meanwhile. */
export const TimeAccumulator = ({ since }: { since: number }) => {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    const ticking = setInterval(() => setNow(Date.now()), 1000);
    return () => clearInterval(ticking);
  }, []);
  const text = clockText(Math.max(0, now - since));
  return (
    <p role="timer" style={heroSize(text)} className="font-semibold whitespace-nowrap">
      {text}
    </p>
  );
};
