import { BaseNavigationContainer } from '@react-navigation/core';
import { render } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Overlays } from '@/components/overlay/overlay';
import { createStack } from '@/navigation/Stack';

const { Navigator, Screen } = createStack();
const Below = () => <p>below</p>;

/** Draws something as a screen of its own, on top of another one that says "below". The key names its opening. */
export function renderScreen(draw: () => ReactNode, key = 'top', params = {}) {
  const top = { name: 'Top', key, params };
  return render(
    <>
      <BaseNavigationContainer initialState={{ index: 1, routes: [{ name: 'Below' }, top] }}>
        <Navigator>
          <Screen name="Below" component={Below} />
          <Screen name="Top" component={draw} />
        </Navigator>
      </BaseNavigationContainer>
      <Overlays />
    </>,
  );
}
