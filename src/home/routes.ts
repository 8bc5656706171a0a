import { route } from '@/navigation/route';

/** The three home layouts, in their order. */
export const homeRoutes = {
  Home2: route({ header: false, screen: () => import('./Home2') }),
};
