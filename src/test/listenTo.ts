import { hear } from '@/navigation/answers';
import type { Answer, RouteName } from '@/navigation/NavigationService';

let asked = 0;

/**
 * Hears what a screen answers. It returns the parameter that such a screen is opened with:
 *
 *     await openScreen('PickTrips', { day, ...listenTo('PickTrips', heard) });
 */
export function listenTo<Name extends RouteName>(_name: Name, heard: (answer: Answer<Name>) => void) {
  const answerTo = `test ${++asked}`;
  hear(answerTo, heard as (answer: unknown) => void);
  return { answerTo };
}
