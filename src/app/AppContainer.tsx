import { useEffect } from 'react';
import { homeReady } from '@/home/homeReady';
import { restoredScreens, startHistory } from '@/navigation/history';
import { screen } from '@/navigation/route';
import { ScreenBones } from '@/navigation/ScreenBones';
import { provideMenus, useAuth } from '@/session/AuthContext';
import { featureTexts } from '@/translations';

provideMenus(async () => {
  const [{ permittedMenus }] = await Promise.all([import('@/workspace/tables'), featureTexts()]);
  return permittedMenus;
});

async function signedIn() {
  const [appScreen] = await Promise.all([import('./AppScreen'), homeReady()]);
  if ((restoredScreens('TabScreen')?.length ?? 0) > 1) await appScreen.loadTable();
  return appScreen;
}
async function signedOut() {
  const authScreen = await import('@/login/AuthScreen');
  await authScreen.doorReady();
  return authScreen;
}
/** The two halves of the application; which one shows follows `isSignedIn`. */
export const AppScreen = screen(signedIn, <ScreenBones />);
export const AuthScreen = screen(signedOut, <ScreenBones />);

export function AppContainer() {
  const isSignedIn = useAuth((auth) => auth.isSignedIn);
  useEffect(startHistory, []);
  return isSignedIn ? <AppScreen /> : <AuthScreen />;
}
