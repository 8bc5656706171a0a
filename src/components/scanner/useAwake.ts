import { useIsFocused } from '@react-navigation/core';
import { useSyncExternalStore } from 'react';

const watchPage = (changed: () => void) => {
  document.addEventListener('visibilitychange', changed);
  return () => document.removeEventListener('visibilitychange', changed);
};

/** Whether the screen can be seen: in front, and the page not hidden. */
export function useAwake() {
  const focused = useIsFocused();
  const visible = useSyncExternalStore(watchPage, () => document.visibilityState === 'visible');
  return focused && visible;
}
