import { useSyncExternalStore } from 'react';
import { useIsFocused } from '@/navigation/screens';

const watchPage = (changed: () => void) => {
  document.addEventListener('visibilitychange', changed);
  return () => document.removeEventListener('visibilitychange', changed);
};

/** Whether the page can be seen, and not another application. */
export const usePageSeen = () => useSyncExternalStore(watchPage, () => document.visibilityState === 'visible');

/** Whether the screen can be seen: in front, and the page not hidden. */
export function useAwake() {
  const focused = useIsFocused();
  const visible = usePageSeen();
  return focused && visible;
}
