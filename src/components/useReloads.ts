import { createContext, useContext, useEffect, useRef } from 'react';
import { create } from 'zustand';
import { changedBelow, changesSoFar } from '@/api/changes';
import { AppEventNames } from '@/events/app';
import { useEvent } from '@/events/bus';
import { frontScreen, ScreenContext, useOpenScreens } from '@/navigation/screens';

/** Everything that is loaded somewhere: what asks for it again if it is old, and the screen that shows it. */
const useShown = create<ReadonlyMap<() => unknown, string | undefined>>(() => new Map());

/** Whether the screen around shows anything that was loaded. */
export function useShowsLoaded() {
  const screen = useContext(ScreenContext);
  return useShown((shown) => [...shown.values()].includes(screen?.key));
}

/** Asks again for all that the screen in front shows; answers when it has come. */
export async function reloadShown() {
  changedBelow();
  // Where the same pull has changed the question, the new one is asked by itself.
  await new Promise((done) => setTimeout(done));
  await Promise.all([...useShown.getState().keys()].map((look) => look()));
}

/** Around what is old whenever somebody comes back to it, whether or not this phone knows of a change. */
export const EachVisit = createContext(false);
/** Before all changes. */
const OLD = -1;

/**
 * Asks again for what a screen shows as soon as that may be old: at once where the person is looking, and on the screens
 * below when they come back. Whoever asks calls what this returns.
 */
export function useReloads(reload: () => unknown, eachVisit = false) {
  const screen = useContext(ScreenContext);
  const allEachVisit = useContext(EachVisit);
  const askedAt = useRef(changesSoFar());
  const look = () => {
    const isInFront = !screen || frontScreen()?.key === screen.key;
    if (isInFront && askedAt.current !== changesSoFar()) return reload();
    if (!isInFront && (eachVisit || allEachVisit)) askedAt.current = OLD;
  };
  useEvent(AppEventNames.CHANGED, look);
  const latest = useRef(look);
  latest.current = look;
  useEffect(() => {
    const own = () => latest.current();
    useShown.setState((shown) => new Map(shown).set(own, screen?.key), true);
    const stop = useOpenScreens.subscribe(own);
    return () => {
      stop();
      useShown.setState((shown) => new Map([...shown].filter(([each]) => each !== own)), true);
    };
  }, []);
  return () => {
    askedAt.current = changesSoFar();
  };
}
