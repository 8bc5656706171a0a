import { Overlays } from '@/components/overlay/overlay';
import { Toasts } from '@/components/Toasts';
import { AppContainer } from './AppContainer';

/** The root: the screens, and what lies over all of them. */
export const App = () => (
  <>
    <AppContainer />
    <Overlays />
    <Toasts />
  </>
);
