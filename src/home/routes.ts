import { route } from '@/navigation/route';

/** `isPushStack`: opened by a swipe on top of another home. */
type Home = { isPushStack?: boolean } | undefined;

/** The three home layouts, in their order. */
export const homeRoutes = {
  Home2: route<Home>({ header: false, screen: () => import('./Home2') }),
  Home3: route<Home>({ header: false, screen: () => import('./Home3') }),
  HomeWorkbench: route<Home>({ header: false, screen: () => import('./HomeWorkbench') }),
};

/** The layout of a home mode; the first one where none was chosen. */
export const homeOf = (mode: number): keyof typeof homeRoutes =>
  mode === 2 ? 'Home3' : mode === 3 ? 'HomeWorkbench' : 'Home2';
