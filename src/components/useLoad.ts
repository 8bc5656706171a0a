import { type DependencyList, useCallback, useEffect, useRef, useState } from 'react';
import { type EventName, useEvent } from '@/events/bus';

interface LoadOptions {
  deps?: DependencyList;
  /** The events after which it is asked again. */
  events?: EventName<unknown>[];
}

/**
 * Asks for something and keeps it: while it is asked again the last content stays, an answer to an older question is
 * dropped, and a failure says so until the next try.
 */
export function useLoad<Data>(load: () => Promise<Data>, { deps = [], events = [] }: LoadOptions = {}) {
  const [state, setState] = useState<{ data?: Data; loading: boolean; failed: boolean }>({
    loading: true,
    failed: false,
  });
  const latest = useRef({ load, request: 0 });
  latest.current.load = load;
  const reload = useCallback(async () => {
    const request = ++latest.current.request;
    setState((before) => ({ ...before, loading: true }));
    try {
      const data = await latest.current.load();
      if (request === latest.current.request) setState({ data, loading: false, failed: false });
    } catch {
      if (request === latest.current.request) setState((before) => ({ ...before, loading: false, failed: true }));
    }
  }, []);
  useEffect(() => {
    void reload();
    return () => {
      latest.current.request++;
    };
  }, deps);
  useEvent(events as EventName[], () => void reload());
  const setData = useCallback((data: Data) => setState({ data, loading: false, failed: false }), []);
  return { ...state, reload, setData };
}
