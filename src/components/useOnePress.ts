import { useRef, useState } from 'react';

/** One press, one piece of work: while what the handler returns is still running, another press does nothing. */
export function useOnePress<Args extends unknown[]>(handler?: (...args: Args) => unknown) {
  const running = useRef(false);
  const [busy, setBusy] = useState(false);
  const press = async (...args: Args) => {
    if (running.current) return;
    const work = handler?.(...args);
    if (!(work instanceof Promise)) return;
    running.current = true;
    setBusy(true);
    try {
      await work;
    } catch {
      // Whoever started the work has told the user.
    } finally {
      running.current = false;
      setBusy(false);
    }
  };
  return { busy, press };
}
