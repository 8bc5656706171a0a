import { useContext, useEffect, useRef } from 'react';
import { changesSoFar } from '@/api/changes';
import { AppEventNames } from '@/events/app';
import { useEvent } from '@/events/bus';
import { frontScreen, ScreenContext, useOpenScreens } from '@/navigation/screens';

/**
 * Asks again for what a screen shows as soon as that may be old: at once where the person is looking, and on the screens
 * below when they come back. Whoever asks calls what this returns.
 */
export function useReloads(reload: () => unknown) {
  const screen = useContext(ScreenContext);
  const askedAt = useRef(changesSoFar());
  const look = () => {
    if (askedAt.current !== changesSoFar() && (!screen || frontScreen()?.key === screen.key)) void reload();
  };
  useEvent(AppEventNames.CHANGED, look);
  const latest = useRef(look);
  latest.current = look;
  useEffect(() => useOpenScreens.subscribe(() => latest.current()), []);
  return () => {
    askedAt.current = changesSoFar();
  };
}
