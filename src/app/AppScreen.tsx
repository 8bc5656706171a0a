import { useEffect, useState } from 'react';
import { homeRoutes } from '@/home/routes';
import { routesReady } from '@/navigation/NavigationService';
import { offeredIn } from '@/navigation/route';
import { Stack } from '@/navigation/Stack';
import { insist } from '@/platform/code';
import { loadMenus } from '@/session/AuthContext';
import { featureTexts } from '@/translations';
import { TabScreen } from './TabScreen';

const ownRoutes = { TabScreen: { header: false, screen: TabScreen }, ...homeRoutes } as const;

let loadedTable: typeof import('./routes').appRoutes | undefined;

/** Fetches the screens that open on top of the tabs. */
export const loadTable = async () => {
  const [{ appRoutes }] = await Promise.all([import('./routes'), featureTexts()]);
  loadedTable ??= appRoutes;
  return loadedTable;
};

/**
 * The signed-in stack. Its first screen is the tab bar with the home; all others are registered after the first frame,
 * or before it when the page was reloaded with one of them open.
 */
export default function AppScreen() {
  const [table, setTable] = useState(loadedTable);
  useEffect(() => {
    if (!table) requestAnimationFrame(() => setTimeout(() => void insist(loadTable).then(setTable)));
  }, []);
  useEffect(() => {
    if (!table) return;
    routesReady(['TabScreen', ...offeredIn(table)]);
    // The menus leave out what this build has no screen for.
    void loadMenus().catch(() => {});
  }, [table]);
  return <Stack routes={{ ...ownRoutes, ...table }} />;
}
