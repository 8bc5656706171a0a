import { useEffect, useRef } from 'react';

/** Tells whether the screen is still there when a late answer comes. */
export function useStillOpen() {
  const open = useRef(false);
  useEffect(() => {
    open.current = true;
    return () => {
      open.current = false;
    };
  }, []);
  return () => open.current;
}
