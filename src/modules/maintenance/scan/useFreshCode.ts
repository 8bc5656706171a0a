import { useRef } from 'react';
import { useOnFocus } from '@/navigation/useScreen';

/** Back from the next screen, the phone still points at the code that led there. */
const STILL_THERE = 2000;

/**
 * For a camera that leads on to other screens: `take` runs for one code at a time, and after coming back not at once for
 * the same one. It answers true when it led on.
 */
export function useFreshCode(take: (code: string) => Promise<boolean>) {
  const back = useRef(0);
  const last = useRef('');
  const leaving = useRef(false);
  useOnFocus(() => {
    back.current = Date.now();
    leaving.current = false;
  });
  return async (code: string) => {
    if (leaving.current || (code === last.current && Date.now() - back.current < STILL_THERE)) return;
    leaving.current = true;
    // Who was refused may scan another machine right away.
    leaving.current = await take(code).catch(() => false);
    last.current = leaving.current ? code : '';
  };
}
