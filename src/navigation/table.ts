import { routes as components } from '@/components/routes';
import type { homeRoutes } from '@/home/routes';
import type { guestRoutes } from '@/login/guestRoutes';
import { routes as menus } from '@/menus/routes';
import type { RouteDef } from './route';

/** Every screen that opens on top of the tabs: one line for each feature. */
export const appRoutes = { ...components, ...menus };

/** All routes with their parameters, for typed navigation. */
export type Routes = typeof appRoutes &
  typeof guestRoutes &
  typeof homeRoutes & { TabScreen: RouteDef<{ screen: 'Home' | 'WorkSpace' | 'Me' } | undefined> };
