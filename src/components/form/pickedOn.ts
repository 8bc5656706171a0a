import type { ReactNode } from 'react';
import { useAsk } from '@/navigation/answers';
import type { Answer, Params, RouteName } from '@/navigation/NavigationService';

/** A screen that is opened for its answer. */
export interface Picked<Of> {
  kind: 'answer';
  route: string;
  /** What the screen gets to know. */
  params?: (of: Of) => object;
  /** The answer in words. */
  text: (answer: never) => string | undefined;
}

/**
 * A field whose value another screen answers (`useAnswer`), also after a page reload:
 *
 *     { name: 'trips', label: '行程', ...pickedOn('PickTrips', { text: (trips) => `${trips.length} 段` }) }
 *
 * `params` makes the screen's parameters from what stands in the form.
 */
export const pickedOn = <Name extends RouteName, Of>(
  route: Name,
  asked: {
    text?: (answer: Answer<Name>) => string | undefined;
  } & (undefined extends Params<Name> ? { params?: (of: Of) => Params<Name> } : { params: (of: Of) => Params<Name> }),
): Picked<Of> => ({ text: String, ...asked, kind: 'answer', route }) as Picked<Of>;

interface AskedProps<Of> {
  on: Picked<Of>;
  /** What that screen gets to know of. */
  of: Of;
  path: string;
  onAnswer: (answer: never) => void;
  /** Gets what opens the screen. */
  draw: (ask: () => void) => ReactNode;
}

/** What opens such a screen and takes its answer: a row, a key. */
export const Asked = <Of>({ on, of, path, onAnswer, draw }: AskedProps<Of>) => {
  const ask = useAsk(on.route as RouteName, onAnswer as never, path) as (params?: object) => void;
  return draw(() => ask(on.params?.(of)));
};
