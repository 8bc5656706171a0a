import {
  CommonActions,
  createNavigationContainerRef,
  type NavigationState,
  type PartialState,
  StackActions,
} from '@react-navigation/core';
import type { AnswerOf, ParamsOf } from './route';

/** All routes with their parameters; the application's route table fills it. */
// biome-ignore lint/suspicious/noEmptyInterface: a type alias couldn't be filled from elsewhere
export interface Routes {}

export type RouteName = keyof Routes & string;
export type Params<Name extends RouteName> = ParamsOf<Routes[Name]>;
export type Answer<Name extends RouteName> = AnswerOf<Routes[Name]>;
export type ParamArgs<Name extends RouteName> =
  undefined extends Params<Name> ? [params?: Params<Name>] : [params: Params<Name>];

type AnyState = NavigationState | PartialState<NavigationState>;

export const navigationRef = createNavigationContainerRef<Record<string, object | undefined>>();

let registered: ReadonlySet<string> | undefined;
const listeners = new Set<() => void>();
let tableReady: () => void;
/** Resolves when the signed-in screens are registered; they arrive after the first frame. */
export const whenRoutesReady = new Promise<void>((resolve) => {
  tableReady = resolve;
});

/** Called by the signed-in stack once it knows its screens. */
export function routesReady(names: Iterable<string>) {
  registered = new Set(names);
  tableReady();
  for (const listener of listeners) listener();
}
/** For `useRoutes`. */
export const knownRoutes = () => registered;
export const onRoutes = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};

/** Whether a screen of that name exists in this build. */
export const hasRoute = (name: string) => !!registered?.has(name);
/** Whether this build surely has no such screen; before the screens are registered nobody knows. */
export const lacksRoute = (name: string) => !!registered?.size && !registered.has(name);

/** Whether the screen on top shows the same thing with other parameters: another record, say. */
function showsAnother(name: string, params: object = {}) {
  const top = navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined;
  return top?.name === name && JSON.stringify(top.params ?? {}) !== JSON.stringify(params);
}

/** Opens a screen by whatever name; screens use `push` or `useAsk`. */
export const open = async (name: string, params?: object) => {
  if (!hasRoute(name) && navigationRef.getRootState()?.routes[0]?.name === 'AppScreen') await whenRoutesReady;
  navigationRef.dispatch(
    showsAnother(name, params) ? StackActions.push(name, params) : CommonActions.navigate(name, params),
  );
};

/** The navigator's state in which a screen of that name is open. */
function stackWith(name: string, state: AnyState | undefined = navigationRef.getRootState()): AnyState | undefined {
  if (state?.routes.some((route) => route.name === name)) return state;
  for (const { state: inner } of state?.routes ?? []) {
    const found = inner && stackWith(name, inner);
    if (found) return found;
  }
}

/** Resolves when a screen that was opened has left the stack, also when it went before its code had come. */
export const whenClosed = (name: string) =>
  new Promise<void>((resolve) => {
    const stop = navigationRef.addListener('state', () => {
      if (stackWith(name)) return;
      stop();
      resolve();
    });
  });

/** Moves between screens from anywhere. "Back" is not here: it belongs to the screen that calls it (`useScreen`). */
export const NavigationService = {
  navigationRef,
  /** Opens a screen on top of the current one, another record of the same kind too; a second press finds it open. */
  push: <Name extends RouteName>(name: Name, ...[params]: ParamArgs<Name>) => open(name, params as object),
  /** Opens a screen whose name is data: a menu entry, a server's link. False when this build has no such screen. */
  openByName(name: string, params?: object): boolean {
    if (!hasRoute(name)) return false;
    void open(name, params);
    return true;
  },
  /** Rebuilds the signed-in stack from its first screen. */
  reset: () => navigationRef.resetRoot({ index: 0, routes: [{ name: 'AppScreen' }] }),
  /** Closes whatever stands on top of a screen. */
  closeAbove(name: RouteName) {
    const stack = stackWith(name);
    const above = stack ? stack.routes.length - 1 - stack.routes.findLastIndex((route) => route.name === name) : 0;
    if (above) navigationRef.dispatch({ ...StackActions.pop(above), target: stack?.key });
  },
  currentRoute: () => (navigationRef.isReady() ? navigationRef.getCurrentRoute()?.name : undefined),
};
export const { push, openByName } = NavigationService;
