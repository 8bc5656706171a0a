import { BaseNavigationContainer } from '@react-navigation/core';
import { useEffect, useMemo } from 'react';
import { homeReady } from '@/home/homeReady';
import { isDeep, onNavigation, restoredState, startHistory } from '@/navigation/history';
import { navigationRef } from '@/navigation/NavigationService';
import { screen } from '@/navigation/route';
import { createStack } from '@/navigation/Stack';
import { provideMenus, useAuth } from '@/session/AuthContext';
import { featureTexts } from '@/translations';

const Root = createStack();
provideMenus(async () => {
  const [{ permittedMenus }] = await Promise.all([import('@/workspace/tables'), featureTexts()]);
  return permittedMenus;
});

/** The two halves of the application; which one shows follows `isSignedIn`. */
export const AppScreen = screen(async () => {
  const [appScreen] = await Promise.all([import('./AppScreen'), homeReady()]);
  if (isDeep(restoredState('AppScreen'))) await appScreen.loadTable();
  return appScreen;
});
export const AuthScreen = screen(async () => {
  const authScreen = await import('@/login/AuthScreen');
  await authScreen.doorReady();
  return authScreen;
});

export function AppContainer() {
  const isSignedIn = useAuth((auth) => auth.isSignedIn);
  const initialState = useMemo(() => restoredState(isSignedIn ? 'AppScreen' : 'AuthScreen'), []);
  useEffect(startHistory, []);
  return (
    <BaseNavigationContainer
      ref={navigationRef}
      initialState={initialState}
      onStateChange={onNavigation}
      onUnhandledAction={(action) => console.warn('no such screen', action.payload)}
    >
      <Root.Navigator screenOptions={{ header: false }}>
        {isSignedIn ? (
          <Root.Screen name="AppScreen" component={AppScreen} />
        ) : (
          <Root.Screen name="AuthScreen" component={AuthScreen} />
        )}
      </Root.Navigator>
    </BaseNavigationContainer>
  );
}
