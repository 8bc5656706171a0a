import { NavigationContext } from '@react-navigation/core';
import { useContext, useEffect, useRef } from 'react';
import { changesSoFar } from '@/api/changes';
import { AppEventNames } from '@/events/app';
import { type EventName, useEvent } from '@/events/bus';

interface Reasons {
  /** The events after which it is asked again. */
  events?: EventName<unknown>[];
  /** It is asked again each time its screen comes back to the front. */
  reloadOnFocus?: boolean;
}

/**
 * Asks again for what a screen shows as soon as that may be old: at once where the person is looking, and on the screens
 * below when they come back. Whoever asks calls what this returns.
 */
export function useReloads(reload: () => unknown, { events = [], reloadOnFocus = false }: Reasons) {
  const navigation = useContext(NavigationContext);
  const latest = useRef({ reload, reloadOnFocus, left: false, askedAt: -1 });
  Object.assign(latest.current, { reload, reloadOnFocus });
  const look = () => {
    const { reload, askedAt } = latest.current;
    if (askedAt !== changesSoFar() && (!navigation || navigation.isFocused())) void reload();
  };

  useEvent(events as EventName[], () => void reload());
  useEvent(AppEventNames.CHANGED, look);
  useEffect(() => {
    const state = latest.current;
    // After a page reload the covered screens stand again too.
    state.left = !!navigation && !navigation.isFocused();
    const leaves = navigation?.addListener('blur', () => {
      state.left = true;
    });
    const returns = navigation?.addListener('focus', () => {
      if (state.left && state.reloadOnFocus) void state.reload();
      else look();
      state.left = false;
    });
    return () => {
      leaves?.();
      returns?.();
    };
  }, [navigation]);
  return () => {
    latest.current.askedAt = changesSoFar();
  };
}
