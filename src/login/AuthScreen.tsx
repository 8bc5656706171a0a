import { Stack } from '@/navigation/Stack';
import { guestRoutes } from './guestRoutes';

/** Has the screen that everybody sees first ready for the first frame. */
export const doorReady = () => guestRoutes.Login.screen.preload();

/** The signed-out half. */
export default function AuthScreen() {
  return <Stack routes={guestRoutes} />;
}
