import { createContext, useContext } from 'react';
import { create } from 'zustand';

/** An open screen. The key names this opening of it: drafts, answers and places in lists belong to that. */
export interface OpenScreen {
  key: string;
  name: string;
  params?: object;
  /** Which of the pages side by side it shows, where it has such. */
  tab?: string;
}

/** The open screens, the one in front last. Nothing until the first one is drawn. */
export const useOpenScreens = create<OpenScreen[]>(() => []);
export const openScreens = useOpenScreens.getState;

export const newScreen = (name: string, params?: object): OpenScreen => ({
  key: `${name}-${Math.random().toString(36).slice(2)}`,
  name,
  params,
});

/** A page of a screen with tabs counts as a screen of its own. */
export const pageOf = ({ key }: OpenScreen, tab: string): OpenScreen => ({ key: `${key}/${tab}`, name: tab });

/** What the person sees: the screen on top, or the page that it shows. */
export function frontScreen(open = openScreens()): OpenScreen | undefined {
  const top = open.at(-1);
  return top?.tab ? pageOf(top, top.tab) : top;
}

/** Whether a screen, or the one whose page it is, still stands. */
export const isOpen = (key: string) => openScreens().some((screen) => `${key}/`.startsWith(`${screen.key}/`));

interface Guard {
  key: string;
  ask: (close: () => void) => void;
}
const guards = new Set<Guard>();

/** From now on a screen doesn't close by itself: `ask` gets what closes it. Returns what ends that. */
export function guardScreen(key: string, ask: Guard['ask']) {
  const guard = { key, ask };
  guards.add(guard);
  return () => void guards.delete(guard);
}

/** Changes which screens are open. Where one that would close has something unsaved, the person is asked first. */
export function changeScreens(next: (open: OpenScreen[]) => OpenScreen[], agreed: Guard[] = []) {
  const open = openScreens();
  const then = next(open);
  const closing = open.filter((screen) => !then.some(({ key }) => key === screen.key));
  const guard = [...guards].findLast((each) => !agreed.includes(each) && closing.some(({ key }) => key === each.key));
  if (guard) guard.ask(() => changeScreens(next, [...agreed, guard]));
  else useOpenScreens.setState(then, true);
}

/** Changes one of the open screens in its place. */
export const changeScreen = (key: string, changed: Partial<OpenScreen>) =>
  useOpenScreens.setState(
    (open) => open.map((screen) => (screen.key === key ? { ...screen, ...changed } : screen)),
    true,
  );

/** Closes the screens on top, but never the first one. */
export const closeScreens = (count = 1) => changeScreens((open) => open.slice(0, Math.max(1, open.length - count)));

/** Puts an open screen on top again, over what has been opened since. */
export const bringToFront = (name: string) =>
  changeScreens((open) => {
    const own = open.find((screen) => screen.name === name);
    return own && own !== open.at(-1) ? [...open.filter((screen) => screen !== own), own] : open;
  });

/** The screen around a component. */
export const ScreenContext = createContext<OpenScreen | undefined>(undefined);

/** The screen that this is drawn in. */
export function useRoute() {
  const screen = useContext(ScreenContext);
  if (!screen) throw new Error('this is drawn outside of all screens');
  return screen;
}

/** Whether the screen around it is the one that the person sees. */
export function useIsFocused() {
  const { key } = useRoute();
  return useOpenScreens((open) => frontScreen(open)?.key === key);
}
