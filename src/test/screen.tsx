import { render } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Overlays } from '@/components/overlay/overlay';
import { Stack } from '@/navigation/Stack';
import { newScreen, useOpenScreens } from '@/navigation/screens';

const below = newScreen('Below');
const empty = { screen: () => null };

/**
 * Draws something as a screen of its own, on top of another one that says "below". The key names its opening. Whatever it
 * opens is an empty screen.
 */
export function renderScreen(draw: () => ReactNode, key = 'top', params = {}) {
  useOpenScreens.setState([below, { name: 'Top', key, params }], true);
  const own: Record<string, { screen: () => ReactNode }> = {
    Below: { screen: () => <p>below</p> },
    Top: { screen: draw },
  };
  const routes = new Proxy(own, { get: (_, name: string) => own[name] ?? empty });
  return render(
    <>
      <Stack routes={routes} />
      <Overlays />
    </>,
  );
}
