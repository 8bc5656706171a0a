import { useEffect, useState } from 'react';

const DAY = 86_400;

/** The time of day, so many milliseconds after the server said `start` ("2027-03-09 07:52:10"): "07:52:11" at once. */
export function timeAfter(start: string, elapsed: number): string {
  const [, hours = 0, minutes = 0, seconds = 0] = (/(\d+):(\d+)(?::(\d+))?/.exec(start) ?? []).map((part) =>
    Number(part ?? 0),
  );
  const now = (hours * 3600 + minutes * 60 + seconds + 1 + Math.floor(elapsed / 1000)) % DAY;
  return [now / 3600, (now / 60) % 60, now % 60].map((part) => String(Math.floor(part)).padStart(2, '0')).join(':');
}

/** The server's time of day, every second; the phone's own clock may be wrong. A later `start` doesn't restart it. */
export function useServerClock(start: string): string {
  const [begun] = useState(() => ({ start, at: Date.now() }));
  const [now, setNow] = useState(() => timeAfter(start, 0));
  useEffect(() => {
    const timer = setInterval(() => setNow(timeAfter(begun.start, Date.now() - begun.at)), 1000);
    return () => clearInterval(timer);
  }, [begun]);
  return now;
}
