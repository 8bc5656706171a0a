import { isOthers, shownPerson } from '@/platform/shownPerson';
import { NavigationService, type ParamArgs, type RouteName } from './NavigationService';
import { frontScreen, isOpen, openScreens } from './screens';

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
export function fromHere(screen = frontScreen()?.key) {
  const person = shownPerson;
  const isLeft = () => isOthers(person) || (!!screen && !!openScreens().length && !isOpen(screen));
  const isInFront = () => !isLeft() && (frontScreen()?.key ?? screen) === screen;
  /** Opens another screen on top of this one, unless something else is there by now. */
  const push = async <Name extends RouteName>(name: Name, ...params: ParamArgs<Name>) => {
    if (isInFront()) await NavigationService.push(name, ...params);
  };
  return { isLeft, isInFront, push };
}
export type Here = ReturnType<typeof fromHere>;
