import { useNavigation } from '@react-navigation/core';
import { useEffect, useState } from 'react';
import { loadMenus } from '@/session/AuthContext';
import { painted } from '@/utils/painted';
import { isDeep } from './history';
import { routesReady } from './NavigationService';
import { registerScreens } from './registerScreens';
import { createStack } from './Stack';
import { TabScreen } from './TabScreen';

const Stack = createStack();
type Table = typeof import('./table').appRoutes;
let loadedTable: Table | undefined;

/**
 * The signed-in stack. Its first screen is the tab bar with the home; all others are registered after the first frame,
 * or before it when the page was reloaded with one of them open.
 */
export default function AppScreen() {
  const navigation = useNavigation();
  const [deep] = useState(() => isDeep(navigation.getState()));
  const [table, setTable] = useState(loadedTable);
  useEffect(() => void loadMenus().catch(() => {}), []);
  useEffect(() => {
    if (table) return;
    void (deep ? Promise.resolve() : painted)
      .then(() => import('./table'))
      .then(({ appRoutes }) => {
        loadedTable = appRoutes;
        setTable(appRoutes);
      });
  }, []);
  useEffect(() => {
    if (table) routesReady(['TabScreen', ...Object.keys(table)]);
  }, [table]);
  if (deep && !table) return null;
  return (
    <Stack.Navigator initialRouteName="TabScreen">
      <Stack.Screen name="TabScreen" component={TabScreen} options={{ header: false }} />
      {table && registerScreens(Stack, table)}
    </Stack.Navigator>
  );
}
