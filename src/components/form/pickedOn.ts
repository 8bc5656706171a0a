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
