import mitt from 'mitt';
import { useEffect, useRef } from 'react';

/** The name of an event, with the type of what it carries. */
export type EventName<Payload = void> = string & { readonly payload?: Payload };

export const event = <Payload = void>(name: string) => name as EventName<Payload>;

const bus = mitt<Record<string, unknown>>();

/** Runs every listener that is registered under the name now; without listeners it does nothing. */
export const emit = <Payload>(name: EventName<Payload>, ...payload: Payload extends void ? [] : [Payload]) =>
  bus.emit(name, payload[0]);

/** Registers a listener and returns the function that removes it. */
export function on<Payload>(name: EventName<Payload>, listener: (payload: Payload) => void): () => void {
  bus.on(name, listener as (payload: unknown) => void);
  return () => bus.off(name, listener as (payload: unknown) => void);
}

/** Listens as long as the component is mounted, also while another screen covers it. */
export function useEvent<Payload>(
  names: EventName<Payload> | readonly EventName<Payload>[],
  listener: (payload: Payload) => void,
) {
  const latest = useRef(listener);
  latest.current = listener;
  const list = [names].flat();
  useEffect(() => {
    const removers = list.map((name) => on(name, (payload) => latest.current(payload)));
    return () => {
      for (const remove of removers) remove();
    };
  }, [list.join()]);
}
