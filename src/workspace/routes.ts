/*
 * Declares the search and the home-entry sorter as screens whose code is imported on demand; the
 * sorter answers with the chosen entries.
 */
import { route } from '@/navigation/route';
import type { MenuEntry } from '@/session/menuTypes';

export const routes = {
  SearchMenu: route({ header: false, screen: () => import('./SearchMenu') }),
  SortAndFixedPage: route<{ selectedItems?: MenuEntry[]; isEditing?: boolean } | undefined, MenuEntry[]>({
    title: '首页应用',
    screen: () => import('./SortAndFixedPage'),
  }),
};
