import { useRef } from 'react';
import { useOnFocus } from '@/navigation/useScreen';

/**
 * For a camera whose codes lead to other screens: of several codes in the picture only one does. `take` answers whether
 * it led on; after a "no" another code may, and after coming back every one.
 */
export function useOneCode(take: (code: string) => Promise<boolean>) {
  const leaving = useRef(false);
  useOnFocus(() => {
    leaving.current = false;
  });
  return async (code: string) => {
    if (leaving.current) return;
    leaving.current = true;
    try {
      leaving.current = await take(code);
    } catch (error) {
      leaving.current = false;
      throw error;
    }
    return leaving.current;
  };
}
