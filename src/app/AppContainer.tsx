import { useEffect, useState } from 'react';
import { homeReady } from '@/home/homeReady';
import { restoredScreens, startHistory } from '@/navigation/history';
import { firstScreen } from '@/navigation/NavigationService';
import { screen } from '@/navigation/route';
import { ScreenBones } from '@/navigation/ScreenBones';
import { newScreen, useOpenScreens } from '@/navigation/screens';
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

/**
 * Opens the first screen of the half that shows, or those that stood there before a page reload. Signed out that is the
 * biometric sign-in where the phone holds its keys, else the password's screen; there a person who only changes the tenant
 * is signed in again by itself.
 */
function begin() {
  const { isSignedIn, biometricKeysExist, switchTid } = useAuth.getState();
  const door = biometricKeysExist && !switchTid ? 'LoginByBiometrics' : 'Login';
  const first = isSignedIn ? firstScreen() : newScreen(door);
  useOpenScreens.setState(restoredScreens(first.name) ?? [first], true);
}

export function AppContainer() {
  const isSignedIn = useAuth((auth) => auth.isSignedIn);
  // Before anything is drawn, so that nothing is drawn twice.
  useState(begin);
  useEffect(() => {
    const stop = useAuth.subscribe((now, before) => now.isSignedIn !== before.isSignedIn && begin());
    return () => {
      stop();
      useOpenScreens.setState([], true);
    };
  }, []);
  useEffect(startHistory, []);
  return isSignedIn ? <AppScreen /> : <AuthScreen />;
}
