import { Overlays } from '@/components/overlay/overlay';
import { AppContainer } from './AppContainer';
import { Toasts } from './Toasts';

/** The root: the screens, and what lies over all of them. */
export const App = () => (
  <>
    <AppContainer />
    <Overlays />
    <Toasts />
  </>
);
