import { NavigationRouteContext } from '@react-navigation/core';
import { render } from '@testing-library/react';
import { useAsk } from '@/navigation/answers';
import type { Answer, RouteName } from '@/navigation/NavigationService';

interface AskerProps<Name extends RouteName> {
  name: Name;
  heard: (answer: Answer<Name>) => void;
}
function Asker<Name extends RouteName>({ name, heard }: AskerProps<Name>) {
  useAsk(name, heard);
  return null;
}

/**
 * Hears what a screen answers. It returns the parameter that such a screen is opened with:
 *
 *     await openScreen('PickTrips', { day, ...listenTo('PickTrips', heard) });
 */
export function listenTo<Name extends RouteName>(name: Name, heard: (answer: Answer<Name>) => void) {
  render(
    <NavigationRouteContext.Provider value={{ key: 'asker', name: 'Asker' }}>
      <Asker name={name} heard={heard} />
    </NavigationRouteContext.Provider>,
  );
  return { answerTo: `asker/${name}/` };
}
