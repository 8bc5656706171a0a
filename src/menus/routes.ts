/*
 * Maps the menu feature's route name to its screen, which is imported on demand.
 */
import { route } from '@/navigation/route';

export const routes = {
  SearchMenu: route({ header: false, screen: () => import('./SearchMenu') }),
};
