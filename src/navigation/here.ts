import type { NavigationState, PartialState } from '@react-navigation/core';
import { isOthers, shownPerson } from '@/platform/shownPerson';
import { NavigationService, navigationRef, type ParamArgs, type RouteName } from './NavigationService';

const has = (state: NavigationState | PartialState<NavigationState> | undefined, key: string): boolean =>
  !!state?.routes.some((route) => route.key === key || has(route.state, key));

const front = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute()?.key : undefined);

/**
 * Ties asynchronous work to the signed-in person and to the screen in front, so that nothing more is sent or opened once
 * either has gone. A screen has the same from `useScreen`; all else calls this before its first `await`:
 *
 *     const here = fromHere();
 *     const person = await lookUp(code);
 *     if (here.isLeft()) return;            // nothing is sent for whoever has left
 *     await pay(person);
 *     here.push('Paid', { person });        // nor does it cover what they do now
 */
export function fromHere(screen = front()) {
  const person = shownPerson;
  const isLeft = () =>
    isOthers(person) || (!!screen && navigationRef.isReady() && !has(navigationRef.getRootState(), screen));
  const isInFront = () => !isLeft() && (front() ?? screen) === screen;
  /** Opens another screen on top of this one, unless something else is there by now. */
  const push = async <Name extends RouteName>(name: Name, ...params: ParamArgs<Name>) => {
    if (isInFront()) await NavigationService.push(name, ...params);
  };
  return { isLeft, isInFront, push };
}
export type Here = ReturnType<typeof fromHere>;
