import { create } from 'zustand';
import type { AnswerOf, ParamsOf } from './route';
import { changeScreens, closeScreens, frontScreen, newScreen, openScreens, useOpenScreens } from './screens';

/** All routes with their parameters; the application's route table fills it. */
// biome-ignore lint/suspicious/noEmptyInterface: a type alias couldn't be filled from elsewhere
export interface Routes {}

export type RouteName = keyof Routes & string;
export type Params<Name extends RouteName> = ParamsOf<Routes[Name]>;
export type Answer<Name extends RouteName> = AnswerOf<Routes[Name]>;
export type ParamArgs<Name extends RouteName> =
  undefined extends Params<Name> ? [params?: Params<Name>] : [params: Params<Name>];

/** The names of the screens that this build has; nothing until they are registered, soon after the first frame. */
export const useRoutes = create<ReadonlySet<string> | undefined>(() => undefined);
export const knownRoutes = useRoutes.getState;
let tableReady: () => void;
/** Resolves when the signed-in screens are registered; they arrive after the first frame. */
export const whenRoutesReady = new Promise<void>((resolve) => {
  tableReady = resolve;
});

/** Called by the signed-in stack once it knows its screens. */
export function routesReady(names: Iterable<string>) {
  useRoutes.setState(new Set(names), true);
  tableReady();
}

/** Whether a screen of that name exists in this build. */
export const hasRoute = (name: string) => !!knownRoutes()?.has(name);
/** Whether this build surely has no such screen; before the screens are registered nobody knows. */
export const lacksRoute = (name: string) => !!knownRoutes()?.size && !hasRoute(name);

/** The signed-in half opens on the home, beside the other tabs. */
export const firstScreen = (tab = 'Home') => ({ ...newScreen('TabScreen'), tab });

/** Opens a screen by whatever name; screens use `push` or `useAsk`. */
export const open = async (name: string, params?: object) => {
  const [first] = openScreens();
  if (!hasRoute(name) && (!first || first.tab)) await whenRoutesReady;
  changeScreens((screens) => {
    const top = screens.at(-1);
    if (name === 'TabScreen') {
      const tab = (params as Params<'TabScreen'>)?.screen;
      return top?.tab ? screens.with(-1, { ...top, tab: tab ?? top.tab }) : [...screens, firstScreen(tab)];
    }
    const isThere = top?.name === name && JSON.stringify(top.params ?? {}) === JSON.stringify(params ?? {});
    return isThere ? screens.with(-1, { ...top, params }) : [...screens, newScreen(name, params)];
  });
};

/** Resolves when a screen that was opened has closed, also when it went before its code had come. */
export const whenClosed = (name: string) =>
  new Promise<void>((resolve) => {
    const stop = useOpenScreens.subscribe((screens) => {
      if (screens.some((screen) => screen.name === name)) return;
      stop();
      resolve();
    });
  });

/** Moves between screens from anywhere. A screen goes back by itself (`useScreen`). */
export const NavigationService = {
  /** Opens a screen on top of the current one, another record of the same kind too; a second press finds it open. */
  push: <Name extends RouteName>(name: Name, ...[params]: ParamArgs<Name>) => open(name, params as object),
  /** Opens a screen whose name is data: a menu entry, a server's link. False when this build has no such screen. */
  openByName(name: string, params?: object): boolean {
    if (!hasRoute(name)) return false;
    void open(name, params);
    return true;
  },
  /** Closes the screen in front. */
  goBack: () => closeScreens(),
  /** Opens the signed-in half anew. */
  reset: () => changeScreens(() => [firstScreen()]),
  /** Closes whatever stands on top of a screen. */
  closeAbove: (name: RouteName) =>
    changeScreens((screens) => {
      const place = screens.findLastIndex((screen) => screen.name === name);
      return place < 0 ? screens : screens.slice(0, place + 1);
    }),
  currentRoute: () => frontScreen()?.name,
};
export const { push, openByName } = NavigationService;
