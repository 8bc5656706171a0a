import { NavigationContext } from '@react-navigation/core';
import { useContext, useEffect, useRef } from 'react';
import { changesSoFar } from '@/api/changes';
import { AppEventNames } from '@/events/app';
import { useEvent } from '@/events/bus';

/**
 * Asks again for what a screen shows as soon as that may be old: at once where the person is looking, and on the screens
 * below when they come back. Whoever asks calls what this returns.
 */
export function useReloads(reload: () => unknown) {
  const navigation = useContext(NavigationContext);
  const askedAt = useRef(changesSoFar());
  const look = () => {
    if (askedAt.current !== changesSoFar() && (!navigation || navigation.isFocused())) void reload();
  };
  useEvent(AppEventNames.CHANGED, look);
  useEffect(() => navigation?.addListener('focus', look), [navigation]);
  return () => {
    askedAt.current = changesSoFar();
  };
}
