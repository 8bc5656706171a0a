import { NavigationContext } from '@react-navigation/core';
import { useContext, useEffect, useRef } from 'react';
import { AppEventNames } from '@/events/app';
import { type EventName, useEvent } from '@/events/bus';

interface Reasons {
  /** The events after which it is asked again. */
  events?: EventName<unknown>[];
  /** It is asked again each time its screen comes back to the front. */
  reloadOnFocus?: boolean;
}

/**
 * Asks again for what a screen shows. After a lost answer and at midnight, when much is overdue, that happens by itself: at
 * once where the person is looking, and on the screens below when they come back.
 */
export function useReloads(reload: () => unknown, { events = [], reloadOnFocus = false }: Reasons) {
  const navigation = useContext(NavigationContext);
  const latest = useRef({ reload, reloadOnFocus, left: false, old: false });
  Object.assign(latest.current, { reload, reloadOnFocus });

  useEvent(events as EventName[], () => void reload());
  useEvent([AppEventNames.ANSWER_LOST, AppEventNames.NEW_DAY], () => {
    if (navigation && !navigation.isFocused()) latest.current.old = true;
    else void reload();
  });
  useEffect(() => {
    const state = latest.current;
    // After a page reload the covered screens stand again too.
    state.left = !!navigation && !navigation.isFocused();
    const leaves = navigation?.addListener('blur', () => {
      state.left = true;
    });
    const returns = navigation?.addListener('focus', () => {
      const { left, old, reloadOnFocus } = state;
      Object.assign(state, { left: false, old: false });
      if (old || (left && reloadOnFocus)) void state.reload();
    });
    return () => {
      leaves?.();
      returns?.();
    };
  }, [navigation]);
}
