import { useRef } from 'react';
import { type LoadOptions, useLoad } from '@/components/useLoad';
import { useOnFocus } from '@/navigation/useScreen';

/** `useLoad` for a screen to which one keeps coming back: each time it is asked again, and shows what it had until then. */
export function useFresh<Data>(load: () => Promise<Data>, options?: LoadOptions) {
  const state = useLoad(load, options);
  const visits = useRef(0);
  useOnFocus(() => {
    if (visits.current++) void state.reload();
  });
  return state;
}
