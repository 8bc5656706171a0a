import { useEffect, useState } from 'react';

/** What was typed, once there has been a pause in typing. */
export function useDebounced(text: string) {
  const [settled, setSettled] = useState(text);
  useEffect(() => {
    const timer = setTimeout(setSettled, 350, text);
    return () => clearTimeout(timer);
  }, [text]);
  return settled;
}
