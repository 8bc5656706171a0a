import { use, useEffect, useRef } from 'react';
import { isOpen, ScreenContext } from '@/navigation/screens';

/** Tells whether the screen is still there when a late answer comes. One that slides away has been left already. */
export function useStillOpen() {
  const screen = use(ScreenContext);
  const open = useRef(false);
  useEffect(() => {
    open.current = true;
    return () => {
      open.current = false;
    };
  }, []);
  return () => open.current && (!screen || isOpen(screen.key));
}
