import { render } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Overlays } from '@/components/overlay/overlay';
import { Stack } from '@/navigation/Stack';
import { newScreen, useOpenScreens } from '@/navigation/screens';

const below = newScreen('Below');

/** Draws something as a screen of its own, on top of another one that says "below". The key names its opening. */
export function renderScreen(draw: () => ReactNode, key = 'top', params = {}) {
  useOpenScreens.setState([below, { name: 'Top', key, params }], true);
  return render(
    <>
      <Stack first={() => below} routes={{ Below: { screen: () => <p>below</p> }, Top: { screen: draw } }} />
      <Overlays />
    </>,
  );
}
